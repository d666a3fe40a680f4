namespace Game;

/// <summary>A soldier's score has changed.</summary>
public readonly record struct ScoreChanged(Actor Actor);
