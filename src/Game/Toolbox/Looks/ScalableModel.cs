namespace Game;

/// <summary>Settings for a model that grows in its middle and keeps its ends.</summary>
public sealed class ScalableModel : Component
{
    public Mesh? sourceMesh;
    public float originalScale = 1;
    public bool affectUv = true;
    public float uvScale = 1;
}
