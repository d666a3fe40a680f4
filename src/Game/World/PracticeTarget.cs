namespace Game;

/// <summary>A target for shooting practice that counts all hits and their damage. It can move to and fro between two points.</summary>
public sealed class PracticeTarget : Hurtable
{
    /// <summary>The vector from the target's starting point to the other end of its movement.</summary>
    public Vector3 way;
    /// <summary>How many seconds the target takes to move there and back.</summary>
    public float wayTime = 6;
    [State] public int hits;
    [State] public float damageTaken, balanceDamageTaken;
    private Vector3 home;

    protected override void OnCreated()
    {
        home = Transform.LocalPosition;
        foreach (var part in Object.GetAllInChildren<Hitbox>(includeInactive: true))
            part.parent = this;
        if (ActorManager.instance)
            ActorManager.instance.OnExplosion += HearExplosion;
    }

    protected override void OnDestroyed()
    {
        if (ActorManager.instance)
            ActorManager.instance.OnExplosion -= HearExplosion;
    }

    protected override void OnFrame()
    {
        if (way != Vector3.Zero)
            Transform.LocalPosition = home + way * (0.5f - 0.5f * MathF.Cos(Clock.Time / wayTime * MathF.Tau));
    }

    private void HearExplosion(Actor? source, Vector3 point, ExplodingProjectile.ExplosionConfiguration configuration, Vehicle.ArmorRating rating)
    {
        var blast = ActorManager.EvaluateLastExplosionDamage(Transform.Position, ignoreLevelGeometry: false);
        if (blast.balanceDamage > 0)
            Damage(source, blast);
    }

    public override bool Damage(Actor? source, WDamageInfo hit)
    {
        hits++;
        damageTaken += hit.healthDamage;
        balanceDamageTaken += hit.balanceDamage;
        MatchEvents.Raise(new TargetHit(this, source, hit.healthDamage, hit.balanceDamage, hit.isSplashDamage));
        return true;
    }
}
