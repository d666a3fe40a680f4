namespace Game;

/// <summary>
/// A weapon that is thrown, such as a grenade. The projectile appears when the throwing animation opens the hand, and the next one is in
/// hand at once.
/// </summary>
[UsedAgain, ForAuthors("Weapons and shots")]
public class ThrowableWeapon : Weapon
{
    /// <summary>Whether the soldier calls out over the radio with each throw.</summary>
    public bool isCalledOut;

    /// <summary>Whether a throw has begun, and nothing has left the hand yet.</summary>
    [State] public bool isPreparingToThrowProjectile;

    public override bool CanFire() => !isPreparingToThrowProjectile && base.CanFire();

    public override void Fire(Vector3 direction, bool useMuzzleDirection, bool ISFire = false)
    {
        if (CanFire())
            Throw(direction, useMuzzleDirection);
        holdingFire = true;
    }

    /// <summary>Throws what is in the hand. The animation calls this at the moment when the hand opens.</summary>
    [AnimationEvent]
    public void SpawnThrowable()
    {
        isPreparingToThrowProjectile = false;
        if (user && !user.CanFireWeapon())
            return;     // the thrower has stepped on a ladder meanwhile
        Shoot(Vector3.Zero, useMuzzleDirection: true);
        if (!holdingFire)
            hasFiredSingleRoundThisTrigger = false;
        InstantlyReload();
        ShowWhatIsHeld();
    }

    public override void Unholster()
    {
        base.Unholster();
        if (ammo == 0)
            InstantlyReload();
        ShowWhatIsHeld();
    }

    public override void Rest()
    {
        base.Rest();
        isPreparingToThrowProjectile = false;
    }

    public override bool Resupply()
    {
        var wasEmpty = !HasAnyAmmo();
        if (!base.Resupply())
            return false;
        InstantlyReload();
        if (wasEmpty && unholstered)
            Unholster();
        return true;
    }

    private void Throw(Vector3 direction, bool useMuzzleDirection)
    {
        if (isCalledOut)
            MusicCollider.ChangeBgm(MusicPlayer.Thrown);
        lastFiredTimestamp = Clock.Time;
        if (animator)
        {
            animator.SetTrigger("throw");
            hasFiredSingleRoundThisTrigger = isPreparingToThrowProjectile = true;
        }
        else
        {
            Shoot(direction, useMuzzleDirection);
            ShowWhatIsHeld();
        }
    }

    /// <summary>Shows what is in the hand. After the last throw the hand is empty, until there is more to throw.</summary>
    protected void ShowWhatIsHeld()
    {
        if (thirdPersonTransform)
            thirdPersonTransform.Object.SetActive(HoldsSomething);
    }

    protected virtual bool HoldsSomething => HasAnyAmmo();
}
