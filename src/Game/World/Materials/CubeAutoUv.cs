namespace Game;

/// <summary>Has no effect in the game. Settings for a box whose texture is to keep its size however the box is scaled.</summary>
public sealed class CubeAutoUv : Component
{
    public float uvScale = 0.1f;
    public bool applyOnAwake;
}
