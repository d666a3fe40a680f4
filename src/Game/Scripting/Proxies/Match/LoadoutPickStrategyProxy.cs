/*
 * Lets scripts build a LoadoutPickStrategy and read or change its type and distance, working
 * directly on the game's own object.
 */
namespace Game;

/// <summary>What a bot looks for when he chooses his weapons.</summary>
[Proxy("LoadoutPickStrategy")]
public static class LoadoutPickStrategyProxy
{
    extension(AiActorController.LoadoutPickStrategy self)
    {
        public WeaponManager.WeaponEntry.LoadoutType type { get => self.type; set => self.type = value; }
        public WeaponManager.WeaponEntry.Distance distance { get => self.distance; set => self.distance = value; }
    }

    [Constructor] public static AiActorController.LoadoutPickStrategy New() => new();
    /// <summary>
    /// Sets both values at once; New() leaves them as the class itself sets them.
    /// </summary>
    [Constructor] public static AiActorController.LoadoutPickStrategy New(WeaponManager.WeaponEntry.LoadoutType type, WeaponManager.WeaponEntry.Distance distance) => new(type, distance);
}
