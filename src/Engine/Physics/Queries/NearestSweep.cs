/*
 * Sweeps a solid shape along a direction through the terrains, then the scenery and movers trees,
 * and keeps the nearest result in Hit. The trees get this struct by reference and call Visit, so a
 * hit that lowers Hit.Distance shortens the search in the stages after it. Run does not test
 * IsPossible, which has to be checked beforehand.
 */
namespace Engine;

/// <summary>Finds the nearest hit of a moving shape.</summary>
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
        // Movers take a single size instead of a box: an extent of (1, 2, 2) becomes its length,
        // 3, which covers the box in any direction.
        ColliderWorld.Movers.Cast(ref this, moving.Center, direction, extent.Length(), Hit.Distance, filter.Mask);
    }

    public float Visit(int item, float reach)
    {
        if (!moving.MayMeet(direction, reach, ColliderWorld.Shapes[item]))
            return reach;
        var collider = ColliderWorld.Colliders[item];
        if (filter.Wants(ColliderWorld.Shapes[item]) && filter.Accepts(collider))
            collider.CastShape(moving, direction, ref Hit);
        return Hit.Distance;
    }
}
