#pragma warning disable CS8981 // level files know the type by this name

namespace Game;

/// <summary>Marks an object of a level.</summary>
[ForAuthors("Marks")]
public sealed class aa : Component;
