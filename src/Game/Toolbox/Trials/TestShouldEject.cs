namespace Game;

/// <summary>
/// Measures performance: checks in each frame whether an aircraft's crew at this place could bail out, and does nothing with the answer.
/// </summary>
[ForAuthors("Trials")]
public sealed class TestShouldEject : Component
{
    protected override void OnFrame() => _ = PathfindingManager.ShouldEjectFromAircraftAtPosition(Transform.Position);
}
