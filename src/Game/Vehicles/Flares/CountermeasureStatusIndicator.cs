/*
 * Asks the vehicle in each frame whether its countermeasures are ready and shows that one answer
 * through a text, tinted graphics and two objects.
 */
namespace Game;

/// <summary>Tells a pilot whether he has flares again.</summary>
public sealed class CountermeasureStatusIndicator : Component
{
    public Vehicle? vehicle;
    public Text? textIndicator;
    public string readyText = "", notReadyText = "";
    public Graphic[] tintTargets = [];
    public Color readyColor = Color.White, notReadyColor = Color.White;
    public SceneObject? readyObject, notReadyObject;

    protected override void OnFrame()
    {
        // Without a vehicle the display keeps its last state.
        if (!vehicle)
            return;
        var isReady = vehicle.CountermeasuresAreReady();
        if (textIndicator)
            textIndicator.Value = isReady ? readyText : notReadyText;
        foreach (var graphic in tintTargets)
            graphic.Color = isReady ? readyColor : notReadyColor;
        // The two objects get opposite states, so one replaces the other.
        if (readyObject)
            readyObject.SetActive(isReady);
        if (notReadyObject)
            notReadyObject.SetActive(!isReady);
    }
}
