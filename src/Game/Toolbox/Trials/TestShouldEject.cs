namespace Game;

/// <summary>Asks in each frame whether a crew may jump out here, to see how much time that takes.</summary>
[ForAuthors("Trials")]
public sealed class TestShouldEject : Component
{
    protected override void OnFrame() => _ = PathfindingManager.ShouldEjectFromAircraftAtPosition(Transform.Position);
}
