/*
 * Searches the colliders for rays, moving shapes and overlaps. Each query goes through the
 * terrains first, then hands itself by reference to the trees ColliderWorld.Scenery and
 * ColliderWorld.Movers as their visitor. Visit gets an item and the present reach, and returns the
 * reach to go on with: the nearest queries shorten it with each closer hit, the others return -1
 * once their buffer is full. Shapes and Colliders of ColliderWorld share one slot number. Nothing
 * here refreshes that data, so callers must do it before they start a query.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Which colliders a query may meet.</summary>
internal readonly struct QueryFilter(int mask, bool triggers, Predicate<Collider>? except)
{
    public readonly int Mask = mask;

    /// <summary>The cheap half, before the shape is looked at.</summary>
    public bool Wants(in SolidShape shape) => (shape.Layer & Mask) != 0 && (triggers || !shape.IsTrigger);

    /// <summary>Things told to be destroyed count as gone though their clean-up comes later.</summary>
    public bool Accepts(Collider collider) => collider.IsAlive && (except is null || !except(collider));
}

/// <summary>The nearest hit of a ray.</summary>
internal ref struct NearestRay(Vector3 origin, Vector3 direction, float distance, int mask, bool triggers, Predicate<Collider>? except) : ITreeVisitor
{
    private readonly QueryFilter filter = new(mask, triggers, except);
    /// <summary>
    /// Distance starts as the limit of the search and shrinks with each hit. Collider stays unset
    /// if nothing is hit, which is how callers tell a miss.
    /// </summary>
    public RayHit Hit = new() { Distance = distance };

    /// <summary>
    /// Must be checked before Run. A NaN or infinite coordinate makes the squared length not
    /// finite, and a NaN distance fails the comparison; an infinite distance passes and is capped
    /// in Run.
    /// </summary>
    public readonly bool IsPossible => direction != Vector3.Zero && float.IsFinite((origin + direction).LengthSquared()) && distance >= 0;

    public void Run()
    {
        Hit.Distance = MathF.Min(Hit.Distance, Physics.Far);
        // Terrains come before the trees, so that a hit on one already shortens the distance that
        // the trees have to search.
        foreach (var terrain in ColliderWorld.Terrains)
            if (filter.Wants(ColliderWorld.Shapes[terrain.Slot]) && filter.Accepts(terrain))
                terrain.CastRay(origin, direction, ref Hit);
        ColliderWorld.Scenery.Cast(ref this, origin, direction, Vector3.Zero, Hit.Distance, filter.Mask);
        ColliderWorld.Movers.Cast(ref this, origin, direction, 0, Hit.Distance, filter.Mask);
    }

    /// <summary>
    /// Items from 0 up are collider slots; negative ones are bodies, stored as the complement so
    /// that body 0 stays distinct from slot 0. Item -5, for example, is body 4, since ~-5 is 4.
    /// </summary>
    public float Visit(int item, float reach)
    {
        if (item >= 0)
            return VisitPart(item, reach);
        // The span looks straight into the list, so no part may be added or removed during the
        // loop. Each part gets the reach that the previous one left.
        foreach (var part in CollectionsMarshal.AsSpan(ColliderWorld.Bodies[~item].PartSlots))
            reach = VisitPart(part, reach);
        return reach;
    }

    private float VisitPart(int item, float reach)
    {
        ref var shape = ref ColliderWorld.Shapes[item];
        if (!filter.Wants(shape))
            return reach;
        var collider = ColliderWorld.Colliders[item];
        if (shape.Kind == ShapeKind.Other)
        {
            // These shapes have no test in ShapeRays, so the collider casts the ray itself and
            // updates Hit directly.
            if (filter.Accepts(collider))
                collider.CastRay(origin, direction, ref Hit);
        }
        else if (ShapeRays.Cast(origin, direction, shape, out var way, out var normal) && way <= reach && filter.Accepts(collider))
        {
            Hit.Collider = collider;
            Hit.Distance = way;
            Hit.Point = origin + direction * way;
            Hit.Normal = normal;
            // Hit is reused for the whole search and may still hold the triangle of a farther hit,
            // so both fields are reset. The mark is -1 because 0 is a valid triangle.
            Hit.Triangle = -1;
            Hit.CornerWeights = default;
        }
        return Hit.Distance;
    }
}

/// <summary>The nearest hit of a moving shape.</summary>
internal ref struct NearestSweep(SolidShape moving, Vector3 direction, float distance, int mask, bool triggers, Predicate<Collider>? except) : ITreeVisitor
{
    private readonly QueryFilter filter = new(mask, triggers, except);
    private readonly SolidShape moving = moving;
    public RayHit Hit = new() { Distance = distance };

    public readonly bool IsPossible => direction != Vector3.Zero && float.IsFinite((moving.Center + moving.Extent).LengthSquared()) && distance >= 0;

    public void Run()
    {
        Hit.Distance = MathF.Min(Hit.Distance, Physics.Far);
        foreach (var terrain in ColliderWorld.Terrains)
            if (filter.Wants(ColliderWorld.Shapes[terrain.Slot]) && filter.Accepts(terrain))
                terrain.CastShape(moving, direction, ref Hit);
        var extent = moving.Extent;
        ColliderWorld.Scenery.Cast(ref this, moving.Center, direction, extent, Hit.Distance, filter.Mask);
        // Movers are searched with a radius instead of a box: an extent of (1, 2, 2) becomes 3,
        // the distance to the box's corner, so that the whole shape is covered.
        ColliderWorld.Movers.Cast(ref this, moving.Center, direction, extent.Length(), Hit.Distance, filter.Mask);
    }

    public float Visit(int item, float reach)
    {
        if (item >= 0)
            return VisitPart(item, reach);
        foreach (var part in CollectionsMarshal.AsSpan(ColliderWorld.Bodies[~item].PartSlots))
            if ((reach = VisitPart(part, reach)) < 0)
                break;
        return reach;
    }

    private float VisitPart(int item, float reach)
    {
        // The rough test uses the present reach, so each closer hit spares more colliders the
        // exact cast below.
        if (!moving.MayMeet(direction, reach, ColliderWorld.Shapes[item]))
            return reach;
        var collider = ColliderWorld.Colliders[item];
        if (filter.Wants(ColliderWorld.Shapes[item]) && filter.Accepts(collider))
            collider.CastShape(moving, direction, ref Hit);
        return Hit.Distance;
    }
}

/// <summary>One hit for each collider on the way of a ray or a shape.</summary>
internal ref struct AllHits(Span<RayHit> hits, Vector3 direction, float distance, int mask, bool triggers) : ITreeVisitor
{
    /// <summary>
    /// A field is needed because methods cannot use a span that is only a parameter of the primary
    /// constructor.
    /// </summary>
    private readonly Span<RayHit> hits = hits;
    private readonly QueryFilter filter = new(mask, triggers, null);
    private readonly float distance = MathF.Min(distance, Physics.Far);
    private SolidShape moving;
    private bool isRay;
    public int Count;

    public void CastRay(Vector3 origin)
    {
        isRay = true;
        // A sphere of radius 0 carries the origin through the common path; isRay makes VisitPart
        // cast a ray from its centre.
        CastShape(SolidShape.Sphere(origin, 0));
    }

    public void CastShape(in SolidShape shape)
    {
        moving = shape;
        var extent = moving.Extent;
        // Written as a negation so that a NaN distance is turned away too. An empty buffer must
        // stop here, as the first hit would be written past its end.
        if (hits.Length == 0 || direction == Vector3.Zero || !float.IsFinite((moving.Center + extent).LengthSquared()) || !(distance >= 0))
            return;
        foreach (var terrain in ColliderWorld.Terrains)
            if (Visit(terrain.Slot, distance) < 0)
                return;
        ColliderWorld.Scenery.Cast(ref this, moving.Center, direction, extent, distance, filter.Mask);
        // Scenery may have filled the buffer, and another hit would then be written past its end.
        if (Count < hits.Length)
            ColliderWorld.Movers.Cast(ref this, moving.Center, direction, extent.Length(), distance, filter.Mask);
    }

    public float Visit(int item, float reach)
    {
        if (item >= 0)
            return VisitPart(item, reach);
        foreach (var part in CollectionsMarshal.AsSpan(ColliderWorld.Bodies[~item].PartSlots))
            if ((reach = VisitPart(part, reach)) < 0)
                break;
        return reach;
    }

    private float VisitPart(int item, float reach)
    {
        var collider = ColliderWorld.Colliders[item];
        if (!filter.Wants(ColliderWorld.Shapes[item]) || !filter.Accepts(collider))
            return reach;
        // Each collider starts with the full distance, because a near hit must not hide those
        // behind it.
        var hit = new RayHit { Distance = distance };
        if (isRay ? collider.CastRay(moving.Center, direction, ref hit) : collider.CastShape(moving, direction, ref hit))
            hits[Count++] = hit;
        // With a buffer of two, the first hit returns the unchanged reach and the second returns
        // -1, which ends the loops over parts and terrains.
        return Count == hits.Length ? -1 : reach;
    }
}

/// <summary>What shares a point with a shape.</summary>
internal ref struct OverlapQuery(SolidShape shape, Span<Collider> found, int mask, bool triggers, Predicate<Collider>? except = null) : ITreeVisitor
{
    private readonly Span<Collider> found = found;
    private readonly QueryFilter filter = new(mask, triggers, except);
    private readonly SolidShape shape = shape;
    public int Count;

    public void Run()
    {
        var bounds = shape.Bounds;
        if (!float.IsFinite((bounds.Max - bounds.Min).LengthSquared()) || found.Length == 0)
            return;
        // Nothing moves here, so the reach is only a signal: 0 goes on, -1 stops.
        foreach (var terrain in ColliderWorld.Terrains)
            if (Visit(terrain.Slot, 0) < 0)
                return;
        ColliderWorld.Scenery.Query(ref this, bounds, filter.Mask);
        // Half the diagonal of the bounds serves as radius, so the sphere encloses the whole box.
        if (Count < found.Length)
            ColliderWorld.Movers.Query(ref this, bounds.Center, bounds.Extents.Length(), filter.Mask);
    }

    public float Visit(int item, float reach)
    {
        if (item >= 0)
            return VisitPart(item, reach);
        foreach (var part in CollectionsMarshal.AsSpan(ColliderWorld.Bodies[~item].PartSlots))
            if ((reach = VisitPart(part, reach)) < 0)
                break;
        return reach;
    }

    private float VisitPart(int item, float reach)
    {
        // No direction and no reach turn the sweep's rough test into one for a shape at rest. The
        // exact and dearer Overlaps comes last.
        if (!shape.MayMeet(Vector3.Zero, 0, ColliderWorld.Shapes[item]))
            return reach;
        var collider = ColliderWorld.Colliders[item];
        if (filter.Wants(ColliderWorld.Shapes[item]) && filter.Accepts(collider) && collider.Overlaps(shape))
            found[Count++] = collider;
        // Physics.Check passes a buffer of one, so its search ends at the first overlap.
        return Count == found.Length ? -1 : reach;
    }
}
