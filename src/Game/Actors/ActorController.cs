namespace Game;

/// <summary>
/// The mind of a soldier. Its <see cref="Actor"/> asks it every frame what the soldier wants to do, and tells it whatever happens to the body.
/// There are two kinds: the player's and the bots'.
/// </summary>
public abstract class ActorController : Component
{
    /// <summary>The soldier that this mind moves.</summary>
    public Actor actor = null!;

    /// <summary>The direction in which the soldier looks and aims, in the world.</summary>
    public abstract Vector3 FacingDirection();
    /// <summary>Whether shots fly in the direction of the muzzle, instead of where the soldier looks.</summary>
    public abstract bool UseMuzzleDirection();
    /// <summary>How the soldier moves on foot, in metres per second.</summary>
    public abstract Vector3 Velocity();
    public abstract bool IsMoving();
    public abstract bool OnGround();
    /// <summary>Whether the soldier wants to fire now.</summary>
    public abstract bool Fire();
    /// <summary>Whether the <see cref="Actor"/> keeps the soldier's feet on the ground. For the player, his own collider does that.</summary>
    public abstract bool ProjectToGround();
    public abstract Vector2 AimInput();
    /// <summary>How far the soldier wants to change the range of a weapon that fires in an arc.</summary>
    public abstract float RangeInput();
    /// <summary>The direction in which the soldier wants to swim.</summary>
    public abstract Vector3 SwimInput();
    /// <summary>Whether the driver keeps a car from moving.</summary>
    public abstract bool ForceStopVehicle();
    /// <summary>Steering and throttle of a boat.</summary>
    public abstract Vector2 BoatInput();
    /// <summary>Steering and throttle of a car.</summary>
    public abstract Vector2 CarInput();
    public abstract Vector4 HelicopterInput();
    public abstract Vector4 AirplaneInput();
    /// <summary>How the soldier climbs a ladder: up with positive values, down with negative ones.</summary>
    public abstract float LadderInput();
    public abstract float Lean();
    public abstract bool Jump();
    public abstract bool Crouch();
    public abstract bool Prone();
    /// <summary>Whether the player's keys control a menu at the moment, so that they must not change his soldier's stance.</summary>
    public virtual bool IsAtMenu() => false;
    /// <summary>Whether the soldier looks through the sights.</summary>
    public abstract bool Aiming();
    public abstract bool Reload();
    public abstract bool SwitchFireMode();
    public abstract bool NextSightMode();
    public abstract bool PreviousSightMode();
    public abstract bool DeployParachute();
    public abstract bool Countermeasures();
    public abstract bool IsSprinting();
    public abstract bool UseSprintingAnimation();
    public abstract bool HoldingSprint();
    /// <summary>Whether the soldier stands relaxed, with his weapon low.</summary>
    public abstract bool IdlePose();
    /// <summary>The spawn point at which the soldier wants to come back after his death.</summary>
    public abstract SpawnPoint? SelectedSpawnPoint();
    /// <summary>The object that carries the soldier's weapons.</summary>
    public abstract Transform? WeaponParent();
    /// <summary>The object that carries the copies of weapons that others see.</summary>
    public abstract Transform? TpWeaponParent();
    /// <summary>What the soldier wants to carry in his next life.</summary>
    public abstract WeaponManager.LoadoutSet? GetLoadout();
    public abstract bool IsGroupedUp();
    /// <summary>How the soldier steers his parachute: to the side (x) and ahead (y).</summary>
    public abstract Vector2 ParachuteInput();
    /// <summary>Called whenever the soldier has another weapon in his hands; null when it was put away.</summary>
    public abstract void SwitchedToWeapon(Weapon? weapon);
    public abstract void ChangeAimFieldOfView(float fov);
    /// <summary>Called with the damage as it was dealt, before armour reduces it.</summary>
    public abstract void ReceivedDamage(bool friendlyFire, float damage, float balanceDamage, Vector3 point, Vector3 direction, Vector3 force);
    public abstract void OnVehicleWasDamaged(Actor? source, float damage);
    public abstract void DisableInput();
    public abstract void EnableInput();
    public abstract void StartLadder(Ladder ladder);
    public abstract void EndLadder(Vector3 exitPosition, Quaternion flatFacing);
    public abstract void StartSeated(Seat seat);
    public abstract void EndSeated(Seat leftSeat, Vector3 exitPosition, Quaternion flatFacing, bool forcedByFallingOver);
    /// <summary>Called when the soldier falls over.</summary>
    public abstract void StartRagdoll();
    public abstract void GettingUp();
    /// <summary>Called when the soldier stands again.</summary>
    public abstract void EndRagdoll();
    public abstract void Die(Actor? killer);
    public abstract void SpawnAt(Vector3 position, Quaternion rotation);
    public abstract void ApplyRecoil(Vector3 impulse);
    /// <summary>Asks the body for a stance. Returns false if there is no room for it.</summary>
    public abstract bool ChangeStance(Actor.Stance stance);
    public abstract void ForceChangeStance(Actor.Stance stance);
    public abstract void StartClimbingSlope();
    public abstract void DisableMovement();
    public abstract void EnableMovement();
    /// <summary>Moves the soldier by this offset, in metres.</summary>
    public abstract void Move(Vector3 movement);
    public abstract bool IsMovementEnabled();
    public abstract bool IsOnPlayerSquad();
    public abstract void LookAt(Vector3 position);
    public abstract void FillDriverSeat();
    public abstract void OnCancelParachute();
    public abstract bool FindCover();
    public abstract bool EnterCover(CoverPoint coverPoint);
    public abstract bool FindCoverAtPoint(Vector3 point);
    public abstract bool FindCoverAwayFrom(Vector3 point);
    public abstract bool FindCoverTowards(Vector3 direction);
    public abstract void LeaveCover();
    public abstract void OnAssignedToSquad(Squad squad);
    public abstract void OnDroppedFromSquad();
    public abstract void ChangeToSquad(Squad squad);
    public abstract bool IsTakingFire();
    public abstract bool HasSpottedTarget();
    public abstract bool HasPath();
    public abstract bool IsReadyToPickUpPassengers();
    /// <summary>Whether shots start at the eye, so that cover in front of the muzzle does not stop them.</summary>
    public abstract bool UseEyeMuzzle();
    public abstract Actor? GetTarget();
    public abstract Vector3 PathEndPoint();
    public abstract bool IsAirborne();
    public abstract Squad? GetSquad();
    public abstract bool IsAlert();
    /// <summary>The next place to which a bot wants to walk. Returns false if he has no path.</summary>
    public abstract bool CurrentWaypoint(out Vector3 waypoint);
    public abstract void MarkReachedWaypoint();
}
