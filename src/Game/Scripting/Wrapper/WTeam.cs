namespace Game;

/// <summary>The sides, for scripts.</summary>
public enum WTeam { Neutral = -1, Blue, Red }
