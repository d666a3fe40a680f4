/*
 * Lets scripts read and steer a live Weapon, mostly by forwarding to the weapon or to its
 * configuration. Passing state such as ammo, heat and the lock is on the weapon itself;
 * capacities, times, recoil, spread and effectiveness are in self.configuration. Where other code
 * must learn of a change, the setter writes first and then makes a second call, such as
 * OnAmmoChanged or ChangeAimFieldOfView. Sub weapons are Weapon objects too, so the same members
 * work on them.
 */
using Effectiveness = Game.Weapon.Effectiveness;

namespace Game;

/// <summary>A weapon in somebody's hands. Its effectiveness against each kind of target tells bots when to choose it.</summary>
[Proxy("Weapon")]
public static class WeaponProxy
{
    /// <summary>
    /// Many members share their name with one of Weapon. In the bodies, self.ammo or self.CanFire()
    /// means the weapon's own member, because C# prefers instance members to extension members. If
    /// such a member vanished from Weapon, the body here could bind to itself and recurse without
    /// end.
    /// </summary>
    extension(Weapon self)
    {
        public Actor? user => self.user;
        public WeaponManager.WeaponEntry? weaponEntry => self.weaponEntry;
        public Animator? animator => self.animator;
        public Sprite? uiSprite => self.uiSprite;
        public int slot => self.slot;
        /// <summary>Raised when the weapon is about to fire (weapon). Whoever consumes this event prevents the shot.</summary>
        public ScriptEvent onFire => self.onFireScriptable;
        /// <summary>Raised when shots have left the weapon (projectiles).</summary>
        public ScriptEvent onSpawnProjectiles => ScriptEventCache.GetOrCreateEvent<ScriptEvent<Projectile[]>>(self, made => self.onSpawnProjectiles += made.Invoke);

        // The value is stored before OnAmmoChanged runs, so that whatever it updates sees the new
        // count. The setter itself doesn't clamp: with a maxAmmo of 30, ammo = 40 passes on 40.
        public int ammo { get => self.ammo; set { self.ammo = value; self.OnAmmoChanged(); } }
        public int spareAmmo { get => self.spareAmmo; set { self.spareAmmo = value; self.OnAmmoChanged(); } }
        // Changes the capacity, not the loaded rounds: going from 30 to 20 doesn't assign ammo
        // here, but OnAmmoChanged still runs because the limit is different.
        public int maxAmmo { get => self.configuration.ammo; set { self.configuration.ammo = value; self.OnAmmoChanged(); } }
        public int maxSpareAmmo { get => self.configuration.spareAmmo; set => self.configuration.spareAmmo = value; }
        public bool isFull => self.AmmoFull();
        public bool isEmpty => self.IsEmpty();
        public bool hasSpareAmmo => self.HasSpareAmmo();
        public bool hasLoadedAmmo => self.HasLoadedAmmo();
        public bool isReloading => self.reloading;
        public bool hasAdvancedReload => self.configuration.advancedReload;
        public float reloadTime { get => self.configuration.reloadTime; set => self.configuration.reloadTime = value; }
        // Scripts call this as Reload, the name in the attribute; the C# name is not the published
        // one.
        [Name("Reload")] public void LoadAnew() => self.Reload();
        public void InstantlyReload() => self.InstantlyReload();

        public bool canFire => self.CanFire();
        public bool isHoldingFire => self.holdingFire;
        public bool isUnholstered => self.unholstered;
        public bool isAiming => self.aiming;
        public bool isCoolingDown => self.CoolingDown();
        /// <summary>Seconds between two shots.</summary>
        public float cooldown { get => self.configuration.cooldown; set => self.configuration.cooldown = value; }
        public float unholsterTime { get => self.configuration.unholsterTime; set => self.configuration.unholsterTime = value; }
        public bool isLoud { get => self.configuration.loud; set => self.configuration.loud = value; }
        public bool isAuto
        {
            get => self.configuration.auto;
            set
            {
                // The mode is read from the configuration but changed through the weapon's own
                // methods, so that anything else they do on a switch happens too.
                if (value)
                    self.SetAutoFire();
                else
                    self.SetSingleFire();
            }
        }
        /// <summary>Fires the weapon. If force is true, it fires even when it normally could not.</summary>
        public void Shoot(bool force) => self.Shoot(force);
        public bool isLocked { get => self.isLocked; set => self.isLocked = value; }
        public void LockWeapon() => self.LockWeapon();
        public void UnlockWeapon() => self.UnlockWeapon();
        /// <summary>Sets the template of the projectiles that the weapon fires from now on.</summary>
        public void SetProjectilePrefab(SceneObject? prefab)
        {
            // The template must be in place before the next call, which tells the weapon to take
            // note of it. A nil prefab is stored as null and announced in the same way.
            self.configuration.projectilePrefab = prefab;
            self.OnProjectilePrefabChanged();
        }
        public Transform currentMuzzleTransform => self.CurrentMuzzle();
        public Transform[] muzzleTransforms => self.configuration.muzzles;

        public float aimFov
        {
            get => self.configuration.aimFov;
            set
            {
                // Stored in every case, so the value is there for later even when nobody is aiming
                // with this weapon now.
                self.configuration.aimFov = value;
                // The view changes at once only if the player holds this weapon and it is the
                // active part. If a rifle's launcher is active, setting the rifle's aimFov only
                // stores it. The controller gets GetAimFov(), read after the write, and not the
                // raw value. The use of user! relies on UserIsPlayer() being false without a user.
                if (self.UserIsPlayer() && self.user!.activeWeapon is { IsAlive: true } held && held.GetActiveSubWeapon() == self)
                    self.user.controller.ChangeAimFieldOfView(self.GetAimFov());
            }
        }
        public int activeSightModeIndex => self.activeSightModeIndex;
        public void NextSightMode() => self.NextSightMode();
        public void PreviousSightMode() => self.PreviousSightMode();

