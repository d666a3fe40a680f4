namespace Game;

/// <summary>
/// Handles the end of a vehicle: it burns, is destroyed, explodes, lies about as a wreck and is removed. Vehicles that nobody uses lose
/// their health after some time, until they are destroyed.
/// </summary>
public partial class Vehicle
{
    private const float EXPLODE_TIME = 0.3f, CLEANUP_TIME = 24;
    private const float AUTO_DAMAGE_START_TIME = 50, AUTO_DAMAGE_PERIOD = 2, AUTO_DAMAGE_PERCENT = 0.07f;
    private const float OCCUPANT_DAMAGE = 200, DEBRIS_SPIN = 3, EXPLOSION_IMPULSE = 2000, EXPLOSION_SPIN = 500;

    /// <summary>
    /// How many seconds the vehicle can burn, all fires taken together, before it is destroyed. With 0 it does not burn but is destroyed at once.
    /// </summary>
    public float burnTime;
    /// <summary>Whether a vehicle that already burns is destroyed at once by a crash.</summary>
    public bool crashSkipsBurn;
    public ParticleSystem? smokeParticles, fireParticles, deathParticles;
    public AudioSource? fireAlarmSound, deathSound;
    /// <summary>Objects that are hidden when the vehicle is destroyed.</summary>
    public SceneObject[] disableOnDeath = [];
    /// <summary>Objects that appear when the vehicle is destroyed: the wreck, and parts that fly off.</summary>
    public SceneObject[] activateOnDeath = [];

    [State] public bool dead, burning;
    [State] public Actor? burningDamageSource;
    private string burningMeans = "";
    /// <summary>Whether the vehicle loses health, until it is destroyed, once nobody has used it for some time.</summary>
    [State] public bool applyAutoDamage = true;
    private TimedAction canStopSmokeInWater = new(1);

    protected virtual void StartBurning(Actor? damageSource)
    {
        // A crash also counts for the one who shot the vehicle down.
        var attacker = lastDamageSourceAppliesAction.TrueDone() ? null : lastDamageSource;
        (burning, burningDamageSource, stopBurningRepairs) = (true, damageSource ? damageSource : attacker, REPAIRS_THAT_STOP_FIRE);
        burningMeans = lastMeans;
        if (attacker)
            attacker.OnGotVehicleKill(disabled: true, this);
        if (fireParticles)
            fireParticles.Play();
        if (playerIsInside && fireAlarmSound)
            fireAlarmSound.Play();
    }

    public void StopBurning()
    {
        (burning, burningDamageSource) = (false, null);
        if (fireParticles)
            fireParticles.Stop();
        if (fireAlarmSound)
            fireAlarmSound.Stop();
    }

    private void Burn()
    {
        burnTime -= Clock.FrameTime;
        if (burnTime < 0)
            BurnOut();
    }

    /// <summary>Destroys a vehicle that has burnt out. If somebody dies in it, what set it on fire counts as the cause.</summary>
    private void BurnOut()
    {
        using var harm = MeansOfHarm.Of(burningMeans);
        Die(burningDamageSource);
    }

    public virtual void Die(Actor? killer)
    {
        if (killer)
            killer.OnGotVehicleKill(disabled: false, this);
        dead = true;
        if (fireAlarmSound)
            fireAlarmSound.Stop();
        if (spawner)
            spawner.VehicleDied(this);
        if (ActorManager.instance)
            ActorManager.DropVehicle(this);
        MatchEvents.Raise(new VehicleDestroyed(this, killer));
        foreach (var seat in seats)
            ThrowOut(seat, killer);
        BreakApart();
        if (rigidbody)
            rigidbody.WakeUp();
        if (!isTurret)
            Schedule(nameof(Cleanup), Cleanup, CLEANUP_TIME);
        if (squadOrderPoint)
            squadOrderPoint.Enabled = false;
        Schedule(nameof(Explode), Explode, EXPLODE_TIME);
    }

    private void ThrowOut(Seat seat, Actor? killer)
    {
        if (seat.occupant is { IsAlive: true } occupant)
        {
            occupant.LeaveSeat(forcedByFallingOver: false);
            occupant.Damage(killer, new(seat.enclosed ? OCCUPANT_DAMAGE : 0, OCCUPANT_DAMAGE, Transform.Position, Vector3.UnitZ, new(0, 10, 0)) { isPiercing = true });
            if (!occupant.dead)
                occupant.KnockOver(Vector3.Zero);       // the player's soldier, too, who has more balance than others
        }
        seat.Object.SetActive(false);
    }

    private void BreakApart()
    {
        try
        {
            foreach (var part in disableOnDeath)
                part.SetActive(false);
            foreach (var part in activateOnDeath)
            {
                part.SetActive(true);
                if (part.Get<Rigidbody>() is not { IsAlive: true, IsKinematic: false } body)
                    continue;
                part.Transform.SetParent(null);
                body.Velocity = Velocity();
                body.AddTorque(Dice.Game.InsideSphere * DEBRIS_SPIN, ForceMode.VelocityChange);
            }
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
        }
    }

    protected virtual void Explode()
    {
        if (rigidbody)
        {
            rigidbody.WakeUp();
            rigidbody.AddForce((Dice.Game.InsideSphere + Vector3.UnitY) * EXPLOSION_IMPULSE, ForceMode.Impulse);
            rigidbody.AddTorque(Dice.Game.InsideSphere * EXPLOSION_SPIN, ForceMode.Impulse);
        }
        if (deathParticles)
        {
            deathParticles.Transform.Forward = Vector3.UnitY;       // upwards, however the wreck lies
            deathParticles.Play();
        }
        canStopSmokeInWater.Start();
        engine.Reset();
        if (!deathSound)
            return;
        GameManager.UpdateSoundOutputGroupCombat(deathSound, playerDistance, canSeePlayer);
        deathSound.Play();
    }

    private void Cleanup()
    {
        Seat.EmptyAllOn(Object);     // the wreck may have been repaired and have a crew again
        foreach (var part in activateOnDeath)
            part.Destroy();
        Object.Destroy();
    }

    /// <summary>Makes a wreck that was repaired work again.</summary>
    protected virtual void Ressurect()
    {
        dead = false;
        StopBurning();
        foreach (var seat in seats)
            seat.Object.SetActive(true);
        foreach (var part in disableOnDeath)
            part.SetActive(true);
        foreach (var part in activateOnDeath)
            part.SetActive(false);
        if (squadOrderPoint)
            squadOrderPoint.Enabled = true;
        if (ActorManager.instance)
            ActorManager.RegisterVehicle(this);
    }

    private void StartDecay()
    {
        Cancel(nameof(AutoDamage));
        if (!isTurret && applyAutoDamage)
            Schedule(nameof(AutoDamage), AutoDamage, AUTO_DAMAGE_START_TIME, AUTO_DAMAGE_PERIOD);
    }

    private void AutoDamage() => Damage(null, maxHealth * AUTO_DAMAGE_PERCENT);

    private void DrownSmoke()
    {
        foreach (var smoke in (ReadOnlySpan<ParticleSystem?>)[smokeParticles, fireParticles])
            if (smoke && smoke.IsPlaying && WaterLevel.IsInWater(smoke.Transform.Position))
                smoke.Stop();
    }
}
