namespace Game;

/// <summary>A game mode whose rules come from a script.</summary>
public sealed class ScriptedGameMode : GameModeBase;
