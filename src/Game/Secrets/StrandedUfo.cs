namespace Game;

/// <summary>A flying saucer that has crashed in a level: it does not fly any more, but a boot in the right place wakes it.</summary>
public sealed class StrandedUfo : KickActivator;
