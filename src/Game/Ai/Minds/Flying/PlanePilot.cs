namespace Game;

/// <summary>
/// Flies a plane for a bot. Since a plane cannot stop above its target, it flies over it again and again. The pilot attacks in a shallow
/// dive, avoids aircraft that come straight at him, and shakes off those that follow him.
/// </summary>
internal sealed class PlanePilot : Pilot
{
    private const float PLANE_TARGET_FLIGHT_HEIGHT_MIN = 130, PLANE_TARGET_FLIGHT_HEIGHT_MAX = 300;
    private const float PLANE_MIN_PITCH = -30, PLANE_MAX_PITCH = 15, PLANE_MAX_ROLL = 40, ATTACK_RUN_TIME = 8;
    private const float PLANE_START_ATTACK_MIN_DISTANCE = 80, PLANE_START_ATTACK_DOT = 0.85f, PLANE_MAX_ATTACK_ANGLE = 30;
    private const float PLANE_STEERING_MULTIPLIER_NOOB = 1, PLANE_STEERING_MULTIPLIER_PRO = 2;
    private const float PLANE_MIN_U_TURN_DISTANCE_PRO = 250, PLANE_MIN_U_TURN_DISTANCE_NOOB = 350, PLANE_U_TURN_DOT = 0.5f;
    private const float PLANE_MIN_ATTACK_CANCEL_EXTRAPOLATION_TIME = 2, PLANE_MIN_ATTACK_CANCEL_HEIGHT = 15;
    private const float PLANE_COLLISION_COURSE_EXTRAPOLATION_TIME_MIN = 2, PLANE_COLLISION_COURSE_EXTRAPOLATION_TIME_MAX = 3, PLANE_COLLISION_COURSE_PASS_DISTANCE = 30;
    /// <summary>
    /// The first two values are distances from the middle of the level, where 1 is its edge: how far out the pilot hunts other aircraft, and
    /// how far out he may fly to turn round. The third is the distance to the edge in metres, for levels that define none.
    /// </summary>
    private const float HUNTING_RANGE = 0.82f, TURNING_RANGE = 1.4f, USUAL_EXTENT = 330;
    /// <summary>
    /// Metres of runway that must be free ahead; the speed above which the plane could no longer stop within them; and the free space needed
    /// beside its wings.
    /// </summary>
    private const float CLEAR_AHEAD = 40, STOPS_BELOW = 15, ROOM_BESIDE = 1;

    private readonly Plane plane;
    private readonly Evasion evasion;
    private readonly float planeSteeringMultiplier = Dice.Game.Range(PLANE_STEERING_MULTIPLIER_NOOB, PLANE_STEERING_MULTIPLIER_PRO);
    private readonly float planeUTurnDistance = Dice.Game.Range(PLANE_MIN_U_TURN_DISTANCE_PRO, PLANE_MIN_U_TURN_DISTANCE_NOOB);
    private readonly float planeCollisionCourseExtrapolationTime = Dice.Game.Range(PLANE_COLLISION_COURSE_EXTRAPOLATION_TIME_MIN, PLANE_COLLISION_COURSE_EXTRAPOLATION_TIME_MAX);
    private TimedAction planeTakeoffAction = new(9), planeCollisionCourseAction, airplaneUTurnAutoReloadAction = new(3);

    public PlanePilot(AiActorController mind, Plane plane) : base(mind, plane)
    {
        this.plane = plane;
        evasion = new Evasion(plane);
        planeCollisionCourseAction = new TimedAction(planeCollisionCourseExtrapolationTime);
        mind.targetFlightHeight = plane.flightAltitudeMultiplier * Dice.Game.Range(PLANE_TARGET_FLIGHT_HEIGHT_MIN, PLANE_TARGET_FLIGHT_HEIGHT_MAX);
        if (!plane.isAirborne)
            planeTakeoffAction.Start();
    }

    public override void TargetWasSet(bool isNew)
    {
        base.TargetWasSet(isNew);
        evasion.Postpone();
    }

    public override void Think()
    {
        if (Followed is { IsAlive: true } player)
            mind.FlyTo(player.Position());
        if (!MayStartAttackRun)
            return;
        var way = mind.target!.CenterPosition() - Place;
        var distance = way.ToGround().Length();
        if (distance > PLANE_START_ATTACK_MIN_DISTANCE && -way.Y < distance * MathF.Tan(PLANE_MAX_ATTACK_ANGLE * Maths.DegreesToRadians)
            && Vector3.Dot(way.ToGround() / distance, FlatForward) > PLANE_START_ATTACK_DOT)
            StartAttackRun(ATTACK_RUN_TIME);
    }

