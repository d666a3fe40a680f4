namespace Game;

/// <summary>Writes into the log whether the point beside it lies next to one of somebody else's.</summary>
[ForAuthors("Trials")]
public sealed class TestCapturePointIsFrontline : Component
{
    protected override void OnStarted() => Schedule(nameof(Test), Test, 1);

    private void Test() => Log.Info("Is frontline? " + Get<CapturePoint>()!.IsFrontLine());
}
