namespace Game;

/// <summary>Kinds of game modes. The kind decides which template of a mode and which layout of a level are used.</summary>
public enum GameModeType { PointMatch, Domination, Skirmish, SpecOps, Haunted, Battalion, Test }
