namespace Game;

/// <summary>Has no effect in the game. Authors mark objects with it that are meant as a joke.</summary>
[ForAuthors("Marks")]
public sealed class HardCrocMeme : Component;
