namespace Game;

/// <summary>Something to fire with: its magazine, its sights and who holds it. What it can do stands in its <see cref="configuration"/>.</summary>
[Order(FrameOrder.Weapons)]
public partial class Weapon : Component
{
    public enum Effectiveness { No, Yes, Preferred }

    /// <summary>Whether a bot with this weapon stops to fight.</summary>
    public enum HaltStrategy { Auto, Never, PreferredLongRange, PreferredAnyRange, AlwaysLongRange, Always }

    /// <summary>Which echo a shot leaves.</summary>
    public enum ReflectionSound { Auto, None, Handgun, RifleSmall, RifleLarge, Launcher, Tank }

    public Configuration configuration = new();
    /// <summary>The part of the model that others see in the soldier's hands.</summary>
    public Transform? thirdPersonTransform;
    public ReflectionSound reflectionSound = ReflectionSound.Auto;
    public float reflectionVolume = 0.35f;
    /// <summary>The icon in menus and on the HUD.</summary>
    public Sprite? uiSprite;
    public AudioSource? audio;
    public Animator? animator;
    /// <summary>Set when this is a second mode of another weapon.</summary>
    public Weapon? parentWeapon;
    public readonly List<Weapon> alternativeWeapons = [];
    public int activeSubWeaponIndex = -1;

    public int slot = -1;
    public WeaponManager.WeaponEntry? weaponEntry;

    /// <summary>−1 for an endless magazine.</summary>
    public int ammo;
    /// <summary>−2 for an endless supply.</summary>
    public int spareAmmo;
    public bool reloading, unholstered, aiming, isLocked, holdingFire, isHidden;
    public float lastFiredTimestamp;
    /// <summary>Bots do not lie down with a weapon that forbids it.</summary>
    public bool allowProne = true;

    public float projectileSpeed = 200;
    public Vector3 projectileGravity;
    public Vehicle.ArmorRating projectileArmorRating;
    public float teammateDangerRange = -1;

    private Actor? holder;

    /// <summary>Who holds the weapon, and with it all of its modes.</summary>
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

    protected override void OnCreated()
    {
        (audio, animator) = (Get<AudioSource>(), Get<Animator>());
        ammo = configuration.ammo;
        spareAmmo = configuration.spareAmmo;
    }

    public bool HasLoadedAmmo() => ammo >= 1 || configuration.ammo == -1;
    public bool HasSpareAmmo() => configuration.spareAmmo == -2 || spareAmmo > 0;
    public bool HasInfiniteSpareAmmo() => configuration.spareAmmo == -2;
    public bool HasAnyAmmo() => HasLoadedAmmo() || HasSpareAmmo();
    public bool IsEmpty() => ammo == 0;
    public bool AmmoFull() => ammo >= configuration.ammo;
    public bool AllowsResupply() => configuration.spareAmmo >= 0;
    public bool UserIsPlayer() => user && !user.aiControlled;
    public bool UserIsAI() => user && user.aiControlled;
    public bool ShouldUseFineAim() => aiming || configuration.alwaysUseFineAim;

    public virtual bool IsToggleable() => false;
    public virtual bool IsMeleeWeapon() => false;
    public virtual bool IsMountedWeapon() => false;
    public virtual bool CanRepair() => false;
    public virtual bool CanUseEyeAsMuzzle() => true;
    public virtual bool CanAimAt(Vector3 position) => true;
    public virtual bool CanBeAimed() => !reloading && !isLocked;
    public virtual bool CanFire() => unholstered && !reloading && !isLocked && HasLoadedAmmo();
    public virtual Transform CurrentMuzzle() => configuration.muzzles.Length > 0 ? configuration.muzzles[0] : Transform;

    public virtual void Fire(Vector3 direction, bool useMuzzleDirection, bool ISFire = false) { }
    public virtual void SetAiming(bool isAiming) => aiming = isAiming;
    public virtual void Reload(bool overrideHolstered = false) { }
    public virtual bool Resupply() => false;
    public virtual void Equip(Actor newUser) => user = newUser;
    public virtual void Unholster() => unholstered = true;
    public virtual void Holster() => unholstered = aiming = reloading = false;
    public virtual void Hide() => isHidden = true;
    public virtual void Show() => isHidden = false;

    public virtual void Drop()
    {
        user = null;
        holdingFire = reloading = false;
        CancelAll();
        Object.Destroy();
    }

    public virtual Weapon GetActiveSubWeapon() => activeSubWeaponIndex < 0 ? this : alternativeWeapons[activeSubWeaponIndex];
    public virtual bool NextSightMode() => false;
    public virtual bool PreviousSightMode() => false;

    /// <summary>The echo that suits the weapon when its template names none.</summary>
    public virtual ReflectionSound AutoAssignWeaponReflectionSound() => ReflectionSound.RifleSmall;

    public Effectiveness EffectivenessAgainst(Actor.TargetType target) => target switch
    {
        Actor.TargetType.InfantryGroup => configuration.effInfantryGroup,
        Actor.TargetType.Unarmored => configuration.effUnarmored,
        Actor.TargetType.Armored => configuration.effArmored,
        Actor.TargetType.Air => configuration.effAir,
        Actor.TargetType.AirFastMover => configuration.effAirFastMover,
        _ => configuration.effInfantry,
    };
}
