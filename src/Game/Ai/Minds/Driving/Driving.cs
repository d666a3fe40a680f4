using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// What a bot thinks about while he drives: whether a friend stands in the way, how fast he may drive here, and whether the vehicle still
/// moves. If it is stuck he goes back and forth to free it, and gives it up when that does not help. <see cref="Steering"/> holds the wheel
/// meanwhile.
/// </summary>
internal sealed class Driving(AiActorController mind)
{
    private const float VEHICLE_STUCK_DISTANCE = 0.4f, VEHICLE_STUCK_TIME = 1.5f, VEHICLE_STUCK_RECOVER_TIME = 1.8f, ANTI_STUCK_EVENT_LIFETIME = 30;
    private const float ROCKING_RANGE = 5, ROCKING_TIME = 20, RIGHTING_TIME = 8, HARD_THROTTLE = 0.5f;
    private const float VEHICLE_BLOCK_AHEAD_TIME = 1, PLAYER_APPROACHING_DOT = 0.7f, PLAYER_APPROACHING_LOOK_DOT = 0.9f, PLAYER_APPROACHING_MAX_RANGE = 30;
    private const float WALKING_PACE = 1, CRAWLING = 2;
    /// <summary>The greatest difference in height, in metres, at which others count as being on the same ground as a driver.</summary>
    internal const float SAME_GROUND = 3;
    /// <summary>
    /// How many metres ahead the driver watches friends who run, how many seconds before he would hit one he brakes, and how many metres he
    /// leaves them beside his vehicle.
    /// </summary>
    private const float SEES_RUNNERS = 25, BRAKES_WITHIN = 1.4f, ROOM_FOR_RUNNERS = 0.7f;
    private const int MAX_RECENT_ANTI_STUCK_EVENTS = 2, VEHICLE_BLOCK_MASK = 1 << Hitbox.LAYER;
    private static readonly Collider[] inTheWay = new Collider[128];

    public bool blockerAhead, forceAntiStuckReverse, waitForPlayer, canTurnCarTowardsWaypoint = true;
    public Vector3 blockerPosition;
    public float vehicleSpeedLimitMultiplier = 1;
    /// <summary>Whether the vehicle got stuck in reverse, so that the driver frees it by going ahead.</summary>
    public bool ranIntoBackwards;
    private float uprightAt;
    private TimedAction forceAntiStuckReverseAction = new(VEHICLE_STUCK_RECOVER_TIME);
    /// <summary>The game times at which the vehicle had to be freed lately.</summary>
    private readonly Queue<float> recentAntiStuckEvents = new(MAX_RECENT_ANTI_STUCK_EVENTS + 1);

    /// <summary>The vehicle that the bot drives on land or water; null when he drives none.</summary>
    public Vehicle? Driven => mind.actor.seat is { IsAlive: true, vehicle: { IsAlive: true, isTurret: false } vehicle } seat && seat.IsDriverSeat()
        && !vehicle.IsAircraft() ? vehicle : null;

    public static PathfindingBox.Type GraphOf(Vehicle driven) => driven.IsWatercraft() ? PathfindingBox.Type.Boat : PathfindingBox.Type.Car;

    /// <summary>Called when a new life begins: forgets the troubles of the last one.</summary>
    public void Forget()
    {
        blockerAhead = forceAntiStuckReverse = waitForPlayer = false;
        canTurnCarTowardsWaypoint = true;
        vehicleSpeedLimitMultiplier = 1;
        recentAntiStuckEvents.Clear();
    }

    /// <summary>
    /// Checks whether friends stand in the vehicle's way; the driver does not brake for enemies. Once he brakes, he keeps braking until he has almost
    /// stopped: the slower he goes, the less far he looks ahead, and he would release the brake too early.
    /// </summary>
    public void LookAhead()
    {
        if (!mind.HasPath())
            return;
        var wasBraking = blockerAhead;
        blockerAhead = false;
        if (mind.actor.seat is not { IsAlive: true, vehicle: { IsAlive: true } vehicle } || !vehicle.HasBlockSensor())
            return;
        if (wasBraking && vehicle.LocalVelocity().Z > WALKING_PACE)
        {
            blockerAhead = true;
            return;
        }
        var count = vehicle.BlockTest(inTheWay, VEHICLE_BLOCK_AHEAD_TIME, VEHICLE_BLOCK_MASK);
        for (var i = 0; i < count && !blockerAhead; i++)
            if (inTheWay[i].Object.Get<Hitbox>() is { IsAlive: true, parent: { IsAlive: true } owner } && owner.team == mind.actor.team)
            {
                blockerAhead = true;
                if (owner is Actor soldier)
                    blockerPosition = soldier.Position();
            }
        inTheWay.AsSpan(0, count).Clear();
        if (!blockerAhead && vehicle.LocalVelocity().Z > CRAWLING)
            LookForRunners(vehicle);
    }

