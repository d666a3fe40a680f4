namespace Game;

/// <summary>Has no effect in the game. Authors mark surfaces with it on which rocks are to be scattered.</summary>
[ForAuthors("Marks")]
public sealed class Rocky : Component
{
    public SceneObject? rockPrefab;
    public float depth;
    public int depthOctaves;
    public float noiseAmplitude = 0.5f, decimateDistance = 1;
    public int iterations;
}
