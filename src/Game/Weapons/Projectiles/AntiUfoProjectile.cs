namespace Game;

/// <summary>An exploding shot, the only kind that harms a flying saucer.</summary>
public sealed class AntiUfoProjectile : ExplodingProjectile
{
    protected override HitType Hit(Ray ray, ref RayHit hit, out bool showHitIndicator)
    {
        var result = base.Hit(ray, ref hit, out showHitIndicator);
        if (hit.Body is not { IsAlive: true } body || body.Get<Ufo>() is not { IsAlive: true } ufo)
            return result;
        MatchEvents.Raise(new PlayerScoredHit());
        ufo.Damage();
        return HitType.Stop;
    }
}