    public override Vector4 HoldStick()
    {
        if (ShouldWaitForPassengers || IsPlayerBeforePropeller())
        {
            planeTakeoffAction.Start();
            return new Vector4(0, -1, 0, 0);
        }
        var currentHeight = Place.Y - HighestAhead();
        if (currentHeight + PLANE_MIN_ATTACK_CANCEL_EXTRAPOLATION_TIME * plane.Velocity().Y < PLANE_MIN_ATTACK_CANCEL_HEIGHT)
            BreakOff();
        var (middle, farOut) = PlaceInLevel();
        // Two planes that hunt each other would leave the level behind.
        var goesBack = farOut > HUNTING_RANGE && mind.HasSpottedTarget() && mind.target!.GetTargetType() is Actor.TargetType.Air or Actor.TargetType.AirFastMover;
        if (goesBack)
            BreakOff();
        var target = goesBack ? middle : TargetPoint();
        var hasFoe = mind.HasSpottedTarget();
        if (hasFoe && planeCollisionCourseAction.TrueDone() && IsOnCollisionCourse(mind.target!))
            planeCollisionCourseAction.Start();
        if (!planeCollisionCourseAction.TrueDone())
            return Clamp(Dodge(plane.Transform.ToLocalPoint(target)));
        if (plane.isAirborne && InTheWay() is { IsAlive: true } other)
            return Clamp(Dodge(plane.Transform.ToLocalPoint(other.Transform.Position)));
        if (!planeTakeoffAction.TrueDone())
            return plane.isAirborne && currentHeight < PLANE_MIN_ATTACK_CANCEL_HEIGHT ? Clamp(ClimbAhead()) : new Vector4(0, 1, 0, 0);
        var isChased = hasFoe && !goesBack && mind.target!.seat && mind.target.GetTargetType() == Actor.TargetType.AirFastMover;
        if (isChased && evasion.IsBehind(mind.target!) || hasFoe && !Attacks && evasion.IsOverdue)
            evasion.RandomizePlaneDefensiveManeuver();
        return Clamp(isChased && evasion.Runs ? evasion.GetPlaneInputManeuver(currentHeight) : GetPlaneInputOffensive(target, currentHeight, mayTurnAway: !goesBack && farOut < TURNING_RANGE));
    }

    /// <summary>Whether the player stands in front of the plane on its runway. A pilot of his side waits until he has moved away.</summary>
    private bool IsPlayerBeforePropeller()
    {
        if (plane.isAirborne || plane.cachedLocalVelocity.Z > STOPS_BELOW || ActorManager.instance.player is not { IsAlive: true, dead: false } player || player.team != mind.actor.team)
            return false;
        var place = plane.Transform.ToLocalPoint(player.Position());
        return place.Z > plane.avoidanceSize.Y / 2 && place.Z < CLEAR_AHEAD && MathF.Abs(place.X) < plane.avoidanceSize.X / 2 + ROOM_BESIDE;
    }

    private Vector3 FlatForward => Forward.ToGround().Normalized();
    private static Vector4 Clamp(Vector4 input) => Vehicle.Clamp4(input);

    private Vector3 TargetPoint()
    {
        if (!mind.HasSpottedTarget())
            return mind.flightTargetPosition;
        var foe = mind.target!;
        var point = Gun is not { IsAlive: true } gun ? foe.CenterPosition()
            : gun.isBomb ? foe.CenterPosition() + foe.Velocity() * gun.DropBombTravelTime(foe.CenterPosition()) : AimPoint(gun);
        return float.IsFinite(point.LengthSquared()) ? point : Place + FlatForward;     // a bomb cannot fall up to a higher target
    }

    private (Vector3 Middle, float FarOut) PlaceInLevel()
    {
        var bounds = LevelBounds.instance ? LevelBounds.instance.bounds : Bounds.Around(Vector3.Zero, new Vector3(2 * USUAL_EXTENT));
        return (bounds.Center, (Place - bounds.Center).ToGround().Length() / MathF.Min(bounds.Extents.X, bounds.Extents.Z));
    }

