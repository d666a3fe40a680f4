namespace Game;

/// <summary>Covers the menu while content packs are loaded, then lists the errors in them.</summary>
public sealed class LoadContentDialog : FrontScreen
{
    public static LoadContentDialog? instance;
    /// <summary>Whether a mod needs a newer version of the game. The player is told so after he has closed the list of errors.</summary>
    [State] public static bool showVersionWarning;

    public Text? description, errorText;
    /// <summary>The filled part of the progress bar.</summary>
    public RectTransform? loadingBar;
    /// <summary>The panels of this dialog, of which at most one is shown.</summary>
    public SceneObject? barPanel, errorPanel, versionPanel;
    public Button? closeErrorButton, closeVersionButton;
    private Canvas canvas = null!;

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        Widgets.Fill(this);
        closeErrorButton!.Clicked += CloseErrorPanel;
        closeVersionButton!.Clicked += CloseVersionPanel;
        Hide();
    }

    public override bool IsShown => canvas.Enabled;
    public override bool MustBeAnswered => barPanel!.ActiveSelf;

    public override bool StepBack()
    {
        if (errorPanel!.ActiveSelf)
            CloseErrorPanel();
        else
            CloseVersionPanel();
        return true;
    }

    public static void Show() => ShowOnly(null);
    public static void ShowBarPanel() => ShowOnly(dialog => dialog.barPanel);
    public static void ShowErrorPanel() => ShowOnly(dialog => dialog.errorPanel);
    public static void ShowVersionPanel() => ShowOnly(dialog => dialog.versionPanel);

    public static void Hide()
    {
        if (instance)
            instance.canvas.Enabled = false;
    }

    /// <summary>Sets the progress bar, from 0 to 1.</summary>
    public static void SetProgress(float progress)
    {
        if (instance)
            instance.loadingBar!.AnchorMax = new Vector2(progress, 1);
    }

    public static void SetText(string text)
    {
        if (instance)
            instance.description!.Value = text;
    }

    public static void ClearErrorPanelText()
    {
        if (instance)
            instance.errorText!.Value = "";
    }

    public static void AppendError(string message)
    {
        if (instance)
            instance.errorText!.Value += message + "\n";
    }

    public void CloseErrorPanel()
    {
        if (showVersionWarning)
            ShowVersionPanel();
        else
            Hide();
    }

    public void CloseVersionPanel() => Hide();

    /// <summary>
    /// Shows one panel of the dialog, or none. A match that was started without the menu has no dialog; errors are then only in the log.
    /// </summary>
    private static void ShowOnly(Func<LoadContentDialog, SceneObject?>? chosen)
    {
        if (!instance)
            return;
        instance.canvas.Enabled = true;
        foreach (var panel in new[] { instance.barPanel!, instance.errorPanel!, instance.versionPanel! })
            panel.SetActive(panel == chosen?.Invoke(instance));
    }

    [ResetsStatics]
    private static void Reset() => (instance, showVersionWarning) = (null, false);
}
