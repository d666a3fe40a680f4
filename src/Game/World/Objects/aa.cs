#pragma warning disable CS8981 // level files know the type by this name

namespace Game;

/// <summary>Carried by some objects of levels; it does nothing.</summary>
public sealed class aa : Component;
