namespace Game;

/// <summary>
/// Switches some objects of the level on and others off when the player kicks this one. The object, or one below it, needs a collider and
/// <c>layer="24"</c>.
/// </summary>
[ForAuthors("Levels")]
public class KickActivator : Activator
{
    /// <summary>The layer of things that a boot can kick.</summary>
    public const int LAYER = 24;
}
