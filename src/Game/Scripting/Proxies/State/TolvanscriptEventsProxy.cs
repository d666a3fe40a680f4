namespace Game;

/// <summary>The events of a match. The words in brackets are the values that a listener gets.</summary>
[Proxy("GameEvents")]
public static class TolvanscriptEventsProxy
{
    extension(TolvanscriptEvents self)
    {
        /// <summary>Somebody died (actor, killer, isSilentKill). A silent kill is credited to nobody.</summary>
        public ScriptEvent onActorDied => self.onActorDied;
        /// <summary>Somebody spawned (actor).</summary>
        public ScriptEvent onActorSpawn => self.onActorSpawn;
        /// <summary>Somebody joined during the match (actor). Those who are there from the beginning are in ActorManager.actors.</summary>
        public ScriptEvent onActorCreated => self.onActorCreated;
        /// <summary>
        /// Somebody is about to spawn with these weapons (actor, loadout, strategy). Listeners may still change them. The player has no strategy.
        /// </summary>
        public ScriptEvent onActorSelectedLoadout => self.onActorSelectedLoadout;
        /// <summary>A point has become neutral (capturePoint, previousOwner).</summary>
        public ScriptEvent onCapturePointNeutralized => self.onCapturePointNeutralized;
        /// <summary>A point was captured (capturePoint, newOwner).</summary>
        public ScriptEvent onCapturePointCaptured => self.onCapturePointCaptured;
        /// <summary>A squad was formed (squad).</summary>
        public ScriptEvent onSquadCreated => self.onSquadCreated;
        /// <summary>A squad has nothing to do (squad). A listener that consumes this event must give the squad an order itself.</summary>
        public ScriptEvent onSquadRequestNewOrder => self.onSquadRequestNewOrder;
        /// <summary>A squad got a new order (squad, order).</summary>
        public ScriptEvent onSquadAssignedNewOrder => self.onSquadAssignedNewOrder;
        /// <summary>A shot was fired (projectile).</summary>
        public ScriptEvent onProjectileSpawned => self.onProjectileSpawned;
        /// <summary>A side has won (winner). A listener that consumes this event keeps the match going.</summary>
        public ScriptEvent onMatchEnd => self.onMatchEnd;
        /// <summary>Something blew up (position, range, source).</summary>
        public ScriptEvent onExplosion => self.onExplosion;
        /// <summary>A vehicle came into the match (vehicle, spawner). Some come without a spawner.</summary>
        public ScriptEvent onVehicleSpawn => self.onVehicleSpawn;
        /// <summary>A fixed weapon is ready to be used (turret, spawner).</summary>
        public ScriptEvent onTurretActivated => self.onTurretActivated;
    }

    /// <summary>Makes a set of events for the script's own use; the game raises none of them.</summary>
    [Constructor] public static TolvanscriptEvents New() => new();
}
