namespace Game;

/// <summary>Something in a level that the player's boot sets going.</summary>
public class KickActivator : Activator
{
    /// <summary>The layer of things that a boot can kick.</summary>
    public const int LAYER = 24;
}
