namespace Game;

/// <summary>The frame rate and its limit, and the scale at which screens are drawn.</summary>
public sealed partial class GameManager
{
    private const float SCREEN_DEFAULT_HEIGHT = 1080;

    /// <summary>The scale at which the game's screens are drawn: 1 is the size for which they were designed.</summary>
    public static float UI_SCALE = 1;

    public bool showFps;
    /// <summary>The current frames per second, and the lowest number of the last seconds.</summary>
    public float framerate, minFramerate;
    private TimedAction minFramerateStayAction = new(2);
    private FramerateOverlay? overlay;

    public static float GetClampedScreenRefreshRate() => Display.RefreshRate <= 60 ? 60 : Math.Min(Display.RefreshRate, 200);

    /// <summary>Sets the frame rate limit of a match: the refresh rate of the display if the player wants a limit, otherwise none.</summary>
    public static void UpdateIngameTargetFrameRate() =>
        FramePace.Limit = Options.GetToggle(OptionToggle.Id.LimitFramerate) ? GetClampedScreenRefreshRate() : 0;

    public static void OnOptionsApplied()
    {
        if (instance.ingame)
            UpdateIngameTargetFrameRate();
        UpdateUiScale();
    }

    private static void UpdateUiScale() => UI_SCALE = Math.Max(1, Window.Height / SCREEN_DEFAULT_HEIGHT);

    private void ShowFramerate(bool show)
    {
        showFps = show;
        if (!overlay)
            overlay = new SceneObject("Frame rate", Object).Add<FramerateOverlay>();
        overlay.Object.SetActive(show);
    }

    private void MeasureFramerate()
    {
        if (!showFps || Clock.Scale <= 0)
            return;
        framerate = MathF.Round(Clock.Scale / Clock.SmoothFrameTime, 1);
        if (framerate < minFramerate)
        {
            minFramerate = framerate;
            minFramerateStayAction.Start();
        }
        else if (minFramerateStayAction.TrueDone())
        {
            minFramerate = framerate;
        }
    }
}
