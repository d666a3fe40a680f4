namespace Game;

/// <summary>Kinds of game modes; the number finds a mode's template and its layout of a level.</summary>
public enum GameModeType { PointMatch, Domination, Skirmish, SpecOps, Haunted, Battalion, Test }
