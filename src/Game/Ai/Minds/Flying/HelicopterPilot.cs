namespace Game;

/// <summary>
/// Flies a helicopter: over the hills at a height of his own, down to pick up passengers, and with the nose pointed at the enemy in an attack.
/// </summary>
internal sealed class HelicopterPilot : Pilot
{
    private const float HELICOPTER_TARGET_FLIGHT_HEIGHT_MIN = 40, HELICOPTER_TARGET_FLIGHT_HEIGHT_MAX = 80;
    private const float HELICOPTER_CANCEL_ATTACK_EXTRAPOLATED_HEIGHT = 15, HELICOPTER_ATTACK_RANGE = 300, ATTACK_RUN_TIME = 4;
    private const float HELICOPTER_MAX_PITCH = 20, HELICOPTER_MAX_ROLL = 25, HELICOPTER_MAX_ROLL_ATTACK = 35, HELICOPTER_MAX_PITCH_ATTACK = 35;
    private const float HELICOPTER_MAX_PITCH_LANDING = 15, HELICOPTER_MAX_ROLL_LANDING = 15, SIGNAL_HEIGHT = 4, TOUCHDOWN_HEIGHT = 15;
    /// <summary>
    /// Horizontal distances from the landing place, in metres. Within the first the pilot no longer turns, and within the second he begins to
    /// sink. Within the third he lets the helicopter settle gently once it is low.
    /// </summary>
    private const float KEEP_HEADING_RANGE = 15, SINK_RANGE = 8, TOUCHDOWN_RANGE = 20;
    /// <summary>How far the player may walk, in metres, before the pilot looks for another place near him.</summary>
    private const float FOLLOWS_BEYOND = 40;
    private const float CLIMB_FIRST = 5, FASTEST_SINKING = 10, FASTEST_CLIMB = 20, PUSH_DOWN = 0.6f;

    private readonly Helicopter helicopter;
    private TimedAction helicopterTakeoffAction = new(2);
    /// <summary>Where the player was when the pilot chose a landing place near him; null while the pilot does not land for him.</summary>
    private Vector3? landsFor;

    public HelicopterPilot(AiActorController mind, Helicopter helicopter) : base(mind, helicopter)
    {
        this.helicopter = helicopter;
        mind.targetFlightHeight = helicopter.flightAltitudeMultiplier * Dice.Game.Range(HELICOPTER_TARGET_FLIGHT_HEIGHT_MIN, HELICOPTER_TARGET_FLIGHT_HEIGHT_MAX);
    }

    public override void Think()
    {
        MeetPlayer();
        if (ShouldWaitForPassengers)
        {
            helicopterTakeoffAction.Start();
            mind.signalPassengersEnterAircraft = false;
        }
        if (!MayStartAttackRun)
            return;
        var way = mind.target!.CenterPosition() - Place;
        if (Vector3.Dot(Forward, way) > 0 && way.Length() < HELICOPTER_ATTACK_RANGE)
            StartAttackRun(ATTACK_RUN_TIME);
    }

    public override Vector4 HoldStick()
    {
        if (!helicopterTakeoffAction.TrueDone())
            return new Vector4(0, helicopterTakeoffAction.Ratio() * 1.5f - 1, 0, 0);
        var height = HeightAboveGround();
        if (ShouldLandHelicopter(out var landingPosition))
            return Land(landingPosition, height);
        var isAttacking = Attacks;
        var target = !isAttacking ? mind.flightTargetPosition : Gun is { IsAlive: true } gun ? AimPoint(gun) : mind.target!.CenterPosition();
        var way = target - Place;
        var distance = way.ToGround().Length();
        var missingHeight = (mind.squad is { outsideTransportVehicle: true } ? HELICOPTER_TARGET_FLIGHT_HEIGHT_MIN : mind.targetFlightHeight) - height;
        var (ahead, aside) = (0f, 0f);
        if (missingHeight <= CLIMB_FIRST)
        {
            ahead = HELICOPTER_MAX_PITCH * mind.modifier.vehicleTopSpeedMultiplier * Math.Clamp(0.02f * Vector3.Dot(way, FlatForward), -1, 1);
            aside = -(isAttacking ? HELICOPTER_MAX_ROLL_ATTACK : HELICOPTER_MAX_ROLL) * Math.Clamp(0.02f * Vector3.Dot(way, FlatRight), -1, 1);
        }
        if (isAttacking)
            ahead = Math.Clamp(-MathF.Atan2(way.Y, distance) * Maths.RadiansToDegrees, -HELICOPTER_MAX_PITCH_ATTACK, HELICOPTER_MAX_PITCH_ATTACK);
        // The pilot goes over or under whoever crosses his way, whichever is nearer.
        if (InTheWay() is { IsAlive: true } other)
            missingHeight = other.Transform.Position.Y > Place.Y && height > HELICOPTER_TARGET_FLIGHT_HEIGHT_MIN / 2 ? -FASTEST_CLIMB : FASTEST_CLIMB * 2;
        return GetHelicopterInput(isAttacking ? 2.5f : 1, ahead, DeltaHeading(target), aside, GetHelicopterThrustInput(missingHeight));
    }

