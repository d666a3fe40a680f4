namespace Game;

/// <summary>Handles damage to a vehicle, the armour that reduces it, and repairs.</summary>
public partial class Vehicle
{
    private const float HEAVY_DAMAGE_THRESHOLD = 900, HIGH_PRIORITY_DAMAGE_THRESHOLD = 400, HIGH_PRIORITY_TIME = 10;
    private const float SMOKE_HEALTH = 0.5f, HEAVY_DAMAGE_SHAKE = 15;
    private const int HEAVY_DAMAGE_SHAKES = 3, REPAIRS_THAT_STOP_FIRE = 3;

    public enum ArmorRating { SmallArms, HeavyArms, AntiTank }

    /// <summary>The weakest kind of weapon that damages the vehicle.</summary>
    public ArmorRating armorDamagedBy = ArmorRating.HeavyArms;
    /// <summary>The share of the damage that counts when rifles hit the vehicle, and when heavy guns do.</summary>
    public float smallArmsMultiplier = 0.05f, heavyArmsMultiplier = 1;
    public float maxHealth = 1000;
    /// <summary>Whether the wreck can be repaired, so that the vehicle works again.</summary>
    public bool canBeRepairedAfterDeath;
    /// <summary>A sound that the player hears inside when one hit takes more than 900 health.</summary>
    public AudioSource? heavyDamageAudio;

    [State] public float health;
    [State] public bool isInvulnerable;
    /// <summary>
    /// The soldier who damaged the vehicle last. He gets the credit for its destruction as long as <see cref="lastDamageSourceAppliesAction"/>
    /// runs.
    /// </summary>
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

    /// <summary>Takes health from the vehicle, and remembers who is to blame.</summary>
    /// <param name="amount">The health that the vehicle loses; a negative number repairs it.</param>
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

    /// <summary>Gives the vehicle health. Returns false if there was nothing to repair.</summary>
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
        if (IsScheduled(nameof(AutoDamage)))
            StartDecay();       // counts from now on; a vehicle that never had a crew does not decay
        return wasDamaged;
    }

    /// <summary>Shakes and deafens the player inside after a heavy hit.</summary>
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
