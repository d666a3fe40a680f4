namespace Game;

/// <summary>A place where vehicles spawn, as it is saved in map files: its position, the kind of vehicle, and when the next one comes.</summary>
public sealed class VehicleSpawnerDataV1
{
    public string name = "";
    public PositionRotationDataV1 transform = new();
    public string vehicle = MapFormat.Text(VehicleSpawner.VehicleSpawnType.Jeep);
    public string respawn = MapFormat.Text(VehicleSpawner.RespawnType.AfterDestroyed);
    public float spawnTime, spawnHeight;

    public VehicleSpawnerDataV1() { }

    public VehicleSpawnerDataV1(MeoVehicleSpawner source)
    {
        (name, transform) = (source.Name, new(source.Transform));
        (vehicle, respawn) = (MapFormat.Text(source.vehicle), MapFormat.Text(source.respawn));
        (spawnTime, spawnHeight) = (source.spawnTime, source.GetSpawnHeight());
    }

    public void CopyTo(VehicleSpawner target)
    {
        target.Name = name;
        transform.CopyTo(target.Transform);
        target.Transform.Position += Vector3.UnitY * spawnHeight;
        target.typeToSpawn = MapFormat.Parse<VehicleSpawner.VehicleSpawnType>(vehicle);
        target.respawnType = MapFormat.Parse<VehicleSpawner.RespawnType>(respawn);
        target.spawnTime = spawnTime;
    }

    /// <summary>Copies these settings to a spawner in the editor, except for <see cref="spawnHeight"/>, which the editor computes itself.</summary>
    public void CopyTo(MeoVehicleSpawner target)
    {
        target.Name = name;
        transform.CopyTo(target.Transform);
        target.vehicle = MapFormat.Parse<VehicleSpawner.VehicleSpawnType>(vehicle);
        target.respawn = MapFormat.Parse<VehicleSpawner.RespawnType>(respawn);
        target.spawnTime = spawnTime;
    }
}

/// <summary>The place and kind of a fixed weapon, as they are saved in map files.</summary>
public sealed class TurretSpawnerDataV1
{
    public string name = "";
    public PositionRotationDataV1 transform = new();
    public string turret = MapFormat.Text(TurretSpawner.TurretSpawnType.MachineGun);

    public TurretSpawnerDataV1() { }

    public TurretSpawnerDataV1(MeoTurretSpawner source) => (name, transform, turret) = (source.Name, new(source.Transform), MapFormat.Text(source.turret));

    public void CopyTo(TurretSpawner target)
    {
        target.Name = name;
        transform.CopyTo(target.Transform);
        target.typeToSpawn = MapFormat.Parse<TurretSpawner.TurretSpawnType>(turret);
    }

    public void CopyTo(MeoTurretSpawner target)
    {
        target.Name = name;
        transform.CopyTo(target.Transform);
        target.turret = MapFormat.Parse<TurretSpawner.TurretSpawnType>(turret);
    }
}
