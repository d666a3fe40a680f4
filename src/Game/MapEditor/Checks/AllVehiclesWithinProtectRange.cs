/*
 * Fails the map if a vehicle spawner lies beyond every capture point's protectRange.
 */
namespace Game;

public sealed class AllVehiclesWithinProtectRange() : WithinProtectRange<MeoVehicleSpawner>("Some vehicle spawners are not inside the protection ring of any capture point");
