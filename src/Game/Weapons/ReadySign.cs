namespace Game;

/// <summary>
/// The base of indicators that show whether an instrument or a weapon can be used now: by a text, by colours, or by one of two objects.
/// </summary>
public abstract class ReadySign : Component
{
    public Text? textIndicator;
    public string readyText = "", notReadyText = "";
    public Graphic[] tintTargets = [];
    public Color readyColor = Color.White, notReadyColor = Color.White;
    public SceneObject? readyObject, notReadyObject;

    protected void Show(bool isReady, string? text = null)
    {
        if (textIndicator)
            textIndicator.Value = text ?? (isReady ? readyText : notReadyText);
        foreach (var graphic in tintTargets)
            graphic.Color = isReady ? readyColor : notReadyColor;
        readyObject.Switch(isReady);
        notReadyObject.Switch(!isReady);
    }
}
