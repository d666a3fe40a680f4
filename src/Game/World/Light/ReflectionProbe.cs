namespace Game;

/// <summary>
/// A point from which reflections for nearby shiny objects would be taken. The game reflects only the sky, so a probe does nothing but keep
/// its place and size.
/// </summary>
public sealed class ReflectionProbe : Component
{
    /// <summary>Size of the box around the probe in which objects would show its reflections. It has no effect.</summary>
    public Vector3 size = new(10);
    [State] public int pictures;

    public void Render() => pictures++;
}