    /// <summary>
    /// Checks whether a friend on foot will be in front of the bumper when the vehicle gets there, wherever he is now. A driver who already
    /// crawls does not ask this, and so gets past somebody who stands close to the way.
    /// </summary>
    private void LookForRunners(Vehicle vehicle)
    {
        var (place, velocity, ahead, right) = (vehicle.Transform.Position, vehicle.Velocity(), vehicle.Transform.Forward, vehicle.Transform.Right);
        var (room, bumper) = (vehicle.avoidanceSize.X / 2 + ROOM_FOR_RUNNERS, vehicle.avoidanceSize.Y / 2);
        foreach (var man in CollectionsMarshal.AsSpan(ActorManager.AliveActorsOnTeam(mind.actor.team)))
        {
            var way = man.Position() - place;
            var distance = Vector3.Dot(way, ahead);
            if (distance < 0 || distance > SEES_RUNNERS || MathF.Abs(way.Y) > SAME_GROUND || man.seat)
                continue;
            var closing = velocity - man.Velocity();
            var time = MathF.Max(distance - bumper, 0) / MathF.Max(Vector3.Dot(closing, ahead), 0.01f);
            if (time > BRAKES_WITHIN || MathF.Abs(Vector3.Dot(way - closing * time, right)) > room)
                continue;
            (blockerAhead, blockerPosition) = (true, man.Position());
            return;
        }
    }

    /// <summary>Frees the vehicle when it is stuck, and gives it up when nothing helps. Takes one step each time the bot thinks.</summary>
    public IEnumerator<int> Drive()
    {
        var (here, around) = (new Stay(VEHICLE_STUCK_DISTANCE), new Stay(ROCKING_RANGE));
        while (true)
        {
            yield return 0;
            if (IsHelpless() || Driven is not { IsAlive: true } vehicle || !WantsToGoOn(vehicle))
            {
                here.BeginAnew();
                around.BeginAnew();
                continue;
            }
            // Measured at the nose: a tank that turns on the spot is not stuck.
            var nose = vehicle.Transform.ToWorldPoint(new(0, 0, vehicle.avoidanceSize.Y / 2));
            var isStuck = here.SecondsAt(nose) > VEHICLE_STUCK_TIME;
            // Such a vehicle climbs a wall and falls back, again and again.
            var isRocking = around.SecondsAt(nose) > ROCKING_TIME;
            if (isRocking || isStuck && vehicle is Boat { aiType: not Vehicle.AiType.Roam, inWater: false })
            {
                GiveUp(vehicle);
                here.BeginAnew();
                around.BeginAnew();
            }
            else if (isStuck)
            {
                foreach (var pass in Free(vehicle, nose))
                    yield return pass;
                here.BeginAnew();
            }
        }
    }

    private bool WantsToGoOn(Vehicle vehicle)
    {
        if (!mind.HasPath())
            return false;
        JudgeWay(vehicle);
        return !mind.IsHalted() && !waitForPlayer;
    }

    /// <summary>
    /// Whether the vehicle lies on its back, or is an aircraft that lies on its side or is wedged in. Steering rocks a car back onto its wheels, so it is
    /// given up only after a while, as is an aircraft that does not move at full throttle; nothing rights an aircraft or a boat.
    /// </summary>
    private bool IsHelpless()
    {
        var vehicle = mind.actor.IsDriver() ? mind.actor.seat!.vehicle : null;
        var lies = vehicle && (vehicle.IsAircraft() ? vehicle.Lies : vehicle.Transform.Up.Y < 0);
        if (!vehicle || !lies && !(mind.aircraftInput.Y > HARD_THROTTLE && vehicle.IsStill()))
        {
            uprightAt = Clock.Time;
            return false;
        }
        if (vehicle.Velocity().Length() < WALKING_PACE && (lies && (vehicle.IsAircraft() || vehicle.IsWatercraft()) || Clock.Time > uprightAt + RIGHTING_TIME))
            GiveUp(vehicle);
        return true;
    }

