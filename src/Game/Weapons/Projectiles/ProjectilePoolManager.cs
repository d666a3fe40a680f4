namespace Game;

/// <summary>Keeps used projectiles and uses them again, so that firing makes no garbage.</summary>
public sealed class ProjectilePoolManager : Component
{
    private const int READY_PROJECTILES = 12;

    public static ProjectilePoolManager? instance;

    /// <summary>The types of projectiles that are pooled. Others are created for each shot, because they still exist after their flight.</summary>
    private static readonly Type[] POOLED_TYPES = [typeof(Projectile), typeof(ExplodingProjectile), typeof(Rocket), typeof(TargetSeekingMissile)];

    private Dictionary<int, ProjectilePool> pools = [];

    protected override void OnCreated() => instance = this;

    /// <summary>Fills the pools with projectiles for all weapons of the two teams.</summary>
    public void InitializePools(GameInfoContainer gameInfo)
    {
        pools = [];
        foreach (var team in gameInfo.team.Take(2))
        {
            foreach (var entry in team.availableWeapons)
                if (entry.prefab)
                    AddPoolsFor(entry.prefab);
            foreach (var vehicle in team.AvailableVehiclePrefabs().Concat(team.AvailableTurretPrefabs()))
                AddPoolsFor(vehicle);
        }
    }

    public bool IsPooledPrefab(int instanceId) => pools.ContainsKey(instanceId);

    /// <summary>
    /// Creates a projectile or takes a used one from its pool. All shots come from here; the caller sets the shot's source and starts it.
    /// </summary>
    public static Projectile InstantiateProjectile(SceneObject template, Vector3 position, Quaternion rotation)
    {
        if (instance && instance.pools.TryGetValue(template.InstanceId, out var pool))
            return pool.Instantiate(position, rotation);
        var made = template.Copy(null, position, rotation, isUsedAgain: true).Get<Projectile>();
        return made ? made : throw new InvalidOperationException($"{template.Name} is no projectile");
    }

    public static void CleanupProjectile(Projectile projectile)
    {
        if (!instance || !instance.pools.TryGetValue(projectile.prefabInstanceId, out var pool))
        {
            projectile.Object.Destroy();
            return;
        }
        projectile.OnReturnedToPool();
        pool.ReturnToPool(projectile);
    }

    /// <summary>
    /// Makes pools for all weapons on a template and its children, such as second firing modes and the guns of a vehicle's seats.
    /// </summary>
    private void AddPoolsFor(SceneObject template)
    {
        foreach (var weapon in template.GetAllInChildren<Weapon>(includeInactive: true))
        {
            var prefab = weapon.configuration.projectilePrefab;
            if (!prefab || pools.ContainsKey(prefab.InstanceId) || !CanBePooled(prefab.Get<Projectile>()))
                continue;
            var pool = new ProjectilePool(prefab);
            pools.Add(prefab.InstanceId, pool);
            pool.Initialize(READY_PROJECTILES);
        }
    }

    private static bool CanBePooled(Projectile? projectile) =>
        projectile && POOLED_TYPES.Contains(projectile.GetType()) && projectile is not ExplodingProjectile { activateOnExplosion.IsAlive: true }
        && !projectile.GetInChildren<ScriptedBehaviour>(includeInactive: true);     // its script begins anew with each shot
}
