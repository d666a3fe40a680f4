namespace Game;

/// <summary>Lets a picture run over its object at a steady speed: a conveyor belt, a waterfall, running letters.</summary>
public sealed class UvAutoScroll : UvOffset
{
    /// <summary>Speed along width and height, in whole pictures a second.</summary>
    public Vector2 speed;

    protected override void OnFrame() => IncrementOffset(speed * Clock.FrameTime);
}
