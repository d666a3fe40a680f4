namespace Game;

/// <summary>A horn so loud that it knocks over whoever stands in front of it, friend or enemy.</summary>
public sealed class Airhorn : MeleeWeapon
{
    /// <summary>Cosine of half the angle that the horn reaches.</summary>
    public float dotFov = 0.7f;

    protected override void ShootMeleeRay()
    {
        var muzzle = CurrentMuzzle();
        foreach (var actor in ActorManager.AliveActorsInRange(muzzle.Position, range))
        {
            var way = actor.CenterPosition() - muzzle.Position;
            var direction = way.Normalized();
            if (actor == user || Vector3.Dot(direction, muzzle.Forward) <= dotFov || Physics.Raycast(muzzle.Position, direction, out _, way.Length(), Masks.Level))
                continue;
            var isHurt = actor.Damage(user, new(damage, balanceDamage, actor.CenterPosition() - 0.5f * direction, direction, direction * force));
            if (isHurt && UserIsPlayer())
                MatchEvents.Raise(new PlayerScoredHit());
        }
    }
}
