namespace Game;

/// <summary>
/// Builds a level inside a base scene while the loading screen shows the progress, and announces when it is complete. What to build comes
/// from the previous scene, in <see cref="SceneConstructorSettings"/>; for the game's own levels it is a map file.
/// </summary>
public sealed partial class SceneConstructor : Component
{
    public enum Mode { Edit, Play, PlayTest }

    public const string EDITOR_SCENE_NAME = "MapEditor", GAME_SCENE_NAME = "MapEditor-GameScene";

    private static SceneConstructor? latest;
    /// <summary>Whether a level is being built.</summary>
    public static bool IsAtWork => latest;

    /// <summary>How far the progress bar moves at a time. Drawing a frame for each placed object would only make loading slower.</summary>
    private const float SHOWN_PROGRESS = 0.02f;

    /// <summary>Content path of the map file from which one of the game's own levels is built.</summary>
    [ContentName] public string map = "";

    [State] public bool isConstructed;
    public event Action<SceneConstructionProgress>? progressEvent;
    /// <summary>Raised when all things of the level have come to life. The ways of the bots may still have to be found.</summary>
    public event Action? builtEvent;
    public event Action? completedEvent;
    /// <summary>Raised when the level cannot be built, and so will never be complete.</summary>
    public event Action<Exception>? failedEvent;

    private ISceneConstructor? sceneConstructor;
    private Scene? sceneToActivate;

    /// <summary>Has a method called at each further step of the work. It is never called if the level is already complete.</summary>
    public void OnProgress(Action<SceneConstructionProgress> callback)
    {
        if (!isConstructed)
            progressEvent += callback;
    }

    /// <summary>Has a method called once the level is complete, or at once if it already is.</summary>
    public void OnSceneConstructed(Action callback)
    {
        if (isConstructed)
            callback();
        else
            completedEvent += callback;
    }

    protected override void OnCreated()
    {
        latest = this;
        Enabled = false;
        Run(Construct());
    }

    protected override void OnDestroyed()
    {
        if (latest == this)
            latest = null;
    }

    /// <summary>Announces that the level is complete. This component is not enabled before that.</summary>
    protected override void OnFrame()
    {
        Log.Info("Scene is constructed");
        isConstructed = true;
        Object.SetActive(false);
        Object.Destroy();
        completedEvent?.Invoke();       // last: if this throws, it is not called again in the next frame
    }

    private IEnumerator<Wait> Construct()
    {
        using var work = Steps().GetEnumerator();
        while (true)
        {
            try
            {
                if (!work.MoveNext())
                    break;
            }
            catch (Exception failure)
            {
                Log.Error($"The level cannot be built: {failure}");
                if (failedEvent is null)
                {
                    Note.Show("无法建立关卡：" + failure.Message, "The level cannot be built: " + failure.Message, 8);
                    GameManager.ReturnToMenu();
                }
                failedEvent?.Invoke(failure);
                yield break;
            }
            yield return work.Current;
        }
        Enabled = true;
    }

    private IEnumerable<Wait> Steps()
    {
        yield return Wait.Frame;        // gives those who wait for the level time to listen for a failure
        TakeOver();
        Log.Info("Scene construction starting");
        sceneConstructor?.StartSceneConstruction();
        if (sceneToActivate is { IsLoaded: true })
            Scenes.Active = sceneToActivate;
        foreach (var wait in Show(sceneConstructor?.ConstructSceneAsync()))
            yield return wait;
        Log.Info("Scene construction ending");
        sceneConstructor?.EndSceneConstruction();
        builtEvent?.Invoke();
        foreach (var wait in Show(sceneConstructor?.FinishAsync()))
            yield return wait;
        var loadingScreen = Scenes.Find<LoadingScreen>();
        if (loadingScreen && loadingScreen.Object.Scene is { IsLoaded: true } leaving)
        {
            Log.Info("Unloading loading screen (from SceneConstructor)");
            Scenes.Unload(leaving);
            yield return Wait.Until(() => !leaving.IsLoaded);
        }
    }

    private IEnumerable<Wait> Show(IEnumerable<SceneConstructionProgress>? steps)
    {
        var shown = -1f;
        foreach (var progress in steps ?? [])
        {
            progressEvent?.Invoke(progress);
            if (MathF.Abs(progress.progress - shown) < SHOWN_PROGRESS)
                continue;
            shown = progress.progress;
            yield return Wait.Frame;
        }
    }

    private void TakeOver()
    {
        if (map.Length > 0)
        {
            var file = Content.Find(map) ?? throw new FileNotFoundException($"The map {map} is missing");
            (sceneConstructor, sceneToActivate) = (MapDescriptor.LoadFile(file).gameConstructor, Object.Scene);
            return;
        }
        var settings = Scenes.Find<SceneConstructorSettings>();
        if (!settings)
        {
            Log.Error("No SceneConstructorSettings found!");
            return;
        }
        sceneConstructor = settings.sceneConstructor;
        if (sceneConstructor is null)
            Log.Error("No ISceneConstructor set!");
        if (settings.sceneToActivate.Length > 0)
            sceneToActivate = Scenes.FindScene(settings.sceneToActivate);
        settings.Object.Destroy();
    }
}
