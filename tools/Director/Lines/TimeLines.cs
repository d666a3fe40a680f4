using Game;

namespace Director.Lines;

/// <summary>Lines that begin the game and let it go on.</summary>
internal static class TimeLines
{
    /// <summary>
    /// Starts the game as a player does, from the first scene, perhaps with an option of the command line: <c>launch -editmap
    /// made/maps/coast.tvmp</c>. The film before the title is shown only after <c>launch -film</c>.
    /// </summary>
    [Directed("launch")]
    private static void Launch(params string[] option)
    {
        // A second start ends the first game, or there would be two of everything.
        foreach (var service in Scenes.Kept.Roots.ToArray())
            service.DestroyNow();
        SceneSplash.ShowsFilm = option is ["-film", ..];
        Startup.Launch([.. string.Join(' ', option).Split(" -").Where(text => text.Length > 0).Select((text, i) => i > 0 ? "-" + text : text)]);
    }

    /// <summary>Loads a scene by its name, with nothing of a match around it.</summary>
    [Directed("scene")]
    private static IEnumerator<float> Load(string name)
    {
        if (Scenes.Load(name) is not { } load)
            throw new ScriptException("there is no such scene");
        while (!load.IsDone && !load.HasFailed)
            yield return 0;
    }

    [Directed("run")]
    private static IEnumerator<float> Run(float seconds)
    {
        yield return seconds;
    }

    [Directed("until")]
    private static IEnumerator<float> Until(string happening, float seconds = 60)
    {
        var before = Session.TimesTold(happening);
        var end = Clock.UnscaledTime + seconds;
        while (Session.TimesTold(happening) == before)
        {
            if (Clock.UnscaledTime >= end)
                throw new ScriptException($"it did not happen in {seconds} s");
            yield return 0;
        }
    }
}
