using System.Diagnostics;
using static SDL.SDL3;

namespace Engine;

/// <summary>Times the frames of a game with a window: waits until the next one is due, and measures how long the last one took.</summary>
public static class FramePace
{
    private static long last;

    /// <summary>The greatest number of frames per second; 0 for no limit.</summary>
    public static float Limit { get; set; }

    /// <summary>Waits until the next frame is due, and returns the seconds since the last one.</summary>
    public static double Next()
    {
        var now = Stopwatch.GetTimestamp();
        if (last == 0)
            last = now;
        var wait = Limit > 0 ? 1 / Limit - Stopwatch.GetElapsedTime(last, now).TotalSeconds : 0;
        if (wait > 0)
        {
            SDL_DelayPrecise((ulong)(wait * 1e9));
            now = Stopwatch.GetTimestamp();
        }
        var elapsed = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
        last = now;
        return elapsed;
    }

    [ResetsStatics]
    private static void Reset()
    {
        last = 0;
        Limit = 0;
    }
}
