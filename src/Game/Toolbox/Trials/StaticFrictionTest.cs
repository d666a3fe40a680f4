namespace Game;

/// <summary>Marks an object of a test scene.</summary>
public sealed class StaticFrictionTest : Component;
