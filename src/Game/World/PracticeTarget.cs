namespace Game;

/// <summary>Something to shoot at that tells every hit. It may wander between two points.</summary>
public sealed class PracticeTarget : Hurtable
{
    /// <summary>From where it stands to the other end of its way.</summary>
    public Vector3 way;
    /// <summary>Seconds for the way there and back.</summary>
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
            Damage(source, blast.healthDamage, blast.balanceDamage, isSplashDamage: true, isPiercing: false, blast.point, blast.direction, blast.impactForce);
    }

    public override bool Damage(Actor? source, float healthDamage, float balanceDamage, bool isSplashDamage, bool isPiercing,
        bool isScripted, Vector3 point, Vector3 direction, Vector3 impactForce, bool beKilledByBomb)
    {
        hits++;
        damageTaken += healthDamage;
        balanceDamageTaken += balanceDamage;
        MatchEvents.Raise(new TargetHit(this, source, healthDamage, balanceDamage, isSplashDamage));
        return true;
    }
}
