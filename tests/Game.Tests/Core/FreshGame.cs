namespace Game.Tests;

/// <summary>Base of tests that need a game without a past.</summary>
public abstract class FreshGame : IDisposable
{
    protected readonly List<string> logged = [];

    protected FreshGame()
    {
        Statics.ResetAll();
        Log.Written += (level, text) => logged.Add($"{level}: {text}");
    }

    public void Dispose() => Statics.ResetAll();

    /// <summary>Sixty frames a second.</summary>
    protected static void Play(float seconds)
    {
        for (var frames = (int)MathF.Round(seconds * 60); frames > 0; frames--)
            Loop.Frame(1 / 60.0);
    }
}