    /// <summary>
    /// Frees a stuck vehicle: it backs off, then drives on by a new path, since the old one leads into the same obstacle. If it soon gets
    /// stuck again, it drives on by the path that it has, as it might otherwise switch between two paths for ever. After a short drive the
    /// driver looks for a path from where he is then.
    /// </summary>
    private IEnumerable<int> Free(Vehicle vehicle, Vector3 nose)
    {
        var throttle = mind.CarInput().Y;
        ranIntoBackwards = throttle < 0;
        if (throttle != 0)
            mind.passing.Remember(ranIntoBackwards ? 2 * vehicle.Transform.Position - nose : nose);
        PushAntiStuckEvent(vehicle);
        forceAntiStuckReverse = true;
        foreach (var pass in WhileItRolls(vehicle))
            yield return pass;
        forceAntiStuckReverse = false;
        if (recentAntiStuckEvents.Count == 1)
            LookForNewWay();
        foreach (var pass in WhileItRolls(vehicle))
            yield return pass;
        LookForNewWay();
    }

    private void LookForNewWay()
    {
        if (mind.actor.seat)
            mind.RecalculatePath();
    }

    /// <summary>
    /// Waits for a fixed time while a stuck vehicle backs off or drives on again. The time only begins when a car has changed gears.
    /// </summary>
    private IEnumerable<int> WhileItRolls(Vehicle vehicle)
    {
        for (forceAntiStuckReverseAction.Start(); !forceAntiStuckReverseAction.TrueDone();)
        {
            if (vehicle is ArcadeCar car && car.IsChangingGears())
                forceAntiStuckReverseAction.Start();
            yield return 0;
        }
    }

    private void JudgeWay(Vehicle vehicle)
    {
        vehicleSpeedLimitMultiplier = 1;
        foreach (var zone in CollectionsMarshal.AsSpan(ActorManager.instance.speedLimitZones))
            if (zone.speedMultiplier < vehicleSpeedLimitMultiplier && zone.IsInside(mind.actor.Position()))
                vehicleSpeedLimitMultiplier = zone.speedMultiplier;
        if (vehicle is ArcadeCar car)
            canTurnCarTowardsWaypoint = car.CanTurnTowards(mind.currentWaypoint - car.Transform.Position);
        waitForPlayer = vehicle is Car or Boat or Tank && !vehicle.IsFull() && !mind.IsOnPlayerSquad() && PlayerIsApproaching();
    }

    /// <summary>Whether the player runs up to the vehicle and looks at it, and so wants to come along.</summary>
    private bool PlayerIsApproaching()
    {
        var player = ActorManager.instance.player;
        if (!player || player.dead || player.team != mind.actor.team || player.fallenOver || player.seat)
            return false;
        var way = mind.actor.Position() - player.Position();
        var direction = way.Normalized();
        return way.Length() < PLAYER_APPROACHING_MAX_RANGE && Vector3.Dot(player.controller.FacingDirection(), direction) > PLAYER_APPROACHING_LOOK_DOT
            && Vector3.Dot(player.Velocity().Normalized(), direction) > PLAYER_APPROACHING_DOT;
    }

    /// <summary>Notes that the vehicle had to be freed. After too many times within half a minute it is given up.</summary>
    private void PushAntiStuckEvent(Vehicle vehicle)
    {
        while (recentAntiStuckEvents.TryPeek(out var oldest) && oldest < Clock.Time - ANTI_STUCK_EVENT_LIFETIME)
            recentAntiStuckEvents.Dequeue();
        if (recentAntiStuckEvents.Count > MAX_RECENT_ANTI_STUCK_EVENTS)
        {
            GiveUp(vehicle);
            recentAntiStuckEvents.Clear();
        }
        recentAntiStuckEvents.Enqueue(Clock.Time);
    }

    private void GiveUp(Vehicle vehicle)
    {
        vehicle.stuck = true;
        if (mind is { isSquadLeader: true, squad: { allowAutoLeaveVehicle: true } squad })
            squad.ContinueOnFoot();
        else if (mind.IsOnPlayerSquad())
            mind.squad!.GoOnWithout(vehicle);
    }

    /// <summary>Tells the player's squad that the driver's path has ended, or that none was found.</summary>
    public void PathDone()
    {
        if (mind.IsOnPlayerSquad() && Driven is { IsAlive: true } vehicle && !mind.calculatingPath)
            mind.squad!.OnDriverPathDone(vehicle, mind.PathEndPoint());
    }
}
