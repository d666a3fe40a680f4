namespace Game;

/// <summary>Says how many pictures a second the display shows.</summary>
public sealed class RefreshRateText : Component
{
    protected override void OnCreated()
    {
        var text = Get<Text>();
        if (text)
            text.Value = $"{Display.RefreshRate:0} Hz";
    }
}
