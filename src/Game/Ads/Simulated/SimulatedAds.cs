namespace Game;

/// <summary>
/// Simulates an advertising network, for those who develop the game. In place of advertisements it shows cards. How the next one ends is
/// set in advance, or chosen on its card.
/// </summary>
public sealed class SimulatedAds : IAdSdk
{
    public enum Outcome { Ask, Reward, Close, NoFill, ShowFails, Silence }

    /// <summary>How the next rewarded advertisements end, in this order. When none is left, the card lets the developer choose.</summary>
    public readonly Queue<Outcome> next = [];
    /// <summary>Whether answers come from another thread, as those of some networks do.</summary>
    public bool answersOnOtherThread;
    /// <summary>All advertisements that were asked for, the latest last.</summary>
    public readonly List<string> asked = [];

    public void Initialize(bool isTest, Action done) => Answer(done);

    public void Load(AdFormat format, string unit, Action<SdkAd?, string> loaded)
    {
        asked.Add($"{format} {unit}");
        if (format == AdFormat.Rewarded && next.TryPeek(out var outcome) && outcome == Outcome.NoFill)
        {
            next.Dequeue();
            Answer(() => loaded(null, "no fill"));
        }
        else
            Answer(() => loaded(new SimulatedAd(this, format), ""));
    }

    /// <summary>The task that gives the latest answer on another thread, for tests to wait for.</summary>
    public Task Answered { get; private set; } = Task.CompletedTask;

    internal void Answer(Action answer)
    {
        if (answersOnOtherThread)
            Answered = Task.Run(answer);
        else
            answer();
    }
}
