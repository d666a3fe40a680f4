using System.Runtime.InteropServices;

namespace Game;

/// <summary>How a vehicle moves, and what it bumps into and runs over.</summary>
public partial class Vehicle : ICollisionListener
{
    private const int RAM_MASK = 1 << Hitbox.LAYER, MOST_RAMMED = 16;
    private const float RAM_MIN_SPEED = 3, MAX_DEPENETRATION_VELOCITY = 10, STILL_SPEED = 0.2f, SHORTEST_BLOCK_TEST = 0.1f;
    /// <summary>Boxes and the like, as a share of its own mass: it does not crash into them.</summary>
    private const float LIGHT_THING = 0.05f;
    /// <summary>Momentum that breaks a wooden fence: a jeep at walking pace, a quad at full speed; and what is left of the speed.</summary>
    private const float BREAKING_PUSH = 2500, SPEED_AFTER_BREAKING = 0.95f;
    /// <summary>Part of its speed that water takes in a second for each metre in which it stands, and the metres that count.</summary>
    private const float WADING_DRAG = 1.2f, DEEP_WATER = 2;
    private const float SHOVED_STEADINESS = 0.45f;       // of its tilting, in each step for a moment
    private const float HOLD = 11 / 12f;        // of its speed that one with its brakes on loses in each step
    private static readonly RayHit[] ramResults = new RayHit[MOST_RAMMED];

    /// <summary>Metres of width and length that others leave free.</summary>
    public Vector2 avoidanceSize = Vector2.One;
    /// <summary>Metres that bots keep from walls with it.</summary>
    public float pathingRadius;
    /// <summary>A box before the bonnet in which nobody should stand.</summary>
    public Transform? blockSensor;
    /// <summary>Half the size of what runs soldiers over, and its middle, in metres.</summary>
    public Vector3 ramSize = Vector3.One, ramOffset;
    /// <summary>Metres a second above which a bump hurts it, and how much it feels of that.</summary>
    public float crashDamageSpeedThrehshold = 2, crashDamageMultiplier = 1;
    public AudioSource? impactAudio;

    /// <summary>As of the last physics step: in the world, as the vehicle sees it, and how it changes.</summary>
    [State] public Vector3 cachedVelocity, cachedLocalVelocity, acceleration;
    [State] public Matrix4x4 cachedLocalToWorldMatrix, cachedWorldToLocalMatrix;
    /// <summary>Before the kind of vehicle shifted it.</summary>
    [State] public Vector3 originalCenterOfMass;
    /// <summary>All that carry it.</summary>
    public readonly List<CarWheel> wheels = [];
    private TimedAction cannotRamAction = new(0.5f), crashDamageCooldown = new(0.2f), shovedAction = new(0.5f);
    private float hardestBlow;
    private Vector3 safeResetPosition, blockSensorOrigin;

    public virtual Vector3 Velocity() => cachedVelocity;
    public Vector3 LocalVelocity() => cachedLocalVelocity;
    public virtual Vector3 AngularVelocity() => rigidbody ? rigidbody.AngularVelocity : Vector3.Zero;
    public virtual Vector3 LocalAngularVelocity() => Transform.ToLocalDirection(AngularVelocity());
    public Vector3 GetWorldCenterOfMass() => (rigidbody ? rigidbody.Transform : Transform).ToWorldPoint(originalCenterOfMass);
    public bool IsStill() => !rigidbody || rigidbody.Velocity.LengthSquared() < STILL_SPEED * STILL_SPEED;
    /// <summary>Soldiers and drivers walk and drive around it.</summary>
    public virtual bool ShouldBeAvoided() => IsStill();

    public float GetAvoidanceCoarseRadius() => avoidanceSize.Length();
    public bool IsCoarseOverlapping(Vector3 point, float lineRadius) => Vector3.Distance(Transform.Position, point) < GetAvoidanceCoarseRadius() + lineRadius;
    public bool CoarseLineOverlap(Vector3 origin, Vector3 target, float lineRadius) =>
        IsCoarseOverlapping(SMath.LineSegmentVsPointClosest(origin, target, Transform.Position), lineRadius);

