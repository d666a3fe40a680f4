namespace Game;

/// <summary>
/// Carries an object from one scene into the next, where whatever builds a map takes it over. If nothing does, it is destroyed when the scene after
/// that is loaded.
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
