namespace Game;

/// <summary>
/// A tool of the editor: it decides what the left mouse button does in the scene. One tool is current and runs; the others are switched
/// off.
/// </summary>
[Order(EditorOrder.Tools)]
public abstract class AbstractTool : Component
{
    /// <summary>The selected things, as long as the tool runs.</summary>
    protected Selection selection;

    public bool isInitialized { get; private set; }

    public void Activate() => Enabled = true;
    public void Deactivate() => Enabled = false;
    public Selection GetSelection() => selection;

    /// <summary>Prepares the tool once, before its first use.</summary>
    public void Initialize()
    {
        if (isInitialized)
            return;
        isInitialized = true;
        OnInitialize();
    }

    /// <summary>Whether a click in the scene selects things while this tool is used.</summary>
    public virtual bool IsSelectionChangeAllowed() => true;

    protected virtual void OnInitialize() => MapEditor.instance!.onSelectionChanged += OnSelectionChanged;
    protected virtual void OnActivate() { }
    protected virtual void OnDeactivate() { }
    protected virtual void OnSelectionChanged() => selection = Enabled ? MapEditor.instance!.GetSelection() : Selection.empty;

    protected override void OnCreated() => Enabled = false;

    protected override void OnEnabled()
    {
        Initialize();
        OnSelectionChanged();
        OnActivate();
    }

    protected override void OnDisabled() => OnDeactivate();

    protected override void OnFrame()
    {
        selection = selection.RemoveDestroyed(out var changed);
        if (changed)
            OnSelectionChanged();
    }
}
