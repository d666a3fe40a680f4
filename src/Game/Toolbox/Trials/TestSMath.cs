namespace Game;

/// <summary>Draws the shortest way from a probe to the line between its object and another one.</summary>
[ForAuthors("Trials")]
public sealed class TestSMath : Component
{
    public Transform? end, probe;

    protected override void OnFrame()
    {
        if (!end || !probe)
            return;
        var from = Transform.Position;
        DebugLines.Draw(from, end.Position, Color.White);
        DebugLines.Draw(probe.Position, SMath.LineSegmentVsPointClosest(from, end.Position, probe.Position), new Color(1, 0, 0));
    }
}
