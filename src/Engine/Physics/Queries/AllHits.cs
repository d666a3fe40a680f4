/*
 * Fills the caller's span with what a ray or a moving shape meets: terrains first, then the
 * scenery tree, then the bodies' spheres, with Visit judging each candidate. A full span ends the
 * search. Hits stand in the order of that search, not by distance, since Visit hands the reach
 * back unshortened.
 */
namespace Engine;

/// <summary>Collects one hit for each collider on the way of a ray or a shape.</summary>
internal ref struct AllHits(Span<RayHit> hits, Vector3 direction, float distance, int mask, bool triggers) : ITreeVisitor
{
    private readonly Span<RayHit> hits = hits;
    private readonly QueryFilter filter = new(mask, triggers, null);
    private readonly float distance = MathF.Min(distance, Physics.Far);
    private SolidShape moving;
    private bool isRay;
    public int Count;

    public void CastRay(Vector3 origin)
    {
        isRay = true;
        CastShape(SolidShape.Sphere(origin, 0));
    }

    public void CastShape(in SolidShape shape)
    {
        moving = shape;
        var extent = moving.Extent;
        // Written as a negated comparison, the last test also turns away a NaN distance.
        if (hits.Length == 0 || direction == Vector3.Zero || !float.IsFinite((moving.Center + extent).LengthSquared()) || !(distance >= 0))
            return;
        foreach (var terrain in ColliderWorld.Terrains)
            if (Visit(terrain.Slot, distance) < 0)
                return;
        ColliderWorld.Scenery.Cast(ref this, moving.Center, direction, extent, distance, filter.Mask);
        // The -1 from Visit ended only the scenery search; without this test the next hit would be
        // written past the span.
        if (Count < hits.Length)
            ColliderWorld.Movers.Cast(ref this, moving.Center, direction, extent.Length(), distance, filter.Mask);
    }

    public float Visit(int item, float reach)
    {
        var collider = ColliderWorld.Colliders[item];
        if (!filter.Wants(ColliderWorld.Shapes[item]) || !filter.Accepts(collider))
            return reach;
        var hit = new RayHit { Distance = distance };
        if (isRay ? collider.CastRay(moving.Center, direction, ref hit) : collider.CastShape(moving, direction, ref hit))
            hits[Count++] = hit;
        return Count == hits.Length ? -1 : reach;
    }
}
