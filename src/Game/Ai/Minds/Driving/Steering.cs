namespace Game;

/// <summary>How a bot steers and uses the throttle: he aims for a point that runs ahead of him along his path, and slows down before bends.</summary>
internal sealed class Steering(AiActorController mind, Driving driving, FiringDistance distance)
{
    private const float CAR_REVERSE_SPEED = 7, CAR_DEFAULT_SPEED = 15, UNALERT_DRIVE_SPEED = 4, CAR_TURN_MULTIPLIER = 5, CAR_TURNING_SPEED_MULTIPLIER = 0.5f;
    private const float CAR_DRIVING_FORWARD_TURN_MULTIPLIER = 0.5f, CAR_MOST_THROTTLE = 0.8f, CAR_REVERSE_THROTTLE = -0.7f, BLOCKED_STEERING = 0.3f, ROLLING_SPEED = 0.1f;
    private const float CAR_PROJECTED_DRIVING_MIN_DISTANCE = 5, CAR_PROJECTED_DRIVING_SPEED_GAIN = 0.8f, CAR_ANTI_SWING_GAIN = 0.35f;
    private const float CAR_PREDICTION_PROJECTED_DRIVING_MIN_DISTANCE = 4, CAR_PREDICTION_PROJECTED_DRIVING_SPEED_GAIN = 3;
    private const float TANK_PROJECTED_DRIVING_MIN_DISTANCE = 3, TANK_PROJECTED_DRIVING_SPEED_GAIN = 0.6f, TANK_ANTI_SWING_GAIN = 0.2f, TANK_REVERSE_DISTANCE = 2.5f;
    private const float BOAT_PROJECTED_DRIVING_MIN_DISTANCE = 5, BOAT_PROJECTED_DRIVING_SPEED_GAIN = 1, BOAT_ANTI_SWING_GAIN = 1;
    private const float WAYPOINT_COMPLETE_DISTANCE_VEHICLE = 2.5f, WAYPOINT_COMPLETE_DISTANCE_VEHICLE_AQUATIC = 5, ARRIVAL_BRAKING = 4;

    /// <summary>Works out the driver's steering and throttle in this frame.</summary>
    /// <returns>Steering and throttle, each from −1 to 1.</returns>
    public Vector2 Hold(Vehicle vehicle)
    {
        var speed = vehicle.LocalVelocity().Z;
        if (vehicle.Transform.Up.Y < 0)
            return Vector2.UnitX;       // steering to either side rights a car that lies on its back
        if (distance.IsTooNear)
            return new Vector2(0, distance.GoBack(vehicle, speed));
        if (!mind.HasPath() || mind.IsHalted() || driving.waitForPlayer)
            return new Vector2(0, Math.Clamp(-speed, -1, 1));
        if (vehicle is Boat boat)
            return HoldBoat(boat);
        if (driving.blockerAhead)
            return BackOff(vehicle, speed);
        return vehicle is Tank or AnimationDrivenVehicle or ArcadeCar { tankTurning: true } ? HoldTank(vehicle, speed) : HoldCar(vehicle, speed);
    }

    /// <summary>
    /// Backs away from a friend who stands in the way. The wheel turns so that the nose swings away from him; in reverse that is the opposite
    /// side.
    /// </summary>
    private Vector2 BackOff(Vehicle vehicle, float speed)
    {
        var side = vehicle.Transform.ToLocalPoint(driving.blockerPosition).X >= 0 ? BLOCKED_STEERING : -BLOCKED_STEERING;
        return new Vector2(speed > ROLLING_SPEED ? -side : side, -1);
    }

    private Vector2 HoldCar(Vehicle vehicle, float speed)
    {
        var place = vehicle.Transform.Position;
        var way = (GetProjectedDrivingTarget(CAR_PROJECTED_DRIVING_MIN_DISTANCE, CAR_PROJECTED_DRIVING_SPEED_GAIN, CAR_ANTI_SWING_GAIN, vehicle) - place).ToGround();
        var direction = way.Normalized();
        var bend = Math.Clamp(Vector3.Dot(direction, (GetFutureProjectedDrivingTarget(vehicle) - place).ToGround().Normalized()), 0, 1);
        var wanted = MathF.Min(driving.forceAntiStuckReverse ? CAR_REVERSE_SPEED : CruisingSpeed(vehicle, 0.4f + 0.7f * bend * bend * bend), SpeedLimit(vehicle));
        var steering = Math.Clamp(CAR_TURN_MULTIPLIER * Vector3.Dot(vehicle.Transform.Right, way) / (MathF.Abs(speed) + 1), -1, 1);
        if (speed < 0)
            steering = -steering;
        var ahead = Vector3.Dot(vehicle.Transform.Forward.ToGround().Normalized(), direction);
        var throttle = Math.Clamp(wanted - speed, 0, CAR_MOST_THROTTLE);
        if (driving.forceAntiStuckReverse)
            throttle = driving.ranIntoBackwards ? -CAR_REVERSE_THROTTLE : CAR_REVERSE_THROTTLE;
        else if (speed > 1.1f * wanted)
            throttle = -1;
        else if (ahead < 0 && driving.canTurnCarTowardsWaypoint)
            throttle = -throttle;       // a point close behind the car is reached in reverse
        var straight = MathF.Min(MathF.Abs(ahead), 1);
        return new Vector2(steering * (1 - CAR_DRIVING_FORWARD_TURN_MULTIPLIER * straight), throttle * Maths.Lerp(CAR_TURNING_SPEED_MULTIPLIER, 1, straight));
    }

