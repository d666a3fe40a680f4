namespace Engine;

/// <summary>Which colliders a query may meet.</summary>
internal readonly struct QueryFilter(int mask, bool triggers, Predicate<Collider>? except)
{
    public readonly int Mask = mask;

    /// <summary>
    /// Whether the query asks for the shape's layer, and for triggers if it is one: the quick part of the test, made before the shape itself
    /// is tested.
    /// </summary>
    public bool Wants(in SolidShape shape) => (shape.Layer & Mask) != 0 && (triggers || !shape.IsTrigger);

    /// <summary>
    /// Whether the collider still exists and the caller has not excepted it: the slower part of the test. Destroyed objects count as gone at
    /// once, though they are cleaned up later.
    /// </summary>
    public bool Accepts(Collider collider) => collider.IsAlive && (except is null || !except(collider));
}
