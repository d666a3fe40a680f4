namespace Game;

/// <summary>The sides of a match, as scripts name them.</summary>
public enum WTeam { Neutral = -1, Blue, Red }
