namespace Game;

/// <summary>
/// Has no effect in the game. Authors mark models with it that are to be stretched in the middle while their ends keep their shape.
/// </summary>
[ForAuthors("Marks")]
public sealed class ScalableModel : Component
{
    public Mesh? sourceMesh;
    public float originalScale = 1;
    public bool affectUv = true;
    public float uvScale = 1;
}
