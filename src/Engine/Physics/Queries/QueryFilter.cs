namespace Engine;

/// <summary>Decides which colliders a query can find.</summary>
internal readonly struct QueryFilter(int mask, bool triggers, Predicate<Collider>? except)
{
    public readonly int Mask = mask;

    /// <summary>
    /// Whether the query looks for colliders on the shape's layer, and for triggers if the shape is one. This quick check comes before the shape's
    /// geometry is tested.
    /// </summary>
    public bool Wants(in SolidShape shape) => (shape.Layer & Mask) != 0 && (triggers || !shape.IsTrigger);

    /// <summary>
    /// Whether the collider still exists and was not excluded by the caller. This slower check comes after the quick one. Destroyed objects are
    /// ignored at once, although they are cleaned up later.
    /// </summary>
    public bool Accepts(Collider collider) => collider.IsAlive && (except is null || !except(collider));
}
