namespace Game;

/// <summary>
/// A place at which shining things get their reflections of the level. Here, such things mirror only the sky, so a probe does no more than
/// keep its place and size.
/// </summary>
public sealed class ReflectionProbe : Component
{
    /// <summary>Size of the box around the probe. Things in it use the probe.</summary>
    public Vector3 size = new(10);
    [State] public int pictures;

    public void Render() => pictures++;
}
