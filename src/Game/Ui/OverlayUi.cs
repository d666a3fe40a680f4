namespace Game;

/// <summary>Large short messages in the middle of the picture.</summary>
public static class OverlayUi
{
    public static void OverlayAction(float duration) { }
    public static void ShowOverlayText(string text, float duration, bool flag = false) { }
}
