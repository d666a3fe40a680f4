namespace Engine;

/// <summary>
/// A solid shape that queries meet and bodies bump into. It follows its object: whatever is moved, switched or hung elsewhere is seen by
/// the next query of the same frame. The layer of its object decides who meets it.
/// </summary>
public abstract class Collider : Follower
{
    private bool isTrigger;
    internal int Slot = -1;                 // in ColliderWorld, −1 while switched off
    internal bool IsPlaced;                 // queries can find it
    internal int Leaf = -1;                 // in the tree of the scenery
    internal Rigidbody? Carrier;            // the body that lists it among its parts
    internal int BodyVersion = -1;
    internal Rigidbody? AttachedBody;

    /// <summary>Lets everything pass and only tells who is inside.</summary>
    public bool IsTrigger { get => isTrigger; set { isTrigger = value; Touch(); } }

    public PhysicsMaterial Material { get; set; } = PhysicsMaterial.Default;

    /// <summary>The nearest body on this object or above, or null for a collider that belongs to the scenery.</summary>
    public Rigidbody? Body
    {
        get
        {
            if (BodyVersion != ColliderWorld.BodyVersion)
            {
                BodyVersion = ColliderWorld.BodyVersion;
                AttachedBody = GetInParents<Rigidbody>(includeInactive: true);
            }
            return AttachedBody;
        }
    }

    /// <summary>The box along the axes of the world around the shape; empty while switched off.</summary>
    public Bounds Bounds
    {
        get
        {
            ColliderWorld.Refresh();
            return !IsPlaced ? default : CurrentBounds;
        }
    }

    /// <summary>The nearest point of the shape, or the point itself if it lies inside.</summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        ColliderWorld.Refresh();
        return !IsPlaced ? point : NearestPoint(point);
    }

    public Vector3 ClosestPointOnBounds(Vector3 point)
    {
        var bounds = Bounds;
        return Vector3.Clamp(point, bounds.Min, bounds.Max);
    }

    /// <summary>A ray against this collider alone, whatever its layer.</summary>
    public bool Raycast(Ray ray, out RayHit hit, float distance = Physics.Far)
    {
        ColliderWorld.Refresh();
        hit = default;
        hit.Distance = distance;
        return IsPlaced && CastRay(ray.Origin, ray.Direction.Normalized(), ref hit);
    }

    /// <summary>Adds its surface as corners, three for each triangle, clockwise from outside: for scans and debug pictures. Only triangles near the area need to come.</summary>
    public abstract void CollectTriangles(in Bounds area, List<Vector3> corners);

    internal virtual Bounds CurrentBounds => ColliderWorld.Shapes[Slot].Bounds;

    /// <summary>Writes the shape at its present place. False if it has no size or no place: then it is left out.</summary>
    internal abstract bool Place(ref SolidShape shape);

    /// <summary>Fills the hit and returns true if the ray meets the shape before the hit's distance.</summary>
    internal virtual bool CastRay(Vector3 origin, Vector3 direction, ref RayHit hit)
    {
        if (!ShapeRays.Cast(origin, direction, ColliderWorld.Shapes[Slot], out var way, out var normal) || way > hit.Distance)
            return false;
        hit = new RayHit { Point = origin + direction * way, Normal = normal, Distance = way, Collider = this, Triangle = -1 };
        return true;
    }

    internal virtual bool CastShape(in SolidShape moving, Vector3 direction, ref RayHit hit)
    {
        if (!ShapeSweeps.Cast(moving, direction, hit.Distance, ColliderWorld.Shapes[Slot], out var way, out var point, out var normal))
            return false;
        hit = new RayHit { Point = point, Normal = normal, Distance = way, Collider = this, Triangle = -1 };
        return true;
    }

    internal virtual bool Overlaps(in SolidShape shape) => ShapeOverlaps.Test(shape, ColliderWorld.Shapes[Slot]);

    /// <summary>The shortest way by which a shape gets out of this one; zero if it isn't inside.</summary>
    internal virtual Vector3 WayOut(in SolidShape shape) => ShapeOverlaps.WayOut(shape, ColliderWorld.Shapes[Slot]);

    internal virtual Vector3 NearestPoint(Vector3 point) => ColliderWorld.Shapes[Slot].ClosestPoint(point);

    internal virtual Vector2 TextureCoordinatesAt(in RayHit hit) => Vector2.Zero;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ColliderWorld.Enter(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Touch();
    }

    internal override void OnMoved() => ColliderWorld.MarkMoved(this);

    /// <summary>Tells that shape, place or layer are new.</summary>
    private protected void Touch() => ColliderWorld.Mark(Slot);
}
