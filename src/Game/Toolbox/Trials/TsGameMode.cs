namespace Game;

/// <summary>Marks the object whose script is the game mode that a <c>GameModeTester</c> starts.</summary>
[ForAuthors("Trials")]
public sealed class TsGameMode : Component;
