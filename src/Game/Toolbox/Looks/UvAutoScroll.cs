namespace Game;

/// <summary>Lets the picture on a material run on at its own speed: a conveyor belt.</summary>
public sealed class UvAutoScroll : UvOffset
{
    /// <summary>Widths and heights of the picture in a second.</summary>
    public Vector2 speed;

    protected override void OnFrame() => IncrementOffset(speed * Clock.FrameTime);
}
