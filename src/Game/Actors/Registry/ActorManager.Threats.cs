/*
 * Finds the bots endangered by a place or a shot and tells their controllers. MakeActorsFleeFrom
 * acts at once, while RegisterProjectile works out when a shot will pass each enemy and leaves the
 * warning with ShotWarnings until that moment.
 */
namespace Game;

/// <summary>Warns bots of dangers, such as shots that pass near them and grenades at their feet.</summary>
public sealed partial class ActorManager
{
    private const float NEAR_MISS = 5, SHOT_REACH = 9999;
    private ShotWarnings? warnings;

    public static void MakeActorsFleeFrom(Vector3 position, float range, float diveTime, float diveRange, bool requirePointInFov)
    {
        foreach (var actor in instance.actors)
        {
            if (actor.dead || actor.fallenOver || actor.controller is not AiActorController bot)
                continue;
            var way = position - actor.Position();
            // The vector points from the bot to the danger. With a facing of length 1, 0.65 means
            // within about 49 degrees of straight ahead.
            if (way.Length() < range && (!requirePointInFov || Vector3.Dot(way.Normalized(), bot.FacingDirection()) > 0.65f))
                bot.FleeAndDiveFrom(position, diveTime, diveRange);
        }
    }

    /// <summary>Registers a shot, so that bots near its path are warned when it passes them.</summary>
    public static void RegisterProjectile(Projectile p)
    {
        if (!instance || !p.source)
            return;
        var (origin, direction, speed) = (p.Transform.Position, p.velocity.Normalized(), p.configuration.speed);
        // A shooter of team -1 has no opposite side; team 0 is warned then.
        var enemies = AliveActorsOnTeam(p.source.team == -1 ? 0 : 1 - p.source.team);
        if (enemies.Count == 0)
            return;
        var reach = (Physics.Raycast(origin, direction, out var hit, SHOT_REACH, BlastWave.EXPLOSION_BLOCKING_MASK) ? hit.Distance : SHOT_REACH) + NEAR_MISS;
        foreach (var enemy in enemies)
        {
            var way = origin - enemy.Position();
            // Negative for an enemy ahead, whose own movement during the flight is included.
            // Someone standing 100 ahead of a shot of speed 500 gives -100 and a time of 0.2.
            var along = Vector3.Dot(direction, way - way.Length() / speed * enemy.Velocity());
            if (along > 0 || -along > reach)
                continue;       // behind the shooter, or behind what stops the shot
            var time = -along / speed;
            // The gap between both at that time, with the fall of the shot: 0.02 times gravity
            // after 0.2 seconds.
            var miss = enemy.Position() + time * enemy.Velocity() - (origin + time * speed * direction + 0.5f * time * time * Physics.Gravity);
            if (miss.LengthSquared() < NEAR_MISS * NEAR_MISS && enemy.aiControlled && !IsSafeInside(enemy, p))
                instance.MarkTakingFire((AiActorController)enemy.controller, -direction, time);
        }
    }

    /// <summary>
    /// Armour must be strictly above the shot's level; at equal levels the bot is warned.
    /// </summary>
    private static bool IsSafeInside(Actor enemy, Projectile p) =>
        enemy.seat && enemy.seat.vehicle && p.armorDamage < enemy.seat.vehicle.armorDamagedBy;

    private void MarkTakingFire(AiActorController bot, Vector3 direction, float duration)
    {
        if (!warnings)
            warnings = Object.Add<ShotWarnings>();
        warnings.Add(bot, direction, Clock.Time + duration + AiActorController.PARAMETERS.TAKING_FIRE_REACTION_TIME);
    }
}
