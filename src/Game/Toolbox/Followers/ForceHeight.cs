namespace Game;

/// <summary>Keeps its object at one height of the world.</summary>
public sealed class ForceHeight : Component
{
    public float height;

    protected override void OnLateFrame() => Transform.Position = Transform.Position with { Y = height };
}
