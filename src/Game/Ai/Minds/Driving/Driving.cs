using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// What a bot thinks at the wheel: whether a friend stands in the way, how fast he may drive here, and whether the vehicle still moves. One that
/// does not is freed by going back and forth, and given up when that helps nothing. <see cref="Steering"/> holds the wheel meanwhile.
/// </summary>
internal sealed class Driving(AiActorController mind)
{
    private const float VEHICLE_STUCK_DISTANCE = 0.4f, VEHICLE_STUCK_TIME = 1.5f, VEHICLE_STUCK_RECOVER_TIME = 1.8f, ANTI_STUCK_EVENT_LIFETIME = 30;
    private const float ROCKING_RANGE = 5, ROCKING_TIME = 20, RIGHTING_TIME = 8;
    private const float VEHICLE_BLOCK_AHEAD_TIME = 1, PLAYER_APPROACHING_DOT = 0.7f, PLAYER_APPROACHING_LOOK_DOT = 0.9f, PLAYER_APPROACHING_MAX_RANGE = 30;
    private const float WALKING_PACE = 1, SEES_ONCOMING = 30, ROOM_BETWEEN = 1, PASSES_WITHIN = 2, SEES_PARKED = 25, SAME_GROUND = 3, LOW_THING = 0.5f, USUAL_REACH = 0.7f, REMEMBERS = 10;
    private const int MAX_RECENT_ANTI_STUCK_EVENTS = 2, VEHICLE_BLOCK_MASK = 1 << Hitbox.LAYER;
    private static readonly Collider[] inTheWay = new Collider[128];

    public bool blockerAhead, forceAntiStuckReverse, waitForPlayer, canTurnCarTowardsWaypoint = true;
    public Vector3 blockerPosition;
    public float vehicleSpeedLimitMultiplier = 1;
    /// <summary>Metres to the right of his way that he keeps for those who come towards him and for what stands there.</summary>
    public float keepsRight;
    /// <summary>What holds him stands behind him: he frees himself ahead.</summary>
    public bool ranIntoBackwards;
    private Vector3 ranInto;
    private float ranIntoItAt = -REMEMBERS;
    private TimedAction forceAntiStuckReverseAction = new(VEHICLE_STUCK_RECOVER_TIME);
    /// <summary>When he last had to free it.</summary>
    private readonly Queue<float> recentAntiStuckEvents = new(MAX_RECENT_ANTI_STUCK_EVENTS + 1);

    /// <summary>The one whose wheel he holds, on land or water.</summary>
    public Vehicle? Driven => mind.actor.seat is { IsAlive: true, vehicle: { IsAlive: true, isTurret: false } vehicle } seat && seat.IsDriverSeat()
        && !vehicle.IsAircraft() ? vehicle : null;

    public static PathfindingBox.Type GraphOf(Vehicle driven) => driven.IsWatercraft() ? PathfindingBox.Type.Boat : PathfindingBox.Type.Car;

    /// <summary>Forgets the last life's troubles.</summary>
    public void Forget()
    {
        blockerAhead = forceAntiStuckReverse = waitForPlayer = false;
        canTurnCarTowardsWaypoint = true;
        vehicleSpeedLimitMultiplier = 1;
        recentAntiStuckEvents.Clear();
    }

