/*
 * Collects the colliders that overlap a shape into the caller's span, with Count as the number
 * written. Run goes through the terrains, then the scenery and movers trees, and Visit tests the
 * candidates of all three. The span's length caps the result, and entries stand in the order of
 * the visits, not by distance.
 */
namespace Engine;

/// <summary>Finds the colliders that overlap a shape.</summary>
internal ref struct OverlapQuery(SolidShape shape, Span<Collider> found, int mask, bool triggers, Predicate<Collider>? except = null) : ITreeVisitor
{
    private readonly Span<Collider> found = found;
    private readonly QueryFilter filter = new(mask, triggers, except);
    private readonly SolidShape shape = shape;
    /// <summary>Whether to accept all colliders whose bounding boxes touch that of the shape, without an exact test.</summary>
    public bool IsRough;
    public int Count;

    public void Run()
    {
        var bounds = shape.Bounds;
        // An empty span has to stop here, because Visit writes before it compares Count with the
        // length.
        if (!float.IsFinite((bounds.Max - bounds.Min).LengthSquared()) || found.Length == 0)
            return;
        foreach (var terrain in ColliderWorld.Terrains)
            if (Visit(terrain.Slot, 0) < 0)
                return;
        ColliderWorld.Scenery.Query(ref this, bounds, filter.Mask);
        // If the scenery has filled the span, one more match would be written past its end.
        if (Count < found.Length)
            ColliderWorld.Movers.Query(ref this, bounds.Center, bounds.Extents.Length(), filter.Mask);
    }

    public float Visit(int item, float reach)
    {
        if (!shape.MayMeet(Vector3.Zero, 0, ColliderWorld.Shapes[item]))
            return reach;
        var collider = ColliderWorld.Colliders[item];
        if (filter.Wants(ColliderWorld.Shapes[item]) && filter.Accepts(collider) && (IsRough || collider.Overlaps(shape)))
            found[Count++] = collider;
        return Count == found.Length ? -1 : reach;
    }
}
