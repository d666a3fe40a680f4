namespace Game;

/// <summary>A mutator in the menu: what it does, a switch to turn it on, and a button for its settings.</summary>
public sealed class MutatorEntryPanel : Component
{
    public Text? title, description;
    public RawImage? image;
    public Toggle? toggle;
    public Button? configButton;
    private MutatorEntry mutator = new();

    public void SetMutator(MutatorEntry entry)
    {
        Widgets.Fill(this);
        mutator = entry;
        title!.Value = Name = multiLangConst.GetValue(entry.name);
        description!.Value = multiLangConst.GetValue(entry.description);
        image!.Texture = entry.menuImage;
        image.Enabled = entry.menuImage is not null;
        UpdatePanel();
        toggle!.Changed += isOn => mutator.isEnabled = isOn;
        configButton!.Object.SetActive(entry.configuration.HasAnyFields());
        configButton.Clicked += () => MutatorBrowser.OpenMutatorConfig(mutator);
    }

    /// <summary>Shows again whether the mutator is on: a saved configuration may have switched it meanwhile.</summary>
    protected override void OnEnabled() => UpdatePanel();

    public void UpdatePanel()
    {
        if (toggle is { IsAlive: true })
            toggle.SetWithoutEvent(mutator.isEnabled);
    }
}
