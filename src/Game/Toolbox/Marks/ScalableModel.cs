namespace Game;

/// <summary>An author's note: how this model is to be stretched in its middle while its ends stay as they are.</summary>
[ForAuthors("Marks")]
public sealed class ScalableModel : Component
{
    public Mesh? sourceMesh;
    public float originalScale = 1;
    public bool affectUv = true;
    public float uvScale = 1;
}
