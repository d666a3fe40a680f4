namespace Game;

/// <summary>Something that the player reads about himself is not as it was.</summary>
public readonly record struct PlayerChanged(Actor Player, PlayerChanged.Part What)
{
    public enum Part
    {
        Health, Weapon, Ammunition, Sight,
        /// <summary>The player got bandages or rounds.</summary>
        Healed, Resupplied,
    }
}
