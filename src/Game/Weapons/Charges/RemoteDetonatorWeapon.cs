namespace Game;

/// <summary>Throws explosive charges. Pulling the trigger while aiming detonates all of them at once.</summary>
[ForAuthors("Weapons and shots")]
public sealed class RemoteDetonatorWeapon : ThrowableWeapon
{
    /// <summary>Seconds from pressing the detonator to the explosion.</summary>
    public float detonateDelay = 0.3f;
    private readonly List<RemoteDetonatedProjectile> registeredProjectiles = [];

    public void RegisterProjectile(RemoteDetonatedProjectile projectile) => registeredProjectiles.Add(projectile);
    public void DeregisterProjectile(RemoteDetonatedProjectile projectile) => registeredProjectiles.Remove(projectile);

    public override void Fire(Vector3 direction, bool useMuzzleDirection, bool ISFire = false)
    {
        if (!aiming || hasFiredSingleRoundThisTrigger || CoolingDown() || reloading || !unholstered)
        {
            base.Fire(direction, useMuzzleDirection);
            return;
        }
        if (HasActiveAnimator())
            animator!.SetTrigger("detonate");
        hasFiredSingleRoundThisTrigger = true;
        // The delay runs on the charges: they go off whatever becomes of the switch and of whoever pressed it.
        foreach (var charge in registeredProjectiles)
            charge.Schedule(nameof(charge.Detonate), charge.Detonate, detonateDelay);
    }

    /// <summary>Whether there is anything in the soldier's hand: a charge or, while he aims, the detonator.</summary>
    protected override bool HoldsSomething => aiming || base.HoldsSomething;

    public override void SetAiming(bool isAiming)
    {
        base.SetAiming(isAiming);
        ShowWhatIsHeld();
    }

    /// <summary>Detonates all charges immediately.</summary>
    public void Detonate()
    {
        foreach (var charge in registeredProjectiles.ToArray())
            if (charge)
                charge.Detonate();
        registeredProjectiles.Clear();
    }
}
