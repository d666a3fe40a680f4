namespace Game;

/// <summary>The resolution of the window.</summary>
public sealed partial class Options
{
    private static (int Width, int Height)? resolution;
    private static bool resolutionChanged;

    /// <summary>The resolution in pixels. Until the player chooses one, it is the size that the window has.</summary>
    public static (int Width, int Height) Resolution
    {
        get => resolution ??= (Preferences.Get("d_ResolutionX", Window.Width), Preferences.Get("d_ResolutionY", Window.Height));
        set
        {
            resolution = value;
            resolutionChanged = true;
        }
    }

    /// <summary>Gives a new window the size that the player chose in an earlier game.</summary>
    public static void RestoreWindow()
    {
        if (Preferences.Has("d_ResolutionX"))
            ApplyResolution();
    }

    private static void SaveResolution()
    {
        Preferences.Set("d_ResolutionX", Resolution.Width);
        Preferences.Set("d_ResolutionY", Resolution.Height);
        resolutionChanged = false;
    }

    private static void ApplyResolution() => Display.Show(Resolution.Width, Resolution.Height, GetToggle(OptionToggle.Id.FullScreen));
}
