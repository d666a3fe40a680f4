namespace Game;

/// <param name="progress">0 to 1.</param>
public readonly record struct SceneConstructionProgress(string status, float progress);
