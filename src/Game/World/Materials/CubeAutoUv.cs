namespace Game;

/// <summary>Settings for a box whose texture keeps its size however the box is scaled.</summary>
public sealed class CubeAutoUv : Component
{
    public float uvScale = 0.1f;
    public bool applyOnAwake;
}
