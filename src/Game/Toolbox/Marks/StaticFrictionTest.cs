namespace Game;

/// <summary>Marks an object whose friction is to be watched.</summary>
public sealed class StaticFrictionTest : Component;
