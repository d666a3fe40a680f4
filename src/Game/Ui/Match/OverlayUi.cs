namespace Game;

/// <summary>Large short messages in the middle of the picture.</summary>
public sealed class OverlayUi : Component
{
    public static OverlayUi? instance;
    /// <summary>The message stays until this is cleared.</summary>
    public bool isText;

    /// <param name="isAttention">Shows the sign that calls for attention.</param>
    public static void ShowOverlayText(string text, float duration, bool isAttention = false) { }
    public static void OverlayAction(float duration) { }
    public static void ShowCountDownText() { }
}