    /// <summary>Steers a tank, which stops to turn when its path leads to the side.</summary>
    private Vector2 HoldTank(Vehicle vehicle, float speed)
    {
        var target = GetProjectedDrivingTarget(TANK_PROJECTED_DRIVING_MIN_DISTANCE, TANK_PROJECTED_DRIVING_SPEED_GAIN, TANK_ANTI_SWING_GAIN, vehicle);
        var way = vehicle.Transform.ToLocalDirection((target - vehicle.Transform.Position).ToGround());
        var isAligned = MathF.Abs(way.Z) > MathF.Abs(way.X);
        if (driving.forceAntiStuckReverse && Vector3.Distance(vehicle.Transform.Position, mind.currentWaypoint) > TANK_REVERSE_DISTANCE)
            return new Vector2(0, way.Z < 0 ? 0.5f : -0.5f);
        var wanted = isAligned ? MathF.Sign(way.Z) * MathF.Min(CruisingSpeed(vehicle, 1), SpeedLimit(vehicle)) : 0;
        // A tank is not steered backwards: if its path leads behind it, it turns all the way round, even if the point lies neither to the
        // left nor to the right.
        var steering = way.Z < 0 ? MathF.CopySign(1, way.X) : Math.Clamp(way.X, -1, 1);
        return new Vector2(steering, Math.Clamp(wanted - speed, 0, 1));
    }

    private Vector2 HoldBoat(Boat boat)
    {
        var target = GetProjectedDrivingTarget(2 * boat.avoidanceSize.Y + BOAT_PROJECTED_DRIVING_MIN_DISTANCE, BOAT_PROJECTED_DRIVING_SPEED_GAIN, BOAT_ANTI_SWING_GAIN, boat);
        if (driving.forceAntiStuckReverse)
            return new Vector2(0, -1);
        var way = boat.Transform.ToLocalDirection((target - boat.Transform.Position).ToGround().Normalized());
        var input = new Vector2(way.X, MathF.CopySign(MathF.Min(MathF.Abs(way.Z), SpeedMultiplier()), way.Z));
        return input.Length() > 1 ? input.Normalized() : input;
    }

    private float SpeedMultiplier() => MathF.Min(mind.modifier.vehicleTopSpeedMultiplier, driving.vehicleSpeedLimitMultiplier);
    private float CruisingSpeed(Vehicle vehicle, float share) => vehicle is ArcadeCar car ? car.topSpeed * share * SpeedMultiplier() : CAR_DEFAULT_SPEED;

    private float SpeedLimit(Vehicle vehicle) => MathF.Min(mind is { isAlert: false, forceUnalertMovementSpeed: true } ? UNALERT_DRIVE_SPEED : float.MaxValue,
        MathF.Min(mind.squad?.GetSpeedRestriction() ?? float.MaxValue, ArrivalSpeed(vehicle)));

    /// <summary>
    /// The highest speed at which the driver can still stop at the end of his path; beyond it there may be a wall or the edge of a quay.
    /// </summary>
    private float ArrivalSpeed(Vehicle vehicle) => MathF.Sqrt(2 * ARRIVAL_BRAKING * Vector3.Distance(vehicle.Transform.Position, mind.walking.EndOfWay));

    /// <summary>
    /// The point to steer for: ahead on the current leg of the path, shifted against the vehicle's drift. The next leg begins when the rest of
    /// this one is shorter than the look-ahead, because a fast car could otherwise drive past the end of the leg without noticing.
    /// </summary>
    private Vector3 GetProjectedDrivingTarget(float minDistance, float speedGain, float antiSwingGain, Vehicle vehicle)
    {
        var (from, to, place) = (mind.lastWaypoint.ToGround(), mind.currentWaypoint.ToGround(), vehicle.Transform.Position.ToGround());
        var length = Vector3.Distance(from, to);
        if (length < 0.01f)
        {
            mind.walking.NextWaypoint();
            return to;
        }
        var leg = (to - from) / length;
        var along = Vector3.Dot(place - from, leg);
        var velocity = vehicle.Velocity().ToGround();
        var lookAhead = MathF.Max(velocity.Length() * speedGain, minDistance);
        var aside = new Vector3(leg.Z, 0, -leg.X);
        var isPassed = mind.walking.IsLastWaypoint() ? along > length || Vector3.Distance(place, to) < ArrivalDistance(vehicle) : length - along < lookAhead;
        if (isPassed)
            mind.walking.NextWaypoint();
        return from + (along + lookAhead) * leg + (mind.passing.keepsRight - antiSwingGain * Vector3.Dot(velocity, aside)) * aside;
    }

    private static float ArrivalDistance(Vehicle vehicle) =>
        vehicle.pathingRadius + (vehicle.IsWatercraft() ? WAYPOINT_COMPLETE_DISTANCE_VEHICLE_AQUATIC : WAYPOINT_COMPLETE_DISTANCE_VEHICLE);

    /// <summary>Where the vehicle will be in three seconds if it follows its path. Before a bend this point lies to the side.</summary>
    private Vector3 GetFutureProjectedDrivingTarget(Vehicle vehicle)
    {
        var point = mind.currentWaypoint;
        var reach = MathF.Max(vehicle.Velocity().ToGround().Length() * CAR_PREDICTION_PROJECTED_DRIVING_SPEED_GAIN, CAR_PREDICTION_PROJECTED_DRIVING_MIN_DISTANCE);
        var beyond = reach - Vector3.Distance(vehicle.Transform.Position, point);
        return beyond > 0 && !mind.walking.IsLastWaypoint() ? point + (mind.walking.WaypointAfter - point).Normalized() * beyond : point;
    }
}
