namespace Game;

/// <summary>For test scenes: says whether its point is next to somebody else's.</summary>
public sealed class TestCapturePointIsFrontline : Component
{
    protected override void OnStarted() => Schedule(nameof(Test), Test, 1);

    private void Test() => Log.Info("Is frontline? " + Get<CapturePoint>()!.IsFrontLine());
}
