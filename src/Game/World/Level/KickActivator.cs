namespace Game;

/// <summary>Something in a level that the player's boot sets going.</summary>
public class KickActivator : Activator
{
    /// <summary>What a boot can meet.</summary>
    public const int LAYER = 24;
}
