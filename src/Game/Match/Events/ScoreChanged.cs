namespace Game;

/// <summary>A soldier's score is not as it was.</summary>
public readonly record struct ScoreChanged(Actor Actor);
