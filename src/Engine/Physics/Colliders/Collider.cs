namespace Engine;

/// <summary>
/// A solid shape with which bodies collide and which ray casts and other queries can hit. It follows its object: if that is moved, switched
/// on or off, or given another parent, the next query sees the change, even in the same frame. The layer of its object decides what collides
/// with it.
/// </summary>
public abstract class Collider : Follower
{
    private bool isTrigger;
    internal int Slot = -1;                 // number in ColliderWorld, −1 before it was first switched on
    internal bool IsPlaced;                 // whether queries can find it
    internal int Leaf = -1;                 // its number in the tree of the scenery, −1 if it isn't there
    internal Rigidbody? Carrier;            // the body that lists it among its parts
    internal int BodyVersion = -1;
    internal Rigidbody? AttachedBody;

    /// <summary>Whether the collider is a trigger: it stops nothing, but reports what is inside it.</summary>
    public bool IsTrigger { get => isTrigger; set { isTrigger = value; Touch(); } }

    public PhysicsMaterial Material { get; set; } = PhysicsMaterial.Default;

    /// <summary>
    /// The body that the collider moves with: the nearest on its object or the objects above. Null if the collider is part of the scenery.
    /// </summary>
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

    /// <summary>The bounding box of the collider in world space; empty while the collider is switched off.</summary>
    public Bounds Bounds
    {
        get
        {
            ColliderWorld.Refresh();
            return !IsPlaced ? default : CurrentBounds;
        }
    }

    /// <summary>The point of the collider that is nearest to the given one; the given point itself if it is inside.</summary>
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

    /// <summary>Tests a ray against this collider alone, whatever its layer.</summary>
    public bool Raycast(Ray ray, out RayHit hit, float distance = Physics.Far)
    {
        ColliderWorld.Refresh();
        hit = default;
        hit.Distance = distance;
        return IsPlaced && CastRay(ray.Origin, ray.Direction.Normalized(), ref hit);
    }

    /// <summary>
    /// Adds the triangles of the surface to a list, three corners each, clockwise as seen from outside. Used for navigation scans and debug
    /// drawings. Triangles outside the area may be left out.
    /// </summary>
    public abstract void CollectTriangles(in Bounds area, List<Vector3> corners);

    internal virtual Bounds CurrentBounds => ColliderWorld.Shapes[Slot].Bounds;

    /// <summary>
    /// Computes the collider's shape at its current place in the world. Returns false if it has no size or no finite position; such colliders
    /// are ignored.
    /// </summary>
    internal abstract bool Place(ref SolidShape shape);

    /// <summary>Tests whether a ray hits this collider nearer than the hit found so far, which is then replaced.</summary>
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

    /// <summary>The shortest move that takes a shape out of this collider; zero if it isn't inside.</summary>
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

    /// <summary>Reports that the collider's shape, position or layer has changed, so that the next query uses the new values.</summary>
    private protected void Touch() => ColliderWorld.Mark(Slot);
}
