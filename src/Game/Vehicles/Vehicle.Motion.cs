using System.Runtime.InteropServices;

namespace Game;

/// <summary>How a vehicle moves, and what it bumps into and runs over.</summary>
public partial class Vehicle : ICollisionListener
{
    private const int RAM_MASK = 1 << Hitbox.LAYER, MOST_RAMMED = 16;
    private const float RAM_MIN_SPEED = 3, MAX_DEPENETRATION_VELOCITY = 10, STILL_SPEED = 0.2f, SHORTEST_BLOCK_TEST = 0.1f;
    /// <summary>The greatest mass of things that the vehicle can hit without a crash, as a share of its own mass.</summary>
    private const float LIGHT_THING = 0.05f;
    /// <summary>
    /// The momentum that breaks a wooden fence, which a jeep has at walking pace and a quad at full speed; and the share of its speed that the
    /// vehicle keeps.
    /// </summary>
    private const float BREAKING_PUSH = 2500, SPEED_AFTER_BREAKING = 0.95f;
    /// <summary>
    /// How strongly water slows a vehicle down, in m/s² for each m/s of its speed and each metre of depth; and the greatest depth that counts.
    /// </summary>
    private const float WADING_DRAG = 1.2f, DEEP_WATER = 2;
    private const float SHOVED_STEADINESS = 0.45f;       // the share of its tilting that a vehicle loses in each physics step after it was shoved
    private const float HOLD = 11 / 12f;        // the share of its speed that a vehicle with brakes on keeps in each physics step
    private static readonly RayHit[] ramResults = new RayHit[MOST_RAMMED];

    /// <summary>The room in metres that others leave for the vehicle: width and length.</summary>
    public Vector2 avoidanceSize = Vector2.One;
    /// <summary>How many metres bots keep away from walls with this vehicle.</summary>
    public float pathingRadius;
    /// <summary>A box in front of the vehicle. Bots stop if somebody is in it.</summary>
    public Transform? blockSensor;
    /// <summary>The box in which the vehicle runs soldiers over, in metres: half its size, and its centre.</summary>
    public Vector3 ramSize = Vector3.One, ramOffset;
    /// <summary>The speed in metres per second above which a crash damages the vehicle, and the damage for each further metre per second.</summary>
    public float crashDamageSpeedThrehshold = 2, crashDamageMultiplier = 1;
    public AudioSource? impactAudio;

    /// <summary>
    /// From the last physics step: the velocity in the world, the velocity along the vehicle's own axes, and the acceleration in the world.
    /// </summary>
    [State] public Vector3 cachedVelocity, cachedLocalVelocity, acceleration;
    [State] public Matrix4x4 cachedLocalToWorldMatrix, cachedWorldToLocalMatrix;
    /// <summary>The body's original centre of mass. Cars and boats, for instance, lower it to be steadier.</summary>
    [State] public Vector3 originalCenterOfMass;
    /// <summary>All wheels that carry the vehicle.</summary>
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
    /// <summary>Whether soldiers and drivers should go around the vehicle.</summary>
    public virtual bool ShouldBeAvoided() => IsStill();

    public float GetAvoidanceCoarseRadius() => avoidanceSize.Length();
    public bool IsCoarseOverlapping(Vector3 point, float lineRadius) => Vector3.Distance(Transform.Position, point) < GetAvoidanceCoarseRadius() + lineRadius;
    public bool CoarseLineOverlap(Vector3 origin, Vector3 target, float lineRadius) =>
        IsCoarseOverlapping(SMath.LineSegmentVsPointClosest(origin, target, Transform.Position), lineRadius);

    /// <summary>
    /// Keeps the vehicle where it stands, even on slopes. It only acts along the ground, so that the springs go on carrying the vehicle. It
    /// pushes instead of setting the speed, because the body could never come to rest otherwise.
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

    /// <summary>Finds what is in the vehicle's way within the next seconds, and returns how many things there are.</summary>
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

    /// <summary>
    /// Knocks over a loose thing that is light enough, such as a crate for a jeep or a tree for a tank. Returns false if the thing stands
    /// firm.
    /// </summary>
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

    /// <summary>
    /// Breaks a weak thing such as a fence or a pane, if the vehicle is heavy and fast enough. Returns false if the thing stands firm.
    /// </summary>
    private bool BreaksThrough(Collider obstacle, float speed)
    {
        if (!rigidbody || speed * rigidbody.Mass < BREAKING_PUSH || obstacle.Get<Destructible>() is not { IsAlive: true, isDead: false } weak || !weak.IsShatteredByRating(ArmorRating.HeavyArms))
            return false;
        weak.Shatter();
        rigidbody.Velocity = cachedVelocity * SPEED_AFTER_BREAKING;
        return true;
    }

    /// <summary>
    /// Damages the vehicle by a crash at this speed, in metres per second. Several hits within a moment, such as on the parts of a house,
    /// count as one crash, as heavy as the hardest of them.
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

    /// <summary>
    /// Keeps a vehicle that another one has hit from tipping over: it is pushed away or turned. Real bumpers meet lower than the simple shapes of
    /// these bodies.
    /// </summary>
    private void StayDown(Rigidbody body)
    {
        var (spin, up) = (body.AngularVelocity, Transform.Up);
        body.AddTorque((up * Vector3.Dot(spin, up) - spin) * SHOVED_STEADINESS, ForceMode.VelocityChange);
    }

    /// <summary>Slows down a vehicle that is in the water but not made for it.</summary>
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

    /// <summary>Moves a vehicle that the physics has thrown out of the world back to its last valid position, and destroys it there.</summary>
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
