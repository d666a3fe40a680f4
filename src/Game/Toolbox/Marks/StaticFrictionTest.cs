namespace Game;

/// <summary>Marks an object whose friction is to be watched.</summary>
[ForAuthors("Marks")]
public sealed class StaticFrictionTest : Component;
