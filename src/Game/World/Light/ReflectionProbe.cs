namespace Game;

/// <summary>Where a level is pictured for shining things. They mirror the sky alone here, so a probe only keeps its place and reach.</summary>
public sealed class ReflectionProbe : Component
{
    /// <summary>Of the box in which things ask this probe.</summary>
    public Vector3 size = new(10);
    [State] public int pictures;

    public void Render() => pictures++;
}
