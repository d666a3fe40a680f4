using System.Diagnostics.CodeAnalysis;

namespace Game;

/// <summary>
/// The editor in which players build levels. It knows what is selected, what can be undone and what lies in the clipboard, and turns keys
/// and clicks into changes of the map. It lives as long as its scene.
/// </summary>
[Order(EditorOrder.Editor)]
public sealed partial class MapEditor : Component
{
    /// <summary>The actions that a thing may allow.</summary>
    [Flags]
    public enum Action { Translate = 1, Rotate = 2, Scale = 4, Delete = 8, Clone = 16, Place = 32 }

    /// <summary>Metres between two lines of the grid.</summary>
    public const float MIN_GRID_SIZE = 0.01f, MAX_GRID_SIZE = 10;

    /// <summary>Whether the running level was started from the editor, to which the player then returns.</summary>
    public static bool isTestingMap;
    /// <summary>The file of the map that is edited or tried out; empty for one that was never saved.</summary>
    public static string descriptorFilePath = "";
    public static MapEditor? instance;

    public CameraBase? flyingCamera;
    public MaterialList? materialList;
    public MapEditorTerrain? editorTerrain;

    public event System.Action? onSelectionChanged, onObjectCreated, onObjectDestroyed;

    /// <summary>The name that stands inside the map's file. Lists show the name of the file itself.</summary>
    [State] public string mapDisplayName = "Unnamed Level";
    /// <summary>The camera that shows the map before a match begins.</summary>
    [State] public MeoSceneryCamera sceneryCamera = null!;

    private readonly ActionHistory actionHistory = new();
    private MeInput input = null!;
    private MapEditorUI editorUI = null!;
    private CameraBase[] cameras = [];
    private int selectedCameraIndex;
    private float gridSize;
    private bool objectWasCreated, objectWasDestroyed;

    /// <summary>Whether the map editor is open, as opposed to a level that is played.</summary>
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

    /// <summary>Records a change that was already made, so that it can be undone.</summary>
    public void AddUndoableAction(UndoableAction action)
    {
        actionHistory.Add(action);
        CountChange();
    }

    /// <summary>
    /// Marks the map as not saved. Called for changes that add no step to the undo history, because they belong to the last step or cannot be
    /// undone.
    /// </summary>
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

    /// <summary>
    /// Collects the things below an object. No thing has another one below it, so the many parts of things are not looked through.
    /// </summary>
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

    /// <summary>
    /// Saves when the player asks for it by keys. A map with a file is saved at any time. A new one needs a name first, and the window for
    /// that does not open while another one waits for an answer.
    /// </summary>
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

    /// <summary>Tells listeners that things were added or removed, at most once a frame.</summary>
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
