namespace Game;

/// <summary>
/// A tab whose inputs change the level at once. While the tab fills them with the level's values, nothing is written back.
/// </summary>
public abstract class LiveSettingsUI : WindowBase
{
    private bool isLoadingValues;

    protected override void OnCreated() => Widgets.Fill(this);
    protected override void OnInitialize() => RegisterAllOnValueChangeCallbacks(OnApply);

    protected override void OnShow()
    {
        isLoadingValues = true;
        LoadValues();
        isLoadingValues = false;
    }

    protected void OnApply()
    {
        if (isLoadingValues)
            return;
        ApplyValues();
        MapEditor.instance!.CountChange();
    }

    protected abstract void LoadValues();
    protected abstract void ApplyValues();
}
