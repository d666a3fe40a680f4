namespace Game;

/// <summary>One side has won. If a listener calls <see cref="MatchEvents.Take"/>, there is no victory screen, and the match goes on.</summary>
public readonly record struct MatchEnds(int Winner);
