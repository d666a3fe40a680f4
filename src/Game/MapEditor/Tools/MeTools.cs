namespace Game;

/// <summary>All tools of the editor, and which one is current.</summary>
[Order(EditorOrder.ToolRegistry)]
public sealed class MeTools : Component
{
    /// <summary>Whether handles lie along the axes of the world or along those of the selected thing.</summary>
    public enum Orientation { Global, WithSelection }

    private static MeTools? _instance;

    public static MeTools instance => _instance ? _instance : _instance = Scenes.Find<MeTools>()!;

    public event Action? onToolChanged;

    private AbstractTool? current;
    private Orientation orientation;

    [State] public NoopTool noopTool = null!;
    [State] public PlaceTool placeTool = null!;
    [State] public RotateTool rotateTool = null!;
    [State] public ScaleTool scaleTool = null!;
    [State] public TranslateTool translateTool = null!;
    [State] public TerrainAlphaTool terrainAlphaTool = null!;
    [State] public TerrainHeightTool terrainHeightTool = null!;
    /// <summary>The tool that takes the map's picture. It comes with the scene, since it has widgets of its own.</summary>
    public PhotoTool? photoTool;

    public AbstractTool? GetCurrent() => current;

    public void SetCurrent(AbstractTool? tool)
    {
        if (ReferenceEquals(current, tool))
            return;
        if (current)
            current.Deactivate();
        current = tool;
        if (tool)
            tool.Activate();
        onToolChanged?.Invoke();
    }

    public bool IsCurrent<T>() where T : class => current is T;

    public Orientation GetOrientation() => orientation;
    public void SetOrientation(Orientation orientation) => this.orientation = orientation;

    public void SwitchToNoopTool() => SetCurrent(noopTool);
    public void SwitchToTranslateTool() => SetCurrent(translateTool);
    public void SwitchToRotateTool() => SetCurrent(rotateTool);
    public void SwitchToScaleTool() => SetCurrent(scaleTool);
    public void SwitchToTerrainHeightTool() => SwitchWithoutSelection(terrainHeightTool);
    public void SwitchToTerrainAlphaTool() => SwitchWithoutSelection(terrainAlphaTool);
    public void SwitchToPhotoTool() => SwitchWithoutSelection(photoTool);

    /// <summary>
    /// Switches to the tool with which the player places these new objects. Until they are placed, they belong to the tool.
    /// </summary>
    public void SwitchToPlaceTool(MapEditorObject[]? editorObjects)
    {
        if (editorObjects is not { Length: > 0 })
            return;
        MapEditor.instance!.SetSelection(Selection.empty);
        placeTool.SetObjectsToPlace(editorObjects);
        SetCurrent(placeTool);
    }

    protected override void OnCreated() => _instance = this;

    protected override void OnStarted()
    {
        noopTool = Create<NoopTool>();
        placeTool = Create<PlaceTool>();
        rotateTool = Create<RotateTool>();
        scaleTool = Create<ScaleTool>();
        translateTool = Create<TranslateTool>();
        terrainAlphaTool = Create<TerrainAlphaTool>();
        terrainHeightTool = Create<TerrainHeightTool>();
        SetCurrent(noopTool);
    }

    protected override void OnDestroyed() => _instance = null;

    private void SwitchWithoutSelection(AbstractTool? tool)
    {
        MapEditor.instance!.SetSelection(Selection.empty);
        SetCurrent(tool);
    }

    private T Create<T>() where T : AbstractTool, new() => new SceneObject(typeof(T).Name, Object).Add<T>();
}
