namespace Game;

/// <summary>Brings a vehicle to its place, and a new one when that is gone.</summary>
public sealed class VehicleSpawner : Component
{
    public enum VehicleSpawnType
    {
        Jeep, JeepMachineGun, Quad, Tank, AttackHelicopter, AttackPlane, Rhib, AttackBoat, BomberPlane, TransportHelicopter, Apc,
        VU136ZUZ_Eagle, VU136ZUZ_Tolvan, Avenger4L, Avenger2L2A,
    }

    public enum RespawnType { AfterDestroyed, AfterMoved, Never }

    public float spawnTime = 16;
    public RespawnType respawnType;
    public VehicleSpawnType typeToSpawn;
    /// <summary>Replaces what the team would get here.</summary>
    public SceneObject? prefab;
    public SpawnPoint? spawnPoint;
    public byte priority;

    public Vehicle? lastSpawnedVehicle;
    /// <summary>A driver has been in it.</summary>
    public bool lastSpawnedVehicleHasBeenUsed;

    public void SpawnVehicleWhenClear() { }
    public void FirstDriverEntered(Vehicle vehicle) { }
    public void VehicleDied(Vehicle vehicle) { }
    /// <summary>Its vehicle waits for a crew.</summary>
    public bool HasAvailableVehicle() => false;
    public bool HasAvailableRoamingVehicle() => HasAvailableVehicle() && lastSpawnedVehicle!.aiType == Vehicle.AiType.Roam;
    public bool VehiclePrefabIsAircraft() => typeToSpawn is VehicleSpawnType.AttackHelicopter or VehicleSpawnType.AttackPlane
        or VehicleSpawnType.BomberPlane or VehicleSpawnType.TransportHelicopter;
    public bool VehiclePrefabIsWatercraft() => typeToSpawn is VehicleSpawnType.Rhib or VehicleSpawnType.AttackBoat;
}
