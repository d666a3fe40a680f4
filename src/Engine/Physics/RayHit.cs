namespace Engine;

/// <summary>Where a ray or a moving shape met a collider.</summary>
public struct RayHit
{
    public Vector3 Point;
    /// <summary>Points away from the surface that was hit, with length 1.</summary>
    public Vector3 Normal;
    /// <summary>Metres that the ray or the shape went until the hit.</summary>
    public float Distance;
    public Collider Collider;
    /// <summary>Number of the triangle in the mesh that was hit, −1 for other shapes.</summary>
    public int Triangle;
    /// <summary>How near the hit is to each corner of the triangle; the three add up to 1.</summary>
    public Vector3 CornerWeights;

    /// <summary>The body that the collider belongs to, or null.</summary>
    public readonly Rigidbody? Body => Collider.Body;
    public readonly SceneObject Object => Collider.Object;

    /// <summary>Where the hit lies on the texture of the mesh; on a terrain, 0 to 1 along its sides.</summary>
    public readonly Vector2 TextureCoordinates => Collider.TextureCoordinatesAt(this);
}
