namespace Game;

/// <summary>Switches things of a level on and others off when the player kicks it.</summary>
public class KickActivator : Activator
{
    /// <summary>The layer of things that a boot can kick.</summary>
    public const int LAYER = 24;
}
