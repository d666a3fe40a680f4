/*
 * Works out the bot's speed, stance and lean from his task, his target and his squad.
 * UpdateSprintFlag judges whether he may run, and isSprinting in turn raises the speed and keeps
 * him from crouching. UpdateMovementSpeed takes the speed of his task, caps it by stance and
 * squad, and moves movementSpeed towards it. Crouch and Prone only answer whether a stance is
 * wanted, while ChangeStance decides when he takes it. A held stance or a led lean goes before his
 * own choice.
 */
namespace Game;

/// <summary>How fast a bot goes, how low he keeps, and to which side he leans.</summary>
public sealed partial class AiActorController
{
    private const float UNALERT_WALK_SPEED = 1, HAS_TARGET_WALK_SPEED = 3.2f, HAS_TARGET_CLOSE_WALK_SPEED = 2;
    internal const float MIN_MOVEMENT_SPEED = 0.5f, NORMAL_WALK_SPEED = 3.2f;
    private const float STRAFE_TARGET_SPEED = 1.5f, SWIM_SPEED = 4.5f, SPRINT_SPEED = 5.5f, BONUS_SPRINT_SPEED = 7, FOLLOW_SPRINT_SPEED_BONUS = 1;
    private const float CLIMB_SLOPE_MOVEMENT_SPEED = 0.5f, CROUCH_SPEED_CAP = 2, PRONE_SPEED_CAP = 1, ACCELERATION = 10;
    private const float FOLLOW_MIN_SPEED = 1, FOLLOW_MAX_SPEED = 3.2f, FOLLOW_SPEED_GAIN_PER_METER = 2, FOLLOW_START_SPRINT_DISTANCE = 7;
    private const float HAS_TARGET_CLOSE_DISTANCE = 50, LEAN_SPEED = 2;

    [State] public float movementSpeed;
    [State] public bool isSprinting;
    /// <summary>The stance in which a script holds the bot; null when he chooses for himself.</summary>
    [State] public Actor.Stance? heldStance;
    /// <summary>The velocity at which a script moves the bot, in metres a second; null while he walks by himself.</summary>
    internal Vector3? ledVelocity;
    /// <summary>
    /// When set, replaces the lean that UpdateLean would choose, though he still moves to it at
    /// LEAN_SPEED.
    /// </summary>
    internal float? ledLean;
    private float lean;
    internal bool isInCqcZone;
    private TimedAction sprintAction = new(1), sprintCooldownAction = new(4), allowAlwaysSprintAction = new(5);

    public override bool IsSprinting() => isSprinting;
    /// <summary>
    /// Waits for the speed to build up: from 3.2 m/s he passes 5 after about 0.2 s.
    /// </summary>
    public override bool UseSprintingAnimation() => isSprinting && movementSpeed > 5;
    public override float Lean() => lean;

    internal void StartSprint()
    {
        // While this runs, UpdateSprintFlag lets him sprint even with an enemy near, which gets
        // him to his cover.
        sprintAction.StartLifetime(Dice.Game.Range(3f, 9f));
        sprintCooldownAction.StartLifetime(Dice.Game.Range(3f, 5f));
    }

    internal void StopSprint() => sprintAction.Stop();

    /// <summary>
    /// Lasts only until UpdateMovementSpeed builds the speed up again, which takes about 0.3 s to
    /// reach 3.2 m/s.
    /// </summary>
    public override void StartClimbingSlope() => movementSpeed = CLIMB_SLOPE_MOVEMENT_SPEED;

    private bool UpdateSprintFlag()
    {
        // These come before everything else, so they stop even a bot who flees.
        if (!modifier.canSprint || actor.seat || walking.isTraversingCorner || smoke.IsDeployingSmoke() || IsHalted() || hiding.IsStrafingTarget())
            return false;
        var fights = HasSpottedTarget();
        if (fights)
            allowAlwaysSprintAction.Start();
        if (isFleeing)
            return true;
        // He runs until the target is within reach of his weapon, then slows down to strike.
        if (IsMeleeCharging())
            return targetDistance > actor.activeWeapon!.configuration.effectiveRange;
        if (!isAlert && forceUnalertMovementSpeed)
            return false;
        if (cachedIsFollowing)
            return DistanceToFollowPoint() > FOLLOW_START_SPRINT_DISTANCE;
        if (isSquadLeader && squad is not null)
        {
            // A leader who heads for a cluster and is not under fire runs without waiting for
            // stragglers; otherwise he walks until they catch up.
            if ((squad.hostCluster ?? squad.parentCluster) is not null && !IsTakingFire())
                return true;
            if (squad.AreFollowersLaggingBehind())
                return false;
        }
        // Without a path he does not sprint. With a target at 30 m he walks, unless StartSprint
        // has just been called or he is on his way to a vehicle.
        return hasPath && (!sprintAction.TrueDone() || !fights || targetDistance > HAS_TARGET_CLOSE_DISTANCE || allowAlwaysSprintAction.TrueDone() || HasTargetVehicle());
    }

