namespace Game;

/// <summary>One side has won. A listener may take it: then there is no victory screen, and the match goes on.</summary>
public readonly record struct MatchEnds(int Winner);
