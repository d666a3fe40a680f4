namespace Game;

/// <summary>The sides, as scripts name them.</summary>
public enum WTeam { Neutral = -1, Blue, Red }
