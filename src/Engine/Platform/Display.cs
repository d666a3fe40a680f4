using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// The display that the window is on: what it can show and how the window fills it. Without a window, it stands for a display of common
/// size.
/// </summary>
public static unsafe class Display
{
    private static SDL_DisplayID Current => Window.Handle is null ? 0 : SDL_GetDisplayForWindow(Window.Handle);

    /// <summary>How many frames the display shows in a second; 60 when it doesn't say.</summary>
    public static float RefreshRate
    {
        get
        {
            var mode = Current is 0 ? null : SDL_GetCurrentDisplayMode(Current);
            return mode is null || mode->refresh_rate <= 0 ? 60 : mode->refresh_rate;
        }
    }

    /// <summary>Sizes in pixels that the display can be switched to, the smallest first.</summary>
    public static IReadOnlyList<(int Width, int Height)> Resolutions
    {
        get
        {
            var sizes = new SortedSet<(int, int)> { (Window.Width, Window.Height) };
            using var modes = Current is 0 ? null : SDL_GetFullscreenDisplayModes(Current);
            for (var i = 0; i < (modes?.Count ?? 0); i++)
                sizes.Add(PixelsOf(modes![i]));
            return [.. sizes];
        }
    }

    /// <summary>Changes the resolution. Full screen takes the display's nearest mode; if none is near, the display stays as it is.</summary>
    public static void Show(int width, int height, bool fullScreen)
    {
        (width, height) = (Math.Max(width, 320), Math.Max(height, 200));        // so that the window can still be found, whatever size was stored
        var window = Window.Handle;
        if (window is null)
        {
            Window.Pretend(width, height);
            return;
        }
        SDL_DisplayMode mode;
        var density = SDL_GetWindowPixelDensity(window);
        var found = fullScreen && SDL_GetClosestFullscreenDisplayMode(Current, width, height, 0, true, &mode);
        SDL_SetWindowFullscreenMode(window, found ? &mode : null);
        if (!SDL_SetWindowFullscreen(window, fullScreen))
            Log.Warning($"The window stays as it is: {SDL_GetError()}");
        if (!fullScreen)
        {
            SDL_SetWindowSize(window, (int)(width / density), (int)(height / density));
            SDL_SetWindowPosition(window, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
            SDL_SyncWindow(window);
            KeepTitleInReach(window);
        }
        SDL_SyncWindow(window);
        Window.ReadSize();
    }

    /// <summary>
    /// Moves the window down if its title would lie above the upper edge of the display, where nobody can reach it to move or close the
    /// window.
    /// </summary>
    private static void KeepTitleInReach(SDL_Window* window)
    {
        int x, y, top;
        SDL_Rect free;
        if (SDL_GetWindowBordersSize(window, &top, null, null, null) && SDL_GetDisplayUsableBounds(Current, &free)
            && SDL_GetWindowPosition(window, &x, &y) && y < free.y + top)
            SDL_SetWindowPosition(window, x, free.y + top);
    }

    private static (int, int) PixelsOf(SDL_DisplayMode mode) => ((int)(mode.w * mode.pixel_density), (int)(mode.h * mode.pixel_density));
}
