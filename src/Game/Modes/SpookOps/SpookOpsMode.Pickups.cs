/*
 * Lays out a weapon near the anomaly while the squad waits for the next wave. PreparePhase reads
 * type and ammunition from the two tables and calls SpawnPickup, unless the type is None.
 */
namespace Game;

/// <summary>
/// Weapons that the squad finds between the waves, better ones from wave to wave. Primary weapons are there for all of its men.
/// </summary>
public sealed partial class SpookOpsMode
{
    public enum PickupType { None, Secondary, PrimaryEarly, PrimaryLate }

    /// <summary>
    /// The index is currentPhase, so both tables need an entry for each wave: the second wave,
    /// index 1, gets PrimaryEarly with 0.6.
    /// </summary>
    private static readonly PickupType[] PICKUPS = [PickupType.None, PickupType.PrimaryEarly, PickupType.Secondary, PickupType.PrimaryEarly, PickupType.Secondary, PickupType.PrimaryLate, PickupType.PrimaryLate];
    private static readonly float[] PICKUP_AMMO_MULTIPLIER = [0.4f, 0.6f, 0.8f, 0.9f, 1.5f, 1.1f, 1.2f];

    public WeaponManager.WeaponEntry[] secondaryPickups = [], earlyPrimaryPickups = [], latePrimaryPickups = [];
    private readonly List<SceneObject> activePickups = [];

    private void SpawnPickup(PickupType type, float ammoMultiplier)
    {
        // The previous pickup stays until StartPhase clears this list, so the squad can still take
        // it while the next wave waits.
        objectsToCleanupOnStart.AddRange(activePickups);
        activePickups.Clear();
        var pickup = weaponPickupPrefab!.Copy(null, FindSurfaceRaycast(currentSpawnPoint!.GetSpawnPosition(), SURFACE_SEARCH)).Get<WeaponPickup>()!;
        pickup.entry = Dice.Game.Pick(type switch { PickupType.Secondary => secondaryPickups, PickupType.PrimaryEarly => earlyPrimaryPickups, _ => latePrimaryPickups });
        pickup.spareAmmoMultiplier = ammoMultiplier;
        pickup.affectSquadmates = type != PickupType.Secondary;
        pickup.slot = pickup.entry.slot switch { WeaponManager.WeaponSlot.Primary => 0, WeaponManager.WeaponSlot.Secondary => 1, _ => 4 };
        activePickups.Add(pickup.Object);
    }
}
