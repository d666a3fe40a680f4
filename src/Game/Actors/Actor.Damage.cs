namespace Game;

/// <summary>Handles hits on a soldier: his damage, his armour, and how he falls or flinches.</summary>
public partial class Actor
{
    private const float HERO_ARMOR_MAX_DAMAGE = 40, HERO_ARMOR_MAX_BALANCE_DAMAGE = 45, HERO_ARMOR_ACCUMULATED_DAMAGE_DRAIN_RATE = 1;
    private const float LOWEST_BALANCE = -100, RAGDOLL_TOSS_BALANCE_DAMAGE_THRESHOLD = 200, RAGDOLL_TOSS_FORCE_MAGNITUDE = 2;
    private const float DEATH_CRY_CHANCE = 0.3f, GROAN_CHANCE = 0.35f, LONGEST_BLOOD_FLIGHT = 5;
    private const int MAX_BLOOD_DROPS_PER_DAMAGE = 16, DEATH_CRIES = 3;

    /// <summary>
    /// Whether the soldier wears the armour of the player and his comrades: it lets little damage through at a time, and recovers within a
    /// second.
    /// </summary>
    public bool hasHeroArmor;
    [State] public float accumulatedHeroArmorDamage;
    public TimedAction heroArmorIgnoreDamageAction = new(1), hurtAction = new(0.6f), injuredWaitRecover = new(10);
    /// <summary>The event for each hit. Scripts that listen to it can prevent the hit's effect.</summary>
    public readonly ScriptEvent<Actor, Actor?, WDamageInfo> onTakeDamage = new();

    /// <summary>Whether the player lives with less than half of his health.</summary>
    public bool IsWounded() => !aiControlled && health is > 0 and < 100;

    public bool HeroArmorIgnoresDamage() => hasHeroArmor && !heroArmorIgnoreDamageAction.TrueDone();

    public override bool Damage(Actor? source, WDamageInfo hit)
    {
        if (hit.healthDamage < 0 || isInvulnerable || !aiControlled && SuperKey.IsTakeDamage()
            || GameManager.instance.isZombieMode && source && source.team == team)
            return false;
        onTakeDamage.Invoke(this, source, hit);
        if (onTakeDamage.isConsumed)
            return false;
        var (healthLoss, balanceLoss) = hit.isScripted ? (hit.healthDamage, hit.balanceDamage) : ThroughArmor(hit.healthDamage, hit.balanceDamage);
        disableForceSleepAction.Start();
        if (seat && seat.enclosed && !hit.isPiercing && (hit.isSplashDamage || !seat.enclosedDamagedByDirectFire) || dead || isDying)
            return false;
        if (healthLoss > 5)
            bonusSprintSpeedAction.StartLifetime(BONUS_SPRINT_SPEED_CHARGE_TIME);
        controller.ReceivedDamage(source && source.team == team, hit.healthDamage, hit.balanceDamage, hit.point, hit.direction, hit.impactForce);

        health -= healthLoss;
        if (!seat || !seat.enclosed)
            balance = MathF.Max(balance - balanceLoss, LOWEST_BALANCE);
        if (RunForever.ins.IsReviewMode || GameManager.GameParameters().bloodExplosions)
            Bleed(healthLoss, hit.point, hit.impactForce);
        var isTossed = hit.isSplashDamage && !fallenOver && balanceLoss > RAGDOLL_TOSS_BALANCE_DAMAGE_THRESHOLD;
        if (IsWounded())
            injuredWaitRecover.Start();
        MatchEvents.Raise(new ActorHurt(this, source, hit.beKilledByBomb));
        React(source, hit.impactForce);
        if (isTossed && ragdoll.IsRagdoll())
            Toss();
        if (aiControlled && balanceLoss > 20)
            parachuting.parachuteDeployStunAction.Start();
        return true;
    }

