namespace Game;

/// <summary>Changes a soldier's stance, and moves him on foot.</summary>
public partial class Actor
{
    /// <summary>The layers on which feet can stand: the level, vehicles, ground for feet alone and thin surfaces.</summary>
    public const int PROJECT_TO_GROUND_MASK = Masks.Ground;
    internal const float PROJECT_TO_GROUND_SPHERECAST_RADIUS = 0.3f;
    private const float PROJECT_TO_GROUND_THRESHOLD = 1.5f, AUTO_MOVE_FALL_PROJECT_DISTANCE = 4;
    private const float MOVEMENT_LERP_SPEED = 5, TURN_MOVEMENT_FORWARD_SLERP = 2, FOOTSTEP_PHASE_PER_SPEED = 0.2f, OFFSET_RETURN_SPEED = 2;
    private const float HEIGHT_OFFSET_RETURN_SPEED = 5, MAKE_PROXIMITY_NOISE_MOVEMENT_SPEED = 2, GROUND_SEARCH_DISTANCE = 15;
    private const float DEPTH_OF_FEET_SWIMMING = 1.1f, SLOPE_LERP_SPEED = 10;

    [State] public Stance stance, wantedStance;
    [State] public bool moving;
    public float speedMultiplier = 1;
    /// <summary>Whether the soldier's movement makes a noise that enemies nearby hear.</summary>
    [State] public bool makesProximityMovementNoise;
    [State] public bool muteFootsteps;
    private Vector2 movement;
    private Vector3 parentOffset;
    internal Transform? originalParent;
    private Transform animatedParentObject = null!;
    private Vector2 bodySlope;
    private float lastSoldierHeight, animatedSoldierHeightOffset, footstepPhase;
    private bool footstepPhaseUnderHalf = true;
    private TimedAction justChangedProneStanceAction = new(0.5f);
    private int foreseenFrame;
    private Vector3 foreseenFeet;
    private RayHit foreseenGround;

    public void ForceStance(Stance newStance)
    {
        stance = wantedStance = newStance;
        controller.ForceChangeStance(newStance);
    }

    internal bool IsOnFoot => !seat && !ladder && !fallenOver && !parachuteDeployed;

    public bool JustChangedProneStance() => !justChangedProneStanceAction.TrueDone();

    private void UpdateStance()
    {
        (wantsCrouch, wantsProne) = (controller.Crouch(), controller.Prone());
        wantedStance = immersedInWater || parachuteDeployed ? Stance.Stand
            : wantsProne ? Stance.Prone : wantsCrouch ? Stance.Crouch : Stance.Stand;
        if (wantedStance != stance && controller.ChangeStance(wantedStance))
        {
            if (stance == Stance.Prone || wantedStance == Stance.Prone)
                justChangedProneStanceAction.Start();
            stance = wantedStance;
        }
    }

    private void UpdateMovement(float dt)
    {
        if (!controller.IsAtMenu())
            UpdateStance();
        if (!controller.OnGround())
            return;
        var velocity = cachedVelocity;
        var flat = velocity.ToGround();
        var speed = flat.Length();
        moving = controller.IsMoving();
        Stride(velocity, flat, dt);
        makesProximityMovementNoise = stance == Stance.Stand && speed > MAKE_PROXIMITY_NOISE_MOVEMENT_SPEED;

        var place = Transform.Position;
        var next = place + velocity * dt;
        if (controller.CurrentWaypoint(out var waypoint) && (waypoint - place).ToGround().Length() < speed * dt)
        {
            next = waypoint with { Y = next.Y };
            controller.MarkReachedWaypoint();
        }
        if (!controller.ProjectToGround())
            fallStartHeight = place.Y;
        else if (!ladder && !climbing.IsClimbingObstacle() && !parachuteDeployed)
            next.Y = GroundHeight(next, place, speed);
        if (!aiControlled)
            parachuting.ResetCountdown();
        if (autoMoveActor && !fallenOver && !parachuteDeployed)
            Go(next);
        UpdateOffset(dt);
    }

    /// <summary>Moves the legs, and turns the hips towards where the soldier walks.</summary>
    private void Stride(Vector3 velocity, Vector3 flat, float dt)
    {
        var target = Vector2.Zero;
        if (moving)
        {
            var rotation = Transform.Rotation;
            target = Vector3.Transform(flat, Quaternion.Conjugate(rotation)).ToVector2XZ();
            if (flat != Vector3.Zero)
            {
                var isBackwards = Vector3.Dot(velocity, Vector3.Transform(Vector3.UnitZ, rotation)) < 0;
                Transform.Rotation = Quaternion.Slerp(rotation, Maths.Look(isBackwards ? -flat : flat), Math.Min(TURN_MOVEMENT_FORWARD_SLERP * dt, 1));
            }
        }
        movement += (target - movement) * Math.Clamp(MOVEMENT_LERP_SPEED * dt, 0, 1);
    }

    /// <summary>The height of the soldier's feet after his next step. If there is no ground, he falls over.</summary>
    private float GroundHeight(Vector3 next, Vector3 place, float speed)
    {
        var height = next.Y;
        var normal = Vector3.Zero;
        var hasGround = FindGround(next, out var ground);
        if (hasGround)
        {
            (height, normal) = (ground.Point.Y, ground.Normal);
            SetFeetOn(normal);
            fallStartHeight = height;
            StepOn(ground, speed);
        }
        else if (!WasRecentlyInWater() && climbing.justExitedLadderAction.TrueDone())
        {
            FallOver();
            justFellNaturallyAction.Start();
            return height;
        }
        if (immersedInWater)
            height = MathF.Max(height, waterHeight - DEPTH_OF_FEET_SWIMMING);
        if (hasGround || immersedInWater)
            parachuting.ResetCountdown();
        climbing.MeetObstacle(place, next, height, normal);
        return height;
    }

