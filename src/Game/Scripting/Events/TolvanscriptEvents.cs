/*
 * Passes the events of a match on to scripts. On creation it subscribes to the game's match events
 * as part of the Scripts audience; the handlers unpack an event's data and invoke the matching
 * ScriptEvent, which calls the methods that scripts have added as listeners. Requests for a squad
 * order and the end of the match also carry an answer back, through Offer.
 */
namespace Game;

/// <summary>The events of a match to which scripts can listen. They know this object as "GameEvents".</summary>
public sealed class TolvanscriptEvents : Component
{
    /// <summary>
    /// The order of the type arguments is the order in which a listener's method gets the values,
    /// after its own object. Changing it breaks scripts.
    /// </summary>
    public readonly ScriptEvent<Actor, Actor?, bool> onActorDied = new();
    public readonly ScriptEvent<Actor> onActorSpawn = new(), onActorCreated = new();
    public readonly ScriptEvent<Actor, WeaponManager.LoadoutSet, AiActorController.LoadoutPickStrategy?> onActorSelectedLoadout = new();
    public readonly ScriptEvent<CapturePoint, WTeam> onCapturePointNeutralized = new(), onCapturePointCaptured = new();
    public readonly ScriptEvent<Squad> onSquadCreated = new(), onSquadRequestNewOrder = new();
    public readonly ScriptEvent<Squad, Order> onSquadAssignedNewOrder = new();
    public readonly ScriptEvent<Projectile> onProjectileSpawned = new();
    public readonly ScriptEvent<WTeam> onMatchEnd = new();
    public readonly ScriptEvent<Vector3, float, Actor?> onExplosion = new();
    public readonly ScriptEvent<Vehicle, VehicleSpawner?> onVehicleSpawn = new();
    public readonly ScriptEvent<Vehicle, TurretSpawner> onTurretActivated = new();

    protected override void OnCreated()
    {
        Hear<ActorDied>(e => onActorDied.Invoke(e.Actor, e.Killer, e.IsSilentKill));
        Hear<ActorSpawned>(e => onActorSpawn.Invoke(e.Actor));
        Hear<ActorCreated>(e => onActorCreated.Invoke(e.Actor));
        // The strategy is null when the actor's controller is not an AiActorController.
        Hear<LoadoutChosen>(e => onActorSelectedLoadout.Invoke(e.Actor, e.Loadout, e.Actor.controller is AiActorController mind ? mind.loadoutStrategy : null));
        Hear<PointChangedOwner>(TellOwner);
        Hear<SquadCreated>(e => onSquadCreated.Invoke(e.Squad));
        Hear<SquadAsksForOrder>(e => Offer(onSquadRequestNewOrder, e.Squad));
        Hear<SquadGotOrder>(e => onSquadAssignedNewOrder.Invoke(e.Squad, e.Order));
        Hear<ProjectileSpawned>(e => onProjectileSpawned.Invoke(e.Projectile));
        Hear<MatchEnds>(e => Offer(onMatchEnd, (WTeam)e.Winner));
        Hear<Explosion>(e => onExplosion.Invoke(e.Point, e.Range, e.Source));
        Hear<VehicleSpawned>(e => onVehicleSpawn.Invoke(e.Vehicle, e.Spawner));
        Hear<TurretActivated>(e => onTurretActivated.Invoke(e.Turret, e.Spawner));
    }

    private static void Hear<T>(Action<T> listener) where T : struct => MatchEvents.Listen(Audience.Scripts, listener);

    /// <summary>
    /// The second value differs: a neutralized point comes with the team that lost it, a captured
    /// one with its new owner. A point that passes straight from one team to another raises only
    /// the captured event.
    /// </summary>
    private void TellOwner(PointChangedOwner change)
    {
        var owner = (WTeam)change.Point.owner;
        if (owner == WTeam.Neutral)
            onCapturePointNeutralized.Invoke(change.Point, (WTeam)change.PreviousOwner);
        else
            onCapturePointCaptured.Invoke(change.Point, owner);
    }

    /// <summary>Raises an event that a script may consume: then the game leaves out what it would have done.</summary>
    private static void Offer<T>(ScriptEvent<T> happening, T subject)
    {
        happening.Invoke(subject);
        // Read directly after Invoke, since the next Invoke of the same event resets the flag.
        // Without listeners it stays false, and Take is not called.
        if (happening.isConsumed)
            MatchEvents.Take();
    }
}