    /// <summary>
    /// Stands where it is, on slopes too. Only along the ground, so that the springs go on carrying it, and by a push, since a speed that is set
    /// would keep it from falling asleep.
    /// </summary>
    internal void Hold(Rigidbody body)
    {
        var pull = Physics.Gravity * Clock.FrameTime;
        var up = Transform.Up;
        var moving = body.Velocity * HOLD + pull;
        body.AddForce(up * Vector3.Dot(moving, up) - moving, ForceMode.VelocityChange);
    }

    private void PrepareMotion()
    {
        if (rigidbody)
        {
            originalCenterOfMass = rigidbody.CenterOfMass;
            rigidbody.MaxDepenetrationVelocity = MAX_DEPENETRATION_VELOCITY;
            rigidbody.Object.Add<RigidbodyFailsafe>();
        }
        if (blockSensor)
            blockSensorOrigin = blockSensor.LocalPosition;
        cannotRamAction.Start();
        CachePlace();
    }

    protected override void OnPhysicsStep()
    {
        var position = Transform.Position;
        if (!IsFinite(position))
            ResetToSafePosition();
        else
            safeResetPosition = position;
        if (dead)
            return;
        if (rigidbody)
        {
            if (rigidbody.Velocity.LengthSquared() < RAM_MIN_SPEED * RAM_MIN_SPEED)
                cannotRamAction.Start();
            else if (cannotRamAction.TrueDone())
                Ram(rigidbody.Velocity);
            if (!IsStill())
                Wade(rigidbody);
            if (wheels.Count > 0 && !shovedAction.TrueDone())
                StayDown(rigidbody);
        }
        if (burning)
            Burn();
        CachePlace();
        if (!rigidbody)
            return;
        var velocity = rigidbody.Velocity;
        acceleration = (velocity - cachedVelocity) / Clock.FrameTime;
        cachedVelocity = velocity;
        cachedLocalVelocity = Vector3.TransformNormal(velocity, cachedWorldToLocalMatrix);
    }

    /// <summary>How many things stand in the way of the next seconds.</summary>
    public int BlockTest(Span<Collider> outColliders, float extrapolationTime, int mask)
    {
        var length = MathF.Max(cachedLocalVelocity.Z * extrapolationTime, SHORTEST_BLOCK_TEST);
        var sensor = blockSensor!;
        sensor.Position = Vector3.Transform(blockSensorOrigin + new Vector3(0, 0, length / 2), cachedLocalToWorldMatrix);
        sensor.LocalScale = sensor.LocalScale with { Z = length };
        return Physics.OverlapBox(sensor.Position, sensor.LocalScale / 2, sensor.Rotation, outColliders, mask);
    }

    public bool HasBlockSensor() => blockSensor;

    void ICollisionListener.OnCollisionStarted(in Collision collision)
    {
        if (!IsFinite(Transform.Position))
            ResetToSafePosition();
        var speed = MathF.Abs(Vector3.Dot(collision.RelativeVelocity, collision.Normal));
        if (PushesAside(collision, speed) || BreaksThrough(collision.Other, speed))
            return;
        if (collision.OtherBody && collision.Other.Object.Layer == LAYER)
            shovedAction.Start();
        var isThrown = rigidbody && collision.OtherBody is { IsAlive: true, IsKinematic: false } other && other.Mass < rigidbody.Mass * LIGHT_THING;
        if (!isThrown && collision.Other.Object.Layer is not (Hitbox.LAYER or Hitbox.RAGDOLL_LAYER))
            Crash(speed, collision.Point);
    }

    /// <summary>Crates before a jeep, trees before a tank.</summary>
    private bool PushesAside(in Collision collision, float speed)
    {
        if (!rigidbody || IsAircraft() || speed < STILL_SPEED || collision.Other.GetInParents<LooseThing>() is not { IsAlive: true } thing || !thing.GivesWayTo(rigidbody))
            return false;
        thing.TearLoose(cachedVelocity);
        rigidbody.Velocity = cachedVelocity * (rigidbody.Mass / (rigidbody.Mass + thing.mass));
        if (impactAudio)
            PlayImpactSound(collision.Point);
        return true;
    }

