namespace Game;

/// <summary>Something in the level is about to break, fall over or be pushed away. What relies on it has to go, too.</summary>
public readonly record struct SceneryGivesWay(SceneObject Thing);
