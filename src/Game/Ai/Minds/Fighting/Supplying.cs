namespace Game;

/// <summary>How a bot throws boxes of ammunition and medicine to comrades who need them, and to the player first.</summary>
internal sealed class Supplying(AiActorController mind)
{
    private const float SUPPLY_PLAYER_RANGE = 10, LOOK_AT_SUPPLIED_PLAYER_RANGE = 15, HEALTH_TO_HEAL = 80;

    private Actor actor => mind.actor;

    public bool SupplyAmmo()
    {
        if (!actor.hasAmmoBox || mind.squad is null || mind.squad.ResupplyCoolingDown()
            || !Supply(actor.ammoBoxSlot, mind.squad.MemberNeedsResupply(), static player => player.needsResupply, out var isThrown))
            return false;
        if (isThrown)
            mind.squad.OnResupplyThrown();
        return true;
    }

    public bool SupplyHealth()
    {
        if (!actor.hasMedipack || mind.squad is null || mind.squad.MedipackCoolingDown()
            || !Supply(actor.medipackSlot, mind.squad.MemberNeedsHealth(), static player => player.health < HEALTH_TO_HEAL, out var isThrown))
            return false;
        if (isThrown)
            mind.squad.OnMedipackThrown();
        return true;
    }

    /// <summary>
    /// Throws a box in two steps: first the bot takes it in his hand, and with his next thought he throws it. Returns false if he has no box
    /// to throw, nobody needs it, or he sees an enemy.
    /// </summary>
    private bool Supply(int slot, bool squadNeedsIt, Predicate<Actor> playerNeedsIt, out bool isThrown)
    {
        isThrown = false;
        if (mind.HasSpottedTarget() || actor.weapons[slot] is not { IsAlive: true } box || !box.AmmoFull())
            return false;
        var player = ActorManager.instance.player;
        var distance = player && !player.dead && player.team == actor.team && playerNeedsIt(player) ? Vector3.Distance(player.Position(), actor.Position()) : float.MaxValue;
        if (!squadNeedsIt && distance >= SUPPLY_PLAYER_RANGE)
            return false;
        if (actor.activeWeapon != box)
        {
            mind.choice.TakeInHand(slot);
            return true;
        }
        if (distance < LOOK_AT_SUPPLIED_PLAYER_RANGE)
            mind.LookAt(player!.CenterPosition());
        var before = mind.shooting.fire;
        mind.shooting.fire = !mind.hiding.IsMovingToCover() && mind.shooting.SpamFire();
        isThrown = mind.shooting.fire && !before;
        return true;
    }
}
