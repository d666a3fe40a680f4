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
