using System.Runtime.InteropServices;

namespace Game;

/// <summary>Starts all explosions of the game; <see cref="BlastWave"/> computes their damage.</summary>
public sealed partial class ActorManager
{
    public delegate void ExplosionEvent(Actor? source, Vector3 point, ExplodingProjectile.ExplosionConfiguration configuration, Vehicle.ArmorRating damageRating);

    /// <summary>Raised before an explosion hurts anybody.</summary>
    public event ExplosionEvent? OnExplosion;

    private BlastWave? lastExplosion;

    /// <summary>Damages everything that the blast reaches. Returns whether anybody was hurt.</summary>
    public static bool Explode(Actor? source, Vector3 point, ExplodingProjectile.ExplosionConfiguration configuration,
        Vehicle.ArmorRating damageRating, bool reduceFriendlyDamage)
    {
        var hurt = false;
        var blast = new BlastWave(source, point, configuration, damageRating, reduceFriendlyDamage);
        try
        {
            instance.Announce(blast);
            foreach (var actor in CollectionsMarshal.AsSpan(instance.actors))       // only those who are here now: a death may make a script add others
                hurt |= blast.Reach(actor);
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
            return false;
        }
        foreach (var vehicle in instance.vehicles.ToArray())
            hurt |= blast.Reach(vehicle);
        return hurt;
    }

    /// <summary>The damage that the last explosion would have done at this point.</summary>
    public static WDamageInfo EvaluateLastExplosionDamage(Vector3 point, bool ignoreLevelGeometry) =>
        instance.lastExplosion?.Evaluate(point, ignoreLevelGeometry) ?? default;

    private void Announce(in BlastWave blast)
    {
        lastExplosion = blast;
        var (source, point, configuration) = (blast.Source, blast.Point, blast.Configuration);
        OnExplosion?.Invoke(source, point, configuration, blast.DamageRating);
        MatchEvents.Raise(new Explosion(point, configuration.damageRange, source));
        if (Blast.StirsWater(point, out var surface))
            GameManager.CreateSplashEffect(large: true, surface);
        if (configuration is { damageRange: > 3, damage: > 50 } && player)
            MuzzleFlashManager.RegisterLightFlash(point, Vector3.Distance(player.Position(), point), isPlayerSource: source && !source.aiControlled, MuzzleFlashManager.RANGE_EXPLOSION);
    }
}
