namespace Game;

/// <summary>Something has changed that the screen shows about the player himself.</summary>
public readonly record struct PlayerChanged(Actor Player, PlayerChanged.Part What)
{
    public enum Part
    {
        Health, Weapon, Ammunition, Sight,
        /// <summary>The player got bandages or ammunition.</summary>
        Healed, Resupplied,
    }
}
