namespace Game;

/// <summary>Marks an object as a joke.</summary>
public sealed class HardCrocMeme : Component;