    /// <summary>Fences and panes make way.</summary>
    private bool BreaksThrough(Collider obstacle, float speed)
    {
        if (!rigidbody || speed * rigidbody.Mass < BREAKING_PUSH || obstacle.Get<Destructible>() is not { IsAlive: true, isDead: false } weak || !weak.IsShatteredByRating(ArmorRating.HeavyArms))
            return false;
        weak.Shatter();
        rigidbody.Velocity = cachedVelocity * SPEED_AFTER_BREAKING;
        return true;
    }

    /// <summary>
    /// Takes the harm of a crash, at so many metres a second. A house has many solid parts, and yet it is one crash: as heavy as its hardest
    /// blow.
    /// </summary>
    internal void Crash(float speed, Vector3 place)
    {
        var borne = crashDamageCooldown.TrueDone() ? crashDamageSpeedThrehshold : hardestBlow;
        if (speed <= borne)
            return;
        if (crashDamageCooldown.TrueDone())
            crashDamageCooldown.Start();
        hardestBlow = speed;
        Damage(null, (speed - borne) * crashDamageMultiplier);
        if (impactAudio)
            PlayImpactSound(place);
        if (burning && crashSkipsBurn && !dead)
            BurnOut();
    }

    protected virtual void PlayImpactSound(Vector3 position)
    {
        impactAudio!.Transform.Position = position;
        impactAudio.Pitch *= Dice.Show.Range(0.9f, 1.1f);
        impactAudio.Play();
    }

    private void Ram(Vector3 velocity)
    {
        var way = velocity * Clock.FrameTime;
        var center = Vector3.Transform(ramOffset, cachedLocalToWorldMatrix);
        var count = Physics.BoxCastAll(center, ramSize, Transform.Rotation, way, ramResults, way.Length(), RAM_MASK);
        for (var i = 0; i < count; i++)
            if (ramResults[i].Collider.Object.Get<Hitbox>() is { IsAlive: true } hitbox && hitbox.VehicleHit(this, ramResults[i].Point)
                && Driver() is { IsAlive: true, aiControlled: false })
                MatchEvents.Raise(new PlayerScoredHit());
        ramResults.AsSpan(0, count).Clear();
    }

    /// <summary>Another car shoves it aside or round, and neither throws the other over: bumpers meet lower than these plain bodies do.</summary>
    private void StayDown(Rigidbody body)
    {
        var (spin, up) = (body.AngularVelocity, Transform.Up);
        body.AddTorque((up * Vector3.Dot(spin, up) - spin) * SHOVED_STEADINESS, ForceMode.VelocityChange);
    }

    /// <summary>Brakes what wades and is not made for water.</summary>
    private void Wade(Rigidbody body)
    {
        if (!IsWatercraft() && !IsAmphibious() && !IsAircraft() && WaterLevel.IsInWater(Transform.Position, out var depth))
            body.AddForce(-body.Velocity * (WADING_DRAG * MathF.Min(depth, DEEP_WATER)));
    }

    private void CachePlace()
    {
        cachedLocalToWorldMatrix = Transform.ToWorld;
        cachedWorldToLocalMatrix = Transform.ToLocal;
    }

    /// <summary>Brings back a vehicle that the physics lost: what is left of it lies where it was last.</summary>
    private void ResetToSafePosition()
    {
        Log.Warning($"Resetting vehicle {name} to safe position at {safeResetPosition}");
        var solid = Object.GetAllInChildren<Collider>().FindAll(collider => collider.Enabled);
        solid.ForEach(collider => collider.Enabled = false);
        Transform.Position = safeResetPosition;
        solid.ForEach(collider => collider.Enabled = true);
        if (rigidbody)
        {
            rigidbody.Velocity = rigidbody.AngularVelocity = Vector3.Zero;
            rigidbody.IsKinematic = true;
        }
        if (!dead)
            Die(null);
    }

    private static bool IsFinite(Vector3 place) => float.IsFinite(place.LengthSquared());
}
