namespace Game;

/// <summary>
/// A flying saucer that has crashed in a level. It does not fly any more, but it comes to life when the player kicks it in the right place.
/// </summary>
public sealed class StrandedUfo : KickActivator;
