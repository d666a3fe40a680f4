namespace Game;

/// <summary>Opens maps that players made: to play them, to edit them, and to come back to the editor.</summary>
public sealed partial class SceneConstructor
{
    /// <summary>The share of the progress bar that is filled when the base scene has been loaded.</summary>
    private const float PROGRESS_OF_SCENE = 0.1f;

    /// <summary>Opens a base scene, and hands it the constructor that builds the level there.</summary>
    public static SceneLoad? LoadSceneAsync(bool loadEditor, ISceneConstructor? constructor, LoadMode loadMode)
    {
        var scene = loadEditor ? EDITOR_SCENE_NAME : GAME_SCENE_NAME;
        Log.Info("Loading scene: " + scene);
        if (constructor is not null)
        {
            var settings = new SceneObject("SceneConstructorSettings").Add<SceneConstructorSettings>();
            (settings.sceneConstructor, settings.sceneToActivate) = (constructor, scene);
            settings.PersistToNextScene();
        }
        return Scenes.LoadInSteps(scene, loadMode);
    }

    public static SceneLoad? ReplaceSceneAsync(bool loadEditor, ISceneConstructor? constructor) => LoadSceneAsync(loadEditor, constructor, LoadMode.Single);

    public static InstantActionMaps.MapEntry InstantActionMapsEntry(string filePath, Mode mode) => new()
    {
        name = Path.GetFileNameWithoutExtension(filePath) + (mode == Mode.Edit ? " in MAP EDITOR" : ""),
        sceneName = filePath, isCustomMap = true, mapEditorMode = mode,
    };

    /// <summary>Opens a map from the editor: to try it, or to return to it.</summary>
    public static void GotoLoadingScreen(string filePath, Mode mode, bool nightMode) => GameManager.StartLevel(InstantActionMapsEntry(filePath, mode), new()
    {
        balance = 0.5f, nightMode = nightMode, noVehicles = false, noTurrets = false, respawnTime = 10, actorCount = 50, gameLength = 1, loadedLevelEntry = 10,
        gameModePrefab = GameManager.instance.defaultGameModePrefab,
    });

    /// <summary>Goes back to the editor after a map was tried out.</summary>
    public static void BackToEditor()
    {
        try
        {
            GotoLoadingScreen(MapEditor.descriptorFilePath, Mode.Edit, GameManager.GameParameters().nightMode);
        }
        catch (Exception failure)
        {
            Log.Failure("Back to the editor", failure);
            GameManager.ReturnToMenu();
        }
    }

    /// <summary>Opens a map file for the loading screen, which draws a frame after each element.</summary>
    public static IEnumerable<SceneConstructionProgress> LoadingScreenWork(InstantActionMaps.MapEntry entry)
    {
        var file = Path.IsPathFullyQualified(entry.sceneName) ? entry.sceneName : MapDescriptor.GetFilePathToLoad(Path.GetFileNameWithoutExtension(entry.sceneName));
        var map = MapDescriptor.LoadFile(file);
        MapEditor.isTestingMap = entry.mapEditorMode == Mode.PlayTest;
        MapEditor.descriptorFilePath = file;
        var edits = entry.mapEditorMode == Mode.Edit;
        var load = LoadSceneAsync(edits, edits ? map.editorConstructor : map.gameConstructor, LoadMode.Additive)
            ?? throw new MapDescriptorException(edits ? "The map editor is not there." : "The scene for maps is missing.");
        foreach (var progress in FollowConstruction(load))
            yield return progress;
    }

    /// <summary>
    /// Waits for a scene that is loaded beside the loading screen, and for the level that is built in it. If that fails, the sequence throws.
    /// </summary>
    internal static IEnumerable<SceneConstructionProgress> FollowConstruction(SceneLoad load)
    {
        while (!load.IsDone)
            yield return new("Loading scene", Math.Clamp(load.Progress, 0, 1) * PROGRESS_OF_SCENE);
        Log.Info("Scene is loaded");
        var constructor = load.Scene.Roots.Select(root => root.GetInChildren<SceneConstructor>()).FirstOrDefault(found => found);
        if (!constructor)
            throw new InvalidDataException($"Nobody builds the level in {load.Scene.Name}");
        var latest = new SceneConstructionProgress("Loading scene", 0);
        var isDone = false;
        Exception? failure = null;
        constructor.OnProgress(progress => latest = progress);
        constructor.OnSceneConstructed(() => isDone = true);
        constructor.failedEvent += cause => failure = cause;
        while (!isDone)
        {
            if (failure is not null)
                throw failure;
            yield return latest with { progress = latest.progress * (1 - PROGRESS_OF_SCENE) + PROGRESS_OF_SCENE };
        }
    }
}
