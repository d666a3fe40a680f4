namespace Game;

/// <summary>Something about the player himself has changed that the HUD shows.</summary>
public readonly record struct PlayerChanged(Actor Player, PlayerChanged.Part What)
{
    public enum Part
    {
        Health, Weapon, Ammunition, Sight,
        /// <summary>The player has regained health, or got ammunition.</summary>
        Healed, Resupplied,
    }
}
