namespace Game;

/// <summary>Throws charges, and sets them all off at once when the trigger is pulled while aiming.</summary>
[ForAuthors("Weapons and shots")]
public sealed class RemoteDetonatorWeapon : ThrowableWeapon
{
    /// <summary>Seconds from pressing the switch to the blast.</summary>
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

    /// <summary>Whether the hand holds anything: a charge or, while the player aims, the switch that sets all charges off.</summary>
    protected override bool HoldsSomething => aiming || base.HoldsSomething;

    public override void SetAiming(bool isAiming)
    {
        base.SetAiming(isAiming);
        ShowWhatIsHeld();
    }

    /// <summary>Sets off all charges at once, without the switch.</summary>
    public void Detonate()
    {
        foreach (var charge in registeredProjectiles.ToArray())
            if (charge)
                charge.Detonate();
        registeredProjectiles.Clear();
    }
}