        /// <summary>The greatest distance in metres at which bots use the weapon.</summary>
        public float effectiveRange { get => self.configuration.effectiveRange; set => self.configuration.effectiveRange = value; }
        public Effectiveness effectivenessInfantry { get => self.configuration.effInfantry; set => self.configuration.effInfantry = value; }
        public Effectiveness effectivenessInfantryGroup { get => self.configuration.effInfantryGroup; set => self.configuration.effInfantryGroup = value; }
        public Effectiveness effectivenessUnarmored { get => self.configuration.effUnarmored; set => self.configuration.effUnarmored = value; }
        public Effectiveness effectivenessArmored { get => self.configuration.effArmored; set => self.configuration.effArmored = value; }
        public Effectiveness effectivenessAir { get => self.configuration.effAir; set => self.configuration.effAir = value; }
        public Effectiveness effectivenessAirFastMover { get => self.configuration.effAirFastMover; set => self.configuration.effAirFastMover = value; }

        public float recoilBaseKickback { get => self.configuration.kickback; set => self.configuration.kickback = value; }
        public float recoilRandomKickback { get => self.configuration.randomKick; set => self.configuration.randomKick = value; }
        public float recoilKickbackProneMultiplier { get => self.configuration.kickbackProneMultiplier; set => self.configuration.kickbackProneMultiplier = value; }
        public float recoilSnapMagnitude { get => self.configuration.snapMagnitude; set => self.configuration.snapMagnitude = value; }
        public float recoilSnapFrequency { get => self.configuration.snapFrequency; set => self.configuration.snapFrequency = value; }
        public float recoilSnapDuration { get => self.configuration.snapDuration; set => self.configuration.snapDuration = value; }
        /// <summary>Kept for scripts that set it; it changes nothing.</summary>
        public float recoilSnapProneMultiplier { get => self.configuration.snapProneMultiplier; set => self.configuration.snapProneMultiplier = value; }
        public float baseSpread { get => self.configuration.spread; set => self.configuration.spread = value; }
        // Worked out by the weapon's method on reading, unlike baseSpread, which is a stored
        // setting.
        public float currentSpreadMagnitude => self.GetCurrentSpreadMagnitude();
        // In radians: a result of 0.05 is about 2.9 degrees.
        public float currentSpreadMaxAngleRadians => self.GetCurrentSpreadMaxAngleRadians();
        public WFollowupSpread followupSpread
        {
            // The var pattern matches any value and only gives the configuration a short name
            // within one expression. The result is a new struct, so changing its fields doesn't
            // touch the weapon until it is assigned back.
            get => self.configuration is var c ? new()
            {
                spreadGain = c.followupSpreadGain, maxSpreadHip = c.followupMaxSpreadHip, maxSpreadAim = c.followupMaxSpreadAim,
                spreadStayTime = c.followupSpreadStayTime, spreadDissipateTime = c.followupSpreadDissipateTime, proneMultiplier = c.followupSpreadProneMultiplier,
            } : default;
            set
            {
                // c must refer to the weapon's own configuration, not to a copy, or the writes
                // below would be lost. All six fields are overwritten: a script that starts from a
                // new FollowupSpread and sets only spreadGain to 0.5 also sets both maxima, both
                // times and the prone multiplier to 0. To change one field, read the current value
                // first.
                var c = self.configuration;
                (c.followupSpreadGain, c.followupMaxSpreadHip, c.followupMaxSpreadAim) = (value.spreadGain, value.maxSpreadHip, value.maxSpreadAim);
                (c.followupSpreadStayTime, c.followupSpreadDissipateTime, c.followupSpreadProneMultiplier) = (value.spreadStayTime, value.spreadDissipateTime, value.proneMultiplier);
            }
        }

        public bool applyHeat { get => self.configuration.applyHeat; set => self.configuration.applyHeat = value; }
        // The weapon's present heat; the rates beside it are settings in the configuration.
        public float heat { get => self.heat; set => self.heat = value; }
        public float heatDrainRate { get => self.configuration.heatDrainRate; set => self.configuration.heatDrainRate = value; }
        public float heatGainPerShot { get => self.configuration.heatGainPerShot; set => self.configuration.heatGainPerShot = value; }
        public bool isOverheating => self.isOverheating;

        /// <summary>
        /// The part of the weapon that fires now, for instance a grenade launcher below the barrel. activeSubWeaponIndex is −1 for the
        /// weapon itself.
        /// </summary>
        public Weapon activeSubWeapon => self.GetActiveSubWeapon();
        public int activeSubWeaponIndex => self.activeSubWeaponIndex;
        // Builds a new array on each read. Replacing an element changes only that array;
        // AddSubWeapon and RemoveSubWeapon change the weapon.
        public Weapon[] alternativeWeapons => [.. self.alternativeWeapons];
        public void NextSubWeapon() => self.NextSubWeapon();
        public void EquipSubWeapon(int subWeaponIndex) => self.EquipSubWeapon(subWeaponIndex);
        public int AddSubWeapon(Weapon? subWeapon) => self.AddSubWeapon(subWeapon!);
        // A number selects this overload and is passed on as an index; a weapon object selects the
        // next one.
        public void RemoveSubWeapon(int subWeaponIndex) => self.RemoveSubWeapon(subWeaponIndex);
        public void RemoveSubWeapon(Weapon? subWeapon) => self.RemoveSubWeapon(subWeapon!);
    }
}
