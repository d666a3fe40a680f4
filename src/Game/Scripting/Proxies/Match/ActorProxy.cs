namespace Game;

/// <summary>A soldier: a bot or the player.</summary>
[Proxy("Actor")]
public static class ActorProxy
{
    private const float SCRIPTED_HEALING = 10;

    extension(Actor self)
    {
        public string name { get => self.name; set => self.name = value; }

        /// <summary>
        /// The soldier's number among all soldiers, from 1; actorTeamIndex is his number within his side. These numbers serve better as
        /// keys of tables than the soldier himself.
        /// </summary>
        public int actorIndex => self.actorIndex + 1;
        public int actorTeamIndex => self.teamActorIndex + 1;
        public WTeam team => (WTeam)self.team;
        public Squad? squad => self.controller.GetSquad();
        /// <summary>The mind of a bot; nil for the player.</summary>
        public AiActorController? aiController => self.controller as AiActorController;
        public CapturePoint? currentCapturePoint => self.GetCurrentCapturePoint();
        public Ladder? ladder => self.ladder;
        public Seat? activeSeat => self.seat;
        public Vehicle? activeVehicle => self.seat ? self.seat.vehicle : null;
        public Weapon? activeWeapon => self.activeWeapon;
        /// <summary>The five slots for weapons; empty ones are nil.</summary>
        public Weapon?[] weaponSlots => self.weapons;
        /// <summary>
        /// Raised when the soldier is about to be hurt (actor, source, info). Whoever consumes this event prevents the damage.
        /// </summary>
        public ScriptEvent onTakeDamage => self.onTakeDamage;

        public Vector3 position => self.Position();
        public Vector3 centerPosition => self.CenterPosition();
        public Vector3 velocity => self.Velocity();
        public Vector3 facingDirection => self.controller.FacingDirection();
        public Quaternion rotation => self.controller.Transform.Rotation;

        public bool isPlayer => self == ActorManager.instance.player;
        public bool isBot => self.aiControlled;
        public bool isDead => self.dead;
        public bool isStanding => self.stance == Actor.Stance.Stand;
        public bool isCrouching => self.stance == Actor.Stance.Crouch;
        public bool isProne => self.stance == Actor.Stance.Prone;
        public bool isSprinting => self.controller.IsSprinting();
        public bool isAiming => self.aiming;
        public bool isFallenOver => self.fallenOver;
        public bool isInWater => self.immersedInWater;
        public bool isSwimming => self.IsSwimming();
        public bool wasRecentlyInWater => self.WasRecentlyInWater();
        public bool isOnLadder => self.IsOnLadder();
        public bool isSeated => self.IsSeated();
        public bool isDriver => self.IsDriver();
        public bool isPassenger => self.IsPassenger();
        public bool canBeSeated => self.CanEnterSeat();
        public bool canCapturePoint => self.CanCapturePoint();
        public bool isParachuteDeployed => self.parachuteDeployed;
        public bool isReadyToSpawn => self.IsReadyToSpawn();
        public bool isDeactivated => self.isDeactivated;
        public bool needsResupply => self.needsResupply;
        public bool isResupplyingAmmo => self.GetIsResupplyingAmmo();
        public bool isResupplyingHealth => self.GetIsResupplyingHealth();
        public bool isAtResupplyCrate => self.GetIsAtResupplyCrate();

        public float maxHealth { get => self.maxHealth; set => self.maxHealth = value; }
        public float maxBalance { get => self.maxBalance; set => self.maxBalance = value; }
        public float health
        {
            get => self.health;
            set
            {
                self.health = value;
                if (!self.aiControlled)
                    self.UpdateHealthUi();
            }
        }
        /// <summary>How firmly the soldier stands; below 0 he falls over.</summary>
        public float balance
        {
            get => self.balance;
            set
            {
                self.balance = value;
                self.OnBalanceSetManually();
            }
        }
        /// <summary>How fast the soldier moves: 1 is usual, 2 is twice as fast.</summary>
        public float speedMultiplier { get => self.speedMultiplier; set => self.speedMultiplier = value; }
        public bool canDeployParachute { get => self.canDeployParachute; set => self.canDeployParachute = value; }
        public bool dropsAmmoOnKick { get => self.dropsAmmoOnKick; set => self.dropsAmmoOnKick = value; }
        /// <summary>Whether bullets hit the soldier; otherwise they pass through him.</summary>
        public bool hitboxCollidersAreEnabled { get => self.HitboxCollidersAreEnabled(); set => Choose(value, self.EnableHitboxColliders, () => self.DisableHitboxColliders()); }
        public bool isFrozen { get => self.isFrozen; set => Choose(value, self.Freeze, self.Unfreeze); }
        public bool isRendered { get => self.isRendered; set => Choose(value, self.Show, self.Hide); }

