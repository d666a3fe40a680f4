namespace Game;

/// <summary>Writes into the log whether the capture point on the same object has a neighbour that belongs to somebody else.</summary>
[ForAuthors("Trials")]
public sealed class TestCapturePointIsFrontline : Component
{
    protected override void OnStarted() => Schedule(nameof(Test), Test, 1);

    private void Test() => Log.Info("Is frontline? " + Get<CapturePoint>()!.IsFrontLine());
}
