namespace Game;

/// <summary>Shows one value that a script watches, and lights up when it changes.</summary>
public sealed class ValueMonitorPanel : Component
{
    public Text? title, value;
    public Image? changeBlink;
    public Color blinkColor, idleColor;

    public void Initialize(string titleText, string valueText)
    {
        title!.Value = titleText;
        value!.Value = valueText;
    }

    public void UpdateValueText(string text)
    {
        value!.Value = text;
        changeBlink!.CrossFadeColor(blinkColor, 0, ignoreTimeScale: true, useAlpha: true);
        changeBlink.CrossFadeColor(idleColor, 0.4f, ignoreTimeScale: true, useAlpha: true);
    }
}
