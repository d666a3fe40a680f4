namespace Game;

/// <summary>The vehicles, turrets and cover that belong to a spawn point.</summary>
public partial class SpawnPoint
{
    public readonly List<VehicleSpawner> vehicleSpawners = [];
    public readonly List<TurretSpawner> turretSpawners = [];
    /// <summary>The places in cover around the point, those with the widest view first.</summary>
    public readonly List<CoverPoint> sortedCoverPoints = [];
    /// <summary>For each place in cover, the neighbouring points against which it gives protection.</summary>
    public readonly Dictionary<CoverPoint, List<SpawnPoint>> effectiveCoverAgainstNeighbor = [];
    [State] public bool hasAircraft, hasWatercraft;

    /// <summary>Assigns the spawners around the point to it, except those that already belong to another point.</summary>
    public void FindNearbyStuff(List<VehicleSpawner> vehicles, List<TurretSpawner> turrets)
    {
        FindVehicleSpawners(vehicles);
        FindTurrets(turrets);
    }

    private void FindVehicleSpawners(List<VehicleSpawner> all)
    {
        foreach (var spawner in all)
        {
            if (!spawner.Enabled || spawner.spawnPoint || !IsNear(spawner))
                continue;
            spawner.spawnPoint = this;
            vehicleSpawners.Add(spawner);
            hasAircraft |= spawner.VehiclePrefabIsAircraft();
            hasWatercraft |= spawner.VehiclePrefabIsWatercraft();
        }
        vehicleSpawners.Sort((a, b) => b.priority.CompareTo(a.priority));
    }

    private void FindTurrets(List<TurretSpawner> all)
    {
        foreach (var spawner in all)
        {
            if (!spawner.Enabled || spawner.hasAssignedSpawn || !IsNear(spawner))
                continue;
            spawner.hasAssignedSpawn = true;
            turretSpawners.Add(spawner);
        }
        // Aircraft also attack points without an enemy next to them, where otherwise nobody would sit at the guns.
        if (defenseStrategy == DefenseStrategy.Default && turretSpawners.Exists(static spawner => spawner.typeToSpawn == TurretSpawner.TurretSpawnType.AntiAir))
            defenseStrategy = DefenseStrategy.AlwaysManTurrets;
    }

    public void FindCoverPoints()
    {
        foreach (var cover in CoverManager.instance!.coverPoints)
        {
            if (!IsNear(cover))
                continue;
            sortedCoverPoints.Add(cover);
            effectiveCoverAgainstNeighbor[cover] = cover.CoversPoint(Transform.Position) ? []
                : allNeighbors.FindAll(neighbor => cover.CoversPoint(neighbor.Transform.Position));
        }
        sortedCoverPoints.Sort((a, b) => b.coverage.CompareTo(a.coverage));
    }

    /// <summary>Finds a free place in cover, preferably one that protects against a neighbouring point of another side.</summary>
    public CoverPoint? GetAvailableCoverPoint()
    {
        CoverPoint? last = null;
        foreach (var cover in sortedCoverPoints)
        {
            if (!cover.IsVacant)
                continue;
            foreach (var neighbor in effectiveCoverAgainstNeighbor[cover])
                if (neighbor.owner != owner)
                    return cover;
            last = cover;
        }
        return last;
    }

    /// <summary>A vehicle of the point that a squad can take now; null if there is none.</summary>
    /// <param name="passengers">How many soldiers need a seat; −1 for any number.</param>
    public Vehicle? GetAvailableVehicle(VehicleFilter filter, int passengers = -1) => GetAvailableVehicle(filter, out _, passengers);

    public Vehicle? GetAvailableVehicle(VehicleFilter filter, out byte priority, int passengers = -1)
    {
        priority = 0;
        foreach (var spawner in vehicleSpawners)
        {
            if (!spawner.HasAvailableVehicle() || spawner.lastSpawnedVehicle is not { IsAlive: true } vehicle || !vehicle.AiShouldEnter() || !filter.VehiclePassesFilter(vehicle)
                || passengers != -1 && (vehicle.EmptySeats() < passengers || vehicle.minCrewCount > passengers))
                continue;
            priority = spawner.priority;
            return vehicle;
        }
        return null;
    }

    public Vehicle? GetAvailableRoamingVehicle()
    {
        foreach (var spawner in vehicleSpawners)
            if (spawner.HasAvailableRoamingVehicle() && spawner.lastSpawnedVehicle!.AiShouldEnter())
                return spawner.lastSpawnedVehicle;
        return null;
    }

    public bool HasAnyAvailableTurrets() => turretSpawners.Exists(spawner => IsUsable(spawner.GetActiveTurret()));

    public bool HasBrokenTurrets() => turretSpawners.Exists(static spawner => spawner.GetActiveTurret() is { IsAlive: true, dead: true, canBeRepairedAfterDeath: true });

    /// <summary>
    /// Finds a free turret that is worth manning: one that faces an enemy's spawn point, an anti-aircraft gun, or any turret if the point's turrets
    /// are always manned.
    /// </summary>
    public Vehicle? GetAvailableTurret()
    {
        foreach (var spawner in turretSpawners)
        {
            var turret = spawner.GetActiveTurret();
            if (IsUsable(turret) && (defenseStrategy == DefenseStrategy.AlwaysManTurrets
                || spawner.typeToSpawn == TurretSpawner.TurretSpawnType.AntiAir || TransformFacesEnemySpawn(spawner.Transform)))
                return turret;
        }
        return null;
    }

    public bool TransformFacesEnemySpawn(Transform transform) =>
        Array.Exists(ActorManager.instance.spawnPoints, point => point.owner != owner && transform.ToLocalPoint(point.Transform.Position).Z > 0);

    public bool IsValidDefenseTurret(Vehicle vehicle) => turretSpawners.Exists(spawner => Array.IndexOf(spawner.spawnedTurret, vehicle) >= 0);

    private static bool IsUsable(Vehicle? turret) => turret && !turret.dead && !turret.IsFull() && !turret.AllSeatsReserved();
    private bool IsNear(Component thing) => Vector3.Distance(thing.Transform.Position, Transform.Position) < protectRange;
}
