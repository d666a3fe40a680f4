namespace Engine;

/// <summary>
/// An upright capsule that is moved by displacements: it slides along walls, climbs low steps and doesn't climb steep slopes. Nothing
/// pushes it, and whoever moves it adds gravity himself. Queries meet it like any collider.
/// </summary>
public sealed class CharacterCapsule : Collider
{
    private const int mostSlides = 5;
    private const float leastSlope = 0.1f;          // upward part that the normal of a surface needs to carry the capsule at all
    private const float lookAround = 0.5f;
    private Collider[] near = new Collider[32];     // colliders that the capsule can meet inside "known"
    private int nearCount, knownVersion, knownMask;
    private Bounds known;
    private Predicate<Collider>? isOwn;
    private Vector3 center, middle;
    private float radius = 0.5f, height = 2;
    private Rigidbody? carrier;                     // the body that the capsule stands on
    private Vector3 placeOnCarrier;

    public Vector3 Center { get => center; set { center = value; Touch(); } }
    public float Radius { get => radius; set { radius = value; Touch(); } }
    /// <summary>Metres from tip to tip, both round ends included.</summary>
    public float Height { get => height; set { height = value; Touch(); } }
    /// <summary>The highest step that the capsule climbs, in metres.</summary>
    public float StepOffset { get; set; } = 0.3f;
    /// <summary>The steepest slope that the capsule climbs, in degrees; steeper ground is a wall.</summary>
    public float SlopeLimit { get; set; } = 45;
    /// <summary>Metres that are kept free between capsule and walls, so that a move never begins inside a wall.</summary>
    public float SkinWidth { get; set; } = 0.03f;

    /// <summary>Whether the capsule stood on something at the end of its last move.</summary>
    public bool IsGrounded { get; private set; }
    public CapsuleSides TouchedSides { get; private set; }
    /// <summary>The real speed of the last move, in metres per second; being carried along by a vehicle doesn't count.</summary>
    public Vector3 Velocity { get; private set; }

    public override void CollectTriangles(in Bounds area, List<Vector3> corners) { }

    /// <summary>Moves the capsule as far as it can go. First it is carried along by what it stands on. Returns on which sides it was touched.</summary>
    public CapsuleSides Move(Vector3 displacement)
    {
        if (!IsActiveAndEnabled || !float.IsFinite(displacement.LengthSquared()))
            return CapsuleSides.None;
        isOwn ??= collider => collider == this || collider.Transform.IsBelow(Transform);
        var start = Transform.Position;
        var offset = Transform.ToWorldPoint(center) - start;
        middle = start + offset;
        TouchedSides = CapsuleSides.None;
        Ride();
        PushOut();

        var from = middle;
        var flat = displacement with { Y = 0 };
        if (displacement.Y > 0)
            Slide(Vector3.UnitY * displacement.Y);
        if (flat != Vector3.Zero)
            Walk(flat);
        if (displacement.Y < 0)
            Fall(displacement.Y);
        IsGrounded = (TouchedSides & CapsuleSides.Below) != 0;
        Velocity = Clock.FrameTime > 0 ? (middle - from) / Clock.FrameTime : Vector3.Zero;
        Transform.Position = middle - offset;
        placeOnCarrier = carrier != null ? carrier.Transform.ToLocalPoint(middle) : default;
        return TouchedSides;
    }

    internal override bool Place(ref SolidShape shape)
    {
        var world = Shape(Transform.ToWorldPoint(center));
        (shape.Kind, shape.Center, shape.Half, shape.Radius) = (world.Kind, world.Center, world.Half, world.Radius);
        return ColliderChecks.HasSize(this, radius);
    }

    private SolidShape Shape(Vector3 at)
    {
        var half = new Vector3(0, MathF.Max(height / 2 - radius, 0), 0);
        return SolidShape.Capsule(at - half, at + half, radius);
    }

    private void Ride()
    {
        if (carrier == null || !IsGrounded)
            return;
        var ride = carrier.Transform.ToWorldPoint(placeOnCarrier) - middle;
        if (ride.LengthSquared() is > 1e-10f and < 4)
            Slide(ride);
    }

    /// <summary>Pushes the capsule out of things that have moved into it.</summary>
    private void PushOut()
    {
        for (var round = 0; round < 4; round++)
        {
            var shape = Shape(middle);
            Look(shape, Vector3.Zero);
            var way = Vector3.Zero;
            for (var i = 0; i < nearCount; i++)
                if (near[i].Overlaps(shape))
                    way += near[i].WayOut(shape.MovedBy(way));
            if (way == Vector3.Zero)
                return;
            middle += way + way.Normalized() * (SkinWidth / 2);
        }
    }

    private void Walk(Vector3 flat)
    {
        var before = middle;
        if (!Slide(flat) || !IsGrounded || StepOffset <= 0)
            return;
        // Something was in the way: perhaps the capsule can step onto it.
        var plain = middle;
        var sides = TouchedSides;
        middle = before;
        Slide(Vector3.UnitY * StepOffset);
        var lifted = middle.Y - before.Y;
        Slide(flat);
        var direction = flat.Normalized();
        if (Vector3.Dot(middle - plain, direction) > 1e-3f && Sweep(-Vector3.UnitY, lifted + SkinWidth, out var step) && Carries(step))
        {
            middle.Y -= MathF.Max(step.Distance - SkinWidth, 0);
            return;
        }
        middle = plain;
        TouchedSides = sides;
    }

