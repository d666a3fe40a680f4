namespace Game;

/// <summary>
/// Lets a bot throw smoke grenades. When a squad sets out to attack, its leader notes where their path will be watched; whoever carries a
/// smoke grenade and comes near enough throws it there.
/// </summary>
internal sealed class ThrowingSmoke(AiActorController mind)
{
    private const float SMOKE_MARCH_SPEED = 3.2f, DEPLOY_SMOKE_THROW_RATIO = 0.7f;

    private Vector3 smokeTarget;
    private TimedAction deploySmokeAction = new(2);

    private Actor actor => mind.actor;
    public bool IsDeployingSmoke() => !deploySmokeAction.TrueDone();
    /// <summary>Whether the bot has aimed long enough and lets go of the grenade.</summary>
    public bool LetsGo => deploySmokeAction.Ratio() > DEPLOY_SMOKE_THROW_RATIO;
    public void Forget() => deploySmokeAction.Stop();

    /// <summary>
    /// The vector from the bot's hand to where the grenade should land, raised by as much as the grenade falls in flight.
    /// </summary>
    public Vector3 WayToTarget() => actor.activeWeapon
        ? smokeTarget - actor.WeaponMuzzlePosition() + actor.activeWeapon.GetLead(actor.Position(), smokeTarget, Vector3.Zero)
        : smokeTarget - actor.Position();

    /// <summary>
    /// Asks for smoke on the later part of the squad's path, at the first place where their side has gone before, since the enemy may
    /// expect them there.
    /// </summary>
    public void PlanSmoke(NavPath path)
    {
        if (actor.seat || mind.squad is null || mind.squad.hasSetSmokeTarget)
            return;
        for (var i = path.Nodes.Count / 3 + 1; i < path.Nodes.Count - 5; i++)
        {
            if (!mind.wayfinding.IsKnownRoute(path.Nodes[i]))
                continue;
            var duration = Vector3.Distance(path.Points[0], path.Points[^1]) * 1.4f / SMOKE_MARCH_SPEED * 1.2f;
            if (!ActorManager.RegisterSmokeTarget(path.Nodes[Math.Min(i + 2, path.Nodes.Count - 1)].Position, actor.team, duration))
                continue;
            mind.squad.hasSetSmokeTarget = true;
            return;
        }
    }

    /// <summary>
    /// Makes the bot take out a smoke grenade if a place that needs smoke is within its range and in his sight. Returns false if there is
    /// none.
    /// </summary>
    public bool SeizeSmokeOpportunity()
    {
        if (actor.seat || actor.fallenOver || !actor.hasSmokeScreen || actor.weapons[actor.smokeScreenSlot] is not { IsAlive: true } grenade || !grenade.HasAnyAmmo()
            || !ActorManager.GetSmokeTargetInRange(actor.team, actor.Position(), grenade.configuration.effectiveRange, out var index, out var place)
            || Physics.Linecast(actor.CenterPosition(), place + new Vector3(0, 3, 0), Masks.Sight))
            return false;
        smokeTarget = ActorManager.CompleteSmokeTarget(actor.team, index).position;
        deploySmokeAction.Start();
        mind.shooting.fire = false;
        mind.choice.TakeInHand(actor.smokeScreenSlot);
        return true;
    }
}
