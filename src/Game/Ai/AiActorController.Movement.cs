/*
 * Goto sets a single waypoint, OnFrame adjusts speed and facing, and Velocity tells the caller how
 * to move; nothing here changes the position. Reaching the waypoint isn't detected here either:
 * the path lasts until MarkReachedWaypoint, CancelPath, Die or SpawnAt ends it.
 */
namespace Game;

/// <summary>How a bot walks: straight to where he was told.</summary>
public sealed partial class AiActorController
{
    private const float NORMAL_WALK_SPEED = 3.2f, SPRINT_SPEED = 5.5f, BONUS_SPRINT_SPEED = 7, MIN_MOVEMENT_SPEED = 0.5f;
    private const float CROUCH_SPEED_CAP = 2, PRONE_SPEED_CAP = 1, ACCELERATION = 10, ARRIVAL_DISTANCE = 0.1f, LOOK_SPEED = 360;

    [State] public Vector3 facingDirectionVector = Vector3.UnitZ;
    [State] public float movementSpeed;
    [State] public bool hasPath, fire;
    [State] public Vector3 currentWaypoint;
    /// <summary>How he wants to hold himself.</summary>
    [State] public Actor.Stance posture;
    /// <summary>On a ladder: 1 up, −1 down.</summary>
    [State] public float climb;
    /// <summary>
    /// Once set, it takes precedence over the walking direction until SpawnAt clears it.
    /// </summary>
    private Vector3? lookedAt;

    /// <summary>
    /// A new destination replaces the old one at once; isMovementOverride has no effect.
    /// </summary>
    public void Goto(Vector3 destination, bool isMovementOverride = false) => (currentWaypoint, hasPath) = (destination, true);
    public void CancelPath(bool isMovementOverride = false) => hasPath = false;
    public override void LookAt(Vector3 position) => lookedAt = position;

    public override bool HasPath() => hasPath;
    public override bool IsMoving() => hasPath;
    /// <summary>
    /// Ending a path leaves currentWaypoint alone, so without a path this is still the last
    /// destination.
    /// </summary>
    public override Vector3 PathEndPoint() => currentWaypoint;
    public override void MarkReachedWaypoint() => hasPath = false;

    public override bool CurrentWaypoint(out Vector3 waypoint)
    {
        waypoint = currentWaypoint;
        return hasPath;
    }

    /// <summary>
    /// Stands still while changing to or from prone, though the path remains and he walks on
    /// afterwards.
    /// </summary>
    public override Vector3 Velocity() =>
        hasPath && !actor.JustChangedProneStance() ? (currentWaypoint - Transform.Position).ToGround().Normalized() * movementSpeed : Vector3.Zero;

    public override void SpawnAt(Vector3 position, Quaternion rotation)
    {
        (hasPath, fire, isSprinting, movementSpeed, posture, lookedAt) = (false, false, false, 0, Actor.Stance.Stand, null);
        facingDirectionVector = Vector3.Transform(Vector3.UnitZ, rotation);
    }

    public override void Die(Actor? killer)
    {
        hasPath = fire = false;
        squad?.DropMember(this);
    }

    /// <summary>
    /// The body may have turned while it was limp, so the facing is taken from the transform again.
    /// </summary>
    public override void EndRagdoll() => facingDirectionVector = Transform.Forward;

    protected override void OnFrame()
    {
        if (actor.dead)
            return;
        var wanted = WantedSpeed() * actor.speedMultiplier;
        // Slowing down is immediate, speeding up gradual: at 0.02 seconds a frame he gains 0.2, so
        // from 0.5 to 3.2 takes about 0.27 seconds.
        movementSpeed = wanted < movementSpeed ? wanted : MathF.Min(movementSpeed + ACCELERATION * Clock.FrameTime, wanted);
        // A place to look at is measured from 1.5 above his position and keeps its height; a
        // waypoint only gives a direction along the ground.
        var way = lookedAt is { } place ? place - (Transform.Position + new Vector3(0, 1.5f, 0)) : hasPath ? (currentWaypoint - Transform.Position).ToGround() : Vector3.Zero;
        // A shorter vector gives no dependable direction, so close to the goal he keeps his
        // facing.
        if (way.LengthSquared() > ARRIVAL_DISTANCE * ARRIVAL_DISTANCE)
            facingDirectionVector = Vector3.Transform(Vector3.UnitZ, Maths.TurnTowards(Maths.Look(facingDirectionVector), Maths.Look(way), LOOK_SPEED * Clock.FrameTime));
    }

    private float WantedSpeed()
    {
        // Only the start value for the next walk: without a path Velocity is zero anyway.
        if (!hasPath)
            return MIN_MOVEMENT_SPEED;
        var speed = isSprinting ? Maths.Lerp(SPRINT_SPEED, BONUS_SPRINT_SPEED, actor.GetBonusSprintAmount()) : NORMAL_WALK_SPEED;
        // The caps apply after sprinting is counted, so a prone sprinter gets min(5.5, 1) = 1
        // before the actor's multiplier.
        return posture switch
        {
            Actor.Stance.Crouch => MathF.Min(speed, CROUCH_SPEED_CAP),
            Actor.Stance.Prone => MathF.Min(speed, PRONE_SPEED_CAP),
            _ => speed,
        };
    }
}
