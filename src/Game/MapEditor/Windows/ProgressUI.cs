namespace Game;

/// <summary>Shows the progress of long work. Only the work itself closes this window.</summary>
public sealed class ProgressUI : WindowBase
{
    public Text? statusLabel;
    public LayoutElement? progressElement, unprogressElement;

    public void SetStatus(string text) => statusLabel!.Value = multiLangConst.GetValue(text);

    /// <summary>Sets how much of the bar is filled, from 0 to 1.</summary>
    public void SetProgress(float progress)
    {
        progressElement!.FlexibleWidth = Math.Clamp(progress, 0, 1);
        unprogressElement!.FlexibleWidth = 1 - progressElement.FlexibleWidth;
    }

    protected override void OnInitialize()
    {
        GetFrame().closeButton!.Object.SetActive(false);
        Clear();
    }

    protected override void OnHide() => Clear();

    private void Clear()
    {
        SetStatus("");
        SetProgress(0);
    }
}
