namespace Engine;

/// <summary>Finds what a body would hit if it moved.</summary>
public sealed partial class Rigidbody
{
    private Predicate<Collider>? isPart;

    public Vector3 GetRelativePointVelocity(Vector3 localPoint) => GetPointVelocity(Transform.ToWorldPoint(localPoint));

    /// <summary>Finds the first thing in the way of any of the body's colliders.</summary>
    public bool SweepTest(Vector3 direction, out RayHit hit, float distance = Physics.Far)
    {
        ColliderWorld.Refresh(Layers);
        isPart ??= collider => ReferenceEquals(collider.Carrier, this);
        hit = default;
        foreach (var part in Parts)
        {
            if (part.IsTrigger || !Physics.Cast(Form(part), direction, out var own, distance, Physics.LayersMeeting(part.Object.Layer), isPart, triggers: false))
                continue;
            hit = own;
            distance = own.Distance;
        }
        return hit.Collider != null;
    }

    /// <summary>Finds everything in the body's way, each collider once, in no order; returns how many are in the buffer.</summary>
    public int SweepTestAll(Vector3 direction, Span<RayHit> hits, float distance = Physics.Far)
    {
        ColliderWorld.Refresh(Layers);
        var count = 0;
        Span<RayHit> found = new RayHit[hits.Length + Parts.Count];
        foreach (var part in Parts)
        {
            if (part.IsTrigger)
                continue;
            foreach (var hit in found[..Physics.CastAll(Form(part), direction, found, distance, Physics.LayersMeeting(part.Object.Layer), triggers: false)])
            {
                var known = 0;
                while (known < count && !ReferenceEquals(hits[known].Collider, hit.Collider))
                    known++;
                if (ReferenceEquals(hit.Collider.Carrier, this) || known == hits.Length)
                    continue;
                if (known == count)
                    hits[count++] = hit;
                else if (hit.Distance < hits[known].Distance)
                    hits[known] = hit;
            }
        }
        return count;
    }

    /// <summary>Whether a ball of this radius may meet a part of the body on this stretch.</summary>
    internal bool MayBeMet(Vector3 origin, Vector3 direction, float radius, float distance)
    {
        if (!Middle)
            return true;
        var way = Middle.PassingPosition - origin;
        var miss = way - direction * Math.Clamp(Vector3.Dot(way, direction), 0, distance);
        return miss.LengthSquared() <= (MiddleReach + radius) * (MiddleReach + radius);
    }

    /// <summary>The shape with which one of the body's colliders is moved; for a mesh this is the box around it.</summary>
    private static SolidShape Form(Collider part)
    {
        if (part is not MeshCollider)
            return ColliderWorld.Shapes[part.Slot];
        var bounds = part.CurrentBounds;
        return SolidShape.Box(bounds.Center, bounds.Extents, Quaternion.Identity);
    }
}
