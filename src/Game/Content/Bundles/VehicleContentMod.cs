/*
 * Maps each spawn type to the prefab that a pack's author put into the matching field. While a
 * pack is loaded, ModManager.RegisterVehicles asks one overload for its vehicle types and the
 * other for its turret types, and checks each prefab that comes back.
 */
namespace Game;

/// <summary>The vehicles and turrets that a content pack brings.</summary>
public sealed class VehicleContentMod : ContentMod
{
    public SceneObject? jeep, jeepMachineGun, quad, tank, apc, attackBoat, rhib;
    public SceneObject? attackHelicopter, transportHelicopter, attackPlane, bombPlane;
    public SceneObject? turretMachineGun, turretAntiTank, turretAntiAir;

    /// <summary>
    /// An empty field and a type without an arm both give null, which RegisterVehicle passes over
    /// without a message. A new spawn type therefore needs a field and an arm here, or packs cannot
    /// supply a prefab for it.
    /// </summary>
    public SceneObject? GetVehiclePrefab(VehicleSpawner.VehicleSpawnType type) => type switch
    {
        VehicleSpawner.VehicleSpawnType.Jeep => jeep,
        VehicleSpawner.VehicleSpawnType.JeepMachineGun => jeepMachineGun,
        VehicleSpawner.VehicleSpawnType.Quad => quad,
        VehicleSpawner.VehicleSpawnType.Tank => tank,
        VehicleSpawner.VehicleSpawnType.AttackHelicopter => attackHelicopter,
        VehicleSpawner.VehicleSpawnType.AttackPlane => attackPlane,
        VehicleSpawner.VehicleSpawnType.Rhib => rhib,
        VehicleSpawner.VehicleSpawnType.AttackBoat => attackBoat,
        VehicleSpawner.VehicleSpawnType.BomberPlane => bombPlane,
        VehicleSpawner.VehicleSpawnType.TransportHelicopter => transportHelicopter,
        VehicleSpawner.VehicleSpawnType.Apc => apc,
        _ => null,
    };

    public SceneObject? GetVehiclePrefab(TurretSpawner.TurretSpawnType type) => type switch
    {
        TurretSpawner.TurretSpawnType.MachineGun => turretMachineGun,
        TurretSpawner.TurretSpawnType.AntiTank => turretAntiTank,
        TurretSpawner.TurretSpawnType.AntiAir => turretAntiAir,
        _ => null,
    };
}
