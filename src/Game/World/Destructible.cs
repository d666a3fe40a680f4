namespace Game;

/// <summary>
/// Something that shots can break, such as a window, a fence or a hut. When its health is used up, broken pieces replace the whole ones.
/// </summary>
public class Destructible : Component
{
    private const float DEBRIS_SPIN = 3;

    public float smallArmsMultiplier = 1, heavyArmsMultiplier = 1, antiTankMultiplier = 1;
    /// <summary>The weakest kind of weapon that damages the thing.</summary>
    public Vehicle.ArmorRating armorDamagedBy = Vehicle.ArmorRating.HeavyArms;
    public bool canInstantShatter;
    /// <summary>The weakest kind of weapon that breaks the thing at once.</summary>
    public Vehicle.ArmorRating armorInstantShatteredBy = Vehicle.ArmorRating.HeavyArms;
    public SceneObject[] activateOnDeath = [], disableOnDeath = [];
    public bool showHitIndicator = true, takeSplashDamage;
    public float health = 300;
    [State] public bool isDead;

    protected override void OnStarted()
    {
        if (takeSplashDamage && ActorManager.instance)
            ActorManager.instance.OnExplosion += HearExplosion;
    }

    protected override void OnDestroyed()
    {
        if (ActorManager.instance)
            ActorManager.instance.OnExplosion -= HearExplosion;
    }

    public bool IsDamagedByRating(Vehicle.ArmorRating rating) => rating >= armorDamagedBy;
    public bool IsShatteredByRating(Vehicle.ArmorRating rating) => canInstantShatter && rating >= armorInstantShatteredBy;

    public float GetDamageMultiplier(Vehicle.ArmorRating rating) => rating switch
    {
        Vehicle.ArmorRating.SmallArms => smallArmsMultiplier,
        Vehicle.ArmorRating.HeavyArms => heavyArmsMultiplier,
        _ => antiTankMultiplier,
    };

    public void Shatter() => Die();

    public virtual void Damage(Actor? source, float amount)
    {
        health -= amount;
        if (health <= 0 && !isDead)
            Die();
    }

    public void Die()
    {
        isDead = true;
        foreach (var part in disableOnDeath)
            part.SetActive(false);
        foreach (var part in activateOnDeath)
        {
            part.SetActive(true);
            if (part.Get<Rigidbody>() is not { IsKinematic: false } body)
                continue;
            part.Transform.SetParent(null);
            SetupActivatedRigidbody(body);
        }
    }

    private void HearExplosion(Actor? source, Vector3 point, ExplodingProjectile.ExplosionConfiguration configuration, Vehicle.ArmorRating rating)
    {
        if (!isDead && IsDamagedByRating(rating))
            Damage(source, ActorManager.EvaluateLastExplosionDamage(Transform.Position, ignoreLevelGeometry: true).healthDamage * GetDamageMultiplier(rating));
    }

    protected virtual void SetupActivatedRigidbody(Rigidbody rigidbody) => rigidbody.AddTorque(Dice.Game.InsideSphere * DEBRIS_SPIN, ForceMode.VelocityChange);
}