    /// <summary>Whether the capsule can stand on what it hit. The edge of a step looks steep to a round foot, so the surface behind the edge decides.</summary>
    private bool Carries(in RayHit hit)
    {
        if (hit.Normal.Y >= LeastRise)
            return true;
        var inwards = -(hit.Normal with { Y = 0 }).Normalized() * 0.02f;
        return Physics.Raycast(hit.Point + inwards + Vector3.UnitY * 0.1f, -Vector3.UnitY, out var surface, 0.2f, Physics.LayersMeeting(Object.Layer), isOwn, triggers: false)
            && surface.Normal.Y >= LeastRise;
    }

    private float LeastRise => MathF.Cos(SlopeLimit * Maths.DegreesToRadians);

    private void Fall(float distance)
    {
        var way = new Vector3(0, distance, 0);
        carrier = null;
        for (var i = 0; i < mostSlides; i++)
        {
            var length = way.Length();
            if (length < 1e-5f)
                return;
            var direction = way / length;
            if (!Sweep(direction, length + SkinWidth, out var hit))
            {
                middle += way;
                return;
            }
            var free = Free(hit, direction, length);
            middle += direction * free;
            Tell(hit, direction);
            if (hit.Normal.Y > leastSlope)
                carrier = hit.Body;
            if (Carries(hit))
                return;
            way = direction * (length - free);
            way -= hit.Normal * Vector3.Dot(way, hit.Normal);
        }
    }

    /// <summary>Moves the capsule along the walls that it meets. True if something was in the way that it cannot climb.</summary>
    private bool Slide(Vector3 way)
    {
        var wanted = way;
        var blocked = false;
        for (var i = 0; i < mostSlides; i++)
        {
            var length = way.Length();
            if (length < 1e-5f)
                break;
            var direction = way / length;
            if (!Sweep(direction, length + SkinWidth, out var hit))
            {
                middle += way;
                break;
            }
            var free = Free(hit, direction, length);
            middle += direction * free;
            Tell(hit, direction);
            var wall = hit.Normal;
            if (wall.Y < LeastRise && wanted.Y == 0)
            {
                blocked = true;
                wall = (wall with { Y = 0 }).Normalized();
            }
            way = direction * (length - free);
            way -= wall * Vector3.Dot(way, wall);
            if (Vector3.Dot(way, wanted) <= 0)
                break;      // the capsule is stuck in a corner
        }
        return blocked;
    }

    /// <summary>How many metres the capsule may go towards a hit so that <see cref="SkinWidth"/> stays free, measured at right angles to the surface.</summary>
    private float Free(in RayHit hit, Vector3 direction, float length) =>
        Math.Clamp(hit.Distance - SkinWidth / MathF.Max(-Vector3.Dot(direction, hit.Normal), 0.2f), 0, length);

    private bool Sweep(Vector3 direction, float distance, out RayHit hit)
    {
        var shape = Shape(middle);
        Look(shape, direction * distance);
        var sweep = new NearestSweep(shape, direction, distance, knownMask, triggers: false, except: null);
        for (var i = 0; i < nearCount; i++)
            sweep.Visit(near[i].Slot, sweep.Hit.Distance);
        hit = sweep.Hit;
        return hit.Collider;
    }

    /// <summary>
    /// Fills <see cref="near"/> with all colliders that the shape can touch on its way. The search covers a little more than that, so that
    /// its result mostly serves a whole move.
    /// </summary>
    private void Look(in SolidShape shape, Vector3 way)
    {
        var mask = Physics.LayersMeeting(Object.Layer);
        ColliderWorld.Refresh(mask);
        var extent = shape.Extent;
        var (min, max) = (Vector3.Min(way, Vector3.Zero) + shape.Center - extent, Vector3.Max(way, Vector3.Zero) + shape.Center + extent);
        if (knownVersion == ColliderWorld.Version && knownMask == mask && Vector3.Min(min, known.Min) == known.Min && Vector3.Max(max, known.Max) == known.Max)
            return;
        (knownVersion, knownMask) = (ColliderWorld.Version, mask);
        known = new Bounds(min - new Vector3(lookAround), max + new Vector3(lookAround));
        while (true)
        {
            var look = new OverlapQuery(SolidShape.Box(known.Center, known.Extents, Quaternion.Identity), near, mask, triggers: false, isOwn) { IsRough = true };
            look.Run();
            nearCount = look.Count;
            if (nearCount < near.Length)
                return;
            Array.Resize(ref near, nearCount * 2);
        }
    }

    private void Tell(in RayHit hit, Vector3 direction)
    {
        TouchedSides |= hit.Normal.Y > leastSlope ? CapsuleSides.Below : hit.Normal.Y < -0.3f ? CapsuleSides.Above : CapsuleSides.Sides;
        var touch = new CapsuleTouch(this, hit.Collider, hit.Point, hit.Normal, direction);
        // A counted loop: foreach over this list would leave garbage at every step.
        var neighbours = Object.Components;
        for (var i = 0; i < neighbours.Count; i++)
            if (neighbours[i] is ICapsuleListener listener && neighbours[i].IsAlive)
                listener.OnCapsuleTouch(touch);
    }
}
