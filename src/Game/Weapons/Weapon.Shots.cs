namespace Game;

/// <summary>Fires the weapon's shots, with their spread, their recoil and the projectiles that leave its muzzles.</summary>
public partial class Weapon
{
    private static readonly Vector3 eyeMuzzle = new(-0.25f, 0, 1);

    /// <summary>Raised at each shot.</summary>
    public event Action? onFire;
    /// <summary>Called at each shot. A script may handle the shot itself: then the weapon fires nothing and uses no rounds.</summary>
    public readonly ScriptEvent<Weapon> onFireScriptable = new();
    /// <summary>Raised with all projectiles that one muzzle has fired in one shot.</summary>
    public event Action<Projectile[]>? onSpawnProjectiles;

    /// <summary>How much wider the spread has become through rapid fire.</summary>
    [State] public float followupSpreadMagnitude;
    public float followupSpreadDissipateRate => configuration.followupMaxSpreadHip / MathF.Max(configuration.followupSpreadDissipateTime, 0.01f);
    private TimedAction followupSpreadStayAction = new(0.2f);

    /// <summary>How far a shot may stray from where the weapon aims, in metres for each metre of distance.</summary>
    public float GetCurrentSpreadMagnitude() => configuration.spread + followupSpreadMagnitude;
    public float GetCurrentSpreadMaxAngleRadians() => MathF.Atan2(2 * GetCurrentSpreadMagnitude(), 1);
    public bool IsMuzzleTransform(Transform transform) => Array.IndexOf(configuration.muzzles, transform) >= 0;

    /// <summary>
    /// Fires one shot where the user aims. With <paramref name="force"/> it does so even if the weapon is empty, reloading or not ready.
    /// </summary>
    public void Shoot(bool force)
    {
        if (!user || !force && !CanFire())
            return;
        if (UserIsPlayer())
            Shoot(CurrentMuzzle().Forward, useMuzzleDirection: true);
        else
            Shoot(user.controller.FacingDirection(), useMuzzleDirection: false);
    }

    /// <summary>Fires one shot. Returns false if a script has handled the shot itself.</summary>
    public virtual bool Shoot(Vector3 direction, bool useMuzzleDirection)
    {
        onFire?.Invoke();
        onFireScriptable.Invoke(this);
        if (onFireScriptable.isConsumed)
            return false;
        var ceiling = FollowupSpreadCeiling();
        followupSpreadMagnitude = Math.Clamp(followupSpreadMagnitude, 0, ceiling);
        if (configuration.loud && user)
            user.Highlight();
        lastFiredTimestamp = BeginningOfCooldown();
        var muzzle = CurrentMuzzleIndex();
        AnimateShot(muzzle);
        if (configuration.fireFromAllMuzzles)
            for (var i = 0; i < configuration.muzzles.Length; i++)
                FireFromMuzzle(i, direction, useMuzzleDirection);
        else if (configuration.muzzles.Length > 0)
            FireFromMuzzle(muzzle, direction, useMuzzleDirection);
        if (configuration.ammo != -1)
            ammo--;
        ApplyRecoil();
        OnAmmoChanged();
        PlayShot();
        followupSpreadMagnitude = Math.Clamp(followupSpreadMagnitude + configuration.followupSpreadGain, 0, ceiling);
        followupSpreadStayAction.StartLifetime(configuration.followupSpreadStayTime);
        if (configuration.loud && user)
            MuzzleFlashManager.RegisterMuzzleFlash(MuzzleAt(muzzle).Position, user, IsMountedWeapon());
        return true;
    }

    public virtual void ApplyRecoil()
    {
        if (!user || IsMountedWeapon() && user.aiControlled)
            return;
        var impulse = configuration.kickback * -Vector3.UnitZ + configuration.randomKick * Dice.Game.InsideSphere;
        user.ApplyRecoil(user.stance == Actor.Stance.Prone ? impulse * configuration.kickbackProneMultiplier : impulse);
    }

    /// <summary>Lets a kind of weapon react to a shot, for instance with recoil. Called once for each muzzle that fired.</summary>
    public virtual void OnWeaponFire(Vector3 muzzlePosition, Vector3 fireDirection) { }
    public virtual bool CanUseEyeAsMuzzle() => true;

    public virtual Transform CurrentMuzzle() => MuzzleAt(configuration.fireFromAllMuzzles ? 0 : CurrentMuzzleIndex());

    /// <summary>The number of the muzzle that fires next. Muzzles take turns as the magazine empties.</summary>
    public int CurrentMuzzleIndex() => configuration.muzzles.Length == 0 ? 0 : Math.Max(0, ammo % configuration.muzzles.Length);

    private Transform MuzzleAt(int index) =>
        index < configuration.muzzles.Length && configuration.muzzles[index] is { IsAlive: true } muzzle ? muzzle : Transform;

    private float FollowupSpreadCeiling()
    {
        var ceiling = aiming ? configuration.followupMaxSpreadAim : configuration.followupMaxSpreadHip;
        return user && user.stance == Actor.Stance.Prone ? ceiling * configuration.followupSpreadProneMultiplier : ceiling;
    }

    private void FireFromMuzzle(int index, Vector3 direction, bool useMuzzleDirection)
    {
        var muzzle = MuzzleAt(index);
        if (useMuzzleDirection)
            direction = muzzle.Forward;
        var origin = muzzle.Position;
        if (UserIsAI() && CanUseEyeAsMuzzle() && user!.controller is AiActorController { eyeTransform: { IsAlive: true } eyes } bot && bot.UseEyeMuzzle())
            origin = eyes.ToWorldPoint(eyeMuzzle);
        var count = configuration.projectilePrefab ? configuration.projectilesPerShot : 0;
        var spawned = onSpawnProjectiles is null ? null : new Projectile[count];
        for (var i = 0; i < count; i++)
        {
            var projectile = SpawnProjectile(direction, origin);
            if (spawned is not null)
                spawned[i] = projectile;
        }
        if (spawned is not null)
            onSpawnProjectiles!(spawned);
        ShowMuzzle(index, muzzle);
        OnWeaponFire(origin, direction);
    }

    private static void Guide(TargetSeekingMissile missile, TargetTracker tracker)
    {
        missile.ClearTrackers();
        if (tracker.TargetIsLocked())
            missile.SetTrackerTarget(tracker.vehicleTarget);
        else if (tracker.HasPointTarget())
            missile.SetPointTargetProvider(tracker);
    }

    protected virtual Projectile SpawnProjectile(Vector3 direction, Vector3 muzzlePosition)
    {
        var stray = direction + GetCurrentSpreadMagnitude() * Dice.Game.InsideSphere;
        var projectile = ProjectilePoolManager.InstantiateProjectile(configuration.projectilePrefab!, muzzlePosition, Maths.Look(stray));
        projectile.source = user;
        projectile.sourceWeapon = this;
        if (targetTracker && projectile is TargetSeekingMissile missile)
            Guide(missile, targetTracker);
        // What stands between a soldier's eyes and his muzzle is hit too: otherwise one could shoot through a wall by standing close.
        var hands = user ? user.controller.WeaponParent() : null;
        projectile.performInfantryInitialMuzzleTravel = hands && !IsMountedWeapon() && (UserIsPlayer() || !hasAnyAttachedColliders);
        projectile.initialMuzzleTravelDistance = projectile.performInfantryInitialMuzzleTravel ? Vector3.Dot(direction, muzzlePosition - hands!.Position) : 0;
        projectile.StartTravelling();
        MatchEvents.Raise(new ProjectileSpawned(projectile));
        return projectile;
    }
}
