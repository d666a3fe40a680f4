namespace Game;

/// <summary>Makes a texture run over its object at a steady speed: a conveyor belt, a waterfall, running letters.</summary>
[ForAuthors("Looks")]
public sealed class UvAutoScroll : UvOffset
{
    /// <summary>Speed in widths and heights of the texture a second.</summary>
    public Vector2 speed;

    protected override void OnFrame() => IncrementOffset(speed * Clock.FrameTime);
}
