using System.Runtime.InteropServices;

namespace Game;

/// <summary>Tells bots what they should fear: shots that pass near, grenades at their feet.</summary>
public sealed partial class ActorManager
{
    private const float NEAR_MISS = 5, SHOT_REACH = 9999;
    private ShotWarnings? warnings;

    /// <summary>What each shot asks of each enemy, side by side in memory.</summary>
    private readonly record struct Target(AiActorController Mind, Vector3 Place, Vector3 Velocity, Vehicle.ArmorRating Armor);

    private readonly List<Target>[] targets = [[], []];
    private int targetsFrame;

    private void ForgetThreats()
    {
        Array.ForEach(targets, list => list.Clear());
        targetsFrame = 0;
    }

    public static void MakeActorsFleeFrom(Vector3 position, float range, float diveTime, float diveRange, bool requirePointInFov)
    {
        foreach (var actor in instance.actors)
        {
            if (actor.dead || actor.fallenOver || actor.controller is not AiActorController bot)
                continue;
            var way = position - actor.Position();
            if (way.Length() < range && (!requirePointInFov || Vector3.Dot(way.Normalized(), bot.FacingDirection()) > 0.65f))
                bot.FleeAndDiveFrom(position, diveTime, diveRange);
        }
    }

    /// <summary>Warns the bots near the path of a shot. They notice when it has come to them, not when it is fired.</summary>
    public static void RegisterProjectile(Projectile p)
    {
        if (!instance || !p.source)
            return;
        var (origin, direction, speed) = (p.Transform.Position, p.velocity.Normalized(), p.configuration.speed);
        float? reach = null;
        foreach (ref readonly var enemy in instance.FearfulOf(p.source.team))
        {
            var way = origin - enemy.Place;
            var along = Vector3.Dot(direction, way - way.Length() / speed * enemy.Velocity);
            if (along > 0)
                continue;
            var time = -along / speed;
            var miss = enemy.Place + time * enemy.Velocity - (origin + time * speed * direction + 0.5f * time * time * Physics.Gravity);
            if (miss.LengthSquared() < NEAR_MISS * NEAR_MISS && p.armorDamage >= enemy.Armor && -along <= (reach ??= ReachOf(origin, direction)))
                instance.MarkTakingFire(enemy.Mind, -direction, time);
        }
    }

    /// <summary>To where something stops the shot, and a little farther. Nobody asks for shots that come near no enemy.</summary>
    private static float ReachOf(Vector3 origin, Vector3 direction) =>
        (Physics.Raycast(origin, direction, out var hit, SHOT_REACH, EXPLOSION_BLOCKING_MASK) ? hit.Distance : SHOT_REACH) + NEAR_MISS;

    /// <summary>The bots whom a team's shots concern, once a frame for all shots.</summary>
    private Span<Target> FearfulOf(int team)
    {
        if (targetsFrame != Clock.Frame)
        {
            targetsFrame = Clock.Frame;
            for (var side = 0; side < 2; side++)
                ListTargets(aliveActors[side], targets[side]);
        }
        return CollectionsMarshal.AsSpan(targets[team == -1 ? 0 : 1 - team]);
    }

    private static void ListTargets(List<Actor> team, List<Target> list)
    {
        list.Clear();
        foreach (var actor in team)
            if (actor.aiControlled)
                list.Add(new((AiActorController)actor.controller, actor.Position(), actor.Velocity(), actor.seat && actor.seat.vehicle ? actor.seat.vehicle.armorDamagedBy : default));
    }

    private void MarkTakingFire(AiActorController bot, Vector3 direction, float duration)
    {
        if (!warnings)
            warnings = Object.Add<ShotWarnings>();
        warnings.Add(bot, direction, Clock.Time + duration + AiActorController.PARAMETERS.TAKING_FIRE_REACTION_TIME);
    }
}
