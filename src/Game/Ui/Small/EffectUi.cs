namespace Game;

/// <summary>Fades the screen out and in: with a colour over everything, or with eyelids that close and open.</summary>
public sealed class EffectUi : Component
{
    public enum FadeType { FullScreen, Eye, EyeAndFullScreen }

    public static EffectUi? instance;

    /// <summary>All graphics that take the colour of a fade.</summary>
    public Graphic[] fadeGraphics = [];
    public Image? fadeImage;
    public RectTransform? eyeLidParent, eyeLidTop, eyeLidBottom;
    [State] public FadeType fadeType;
    [State] public TimedAction fadeAction = new(1);
    /// <summary>Whether the last fade hid the view; if not, it brought the view back.</summary>
    [State] public bool fadeOut;

    public static void FadeOut(FadeType type, float duration, Color color) => Fade(type, duration, color, closes: true);
    public static void FadeIn(FadeType type, float duration, Color color) => Fade(type, duration, color, closes: false);
    public static void Clear() => FadeIn(FadeType.FullScreen, 0, Color.Black);

    public static void ChangeFadeColor(Color color, float changeTime)
    {
        if (!instance)
            return;
        foreach (var graphic in instance.fadeGraphics)
            graphic.CrossFadeColor(instance.fadeOut ? color : color with { A = 0 }, changeTime, ignoreTimeScale: false, useAlpha: true);
    }

    protected override void OnCreated() => instance = this;

    protected override void OnLateFrame()
    {
        var done = fadeAction.TrueDone();
        var active = fadeOut || !done;
        var open = done ? 0 : fadeOut ? 1 - fadeAction.Ratio() : fadeAction.Ratio();
        if (fadeImage)
            fadeImage.Enabled = active && fadeType != FadeType.Eye;
        if (!eyeLidParent)
            return;
        var hasLids = active && fadeType != FadeType.FullScreen;
        eyeLidParent.Object.SetActive(hasLids);
        if (!hasLids)
            return;
        eyeLidParent.Transform.LocalScale = new Vector3(1, 0.9f * open + 0.1f, 1);
        Place(eyeLidTop, open);
        Place(eyeLidBottom, 1 - open);
    }

    private static void Fade(FadeType type, float duration, Color color, bool closes)
    {
        if (!instance)
            return;
        // The opacity of the image is how far the screen is dark: the fade goes on from there.
        foreach (var graphic in instance.fadeGraphics)
            graphic.CrossFadeColor(color, 0, ignoreTimeScale: false, useAlpha: graphic != instance.fadeImage);
        if (type != FadeType.Eye && instance.fadeImage)
            instance.fadeImage.CrossFadeAlpha(closes ? color.A : 0, duration, ignoreTimeScale: false);
        instance.fadeType = type;
        instance.fadeOut = closes;
        instance.fadeAction.StartLifetime(duration);
    }

    private static void Place(RectTransform? lid, float height)
    {
        if (!lid)
            return;
        lid.AnchorMin = new Vector2(0, height);
        lid.AnchorMax = new Vector2(1, height);
    }
}
