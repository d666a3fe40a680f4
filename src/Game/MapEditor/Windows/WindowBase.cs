namespace Game;

/// <summary>
/// A window of the editor: this component lies on its content, which gets a frame with a title when it is first needed. Others only show
/// and hide it, and hear of neither.
/// </summary>
[Order(EditorOrder.Windows)]
public abstract class WindowBase : Component
{
    public SceneObject? windowPrefab;
    public string initialTitle = "";
    private WindowFrame? frame;

    /// <summary>Frames the window, once.</summary>
    public void Initialize()
    {
        if (frame)
            return;
        frame = windowPrefab!.Copy(Transform.Parent is { IsAlive: true } parent ? parent.Object : null).Get<WindowFrame>()!;
        frame.SetContent(this);
        frame.Object.SetActive(false);
        OnInitialize();
    }

    public void Show()
    {
        if (IsVisible())
            return;
        frame!.Object.SetActive(true);
        frame.Transform.SiblingIndex = int.MaxValue;        // over those that are open already
        if (MeInput.instance)
            MeInput.instance.OnWindowOpened();
        OnShow();
    }

    public void Hide()
    {
        if (!IsVisible())
            return;
        OnHide();
        frame!.Object.SetActive(false);
    }

    public bool IsVisible()
    {
        Initialize();
        return frame!.Object.IsActive;
    }

    public void SetTitle(string title) => GetFrame().SetTitle(title);

    public WindowFrame GetFrame()
    {
        Initialize();
        return frame!;
    }

    /// <summary>Calls back when the player changes any input in the window's public fields.</summary>
    protected void RegisterAllOnValueChangeCallbacks(Action callback) => RegisterAllOnValueChangeCallbacks(callback, this);

    private static void RegisterAllOnValueChangeCallbacks(Action callback, object current)
    {
        foreach (var field in current.GetType().GetFields())
            if (field.GetValue(current) is IValueChangeCallbackProvider input)
                input.RegisterOnValueChangeCallback(callback);
            else if (field.GetValue(current) is IValueChangeFieldsProvider group)
                RegisterAllOnValueChangeCallbacks(callback, group);
    }

    protected virtual void OnInitialize() { }
    /// <summary>The window can still be seen.</summary>
    protected virtual void OnHide() { }
    protected virtual void OnShow() { }

    protected override void OnStarted() => Initialize();
}
