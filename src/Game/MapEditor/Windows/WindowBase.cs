namespace Game;

/// <summary>
/// A window of the editor. This component lies on the window's content, which gets a frame with a title when it is first needed.
/// </summary>
[Order(EditorOrder.Windows)]
public abstract class WindowBase : Component
{
    public SceneObject? windowPrefab;
    public string initialTitle = "";
    private WindowFrame? frame;

    /// <summary>Puts the content into its frame, once.</summary>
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
        frame.Transform.SiblingIndex = int.MaxValue;        // above the windows that are open already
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

    /// <summary>Makes all inputs in the window's public fields call back when the player changes their value.</summary>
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
    /// <summary>Called before the window is hidden: it can still be seen.</summary>
    protected virtual void OnHide() { }
    protected virtual void OnShow() { }

    protected override void OnStarted() => Initialize();
}