    /// <summary>Fits the soldier to the slope of the ground: if he stands, his knees bend; if he lies, his whole body tilts.</summary>
    private void SetFeetOn(Vector3 normal)
    {
        var below = Vector2.Zero;
        if (normal.Y is > 0.5f and < 0.999f && !immersedInWater)
        {
            normal = Transform.ToLocalDirection(normal);
            below = new Vector2(-normal.X, -normal.Z) / normal.Y;
        }
        var isProne = stance == Stance.Prone;
        var step = Math.Min(SLOPE_LERP_SPEED * Clock.FrameTime, 1);
        slope = Vector2.Lerp(slope, isProne ? Vector2.Zero : below, step);
        if (!isProne && bodySlope == Vector2.Zero)
            return;
        bodySlope = isProne || bodySlope.Length() > 0.01f ? Vector2.Lerp(bodySlope, isProne ? below : Vector2.Zero, step) : Vector2.Zero;
        animatedParentObject.LocalRotation = Maths.Look(new Vector3(0, bodySlope.Y, 1), new Vector3(-bodySlope.X, 1, 0));
    }

    /// <summary>
    /// Looks for the ground below the soldier's next step, at the same time as for all others. The result is used if he then takes exactly this
    /// step, which is nearly always so.
    /// </summary>
    internal void ForeseeGround(Vector3 velocity)
    {
        if (!IsOnFoot)
            return;
        (foreseenFeet, foreseenFrame) = (Transform.Position + velocity * Clock.FrameTime, Clock.Frame);
        FindGroundBelow(foreseenFeet, out foreseenGround);
    }

    private static bool FindGroundBelow(Vector3 feet, out RayHit ground) =>
        Physics.RaycastBeforeMoves(feet + new Vector3(0, PROJECT_TO_GROUND_THRESHOLD, 0), -Vector3.UnitY, out ground, AUTO_MOVE_FALL_PROJECT_DISTANCE, PROJECT_TO_GROUND_MASK);

    internal bool FindGround(Vector3 feet, out RayHit ground)
    {
        ground = foreseenGround;
        if (foreseenFrame == Clock.Frame && foreseenFeet == feet ? ground.Collider : FindGroundBelow(feet, out ground))
            return true;
        var from = feet + new Vector3(0, PROJECT_TO_GROUND_THRESHOLD, 0);
        return Physics.SphereCast(new Ray(from, -Vector3.UnitY), PROJECT_TO_GROUND_SPHERECAST_RADIUS, out ground, AUTO_MOVE_FALL_PROJECT_DISTANCE, PROJECT_TO_GROUND_MASK);
    }

    private void StepOn(in RayHit ground, float speed)
    {
        footstepPhase = (footstepPhase + speed * Clock.FrameTime * FOOTSTEP_PHASE_PER_SPEED) % 1;
        if (footstepPhase < 0.5f == footstepPhaseUnderHalf)
            return;
        footstepPhaseUnderHalf = !footstepPhaseUnderHalf;
        PlayFootstep(ground);
    }

    private void PlayFootstep(in RayHit ground)
    {
        if (muteFootsteps || IsSwimming())
            return;
        var type = feetAreInWater ? FootstepAudio.FootstepType.Water : ground.Collider is TerrainCollider ? FootstepAudio.FootstepType.Terrain : FootstepAudio.FootstepType.Indoor;
        if (IsInEarshot)        // otherwise the steps of a whole army would use up the few sounds that can play at once
            FootstepAudio.Play(cachedPosition, type, stance == Stance.Prone, ActorManager.ActorCanSeePlayer(this), Impacts.SurfaceAt(ground));
        if (feetAreInWater)
            GameManager.CreateSplashEffect(large: false, cachedPosition with { Y = waterHeight });
    }

    /// <summary>Moves the soldier aside without a step of his legs.</summary>
    internal void StepAside(Vector3 way) => Transform.Position += way;

    private void Go(Vector3 next)
    {
        if (climbing.IsClimbingObstacle())
            next = climbing.PlaceOnObstacle();
        if (float.IsFinite(next.LengthSquared()))
        {
            if (next != Transform.Position)
                Transform.Position = next;
            return;
        }
        Log.Warning($"{this} has lost his way ({next}) and goes to the origin");
        Transform.Position = Vector3.UnitY;
        Die(Vector3.Zero, null, isSilentKill: false);
    }

    /// <summary>
    /// Moves the soldier back, little by little, to where he belongs relative to his parent object, such as the player's controller.
    /// </summary>
    private void UpdateOffset(float dt)
    {
        if (Transform.Parent != null && Transform.LocalPosition != parentOffset)
            Transform.LocalPosition = Maths.MoveTowards(Transform.LocalPosition, parentOffset, OFFSET_RETURN_SPEED * dt);
    }

    /// <summary>Moves the visible body smoothly up and down where the feet climb a step all at once.</summary>
    private void EaseHeight()
    {
        var offset = 0f;
        if (!seat)
        {
            var height = Transform.Position.Y;
            var risen = height - lastSoldierHeight;
            lastSoldierHeight = height;
            offset = climbing.IsClimbingObstacle() ? animatedSoldierHeightOffset : Math.Clamp(animatedSoldierHeightOffset - risen, -0.5f, 1.5f);
            offset = Maths.MoveTowards(offset, 0, HEIGHT_OFFSET_RETURN_SPEED * Clock.FrameTime);
        }
        animatedSoldierHeightOffset = offset;
        if (animatedParentObject.LocalPosition.Y != offset)
            animatedParentObject.LocalPosition = new Vector3(0, offset, 0);
    }
}
