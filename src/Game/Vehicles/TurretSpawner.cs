namespace Game;

/// <summary>Creates a fixed weapon for each side, and shows only that of the side that holds the point.</summary>
public sealed class TurretSpawner : Component
{
    public enum TurretSpawnType { MachineGun, AntiTank, AntiAir }

    public TurretSpawnType typeToSpawn;
    /// <summary>A template to use instead of the teams' own weapons.</summary>
    public SceneObject? prefab;
    public byte priority;

    /// <summary>Whether the turret has already been assigned to a spawn point, so that no second one takes it.</summary>
    [State] public bool hasAssignedSpawn;
    [State] public bool hasSpawnedTurrets;
    /// <summary>The fixed weapon of each team.</summary>
    public readonly Vehicle?[] spawnedTurret = new Vehicle?[2];

    public SceneObject? GetPrefab(int team) => prefab ? prefab : GetPrefab(team, typeToSpawn);
    public static SceneObject? GetPrefab(int team, TurretSpawnType type) => GameManager.instance.teamInfo.team[team].turretPrefab.GetValueOrDefault(type);

    protected override void OnCreated()
    {
        VehicleSpawner.Hide(this);
        if (prefab)
            GameManager.SetupVehiclePrefab(prefab);
    }

    public void SpawnTurrets()
    {
        for (var team = 0; team < spawnedTurret.Length; team++)
            if (GetPrefab(team) is { IsAlive: true } template)
                spawnedTurret[team] = Place(template);
        hasSpawnedTurrets = true;
    }

    /// <summary>Shows the weapon of one side and hides the other's. Soldiers who are using that one must leave it.</summary>
    public void ActivateTurret(int team)
    {
        if (team == -1 || !hasSpawnedTurrets)
            return;
        try
        {
            if (spawnedTurret[team] is { IsAlive: true } own)
            {
                own.Object.SetActive(true);
                MatchEvents.Raise(new TurretActivated(own, this));
            }
            if (spawnedTurret[1 - team] is not { IsAlive: true } other)
                return;
            foreach (var seat in other.seats)
                if (seat.occupant is { IsAlive: true } gunner)
                    gunner.LeaveSeat(forcedByFallingOver: false);
            other.Object.SetActive(false);
        }
        catch (Exception failure)
        {
            Log.Failure($"{this}", failure);
        }
    }

    public Vehicle? GetActiveTurret() => GameModeBase.instance is { IsAlive: true, gameModeType: GameModeType.Haunted } ? null
        : Array.Find(spawnedTurret, turret => turret is { IsAlive: true, Object.IsActive: true });

    private Vehicle? Place(SceneObject template)
    {
        var made = template.Copy(Transform.Parent is { IsAlive: true } parent ? parent.Object : null, Transform.Position, Transform.Rotation);
        var turret = made.Get<Vehicle>();
        if (turret)
            turret.isTurret = true;
        made.SetActive(false);
        return turret;
    }
}
