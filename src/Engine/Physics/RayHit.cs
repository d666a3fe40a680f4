namespace Engine;

/// <summary>Where a ray or a moving shape met a collider.</summary>
public struct RayHit
{
    public Vector3 Point;
    /// <summary>Away from what was hit.</summary>
    public Vector3 Normal;
    /// <summary>Metres from the start; for a moving shape, of its own way.</summary>
    public float Distance;
    public Collider Collider;
    /// <summary>Number of the triangle in the mesh that was hit, −1 for other shapes.</summary>
    public int Triangle;
    /// <summary>How near the hit is to each corner of the triangle; adds up to 1.</summary>
    public Vector3 CornerWeights;

    /// <summary>The body that the collider belongs to, or null.</summary>
    public readonly Rigidbody? Body => Collider.Body;
    public readonly SceneObject Object => Collider.Object;

    /// <summary>Place on the picture of the mesh; on a terrain, 0 to 1 along its sides.</summary>
    public readonly Vector2 TextureCoordinates => Collider.TextureCoordinatesAt(this);
}