    /// <summary>Looks whether friends stand in the way; enemies are not spared. He brakes until he stands: the slower he gets, the less far he looks.</summary>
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
    }

    /// <summary>Lets one of two who meet give way: on a bridge they would else push each other for ever.</summary>
    public void GiveWay()
    {
        keepsRight = 0;
        if (Driven is not { IsAlive: true } vehicle)
            return;
        var (place, ahead) = (vehicle.Transform.Position, vehicle.Transform.Forward);
        foreach (var other in CollectionsMarshal.AsSpan(ActorManager.instance.vehicles))
        {
            var way = other.Transform.Position - place;
            var distance = Vector3.Dot(way, ahead);
            var room = (vehicle.avoidanceSize.X + other.avoidanceSize.X) / 2 + ROOM_BETWEEN;
            if (distance > 0 && distance < SEES_ONCOMING && (way - distance * ahead).Length() < room + PASSES_WITHIN && !other.isTurret && other.HasDriver() && Vector3.Dot(other.Transform.Forward, ahead) < 0)
                keepsRight = MathF.Max(keepsRight, room / 2);
        }
        if (keepsRight == 0 && mind.HasPath())
            keepsRight = PassParked(vehicle);
    }

    /// <summary>
    /// Round the next vehicle that stands in his way, or what he ran into just now, on the shorter side if no wall is there. A friend's helicopter
    /// would fall over.
    /// </summary>
    private float PassParked(Vehicle vehicle)
    {
        var place = vehicle.Transform.Position;
        var leg = (mind.currentWaypoint - mind.lastWaypoint).ToGround().Normalized();
        var right = new Vector3(leg.Z, 0, -leg.X);
        var (nearest, left, aside, rise) = (SEES_PARKED, 0f, 0f, 0f);
        foreach (var other in CollectionsMarshal.AsSpan(ActorManager.instance.vehicles))
            // Wings, rotors and tails reach far beyond the hull.
            if (other != vehicle && other.ShouldBeAvoided())
                Consider(other.Transform.Position, other.IsAircraft() ? other.pathingRadius
                    : (MathF.Abs(Vector3.Dot(other.Transform.Right, right)) * other.avoidanceSize.X + MathF.Abs(Vector3.Dot(other.Transform.Forward, right)) * other.avoidanceSize.Y) / 2);
        if (Clock.Time < ranIntoItAt + REMEMBERS)
            Consider(ranInto, USUAL_REACH);
        if (nearest == SEES_PARKED)
            return 0;
        var (shorter, longer) = -left < aside ? (left, aside) : (aside, left);
        return IsFree(shorter) ? shorter : IsFree(longer) ? longer : 0;

        void Consider(Vector3 thing, float reach)
        {
            var way = thing - place;
            var distance = Vector3.Dot(way, leg);
            var room = vehicle.avoidanceSize.X / 2 + reach + ROOM_BETWEEN;
            var beside = Vector3.Dot(thing - mind.lastWaypoint, right);
            if (distance <= nearest && distance >= -vehicle.avoidanceSize.Y && MathF.Abs(way.Y) <= SAME_GROUND && MathF.Abs(beside) < room)
                (nearest, left, aside, rise) = (distance, beside - room, beside + room, way.Y);
        }

        bool IsFree(float shift)
        {
            var way = leg * MathF.Max(nearest, 0) + right * (shift - Vector3.Dot(place - mind.lastWaypoint, right)) + Vector3.UnitY * rise;
            var half = vehicle.avoidanceSize.X / 2;
            return !Physics.SphereCast(new(place + (half + LOW_THING) * Vector3.UnitY, way), half, out _, way.Length(), Masks.Level);
        }
    }

    public IEnumerator<int> Drive()
    {
        var (seen, seenAt) = (Vector3.Zero, 0f);
        var (area, enteredAt) = (Vector3.Zero, 0f);
        var uprightAt = 0f;
        while (true)
        {
            yield return 0;
            if (mind.actor.IsDriver() && mind.actor.seat!.vehicle is { IsAlive: true } fallen && fallen.Transform.Up.Y < 0)
            {
                // Steering rocks a car back onto its wheels; nothing rights an aircraft or a boat.
                if (fallen.Velocity().Length() < WALKING_PACE && (fallen.IsAircraft() || fallen.IsWatercraft() || Clock.Time > uprightAt + RIGHTING_TIME))
                    GiveUp(fallen);
                seenAt = enteredAt = Clock.Time;
                continue;
            }
            uprightAt = Clock.Time;
            if (Driven is not { IsAlive: true } vehicle || !mind.HasPath())
            {
                seenAt = enteredAt = Clock.Time;
                continue;
            }
            JudgeWay(vehicle);
            // Its nose: a tank that turns on the spot is not stuck.
            var place = vehicle.Transform.ToWorldPoint(new(0, 0, vehicle.avoidanceSize.Y / 2));
            var mayStand = mind.IsHalted() || waitForPlayer;
            if (mayStand || Vector3.Distance(place, area) > ROCKING_RANGE)
            {
                (area, enteredAt) = (place, Clock.Time);
            }
            else if (Clock.Time > enteredAt + ROCKING_TIME)
            {
                GiveUp(vehicle);        // it climbs a wall and falls back, again and again
                enteredAt = Clock.Time;
                continue;
            }
            if (mayStand || Vector3.Distance(place, seen) > VEHICLE_STUCK_DISTANCE)
            {
                (seen, seenAt) = (place, Clock.Time);
                continue;
            }
            if (Clock.Time < seenAt + VEHICLE_STUCK_TIME)
                continue;
            if (vehicle is Boat { aiType: not Vehicle.AiType.Roam, inWater: false })
            {
                GiveUp(vehicle);
                seenAt = Clock.Time;
                continue;
            }
            var throttle = mind.CarInput().Y;
            ranIntoBackwards = throttle < 0;
            if (throttle != 0)
                (ranInto, ranIntoItAt) = (ranIntoBackwards ? 2 * vehicle.Transform.Position - place : place, Clock.Time);
            PushAntiStuckEvent(vehicle);
            forceAntiStuckReverse = true;
            foreach (var pass in WhileItRolls(vehicle))
                yield return pass;
            forceAntiStuckReverse = false;
            foreach (var pass in WhileItRolls(vehicle))
                yield return pass;
            if (mind.actor.seat)
                mind.RecalculatePath();
            seenAt = Clock.Time;
        }
    }

    /// <summary>The time for each way, back and on again. Changing gears does not count, or half of it would go by before it rolls.</summary>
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

    /// <summary>Whether the player runs up to the vehicle and looks at it: he wants to come along.</summary>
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

    /// <summary>Counts how often it had to be freed: too many times within half a minute, and it will never get free.</summary>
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
    }
}
