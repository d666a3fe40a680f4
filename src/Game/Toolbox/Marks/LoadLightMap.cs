namespace Game;

/// <summary>Has no effect in the game. Authors mark objects with it whose light was computed in advance.</summary>
[ForAuthors("Marks")]
public sealed class LoadLightMap : Component;
