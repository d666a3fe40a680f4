namespace Game;

/// <summary>The menu page with a row for each setting of one mutator.</summary>
public sealed class MutatorConfigurationMenu : Component
{
    public static MutatorConfigurationMenu? instance;

    public Text? title;
    public RectTransform? container;
    public SceneObject? entryPrefab;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
    }

    protected override void OnDisabled() => CleanupContainer();

    public void SetMutator(MutatorEntry mutator)
    {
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

    [ResetsStatics]
    private static void Reset() => instance = null;
}
