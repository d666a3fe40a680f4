namespace Game;

/// <summary>The mind of a bot: what it knows, where it goes, whom it fights.</summary>
[Order(FrameOrder.Minds)]
public sealed partial class AiActorController : ActorController
{
    public readonly Modifier modifier = new();
    /// <summary>What the bot wants to carry in its next life.</summary>
    public LoadoutPickStrategy loadoutStrategy = new();
    public Transform? eyeTransform, weaponParent;

    public Squad? squad;
    public bool isSquadLeader, isAlert = true, isSprinting;
    public Actor? target;
    public bool slowTargetDetection;
    public FocusDistance infantryFocus, vehicleFocus, hugeVehicleFocus;
    public Vector3 takingFireDirection;
    public TimedAction takingFireAction = new(3), onlyPreferredOrHighPriorityTargetAction = new(2);

    public bool HasTarget() => target && !target.dead;

    /// <summary>One step of all that the bot thinks about; <see cref="ActorManager"/> shares these out over the frames.</summary>
    public void TickAiCoroutines() { }

    public void SetAlert() => isAlert = true;
    public void FleeAndDiveFrom(Vector3 position, float diveTime, float diveRange) { }
    public void CreateRougeSquad() { }
    public EvaluatedWeaponEffectiveness GetEffectivenessAgainst(Actor enemy) => EvaluatedWeaponEffectiveness.No;

    /// <summary>Weapons for his task, and beside them something of another kind.</summary>
    public override WeaponManager.LoadoutSet GetLoadout()
    {
        var loadout = new WeaponManager.LoadoutSet
        {
            primary = WeaponManager.GetAiWeaponPrimary(loadoutStrategy, actor.team),
            secondary = WeaponManager.GetAiWeaponSecondary(loadoutStrategy, actor.team),
            gear1 = WeaponManager.GetAiWeaponAllGear(loadoutStrategy, actor.team),
        };
        var isSpecial = loadoutStrategy.type != WeaponManager.WeaponEntry.LoadoutType.Normal;
        var other = isSpecial && loadout.gear1?.type == loadoutStrategy.type ? WeaponManager.WeaponEntry.LoadoutType.Normal
            : !isSpecial && Dice.Game.Chance(0.2f) ? WeaponManager.WeaponEntry.LoadoutType.AntiArmor : loadoutStrategy.type;
        loadout.gear2 = WeaponManager.GetAiWeaponAllGear(new(other, WeaponManager.WeaponEntry.Distance.Any), actor.team);
        return loadout;
    }

    public override void OnAssignedToSquad(Squad newSquad)
    {
        squad = newSquad;
        isSquadLeader = newSquad.leader == this;
    }

    public override void OnDroppedFromSquad()
    {
        squad = null;
        isSquadLeader = false;
    }

    public override void ChangeToSquad(Squad newSquad)
    {
        squad?.DropMember(this);
        newSquad.AddMember(this);
    }
}
