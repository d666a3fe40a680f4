namespace Game;

/// <summary>It does not fly any more, but a boot in the right place wakes it.</summary>
public sealed class StrandedUfo : KickActivator;
