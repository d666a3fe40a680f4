namespace Game;

/// <summary>A list at the side of the editor's screen. It can be folded up, and does nothing while it is.</summary>
[Order(EditorOrder.Windows)]
public abstract class SidebarBase : Component
{
    /// <summary>The part of the list that folds up; the bar above it stays.</summary>
    public SceneObject? panel;
    public Button? toggleExpandButton;
    /// <summary>The arrow on the bar. It is upside down while the list is folded up.</summary>
    public Graphic? expandIndicatorImage;

    protected MapEditor editor = null!;
    protected MapEditorUI editorUI = null!;
    private bool isInitialized;

    public bool IsExpanded => panel!.ActiveSelf;

    /// <summary>Prepares the list when this is first called; later calls do nothing.</summary>
    public void Initialize()
    {
        if (isInitialized)
            return;
        isInitialized = true;
        DoInitialize();
    }

    public virtual void Expand() => Fold(isOpen: true);
    public virtual void Collapse() => Fold(isOpen: false);

    public void Toggle()
    {
        if (IsExpanded)
            Collapse();
        else
            Expand();
    }

    public virtual void Hide() => Object.SetActive(false);

    public virtual void Show()
    {
        Object.SetActive(true);
        Initialize();
    }

    protected virtual void DoInitialize()
    {
        (editor, editorUI) = (MapEditor.instance!, MapEditor.instance!.GetEditorUI());
        toggleExpandButton!.Clicked += Toggle;
    }

    protected override void OnStarted() => Initialize();

    private void Fold(bool isOpen)
    {
        Enabled = isOpen;
        panel!.SetActive(isOpen);
        expandIndicatorImage!.Transform.LocalScale = new Vector3(1, isOpen ? 1 : -1, 1);
    }
}
