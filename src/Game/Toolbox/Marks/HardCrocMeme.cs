namespace Game;

/// <summary>Marks an object as a joke.</summary>
[ForAuthors("Marks")]
public sealed class HardCrocMeme : Component;
