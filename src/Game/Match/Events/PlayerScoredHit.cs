namespace Game;

/// <summary>The player hurt somebody, by a shot, a blade or his vehicle.</summary>
public readonly record struct PlayerScoredHit();
