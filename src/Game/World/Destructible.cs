namespace Game;

/// <summary>
/// Something that shots can break, such as a window, a fence or a hut. When its health is used up, broken pieces replace the whole ones.
/// </summary>
[ForAuthors("Levels")]
public class Destructible : Component
{
    private const float DEBRIS_SPIN = 3;

    /// <summary>The share of the damage that counts when rifles hit the thing, when heavy guns do, and when rockets do.</summary>
    public float smallArmsMultiplier = 1, heavyArmsMultiplier = 1, antiTankMultiplier = 1;
    /// <summary>The weakest kind of weapon that damages the thing.</summary>
    public Vehicle.ArmorRating armorDamagedBy = Vehicle.ArmorRating.HeavyArms;
    /// <summary>Whether one hit by a weapon of the kind <see cref="armorInstantShatteredBy"/>, or a heavier one, breaks the thing.</summary>
    public bool canInstantShatter;
    /// <summary>The weakest kind of weapon that breaks the thing at once.</summary>
    public Vehicle.ArmorRating armorInstantShatteredBy = Vehicle.ArmorRating.HeavyArms;
    /// <summary>The broken pieces, which appear when the thing breaks, and the whole ones, which vanish.</summary>
    public SceneObject[] activateOnDeath = [], disableOnDeath = [];
    /// <summary>Whether the player's crosshair tells him that he has hit the thing.</summary>
    public bool showHitIndicator = true;
    /// <summary>Whether blasts damage the thing, too.</summary>
    public bool takeSplashDamage;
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
        {
            MatchEvents.Raise(new SceneryGivesWay(part));
            part.SetActive(false);
        }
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
