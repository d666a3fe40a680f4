/*
 * Connects dropdowns, toggles and sliders to the values in Options, each under its `id`. On
 * creation a component finds its widget among its children, shows the stored value and then
 * listens for changes, which OnValueChange writes back.
 */
namespace Game;

// Each setting on the screen: its widget shows the stored value and changes it in memory; the screen saves all of them together.

public sealed partial class OptionDropdown
{
    public Dropdown? uiElement;

    /// <summary>
    /// Needs `uiElement` to be set and an entry for `id` in Options. Setting without an event keeps
    /// a reload from being written back as if the player had chosen it.
    /// </summary>
    public void Load() => uiElement!.SetWithoutEvent(Options.dropdowns[id]);
    public void OnValueChange(int value) => Options.dropdowns[id] = value;

    protected override void OnCreated()
    {
        uiElement = GetInChildren<Dropdown>(includeInactive: true);
        Load();
        uiElement!.Changed += OnValueChange;
    }
}

public sealed partial class OptionToggle
{
    public Toggle? uiElement;

    public void Load() => uiElement!.SetWithoutEvent(Options.toggles[id]);
    public void OnValueChange(bool value) => Options.toggles[id] = value;

    protected override void OnCreated()
    {
        // Inactive children are searched too, so the widget is found even while it is hidden.
        uiElement = GetInChildren<Toggle>(includeInactive: true);
        Load();
        uiElement!.Changed += OnValueChange;
    }
}

public sealed partial class OptionSlider
{
    public Slider? uiElement;

    public void Load() => uiElement!.SetWithoutEvent(Options.sliders[id]);
    public void OnValueChange(float value) => Options.sliders[id] = value;

    protected override void OnCreated()
    {
        uiElement = GetInChildren<Slider>(includeInactive: true);
        Load();
        uiElement!.Changed += OnValueChange;
    }
}
