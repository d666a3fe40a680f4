namespace Game;

/// <summary>Keeps its object at a fixed height in the world while its parent rises and sinks: a ring on the water below an aircraft.</summary>
[ForAuthors("Followers")]
public sealed class ForceHeight : Component
{
    public float height;

    protected override void OnLateFrame() => Transform.Position = Transform.Position with { Y = height };
}
