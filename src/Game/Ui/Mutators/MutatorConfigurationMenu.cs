namespace Game;

/// <summary>The menu page with a row for each setting of one mutator.</summary>
public sealed class MutatorConfigurationMenu : Component
{
    public static MutatorConfigurationMenu? instance;

    public Text? title;
    public RectTransform? container;
    public SceneObject? entryPrefab;
    public MutatorEntry? mutator;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        GameManager.onLanguageChanged += OnLanguageChanged;
    }

    protected override void OnDisabled() => CleanupContainer();
    protected override void OnDestroyed() => GameManager.onLanguageChanged -= OnLanguageChanged;

    public void SetMutator(MutatorEntry shown)
    {
        mutator = shown;
        title!.Value = GameManager.Localized("设置：", "CONFIGURING ") + multiLangConst.GetValue(mutator.name);
        CleanupContainer();
        foreach (var field in mutator.configuration.GetAllFields().OrderBy(field => field.orderPriority))
            entryPrefab!.Copy(container!.Object).Get<MutatorConfigField>()!.SetField(field);
    }

    private void CleanupContainer()
    {
        foreach (var row in container!.Transform.Children.Reverse().ToArray())
            row.Object.Destroy();
    }

    /// <summary>
    /// Called when the player changes the language. The texts are written anew a moment later, as the language itself changes only after
    /// this call.
    /// </summary>
    private void OnLanguageChanged(string language)
    {
        if (IsActiveAndEnabled)
            Schedule("texts", () => SetMutator(mutator!), 0);
    }
}
