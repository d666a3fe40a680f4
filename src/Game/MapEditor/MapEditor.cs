using System.Diagnostics.CodeAnalysis;

namespace Game;

/// <summary>
/// The editor in which players build levels: it knows what is chosen, what can be taken back and what lies in the clipboard, and turns the
/// wishes of the player's hands into changes of the map. It lives as long as its scene.
/// </summary>
[Order(EditorOrder.Editor)]
public sealed partial class MapEditor : Component
{
    /// <summary>What may be done to a thing.</summary>
    [Flags]
    public enum Action { Translate = 1, Rotate = 2, Scale = 4, Delete = 8, Clone = 16, Place = 32 }

    /// <summary>Metres.</summary>
    public const float MIN_GRID_SIZE = 0.01f, MAX_GRID_SIZE = 10;

    /// <summary>The level that runs was started from the editor, which wants it back.</summary>
    public static bool isTestingMap;
    /// <summary>The file of the map that is edited or tried out; empty for one that was never saved.</summary>
    public static string descriptorFilePath = "";
    public static MapEditor? instance;

    public CameraBase? flyingCamera;
    public MaterialList? materialList;
    public MapEditorTerrain? editorTerrain;

    public event System.Action? onSelectionChanged, onObjectCreated, onObjectDestroyed;

    /// <summary>Stands in the head of its file. Lists show the name of the file itself.</summary>
    [State] public string mapDisplayName = "Unnamed Level";
    /// <summary>Where the map is seen from before a match.</summary>
    [State] public MeoSceneryCamera sceneryCamera = null!;

    private readonly ActionHistory actionHistory = new();
    private MeInput input = null!;
    private MapEditorUI editorUI = null!;
    private CameraBase[] cameras = [];
    private int selectedCameraIndex;
    private float gridSize;
    private bool objectWasCreated, objectWasDestroyed;

    /// <summary>Tells the editor's scene from a level that is played.</summary>
    [MemberNotNullWhen(true, nameof(instance))]
    public static bool IsAvailable() => instance && instance.Object;

    public static bool HasDescriptorFilePath() => !string.IsNullOrEmpty(descriptorFilePath);

    public bool isNight { get; private set; }

    public ActionHistory GetActionHistory() => actionHistory;
    public MeInput GetInput() => input;
    public MapEditorUI GetEditorUI() => editorUI;
    public MapEditorTerrain GetEditorTerrain() => editorTerrain!;
    public MeoSceneryCamera GetSceneryCamera() => sceneryCamera;
    public Camera GetCamera() => cameras[selectedCameraIndex].GetCamera();
    public float GetGridSize() => gridSize;
    public void SetGridSize(float size) => MapEditorPrefs.gridSize = gridSize = Math.Clamp(size, MIN_GRID_SIZE, MAX_GRID_SIZE);

    /// <summary>Takes a change that was made already, so that it can be taken back.</summary>
    public void AddUndoableAction(UndoableAction action)
    {
        actionHistory.Add(action);
        CountChange();
    }

    /// <summary>The latest step went on, or something changed that is no step: it is not saved yet.</summary>
    public void CountChange() => Changes++;

    public void SelectCamera(int index)
    {
        if (index < 0 || index >= cameras.Length)
        {
            Log.Error("Camera index out of range");
            return;
        }
        if (index == selectedCameraIndex)
            return;
        selectedCameraIndex = index;
        for (var i = 0; i < cameras.Length; i++)
            cameras[i].Object.SetActive(i == index);
    }

    public void DayTime() => Apply(night: false);
    public void NightTime() => Apply(night: true);
    public void ReapplyTimeOfDay() => Apply(isNight);

    public void MuteAudio(bool mute) => AudioListener.Pause = mute;
    public bool IsAudioMuted() => AudioListener.Pause;

    public void NotifyObjectCreated() => objectWasCreated = true;
    public void NotifyObjectDestroyed() => objectWasDestroyed = true;

    /// <summary>All things of a kind that belong to the map, in the order of the scene: neither deleted ones nor previews.</summary>
    public T[] FindObjectsToSave<T>() where T : MapEditorObject
    {
        var found = new List<T>();
        Collect(MapEditorAssistant.instance!.lateAwake!, found);
        return [.. found];
    }

    /// <summary>No thing has another one below it, but many parts: those are not looked through.</summary>
    private static void Collect<T>(SceneObject holder, List<T> found) where T : MapEditorObject
    {
        foreach (var child in holder.Transform.Children)
            if (!child.Object.IsActive)
                continue;
            else if (child.Object.Get<MapEditorObject>() is not { IsAlive: true } thing)
                Collect(child.Object, found);
            else if (thing is T wanted && wanted.ShouldSave())
                found.Add(wanted);
    }

    protected override void OnCreated()
    {
        instance = this;
        SetGridSize(MapEditorPrefs.gridSize);
        autosaveInterval = MapEditorPrefs.autosaveInterval;
        lastAutosave = Clock.UnscaledTime;
        input = this.GetOrCreateComponent<MeInput>();
        editorUI = Scenes.Find<MapEditorUI>(includeInactive: true)!;
        clipboard = new SceneObject("Clipboard");
        clipboard.SetActive(false);
        cameras = [flyingCamera!];
        MuteAudio(MapEditorPrefs.muteAudio);
        Window.HoldsOpen += UnsavedChanges.HoldWindow;
    }

    protected override void OnStarted()
    {
        if (!sceneryCamera)
            sceneryCamera = MeoSceneryCamera.Create(MapEditorAssistant.instance!.lateAwake);
        DayTime();
    }

    protected override void OnDestroyed()
    {
        MuteAudio(false);
        Window.HoldsOpen -= UnsavedChanges.HoldWindow;
    }

    protected override void OnFrame()
    {
        if (input.DeactivateTool)
            MeTools.instance.SwitchToNoopTool();
        HandleSelection();
        HandleClipboard();
        HandleDeletion();
        HandleHistory();
        HandleAutosave();
        HandleQuickSave();
        TellChanges();
    }

    /// <summary>A map with a file is saved whatever else is going on. A new one needs a name first, and the window for that waits like all others.</summary>
    private void HandleQuickSave()
    {
        if (!input.QuickSave || editorUI.saveMapWindow!.IsVisible() || editorUI.HasModalWindow && !HasDescriptorFilePath())
            return;
        editorUI.ShowOnlySaveDialog();
        editorUI.saveMapWindow.QuickSave();
    }

    private void Apply(bool night)
    {
        isNight = night;
        var time = MapEditorAssistant.instance!.timeOfDay!;
        if (night)
            time.ApplyNight();
        else
            time.ApplyMapEditorDay();
    }

    /// <summary>Tells that things came or went, once for a frame, however many they were.</summary>
    private void TellChanges()
    {
        var (created, destroyed) = (objectWasCreated, objectWasDestroyed);
        objectWasCreated = objectWasDestroyed = false;
        if (created)
            onObjectCreated?.Invoke();
        if (destroyed)
            onObjectDestroyed?.Invoke();
    }

    [ResetsStatics]
    private static void Reset() => (instance, isTestingMap, descriptorFilePath) = (null, false, "");
}
