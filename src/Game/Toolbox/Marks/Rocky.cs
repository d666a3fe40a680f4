namespace Game;

/// <summary>An author's note: how rocks are to be scattered over this surface.</summary>
[ForAuthors("Marks")]
public sealed class Rocky : Component
{
    public SceneObject? rockPrefab;
    public float depth;
    public int depthOctaves;
    public float noiseAmplitude = 0.5f, decimateDistance = 1;
    public int iterations;
}