    /// <summary>
    /// Needs a squad, so it is called only when cachedIsFollowing is set.
    /// </summary>
    internal float DistanceToFollowPoint() => Vector3.Distance(squad!.GetFollowerPosition(this), actor.Position());

    /// <summary>Sets the bot's pace. He slows down at once, but speeds up little by little.</summary>
    private void UpdateMovementSpeed()
    {
        var wanted = hasPath ? WantedSpeed() : MIN_MOVEMENT_SPEED;
        if (isSquadLeader && squad is not null)
            wanted = MathF.Min(wanted, squad.GetSpeedRestriction());
        var rushes = cachedIsFollowing && squad!.HasPlayerLeader() || IsMeleeCharging();
        // Gaining 10 m/s each second, he goes from 3.2 to 5.5 in about 0.23 s. Followers of a
        // player and bots in a melee charge skip this, so that they do not fall behind.
        movementSpeed = wanted < movementSpeed || rushes ? wanted : MathF.Min(movementSpeed + ACCELERATION * Clock.FrameTime, wanted);
    }

    /// <summary>
    /// The multiplier comes after the cap, so a crouching bot with a multiplier of 1.5 may reach 3
    /// m/s.
    /// </summary>
    private float WantedSpeed() => MathF.Min(SpeedOfTask(), actor.stance switch
    {
        Actor.Stance.Crouch => CROUCH_SPEED_CAP,
        Actor.Stance.Prone => PRONE_SPEED_CAP,
        _ => float.MaxValue,
    }) * actor.speedMultiplier;

    private float SpeedOfTask()
    {
        if (actor.IsSwimming())
            return SWIM_SPEED;
        if (!isAlert && forceUnalertMovementSpeed)
            return UNALERT_WALK_SPEED;
        if (isSprinting)
            return Maths.Lerp(SPRINT_SPEED, BONUS_SPRINT_SPEED, actor.GetBonusSprintAmount()) + (cachedIsFollowing ? FOLLOW_SPRINT_SPEED_BONUS : 0);
        if (hiding.IsStrafingTarget() || walking.isTraversingCorner && isInCqcZone)
            return STRAFE_TARGET_SPEED;
        if (HasSpottedTarget())
            return IsMeleeCharging() || targetDistance > HAS_TARGET_CLOSE_DISTANCE ? HAS_TARGET_WALK_SPEED : HAS_TARGET_CLOSE_WALK_SPEED;
        // Slows him as he nears his place, so that he does not overshoot: 1 m away he goes 2 m/s,
        // from 1.6 m on the full 3.2, and within 0.5 m still 1.
        return cachedIsFollowing ? Math.Clamp(FOLLOW_SPEED_GAIN_PER_METER * DistanceToFollowPoint(), FOLLOW_MIN_SPEED, FOLLOW_MAX_SPEED) : NORMAL_WALK_SPEED;
    }

    public override bool Crouch()
    {
        if (heldStance is { } held)
            return held == Actor.Stance.Crouch;
        // Behind low cover he ducks while he cannot fire and rises to shoot. Other kinds of cover
        // keep him standing.
        if (hiding.inCover)
            return hiding.cover && hiding.cover.type == CoverPoint.Type.Crouch && (shooting.IsReloading() || shooting.CoolingDown());
        if (isFleeing || isSprinting)
            return false;
        // In a player's squad he also copies the player's crouch, even when he is not alert.
        return isAlert && (!IsMoving() || IsTakingFire()) || IsOnPlayerSquad() && squad!.leader!.Crouch();
    }

    public override bool Prone()
    {
        if (heldStance is { } held)
            return held == Actor.Stance.Prone;
        if (actor.activeWeapon && !actor.activeWeapon.allowProne)
            return false;
        // A path keeps him from lying down to fight, but not from copying a leader who lies down.
        return !hasPath && targeting.engageTargetWhileProne && HasSpottedTarget() || cachedIsFollowing && squad!.leader!.actor.stance == Actor.Stance.Prone;
    }

    private void UpdateLean()
    {
        var isBusy = hiding.inCover && (shooting.IsReloading() || shooting.CoolingDown());
        var corner = isInCqcZone && walking.isTraversingCorner ? walking.nextWaypointCornerLean : 0;
        // -1 is left and 1 is right. He comes upright behind cover while he reloads or his weapon
        // cools down, and in crouch cover he leans only for a corner.
        var wanted = isBusy ? 0 : !hiding.inCover || !hiding.cover ? corner : hiding.cover.type switch { CoverPoint.Type.LeanLeft => -1, CoverPoint.Type.LeanRight => 1, _ => corner };
        // At 2 a second, a full lean from upright takes half a second, and from one side to the
        // other a whole one.
        lean = Maths.MoveTowards(lean, ledLean ?? wanted, LEAN_SPEED * Clock.FrameTime);
    }
}