    /// <summary>
    /// The height over which the plane must climb: that of a hill ahead, or else the highest ground that it will cross in the next seconds.
    /// </summary>
    private float HighestAhead()
    {
        var way = plane.Velocity() * HEIGHT_EXTRAPOLATION_TIME;
        return Physics.Raycast(Place, way.Normalized(), out var hill, way.Length(), AIRCRAFT_HEIGHT_CHECK_RAY_LAYER_MASK) ? MathF.Max(hill.Point.Y, WaterLevel.GetHeight())
            : GroundAhead();
    }

    private bool IsOnCollisionCourse(Actor foe)
    {
        var meeting = foe.Position() + foe.Velocity() * (0.8f * planeCollisionCourseExtrapolationTime);
        var end = Place + plane.Velocity() * planeCollisionCourseExtrapolationTime;
        return Vector3.Distance(SMath.LineSegmentVsPointClosest(Place, end, meeting), meeting) < PLANE_COLLISION_COURSE_PASS_DISTANCE;
    }

    /// <summary>Keeps the plane climbing after take-off, because there may be a wooded hill beyond the runway.</summary>
    private Vector4 ClimbAhead() => GetPlaneInputFromTarget(PLANE_MIN_PITCH / 2, plane.Transform.Angles.Y, planeSteeringMultiplier, throttle: 1);

    /// <summary>Avoids another aircraft by flying upwards and to the other side.</summary>
    private Vector4 Dodge(Vector3 target)
    {
        var angles = plane.Transform.Angles;
        var bank = target.X >= 0 ? PLANE_MAX_ROLL : -PLANE_MAX_ROLL;
        var yaw = 1 - MathF.Abs(MathF.Cos(angles.Z * Maths.DegreesToRadians)) >= 0.1f ? 0 : target.X <= 0 ? 1 : -1;
        return new Vector4(yaw, 0, -20 * Maths.WrapAngle(bank - angles.Z), target.Y > 0 ? -0.5f : -1);
    }

    /// <summary>Flies towards the target, or away from it for a while when it is too near to turn in on it.</summary>
    private Vector4 GetPlaneInputOffensive(Vector3 target, float currentHeight, bool mayTurnAway)
    {
        var way = target - Place;
        var distance = way.ToGround().Length();
        var targetHeading = Heading(Place, target);
        var turnsAway = mayTurnAway && distance < planeUTurnDistance && Vector3.Dot(way.ToGround().Normalized(), FlatForward) < PLANE_U_TURN_DOT;
        if (!turnsAway)
            airplaneUTurnAutoReloadAction.Start();
        else if (airplaneUTurnAutoReloadAction.TrueDone() && Gun is { IsAlive: true } gun && !gun.AmmoFull())
            gun.InstantlyReload();
        if (turnsAway)
            targetHeading += 180;
        if (Attacks && Gun is not { isBomb: true })
            return GetPlaneInputFromTarget(MathF.Min(-MathF.Atan2(way.Y, distance) * Maths.RadiansToDegrees, PLANE_MAX_ATTACK_ANGLE), targetHeading, 4, throttle: 0);
        var missingHeight = mind.targetFlightHeight * (turnsAway ? 0.8f : mind.HasSpottedTarget() ? 0.6f : 1) - currentHeight;
        var pitch = Math.Clamp(missingHeight > 0 ? -missingHeight : -0.4f * missingHeight, PLANE_MIN_PITCH, PLANE_MAX_PITCH);
        return GetPlaneInputFromTarget(pitch, targetHeading, planeSteeringMultiplier, Attacks ? 0 : 1);
    }

    /// <summary>Steers to a pitch and a heading in degrees. The plane banks into the turn.</summary>
    private Vector4 GetPlaneInputFromTarget(float targetPitch, float targetHeading, float multiplier, float throttle)
    {
        var angles = plane.Transform.Angles;
        var turn = Maths.WrapAngle(targetHeading - angles.Y);
        return new Vector4(
            multiplier * 3 * turn,
            throttle,
            multiplier * -3 * Maths.WrapAngle(Math.Clamp(-turn, -PLANE_MAX_ROLL, PLANE_MAX_ROLL) - angles.Z),
            multiplier * -6 * Maths.WrapAngle(angles.X - targetPitch));
    }
}
