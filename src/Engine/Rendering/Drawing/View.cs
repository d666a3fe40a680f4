namespace Engine;

/// <summary>What a camera or one of the sun's shadow maps can see: six planes, and distances that are measured from the camera in both cases.</summary>
internal struct View
{
    public Matrix4x4 ViewProjection;
    public Vector3 Eye;
    public uint Layers;
    /// <summary>The smallest radius of an object that is drawn, for each metre of its distance.</summary>
    public float SmallestSize;
    /// <summary>
    /// Factor for the distance by which a thing's level of detail is chosen: 1 at the usual field of view, less when it is narrow, as a scope
    /// magnifies things.
    /// </summary>
    public float Nearness;
    /// <summary>The distance, in metres at the usual field of view, below which objects get no finer level of detail.</summary>
    public float Coarseness;
    /// <summary>The smallest radius of an object that is drawn, however near it is.</summary>
    public float SmallestRadius;
    /// <summary>For a shadow map, finds out which objects throw shadows that the camera can see; null for a camera's own view.</summary>
    public ShadowFall? Fall;
    /// <summary>For each layer the distance beyond which nothing is drawn, 0 for none; null when no layer has one.</summary>
    public float[]? LayerDistances;
    // Parts of the planes to the left, right, below and above, side by side, so that one calculation serves for all four.
    private readonly Vector4 sidesX, sidesY, sidesZ, sidesW;
    private readonly Vector4 far;
    private Vector4 near;

    public View(in Matrix4x4 viewProjection, Vector3 eye, uint layers, float smallestSize)
    {
        (ViewProjection, Eye, Layers, SmallestSize, Nearness) = (viewProjection, eye, layers, smallestSize, 1);
        var m = viewProjection;
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42), z = new(m.M13, m.M23, m.M33, m.M43), w = new(m.M14, m.M24, m.M34, m.M44);
        Vector4 left = Plane(w + x), right = Plane(w - x), bottom = Plane(w + y), top = Plane(w - y);
        (sidesX, sidesY) = (new(left.X, right.X, bottom.X, top.X), new(left.Y, right.Y, bottom.Y, top.Y));
        (sidesZ, sidesW) = (new(left.Z, right.Z, bottom.Z, top.Z), new(left.W, right.W, bottom.W, top.W));
        (near, far) = (Plane(w + z), Plane(w - z));

        static Vector4 Plane(Vector4 p) => p / Math.Max(new Vector3(p.X, p.Y, p.Z).Length(), 1e-9f);
    }

    /// <summary>Whether an object is too far away to be drawn, by the limit of its layer.</summary>
    /// <param name="layer">The bit of the layer.</param>
    public readonly bool IsTooFar(uint layer, float squaredDistance) =>
        LayerDistances is not null && LayerDistances[BitOperations.TrailingZeroCount(layer)] is var reach and > 0 && squaredDistance > reach * reach;

    public readonly bool IsTooSmall(float radius, float squaredDistance) => radius * radius < SmallestSize * SmallestSize * squaredDistance;

    /// <summary>Whether any part of a ball lies in the view.</summary>
    /// <param name="sphere">The ball's middle and radius.</param>
    public readonly bool Sees(Vector4 sphere)
    {
        var at = sphere with { W = 1 };
        return Vector4.GreaterThanOrEqualAll(FromSides(sphere), new Vector4(-sphere.W)) && Vector4.Dot(far, at) >= -sphere.W && Vector4.Dot(near, at) >= -sphere.W;
    }

    /// <summary>
    /// Whether any part of a ball would be seen while it moves by the vector <paramref name="way"/>. Only tests the left, right, upper and lower
    /// limits of the view.
    /// </summary>
    public readonly bool SeesAlong(Vector4 sphere, Vector3 way) =>
        Vector4.GreaterThanOrEqualAll(FromSides(sphere) + Vector4.Max(sidesX * way.X + sidesY * way.Y + sidesZ * way.Z, Vector4.Zero), new Vector4(-sphere.W));

    private readonly Vector4 FromSides(Vector4 point) => sidesX * point.X + sidesY * point.Y + sidesZ * point.Z + sidesW;

    /// <summary>Removes the near side, for shadow maps: objects between it and the sun throw shadows into them as well.</summary>
    public void OpenNearSide() => near = new Vector4(0, 0, 0, float.MaxValue);
}
