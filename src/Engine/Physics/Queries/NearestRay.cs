/*
 * Casts one ray against the terrains, then the scenery tree, then the movers tree, and keeps the
 * nearest hit in Hit. Run passes itself by reference to the trees, which call back Visit with
 * candidates; a closer hit lowers Hit.Distance, which limits the stages after it. Run does not
 * test IsPossible, so that check belongs before the call.
 */
namespace Engine;

/// <summary>Finds the nearest hit of a ray.</summary>
internal ref struct NearestRay(Vector3 origin, Vector3 direction, float distance, int mask, bool triggers, Predicate<Collider>? except) : ITreeVisitor
{
    private readonly QueryFilter filter = new(mask, triggers, except);
    public RayHit Hit = new() { Distance = distance };

    /// <summary>Whether the search ends with the first hit found, near or far: for queries that only ask whether anything is in the way.</summary>
    public bool TakesAny { get; init; }

    /// <summary>
    /// NaN fails these tests, as does a sum whose square overflows; an infinite distance passes,
    /// because Run caps it at Physics.Far.
    /// </summary>
    public readonly bool IsPossible => direction != Vector3.Zero && float.IsFinite((origin + direction).LengthSquared()) && distance >= 0;

    public void Run()
    {
        Hit.Distance = MathF.Min(Hit.Distance, Physics.Far);
        foreach (var terrain in ColliderWorld.Terrains)
            if (filter.Wants(ColliderWorld.Shapes[terrain.Slot]) && filter.Accepts(terrain))
                terrain.CastRay(origin, direction, ref Hit);
        if (!IsDone)
            ColliderWorld.Scenery.Cast(ref this, origin, direction, Vector3.Zero, Hit.Distance, filter.Mask);
        if (!IsDone)
            ColliderWorld.Movers.Cast(ref this, origin, direction, 0, Hit.Distance, filter.Mask);
    }

    public float Visit(int item, float reach)
    {
        ref var shape = ref ColliderWorld.Shapes[item];
        if (!filter.Wants(shape))
            return reach;
        var collider = ColliderWorld.Colliders[item];
        if (shape.Kind == ShapeKind.Other)
        {
            if (filter.Accepts(collider))
                collider.CastRay(origin, direction, ref Hit);
        }
        else if (ShapeRays.Cast(origin, direction, shape, out var way, out var normal) && way <= reach && filter.Accepts(collider))
        {
            Hit.Collider = collider;
            Hit.Distance = way;
            Hit.Point = origin + direction * way;
            Hit.Normal = normal;
            // An earlier, farther hit may have left its own triangle and weights in Hit, so both
            // are reset.
            Hit.Triangle = -1;
            Hit.CornerWeights = default;
        }
        // A negative result ends the search; otherwise a hit at 4 makes 4 the new reach.
        return IsDone ? -1 : Hit.Distance;
    }

    private readonly bool IsDone => TakesAny && Hit.Collider;
}
