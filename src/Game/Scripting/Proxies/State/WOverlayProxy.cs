namespace Game;

/// <summary>The large text in the middle of the screen.</summary>
[Proxy("Overlay")]
public static class WOverlayProxy
{
    private const float SHORTEST = 3.5f, LONGEST = 30;

    /// <summary>Shows a text for 3.5 to 30 seconds.</summary>
    public static void ShowMessage(string text, float duration = SHORTEST) => OverlayUi.ShowOverlayText(text, Math.Clamp(duration, SHORTEST, LONGEST));
}
