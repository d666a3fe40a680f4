namespace Game;

/// <summary>Lets a Director script choose the graphics quality, and open the window that recommends one.</summary>
internal static class DirectedQuality
{
    /// <summary>"quality 0", "quality 1" or "quality 2": sets the graphics quality from the next match on.</summary>
    [Directed("quality")]
    private static void Choose(int level)
    {
        Options.dropdowns[OptionDropdown.Id.Quality] = level;
        Options.dropdowns.Save();
    }

    /// <summary>
    /// "rate 60": shows the quality that the game recommends for a machine that makes 60 draw calls in a millisecond; without a number, this
    /// machine is measured first.
    /// </summary>
    [Directed("rate")]
    private static void Rate(float score = 0)
    {
        const int calls = 100;
        if (score == 0 && CardSpeed.Draw(calls) is { } milliseconds)
        {
            score = calls / (float)Math.Max(milliseconds, 0.01);
            Log.Warning($"This machine makes {score:0.#} calls in a millisecond");
        }
        ChoseQT.ShowTip(GPUPerformanceTest.LevelFor(score));
    }
}
