namespace Game;

/// <summary>Carries a constructor from one scene into the next. Whoever finds it there takes it; otherwise it goes with the scene after that.</summary>
public sealed class SceneConstructorSettings : Component
{
    public ISceneConstructor? sceneConstructor;
    /// <summary>Becomes the active scene before anything is built; may be empty.</summary>
    public string sceneToActivate = "";
    public bool persist;

    public void PersistToNextScene()
    {
        persist = true;
        Scenes.Keep(Object);
        Scenes.SceneLoaded += OnSceneLoaded;
    }

    protected override void OnDestroyed() => Scenes.SceneLoaded -= OnSceneLoaded;

    private void OnSceneLoaded(Scene scene, LoadMode mode)
    {
        if (!persist)
            Object.DestroyNow();
        persist = false;
    }
}