    private (float Health, float Balance) ThroughArmor(float healthDamage, float balanceDamage)
    {
        if (!hasHeroArmor)
            return (healthDamage, balanceDamage);
        var loss = HeroArmorIgnoresDamage() ? 0 : MathF.Min(healthDamage, MathF.Max(HERO_ARMOR_MAX_DAMAGE - accumulatedHeroArmorDamage, 0));
        accumulatedHeroArmorDamage += loss;
        return (loss, MathF.Min(balanceDamage, HERO_ARMOR_MAX_BALANCE_DAMAGE));
    }

    private void DrainHeroArmor() => accumulatedHeroArmorDamage = MathF.Max(
        accumulatedHeroArmorDamage - HERO_ARMOR_MAX_DAMAGE * HERO_ARMOR_ACCUMULATED_DAMAGE_DRAIN_RATE * Clock.FrameTime, 0);

    /// <summary>Shows the effect of a hit: the soldier dies, is pushed if he lies, falls over, or flinches.</summary>
    private void React(Actor? source, Vector3 impactForce)
    {
        if (health <= 0)
        {
            Cry();
            injuredWaitRecover.Stop();
            Die(impactForce, source, isSilentKill: false);
        }
        else if (ragdoll.IsRagdoll())
        {
            ApplyRigidbodyForce(impactForce);
        }
        else if (balance < 0)
        {
            ShowArrow(false);
            KnockOver(impactForce + 100 * Vector3.UnitY);
        }
        else
        {
            Groan();
            Hurt(Dice.Game.Range(-2f, 2f));
        }
    }

    private void Cry()
    {
        var cries = ActorManager.instance.deadAudioClips;
        if (audioSource && cries.Length > 0 && (!aiControlled || Dice.Show.Chance(DEATH_CRY_CHANCE)))
            audioSource.PlayOneShot(cries[Dice.Show.Range(0, Math.Min(DEATH_CRIES, cries.Length))]);
    }

    /// <summary>Makes the soldier groan, once for each flinch. Only some bots do so, or a burst into a squad would sound like a choir.</summary>
    private void Groan()
    {
        var groans = ActorManager.instance.painAudioClips;
        if (audioSource && groans.Length > 0 && hurtAction.TrueDone() && (!aiControlled || Dice.Show.Chance(GROAN_CHANCE)))
            audioSource.PlayOneShot(Dice.Show.Pick(groans), 0.7f);
    }

    private void Bleed(float healthLoss, Vector3 point, Vector3 impactForce)
    {
        var flight = impactForce * (GameManager.GameParameters().bloodExplosions ? 0.3f : 0.1f);
        if (flight.Length() > LONGEST_BLOOD_FLIGHT)
            flight = flight.Normalized() * LONGEST_BLOOD_FLIGHT;
        for (var drops = Math.Min((int)MathF.Ceiling(healthLoss / 10), MAX_BLOOD_DROPS_PER_DAMAGE); drops > 0; drops--)
            DecalManager.CreateBloodDrop(point, flight, team);
    }

    /// <summary>Makes a blast turn the body over instead of only pushing it away.</summary>
    private void Toss()
    {
        var beside = Position() + 5 * Dice.Game.InsideSphere.ToGround();
        foreach (var limb in ragdoll.rigidbodies)
            limb.AddForceAtPosition(new Vector3(0, RAGDOLL_TOSS_FORCE_MAGNITUDE, 0), beside, ForceMode.VelocityChange);
    }

    /// <summary>Makes the soldier flinch; the sign of x chooses the side.</summary>
    public void Hurt(float x)
    {
        if (fallenOver || dead)
            return;
        animator.SetFloat("hurt x", x);
        animator.SetTrigger("hurt");
        hurtAction.Start();
    }

    /// <summary>Makes the body follow the soldier's aim less closely while a hit still hurts.</summary>
    private void UpdateHurtReaction()
    {
        if (hurtAction.Done() || fallenOver)
            return;
        var ratio = hurtAction.Ratio();
        ik.weight = ratio < 0.2f ? 1 - 2.5f * ratio : 0.625f * (ratio - 0.2f) + 0.5f;
    }

    public void SetHealth(float newHealth)
    {
        if (!dead)
            health = newHealth;
    }
}
