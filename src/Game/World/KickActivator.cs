namespace Game;

/// <summary>Something in a level that the player's boot sets going.</summary>
public sealed class KickActivator : Component
{
    public const int LAYER = 24;

    public void Trigger() { }
}
