namespace Game;

/// <summary>The player gained experience, and perhaps a level.</summary>
public readonly record struct ExperienceGained();
