namespace Game;

/// <summary>An author's note: this object is a joke.</summary>
[ForAuthors("Marks")]
public sealed class HardCrocMeme : Component;
