namespace Game;

/// <summary>A weapon that soldiers fire, throw or strike with. Its <see cref="configuration"/> says what it can do.</summary>
[Order(FrameOrder.Weapons), UsedAgain, ForAuthors("Weapons and shots")]
public partial class Weapon : Component, IProofread
{
    public enum Effectiveness { No, Yes, Preferred }

    /// <summary>Whether a bot with this weapon stops to fight.</summary>
    public enum HaltStrategy { Auto, Never, PreferredLongRange, PreferredAnyRange, AlwaysLongRange, Always }

    /// <summary>Which echo a shot leaves.</summary>
    public enum ReflectionSound { Auto, None, Handgun, RifleSmall, RifleLarge, Launcher, Tank }

    public const int LAYER_THIRD_PERSON = 15, LAYER_FIRST_PERSON = 18, HIGHEST_AUDIO_PRIORITY = 0;
    public const float FINE_AIM_FOV = 30, AIM_AMOUNT_SPEED = 6;

    public Configuration configuration = new();
    /// <summary>The tracker that finds targets for a guided weapon. The weapon asks it whether it may fire.</summary>
    public TargetTracker? targetTracker;

    [State] public int slot = -1;
    [State] public WeaponManager.WeaponEntry? weaponEntry;
    /// <summary>Whether bots may lie down with the weapon.</summary>
    public bool allowProne = true;
    /// <summary>Whether a script keeps the weapon from firing, loading and aiming.</summary>
    [State] public bool isLocked;

    private Actor? holder;

    /// <summary>The soldier who holds the weapon. Setting him also sets him for the weapon's other modes of fire.</summary>
    [State]
    public Actor? user
    {
        get => holder;
        set
        {
            holder = value;
            foreach (var mode in alternativeWeapons)
                mode.user = value;
        }
    }

    public bool UserIsPlayer() => user && !user.aiControlled;
    public bool UserIsAI() => user && user.aiControlled;

    public virtual bool IsToggleable() => false;
    public virtual bool IsMeleeWeapon() => false;
    public virtual bool IsMountedWeapon() => false;
    public virtual bool CanRepair() => false;
    public virtual bool CanAimAt(Vector3 position) => true;

    public void LockWeapon() => isLocked = true;
    public void UnlockWeapon() => isLocked = false;

    string? IProofread.FindMistake() => ModManager.FindSecondKind<Weapon>(this);

    protected override void OnCreated()
    {
        OnProjectilePrefabChanged();
        FindAnimator();
        FindVoices();
        ammo = configuration.ammo;
        spareAmmo = configuration.spareAmmo;
        RefreshHasAnyAmmo();
        FindMuzzleFlashes();
        smoothNoisePhase = Dice.Game.Range(0, MathF.Tau);
        hasAnyAttachedColliders = GetInChildren<Collider>(includeInactive: true);
        if (parentWeapon)
            parentWeapon.AddSubWeapon(this);
    }

    protected override void OnStarted()
    {
        if (targetTracker)
            allowProne = false;
        StartVoices();
    }

    protected override void OnFrame()
    {
        CountDownReloadTime -= Clock.FrameTime;
        UpdateFiring();
        UpdateSights();
    }

    protected override void OnDestroyed()
    {
        if (thirdPersonImposter)
            thirdPersonImposter.Destroy();
    }

    /// <summary>Puts the weapon into the hands of a soldier.</summary>
    public virtual void Equip(Actor newUser)
    {
        user = newUser;
        if (targetTracker)
            targetTracker.OnEquip();
    }

    public virtual void Drop()
    {
        user = null;
        holdingFire = reloading = false;
        CancelAll();
        Object.Destroy();
    }
}
