#pragma warning disable CS8981 // level files know the type by this name

namespace Game;

/// <summary>An author's note that says nothing: old levels have it on some of their objects.</summary>
[ForAuthors("Marks")]
public sealed class aa : Component;
