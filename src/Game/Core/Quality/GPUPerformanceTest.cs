namespace Game;

/// <summary>
/// Finds out in the very first match how fast this machine draws, and proposes a quality that suits it. Runs that must repeat exactly are
/// not measured.
/// </summary>
public sealed class GPUPerformanceTest : Component
{
    private const int DrawTimesPerBatch = 100, skipSample = 1, maximumSampleCounter = 5, DelayFramePerTest = 5;
    private const float LOW = 30, MID = 50, TOO_SLOW = 100;

    protected override void OnStarted()
    {
        if (Preferences.Get("PaoFen", 0) == 0 && !Clock.IsRepeatable)
            Run(StartTESSS());
    }

    /// <summary>The quality level that suits a machine, by how many draw calls it makes in a millisecond.</summary>
    public static int LevelFor(float score) => score <= LOW ? 0 : score <= MID ? 1 : 2;

    private IEnumerator<Wait> StartTESSS()
    {
        yield return Wait.Until(static () => ActorManager.instance.player is { IsAlive: true, dead: false });
        Run(RunForever.ins.PaoFenStart());
        yield return Wait.Until(static () => RunForever.ins.IsStartPaoFen);
        Log.Info("Performance test begin-------------");
        var (draws, milliseconds) = (0, 0L);
        for (var sample = -skipSample; sample < maximumSampleCounter; sample++)
        {
            if (CardSpeed.Draw(DrawTimesPerBatch) is not { } taken)
                yield break;
            // The first sample does not count: everything has to be uploaded to the graphics card. But a machine that takes so long for it
            // would only stutter through the others.
            if (sample >= 0 || taken > TOO_SLOW)
                (draws, milliseconds) = (draws + DrawTimesPerBatch, milliseconds + (long)taken);
            if (taken > TOO_SLOW)
                break;
            for (var frame = 0; frame <= DelayFramePerTest; frame++)
                yield return Wait.Frame;
        }
        var TestScore = draws / (float)Math.Max(milliseconds, 1);
        Log.Info($"Performance test draw mesh time(MS): {milliseconds}, draw times: {draws}, score: {TestScore}.");
        // The player is not asked in the middle of something else.
        yield return Wait.Until(static () => FpsActorController.instance && !FpsActorController.instance.IsCursorFree() && !GameManager.IsPaused());
        ChoseQT.ShowTip(LevelFor(TestScore));
    }
}
