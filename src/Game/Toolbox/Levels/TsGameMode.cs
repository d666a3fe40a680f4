namespace Game;

/// <summary>Marks the object that holds a game mode written as a script.</summary>
public sealed class TsGameMode : Component;
