namespace Game;

/// <summary>Builds a level from a map file, step by step, inside a scene that is there already.</summary>
public class SceneConstructor : Component
{
    public enum Mode { Edit, Play, PlayTest }

    private Action? constructed;
    public bool isConstructed;

    /// <summary>Calls back once the level stands; at once when it does already.</summary>
    public void OnSceneConstructed(Action callback)
    {
        if (isConstructed)
            callback();
        else
            constructed += callback;
    }

    protected void MarkConstructed()
    {
        isConstructed = true;
        constructed?.Invoke();
        constructed = null;
    }

    /// <summary>Builds the level of a map file, one step for each frame of the loading screen.</summary>
    public static IEnumerable<SceneConstructionProgress> LoadingScreenWork(InstantActionMaps.MapEntry entry) => [];

    public static InstantActionMaps.MapEntry InstantActionMapsEntry(string filePath, Mode mode) =>
        new() { name = Path.GetFileNameWithoutExtension(filePath), sceneName = filePath, isCustomMap = true, mapEditorMode = mode };
}
