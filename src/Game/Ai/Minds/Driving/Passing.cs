using System.Runtime.InteropServices;

namespace Game;

/// <summary>How a bot at the wheel passes vehicles that come towards him, and things in the way that the level's paths do not know.</summary>
internal sealed class Passing(AiActorController mind)
{
    private const float SEES_ONCOMING = 30, ROOM_BETWEEN = 1, PASSES_WITHIN = 2, SEES_PARKED = 25, LOW_THING = 0.5f, USUAL_REACH = 0.7f, HULL_MARGIN = 1.5f, REMEMBERS = 10;

    /// <summary>How many metres to the right of his path the driver keeps; below 0 to the left.</summary>
    public float keepsRight;
    private Vector3 ranInto;
    private float ranIntoItAt = -REMEMBERS;

    public void Remember(Vector3 obstacle) => (ranInto, ranIntoItAt) = (obstacle, Clock.Time);

    /// <summary>
    /// Keeps to the right when another vehicle comes towards this one, as two on a bridge would push each other for ever. Otherwise looks for a
    /// way round what stands ahead.
    /// </summary>
    public void GiveWay()
    {
        if (mind.driving.Driven is not { IsAlive: true } vehicle || !mind.HasPath())
            return;
        var kept = keepsRight;
        keepsRight = 0;
        var (place, ahead) = (vehicle.Transform.Position, vehicle.Transform.Forward);
        foreach (var other in CollectionsMarshal.AsSpan(ActorManager.instance.vehicles))
        {
            var way = other.Transform.Position - place;
            var distance = Vector3.Dot(way, ahead);
            var room = (vehicle.avoidanceSize.X + other.avoidanceSize.X) / 2 + ROOM_BETWEEN;
            if (distance > 0 && distance < SEES_ONCOMING && (way - distance * ahead).Length() < room + PASSES_WITHIN && !other.isTurret && !other.IsAircraft() && other.HasDriver() && Vector3.Dot(other.Transform.Forward, ahead) < 0)
                keepsRight = MathF.Max(keepsRight, room / 2);
        }
        if (keepsRight == 0)
            keepsRight = PassParked(vehicle, kept);
    }

    /// <summary>
    /// How far to the right the driver must keep to get round the next parked vehicle, or what he ran into just now. He takes the shorter side if no wall
    /// is there. He must not touch a friend's helicopter, which would fall over.
    /// </summary>
    /// <param name="kept">How far to the right he has kept until now: whoever has begun to go round on one side stays on it.</param>
    private float PassParked(Vehicle vehicle, float kept)
    {
        var place = vehicle.Transform.Position;
        var leg = (mind.currentWaypoint - mind.lastWaypoint).ToGround().Normalized();
        var right = new Vector3(leg.Z, 0, -leg.X);
        var (nearest, left, aside, rise) = (SEES_PARKED, 0f, 0f, 0f);
        var remembers = Clock.Time < ranIntoItAt + REMEMBERS;
        foreach (var other in CollectionsMarshal.AsSpan(ActorManager.instance.vehicles))
            if (other != vehicle && other.ShouldBeAvoided())
            {
                // Wings, rotors and tails reach far beyond the hull.
                Consider(other.Transform.Position, other.IsAircraft() ? other.pathingRadius
                    : (MathF.Abs(Vector3.Dot(other.Transform.Right, right)) * other.avoidanceSize.X + MathF.Abs(Vector3.Dot(other.Transform.Forward, right)) * other.avoidanceSize.Y) / 2);
                remembers = remembers && !IsAtHull(other, ranInto);      // the vehicle is wider than the point that he struck
            }
        if (remembers)
            Consider(ranInto, USUAL_REACH);
        if (nearest == SEES_PARKED)
            return 0;
        var (shorter, longer) = kept - left < aside - kept ? (left, aside) : (aside, left);
        return IsFree(shorter) ? shorter : IsFree(longer) ? longer : 0;

        void Consider(Vector3 thing, float reach)
        {
            var way = thing - place;
            var distance = Vector3.Dot(way, leg);
            var room = vehicle.avoidanceSize.X / 2 + reach + ROOM_BETWEEN;
            var beside = Vector3.Dot(thing - mind.lastWaypoint, right);
            if (distance <= nearest && distance >= -vehicle.avoidanceSize.Y && MathF.Abs(way.Y) <= Driving.SAME_GROUND && MathF.Abs(beside) < room)
                (nearest, left, aside, rise) = (distance, beside - room, beside + room, way.Y);
        }

        bool IsFree(float shift)
        {
            var way = leg * MathF.Max(nearest, 0) + right * (shift - Vector3.Dot(place - mind.lastWaypoint, right)) + Vector3.UnitY * rise;
            var half = vehicle.avoidanceSize.X / 2;
            return !Physics.SphereCast(new(place + (half + LOW_THING) * Vector3.UnitY, way), half, out _, way.Length(), Masks.Level);
        }
    }

    private static bool IsAtHull(Vehicle parked, Vector3 place)
    {
        var way = parked.Transform.ToLocalPoint(place);
        return MathF.Abs(way.X) < parked.avoidanceSize.X / 2 + HULL_MARGIN && MathF.Abs(way.Z) < parked.avoidanceSize.Y / 2 + HULL_MARGIN;
    }
}
