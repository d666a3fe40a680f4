namespace Game;

/// <summary>Marks an object, and does nothing else.</summary>
public sealed class HardCrocMeme : Component;
