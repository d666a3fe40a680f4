namespace Game;

/// <summary>Closes and opens the picture: fades and eyelids.</summary>
public sealed class EffectUi : Component
{
    public enum FadeType { FullScreen, Eye, EyeAndFullScreen }

    public static void FadeIn(FadeType type, float duration, Color color) { }
    public static void FadeOut(FadeType type, float duration, Color color) { }
    public static void Clear() => FadeIn(FadeType.FullScreen, 0, Color.Black);
}
