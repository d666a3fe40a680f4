#pragma warning disable CS8981 // level files know the type by this name

namespace Game;

/// <summary>Has no effect in the game. Some objects in old levels still have it.</summary>
[ForAuthors("Marks")]
public sealed class aa : Component;
