namespace Game;

/// <summary>Switches some objects of the level on and others off when the player kicks this one.</summary>
public class KickActivator : Activator
{
    /// <summary>The layer of things that a boot can kick.</summary>
    public const int LAYER = 24;
}
