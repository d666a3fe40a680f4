namespace Game;

/// <summary>The objects in a level that soldiers use or react to: vehicles, ladders, zones and smoke.</summary>
public sealed partial class ActorManager
{
    private const float MIN_SMOKE_TARGET_SPACING = 25;

    /// <summary>A place where a side wants a smoke screen.</summary>
    public sealed class SmokeTarget(Vector3 position, int team, float expireTime)
    {
        public readonly Vector3 position = position;
        public readonly int team = team;
        /// <summary>The time on the game clock at which the smoke is no longer needed.</summary>
        public readonly float expireTime = expireTime;
        /// <summary>Whether somebody has thrown a smoke grenade there.</summary>
        public bool deployed;

        public bool IsExpired => Clock.Time > expireTime;
    }

    public readonly List<Vehicle> vehicles = [];
    public readonly List<Ladder> ladders = [];
    public readonly List<DamageZone> damageZones = [];
    public readonly List<SpeedLimitZone> speedLimitZones = [];
    /// <summary>Unused vehicles, listed by the nearest spawn point.</summary>
    public readonly Dictionary<SpawnPoint, List<Vehicle>> availableVehiclesBySpawnPoint = [];
    public readonly List<SmokeTarget>[] smokeTargets = [[], []];
    /// <summary>All volumes that track which soldiers are inside. The result is in <see cref="triggerStates"/>, in the same order.</summary>
    public readonly List<TriggerVolume.RuntimeData> activeTriggers = new(16);
    public readonly List<TriggerVolumeActorState> triggerStates = new(16);
    private readonly int[] smokeTargetUpdateIndex = new int[2];

    private void ForgetThings()
    {
        vehicles.Clear();
        ladders.Clear();
        damageZones.Clear();
        speedLimitZones.Clear();
        availableVehiclesBySpawnPoint.Clear();
        Array.ForEach(smokeTargets, list => list.Clear());
        activeTriggers.Clear();
        triggerStates.Clear();
    }

    /// <summary>Registers the objects of a level when its match begins. Objects that appear later register themselves.</summary>
    private static void FindThings()
    {
        Find<Ladder>(ladder => ladder.Enter());
        Find<DamageZone>(RegisterDamageZone);
        Find<SpeedLimitZone>(RegisterSpeedLimitZone);
        Find<ForcedAiTarget>(SetAlive);

        static void Find<T>(Action<T> enter) where T : Component => Scenes.FindAll<T>().FindAll(thing => thing.Enabled).ForEach(enter);
    }

    private static void AddNew<T>(List<T> things, T thing)
    {
        if (!things.Contains(thing))
            things.Add(thing);
    }

    public static void RegisterVehicle(Vehicle vehicle)
    {
        instance.vehicles.Add(vehicle);
        vehicle.closestSpawnPoint = ClosestSpawnPoint(vehicle.Transform.Position);
        if (vehicle.closestSpawnPoint && instance.availableVehiclesBySpawnPoint.TryGetValue(vehicle.closestSpawnPoint, out var free))
            free.Add(vehicle);
        MatchEvents.Raise(new VehicleSpawned(vehicle, vehicle.spawner));
    }

    public static void SetVehicleTaken(Vehicle vehicle)
    {
        if (vehicle.closestSpawnPoint && instance.availableVehiclesBySpawnPoint.TryGetValue(vehicle.closestSpawnPoint, out var free))
            free.Remove(vehicle);
    }

    public static void DropVehicle(Vehicle vehicle)
    {
        instance.vehicles.Remove(vehicle);
        SetVehicleTaken(vehicle);
    }

    public static void RegisterLadder(Ladder ladder)
    {
        if (instance)
            AddNew(instance.ladders, ladder);
    }

    /// <summary>The ladder that begins or ends at this node of a path; null if there is none.</summary>
    public static Ladder? GetLadderWithNode(NavNode node) => instance.ladders.Find(ladder => ladder.bottomNode == node || ladder.topNode == node);

    public static void RegisterDamageZone(DamageZone zone)
    {
        if (instance)
            AddNew(instance.damageZones, zone);
    }

    public static void DropDamageZone(DamageZone zone)
    {
        if (instance)
            instance.damageZones.Remove(zone);
    }

    public static void RegisterSpeedLimitZone(SpeedLimitZone zone)
    {
        if (instance)
            AddNew(instance.speedLimitZones, zone);
    }

    public static void DropSpeedLimitZone(SpeedLimitZone zone)
    {
        if (instance)
            instance.speedLimitZones.Remove(zone);
    }

    /// <summary>Starts to track which soldiers are inside a volume.</summary>
    /// <returns>The volume's index in both lists.</returns>
    public static int RegisterTrigger(TriggerVolume volume)
    {
        instance.activeTriggers.Add(volume.data);
        instance.triggerStates.Add(default);
        return instance.activeTriggers.Count - 1;
    }

    /// <summary>Requests a smoke screen at a place. Returns false if there is already a request near it.</summary>
    public static bool RegisterSmokeTarget(Vector3 position, int team, float lifetime)
    {
        foreach (var other in instance.smokeTargets[team])
            if (!other.IsExpired && Vector3.Distance(other.position, position) < MIN_SMOKE_TARGET_SPACING)
                return false;
        instance.smokeTargets[team].Add(new SmokeTarget(position, team, Clock.Time + lifetime));
        return true;
    }

    /// <summary>Finds the first place within range where smoke was requested but not yet thrown. Returns false if there is none.</summary>
    public static bool GetSmokeTargetInRange(int team, Vector3 position, float range, out int i, out Vector3 targetPosition)
    {
        targetPosition = default;
        var targets = instance.smokeTargets[team];
        for (i = 0; i < targets.Count; i++)
        {
            if (targets[i].deployed)
                continue;
            targetPosition = targets[i].position;
            if (Vector3.Distance(targetPosition, position) < range)
                return true;
        }
        return false;
    }

    public static SmokeTarget CompleteSmokeTarget(int team, int index)
    {
        var target = instance.smokeTargets[team][index];
        target.deployed = true;
        return target;
    }
}