        /// <summary>
        /// Hurts the soldier. Returns false if it has no effect: he is dead or invulnerable, his vehicle protects him, or a script consumed
        /// the event.
        /// </summary>
        public bool Damage(float health) => self.Damage(null, health, 0, false, false);
        public bool Damage(Actor? source, float health, float balance, bool isSplash, bool isPiercing) =>
            self.Damage(source, health, balance, isSplash, isPiercing, self.Transform.Position, Vector3.UnitY, Vector3.Zero);
        public bool Damage(Actor? source, float health, float balance, bool isSplash, bool isPiercing, Vector3 point, Vector3 direction, Vector3 force) =>
            self.Damage(source, new(health, balance, point, direction, force) { isSplashDamage = isSplash, isPiercing = isPiercing, isScripted = true });
        public bool Damage(Actor? source, WDamageInfo info) =>
            self.Damage(source, info with { beKilledByBomb = false });
        /// <summary>Kills the soldier without counting the kill for anybody.</summary>
        public void KillSilently() => self.KillSilently();
        public bool ResupplyAmmo() => self.ResupplyAmmo();
        public bool ResupplyHealth() => self.ResupplyHealth(SCRIPTED_HEALING);
        public bool CanBeDamagedBy(Weapon? weapon) => self.CanBeDamagedBy(weapon!);

        /// <summary>Puts the soldier elsewhere, upright whatever the rotation. He leaves his vehicle or ladder first.</summary>
        public void TeleportTo(Vector3 position, Quaternion rotation)
        {
            if (self.IsSeated())
                self.ExitVehicle();
            if (self.IsOnLadder())
                self.ExitLadder();
            if (self.fallenOver && !self.dead)
                self.InstantGetUp();        // his limbs may be far below him, and would go under the ground
            self.SetPositionAndRotation(position, Maths.FromAngles(0, rotation.ToAngles().Y, 0));
            if (self.controller is not AiActorController { IsAlive: true } bot)
                return;
            bot.LeaveCover();
            bot.RecalculatePath();
        }
        public void SpawnAt(Vector3 position) => self.SpawnAt(position, Quaternion.Identity);
        public void SpawnAt(Vector3 position, Quaternion rotation) => self.SpawnAt(position, rotation, null);
        public void FallOver() => self.FallOver();
        public void KnockOver(Vector3 force) => self.KnockOver(force);
        /// <summary>Takes the soldier out of the battle until Activate brings him back.</summary>
        public void Deactivate() => self.Deactivate();
        public void Activate() => self.Activate();
        public void DeployParachute() => self.DeployParachute();
        public void CutParachute() => self.CutParachutes();

        public Transform? GetHumanoidTransformAnimated(HumanBone bone) => self.ragdoll.HumanBoneTransformAnimated(bone);
        public Transform? GetHumanoidTransformRagdoll(HumanBone bone) => self.ragdoll.HumanBoneTransformRagdoll(bone);
        public void SetRagdollJointDrive(float spring, float stiffness) => self.ragdoll.SetDrive(spring, stiffness);
        public void SetRagdollJointDriveDefault() => self.ragdoll.SetDriveDefault();

        public void SetSkin(ActorSkin? actorSkin) => self.SetModelSkin(actorSkin!);
        public void SetSkin(Mesh? mesh, Material[] materials, int teamMaterialIndex) => self.SetModelSkin(new ActorSkin { characterSkin = new(mesh, materials, teamMaterialIndex) });
        public void ApplyTeamSkin() => ActorManager.ApplyGlobalTeamSkin(self);
        public void AddAccessory(Mesh? mesh, Material[] materials) => self.AddAccessory(new ActorAccessory { mesh = mesh!, materials = materials });
        public void RemoveAccessories() => self.RemoveAccessories();

        /// <summary>Puts a new weapon into a slot, 0 to 4.</summary>
        public Weapon? EquipNewWeaponEntry(WeaponManager.WeaponEntry? entry, int slotNumber, bool forceSwitchTo) => self.EquipNewWeaponEntry(entry, slotNumber, forceSwitchTo);
        public void RemoveWeapon(int slotNumber) => self.DropWeapon(slotNumber);
        public bool IsWeaponUnholstered() => self.HasUnholsteredWeapon();
        public void InstantlyReloadCarriedWeapons() => self.InstantlyReloadCarriedWeapons();

        [Name("CanEnterSeat")] public bool MayTake(Seat? seat) => seat is { IsAlive: true, Object.IsActive: true } && self.CanEnterSeat() && seat.vehicle is { IsAlive: true, dead: false } && !seat.IsOccupied();
        public bool EnterSeat(Seat? seat) => self.EnterSeat(seat!, false);
        public bool EnterVehicle(Vehicle? vehicle) => self.EnterVehicle(vehicle!);
        public void ExitVehicle()
        {
            self.LeaveSeat(false);
            if (self.controller is AiActorController mind)
                mind.LeaveVehicle(true);
        }
        public bool SwitchToSeat(Seat? seat) => self.Switch(seat, false);
        /// <summary>Moves the soldier to another seat of his vehicle; whoever sits there changes places with him. Returns false if he stays.</summary>
        public bool SwapWithSeat(Seat? seat) => self.Switch(seat, true);
        public void GetOnLadder(Ladder? ladder) => self.GetOnLadder(ladder!);
        public void ExitLadder() => self.ExitLadder();

        private bool Switch(Seat? seat, bool swap) => seat is { IsAlive: true, vehicle: { IsAlive: true } vehicle } && self.seat && self.seat.vehicle == vehicle && self.SwitchSeat(vehicle.seats.IndexOf(seat), swap);
    }

    private static void Choose(bool value, Action on, Action off)
    {
        if (value)
            on();
        else
            off();
    }
}
