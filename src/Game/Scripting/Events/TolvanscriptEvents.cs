namespace Game;

/// <summary>What happens in a match, for scripts: they know it as "GameEvents".</summary>
public sealed partial class TolvanscriptEvents : Component
{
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
}
