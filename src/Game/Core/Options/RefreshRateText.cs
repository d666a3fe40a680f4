namespace Game;

/// <summary>Shows the refresh rate of the display.</summary>
public sealed class RefreshRateText : Component
{
    protected override void OnCreated()
    {
        var text = Get<Text>();
        if (text)
            text.Value = $"{Display.RefreshRate:0} Hz";
    }
}
