namespace Game;

/// <summary>
/// Carries something from one scene into the next. Whatever builds a map there takes it; otherwise it is destroyed with the scene after that.
/// </summary>
public abstract class HandOver : Component
{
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
        if (!persist && ReferenceEquals(Object.Scene, Scenes.Kept))
            Object.DestroyNow();
        persist = false;
    }
}