    /// <summary>
    /// Brings the helicopter to the player who has called his men back. It waits on the ground until he gets in or sends it away. If he
    /// walks off, or there was no room to land near him, the crew follows on foot. While he travels himself, it flies with him.
    /// </summary>
    private void MeetPlayer()
    {
        var leader = Followed;
        if (!leader || leader.seat is { IsAlive: true, vehicle: { IsAlive: true } ride } && (!ride.IsStill() || ride is Aircraft { isAirborne: true }))
        {
            landsFor = null;
            if (leader)
                mind.FlyTo(leader.Position());
            return;
        }
        var player = leader.Position();
        var (isDown, isNear) = (!helicopter.isAirborne && helicopter.IsStill(), Squad.IsNear(helicopter, player));
        if (isDown && isNear)
            (mind.flightTargetPosition, landsFor) = (Place, player);
        else if (landsFor is not { } old || Vector3.Distance(old, player) > FOLLOWS_BEYOND)
            (mind.flightTargetPosition, landsFor) = (PathfindingManager.LandingPlaceNear(player), player);
        else if (isDown && (mind.flightTargetPosition - Place).ToGround().Length() < SINK_RANGE)
            mind.squad!.GoOnWithout(helicopter);
    }

    /// <summary>Whether the pilot should land, and where: where his squad waits to be fetched, where he was told to, or near the player.</summary>
    private bool ShouldLandHelicopter(out Vector3 landingPosition)
    {
        landingPosition = mind.squad switch
        {
            { pickingUpPassengers: true } squad => squad.pickUpPosition,
            { scriptedLanding: true } squad => squad.scriptedLandingPosition,
            _ => mind.flightTargetPosition,
        };
        return landsFor is not null || mind.squad is { pickingUpPassengers: true } or { scriptedLanding: true };
    }

    /// <summary>Flies to the landing place, brakes until the helicopter hovers over it, and sinks.</summary>
    private Vector4 Land(Vector3 landingPosition, float heightAboveGround)
    {
        var way = landingPosition - Place;
        var distance = way.ToGround().Length();
        var height = MathF.Max(-way.Y, heightAboveGround);
        if (height < SIGNAL_HEIGHT)
            mind.signalPassengersEnterAircraft = true;
        var ahead = HELICOPTER_MAX_PITCH_LANDING * Brake(FlatForward);
        var aside = -HELICOPTER_MAX_ROLL_LANDING * Brake(FlatRight);
        var throttle = height < TOUCHDOWN_HEIGHT && distance < TOUCHDOWN_RANGE ? -0.2f * helicopter.Velocity().Y - 0.4f
            : GetHelicopterThrustInput((distance < SINK_RANGE ? 0 : HELICOPTER_TARGET_FLIGHT_HEIGHT_MIN) - height);
        // Right above the place every heading is as good as the next.
        return GetHelicopterInput(2, ahead, distance < KEEP_HEADING_RANGE ? 0 : DeltaHeading(landingPosition), aside, throttle);

        float Brake(Vector3 direction) => Math.Clamp(0.1f * Vector3.Dot(way, direction) - 0.2f * Vector3.Dot(helicopter.Velocity(), direction), -1, 1);
    }

    private Vector3 FlatForward => Forward.ToGround().Normalized();
    private Vector3 FlatRight => helicopter.Transform.Right.ToGround().Normalized();
    private float DeltaHeading(Vector3 target) => Maths.WrapAngle(Heading(Place, target) - helicopter.Transform.Angles.Y);

    private Vector4 GetHelicopterInput(float inputMultiplier, float targetPitch, float deltaHeading, float targetRoll, float throttle)
    {
        var (angles, spin) = (helicopter.Transform.Angles, helicopter.LocalAngularVelocity());
        return new Vector4(
            inputMultiplier * 0.01f * deltaHeading - spin.Y,
            throttle,
            inputMultiplier * 0.1f * Maths.WrapAngle(angles.Z - targetRoll) + 4 * spin.Z,
            inputMultiplier * 0.1f * Maths.WrapAngle(targetPitch - angles.X) - 2 * spin.X);
    }

    /// <summary>The throttle that brings the helicopter to the wanted height. Without throttle it would sink only slowly, so a pilot who is too high pushes it down.</summary>
    private float GetHelicopterThrustInput(float deltaTargetFlightHeight) =>
        Math.Clamp(Math.Clamp(0.5f * deltaTargetFlightHeight, -FASTEST_SINKING, FASTEST_CLIMB) - helicopter.Velocity().Y, -PUSH_DOWN, 1);

    /// <summary>Metres above the highest ground below the helicopter, now and in the next seconds. An attack that would end too low is broken off.</summary>
    private float HeightAboveGround()
    {
        var ground = GroundAhead();
        if (Place.Y + helicopter.Velocity().Y * HEIGHT_EXTRAPOLATION_TIME - ground < HELICOPTER_CANCEL_ATTACK_EXTRAPOLATED_HEIGHT)
            BreakOff();
        return Place.Y - ground;
    }
}
