namespace Game;

/// <summary>An author's note: the friction of this object is to be tested.</summary>
[ForAuthors("Marks")]
public sealed class StaticFrictionTest : Component;
