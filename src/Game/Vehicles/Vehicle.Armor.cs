namespace Game;

/// <summary>What hurts a vehicle, how much, and what mends it.</summary>
public partial class Vehicle
{
    private const float HEAVY_DAMAGE_THRESHOLD = 900, HIGH_PRIORITY_DAMAGE_THRESHOLD = 400, HIGH_PRIORITY_TIME = 10;
    private const float SMOKE_HEALTH = 0.5f, HEAVY_DAMAGE_SHAKE = 15;
    private const int HEAVY_DAMAGE_SHAKES = 3, REPAIRS_THAT_STOP_FIRE = 3;

    public enum ArmorRating { SmallArms, HeavyArms, AntiTank }

    /// <summary>The lowest rating that hurts it.</summary>
    public ArmorRating armorDamagedBy = ArmorRating.HeavyArms;
    /// <summary>Share of the damage that it feels of rifles, and of heavy guns.</summary>
    public float smallArmsMultiplier = 0.05f, heavyArmsMultiplier = 1;
    public float maxHealth = 1000;
    /// <summary>A wrench brings the wreck back.</summary>
    public bool canBeRepairedAfterDeath;
    /// <summary>Heard when one hit takes more than 900.</summary>
    public AudioSource? heavyDamageAudio;

    [State] public float health;
    [State] public bool isInvulnerable;
    /// <summary>He has the credit for what happens to it while the timer runs.</summary>
    [State] public Actor? lastDamageSource;
    [State] public TimedAction lastDamageSourceAppliesAction = new(5);
    private string lastMeans = "";
    private int stopBurningRepairs;

    public float GetHealthRatio() => health / maxHealth;
    public bool IsDamagedByRating(ArmorRating rating) => rating >= armorDamagedBy;

    public float GetDamageMultiplier(ArmorRating rating) => rating switch
    {
        ArmorRating.SmallArms => smallArmsMultiplier,
        ArmorRating.HeavyArms => heavyArmsMultiplier,
        _ => 1,
    };

    /// <param name="amount">Below 0 it mends.</param>
    public virtual void Damage(Actor? source, float amount)
    {
        if (isInvulnerable)
            return;
        health = Math.Clamp(health - amount, 0, maxHealth);
        if (source)
        {
            (lastDamageSource, lastMeans) = (source, MeansOfHarm.NameFor(source));
            lastDamageSourceAppliesAction.Start();
            if (amount > HIGH_PRIORITY_DAMAGE_THRESHOLD)
                source.MarkHighPriorityTarget(HIGH_PRIORITY_TIME);
        }
        if (amount > HEAVY_DAMAGE_THRESHOLD)
            HeavyDamage();
        foreach (var seat in seats)
            if (seat.occupant)
                seat.occupant.controller.OnVehicleWasDamaged(source, amount);
        if (health <= 0 && !dead && !burning)
        {
            if (burnTime <= 0)
                Die(source);
            else
                StartBurning(source);
        }
        if (health < maxHealth * SMOKE_HEALTH && smokeParticles && !smokeParticles.IsPlaying)
            smokeParticles.Play();
    }

    /// <returns>Whether there was anything to mend.</returns>
    public bool Repair(float amount)
    {
        if (dead && !canBeRepairedAfterDeath)
            return false;
        if (burning && --stopBurningRepairs == 0)
            StopBurning();
        var wasDamaged = health < maxHealth;
        health = MathF.Min(health + amount, maxHealth);
        if (health >= maxHealth * SMOKE_HEALTH)
        {
            if (smokeParticles)
                smokeParticles.Stop();
            if (dead)
                Ressurect();
        }
        if (IsEmpty())
            StartDecay();
        return wasDamaged;
    }

    /// <summary>A blow that shakes all who sit inside.</summary>
    protected virtual void HeavyDamage()
    {
        if (!playerIsInside || FpsActorController.instance is not { IsAlive: true } player)
            return;
        if (heavyDamageAudio)
            heavyDamageAudio.Play();
        player.Deafen();
        player.fpParent.ApplyScreenshake(HEAVY_DAMAGE_SHAKE, HEAVY_DAMAGE_SHAKES);
    }
}
