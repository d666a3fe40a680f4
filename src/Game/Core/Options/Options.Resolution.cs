namespace Game;

/// <summary>The setting for the resolution of the window.</summary>
public sealed partial class Options
{
    private static (int Width, int Height)? resolution;
    private static bool resolutionChanged;

    /// <summary>The chosen resolution in pixels. Until the player chooses one, this is the current size of the window.</summary>
    public static (int Width, int Height) Resolution
    {
        get => resolution ??= (Preferences.Get("d_ResolutionX", Window.Width), Preferences.Get("d_ResolutionY", Window.Height));
        set
        {
            resolution = value;
            resolutionChanged = true;
        }
    }

    /// <summary>When the game starts, sets the window to the resolution that the player chose earlier.</summary>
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
