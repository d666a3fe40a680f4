/*
 * Fails the map if a turret spawner lies beyond every capture point's protectRange.
 */
namespace Game;

public sealed class AllTurretsWithinProtectRange() : WithinProtectRange<MeoTurretSpawner>("Some turrent spawners are not inside the protection ring of any capture point");
