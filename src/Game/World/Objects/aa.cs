#pragma warning disable CS8981 // level files know the type by this name

namespace Game;

/// <summary>Does nothing; some objects of levels carry it.</summary>
public sealed class aa : Component;
