namespace Game;

/// <summary>
/// Keeps a vehicle ready at its place. The owner of the spawn point decides which side gets it; <see cref="respawnType"/> says when the next one
/// comes.
/// </summary>
public sealed class VehicleSpawner : Component
{
    public enum VehicleSpawnType
    {
        Jeep, JeepMachineGun, Quad, Tank, AttackHelicopter, AttackPlane, Rhib, AttackBoat, BomberPlane, TransportHelicopter, Apc,
        VU136ZUZ_Eagle, VU136ZUZ_Tolvan, Avenger4L, Avenger2L2A,
    }

    public enum RespawnType { AfterDestroyed, AfterMoved, Never }

    /// <summary>What can block the place: soldiers, dead bodies and vehicles.</summary>
    private const int SPAWN_BLOCK_MASK = Masks.Bodies | 1 << Vehicle.LAYER;
    private const float RETRY_TIME = 1;

    public float spawnTime = 16;
    public RespawnType respawnType;
    public VehicleSpawnType typeToSpawn;
    /// <summary>A template to use in place of the team's own vehicle.</summary>
    public SceneObject? prefab;
    /// <summary>The spawn point whose owner gets the vehicle.</summary>
    public SpawnPoint? spawnPoint;
    public byte priority;

    [State] public Vehicle? lastSpawnedVehicle;
    /// <summary>Whether the last vehicle has had a driver.</summary>
    [State] public bool lastSpawnedVehicleHasBeenUsed;

    public int GetOwner() => spawnPoint ? spawnPoint.owner : 0;
    public SceneObject? GetPrefab() => GetOwner() == -1 ? null : prefab ? prefab : GetPrefab(GetOwner(), typeToSpawn);

    /// <summary>
    /// The template of a team's vehicle of this kind; null if it has none. The last four kinds can be chosen for maps, but no team has vehicles
    /// of its own for them: a jeep with a machine gun takes their place.
    /// </summary>
    public static SceneObject? GetPrefab(int team, VehicleSpawnType type) =>
        GameManager.instance.teamInfo.team[team].vehiclePrefab.GetValueOrDefault(type > VehicleSpawnType.Apc ? VehicleSpawnType.JeepMachineGun : type);

    /// <summary>Makes a vehicle that belongs to no spawner; null if the team has none of this kind.</summary>
    public static Vehicle? SpawnVehicleAt(Vector3 position, Quaternion rotation, int team, VehicleSpawnType type) =>
        GetPrefab(team, type) is { IsAlive: true } template ? Make(template, position, rotation) : null;

    protected override void OnCreated()
    {
        Hide(this);
        if (prefab)
            GameManager.SetupVehiclePrefab(prefab);
    }

    /// <summary>Makes the vehicle as soon as there is room for it, and the place belongs to a team that has a vehicle of this kind.</summary>
    public void SpawnVehicleWhenClear()
    {
        var template = GetPrefab();
        var vehicle = template ? template.Get<Vehicle>() : null;
        if (template && !vehicle)
            Log.Error($"Vehicle prefab {template.Name} has no vehicle component");
        if (vehicle && !SpawnIsBlocked(vehicle))
            SpawnVehicle();
        else
            Schedule(nameof(SpawnVehicleWhenClear), SpawnVehicleWhenClear, RETRY_TIME);
    }

    public bool SpawnIsBlocked(Vehicle vehicle) => Physics.CheckSphere(Transform.Position, vehicle.GetAvoidanceCoarseRadius(), SPAWN_BLOCK_MASK);

    public Vehicle? SpawnVehicle()
    {
        if (GetPrefab() is not { IsAlive: true } template)
            return null;
        lastSpawnedVehicle = Make(template, Transform.Position, Transform.Rotation);
        lastSpawnedVehicleHasBeenUsed = false;
        if (lastSpawnedVehicle)
            lastSpawnedVehicle.SetSpawner(this);
        return lastSpawnedVehicle;
    }

    public void StartSpawnCountdown()
    {
        Cancel(nameof(SpawnVehicleWhenClear));
        Schedule(nameof(SpawnVehicleWhenClear), SpawnVehicleWhenClear, spawnTime);
    }

    public void FirstDriverEntered(Vehicle vehicle)
    {
        if (vehicle != lastSpawnedVehicle)
            return;
        lastSpawnedVehicleHasBeenUsed = true;
        if (respawnType == RespawnType.AfterMoved)
            StartSpawnCountdown();
    }

    /// <summary>
    /// Starts the wait for the next vehicle when one was destroyed, unless the next one came already when the last was driven away.
    /// </summary>
    public void VehicleDied(Vehicle vehicle)
    {
        if (respawnType == RespawnType.AfterDestroyed
            || respawnType == RespawnType.AfterMoved && vehicle == lastSpawnedVehicle && !lastSpawnedVehicleHasBeenUsed)
            StartSpawnCountdown();
    }

    /// <summary>Whether the last vehicle is free and waits for a crew.</summary>
    public bool HasAvailableVehicle() => !lastSpawnedVehicleHasBeenUsed
        && lastSpawnedVehicle is { IsAlive: true, isLocked: false, dead: false, burning: false } vehicle && vehicle.IsUnclaimed();

    public bool HasAvailableRoamingVehicle() => HasAvailableVehicle() && lastSpawnedVehicle!.aiType == Vehicle.AiType.Roam;

    public bool VehiclePrefabIsAircraft() => prefab ? Asks(prefab, vehicle => vehicle.IsAircraft())
        : typeToSpawn is VehicleSpawnType.AttackHelicopter or VehicleSpawnType.AttackPlane or VehicleSpawnType.BomberPlane or VehicleSpawnType.TransportHelicopter;

    public bool VehiclePrefabIsWatercraft() => prefab ? Asks(prefab, vehicle => vehicle.IsWatercraft()) : TypeIsWatercraft(typeToSpawn);
    public static bool TypeIsWatercraft(VehicleSpawnType type) => type is VehicleSpawnType.Rhib or VehicleSpawnType.AttackBoat;
    public bool IsTransportType() => !prefab && typeToSpawn is VehicleSpawnType.Jeep or VehicleSpawnType.Quad or VehicleSpawnType.Rhib;

    /// <summary>Hides the marker that shows the place in the map editor.</summary>
    internal static void Hide(Component spawner)
    {
        if (spawner.Get<Renderer>() is { IsAlive: true } marker)
            marker.Enabled = false;
    }

    private static Vehicle? Make(SceneObject template, Vector3 position, Quaternion rotation) => template.Copy(null, position, rotation, isUsedAgain: true).Get<Vehicle>();

    private static bool Asks(SceneObject template, Func<Vehicle, bool> question)
    {
        try
        {
            return question(template.Get<Vehicle>()!);
        }
        catch (Exception failure)
        {
            Log.Failure($"{template.Name}", failure);
            return false;
        }
    }
}
