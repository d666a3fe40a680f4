namespace Game;

/// <summary>The progress in building a level.</summary>
/// <param name="progress">0 to 1.</param>
public readonly record struct SceneConstructionProgress(string status, float progress)
{
    public float progress { get; init; } = Math.Clamp(progress, 0, 1);
}

/// <summary>Builds a level inside a base scene, a step at a time.</summary>
public interface ISceneConstructor
{
    /// <summary>
    /// Prepares the scene before anything is built in it. In a match, what is built comes to life only after <see cref="EndSceneConstruction"/>.
    /// </summary>
    void StartSceneConstruction();

    /// <summary>Builds the scene. The sequence has an element after each step of the work.</summary>
    IEnumerable<SceneConstructionProgress> ConstructSceneAsync();

    void EndSceneConstruction();

    /// <summary>Does slow work for which the level must already be alive. The loading screen stays until it is done.</summary>
    IEnumerable<SceneConstructionProgress> FinishAsync() => [];
}
