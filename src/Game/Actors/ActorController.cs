namespace Game;

/// <summary>
/// The mind of a soldier. Its <see cref="Actor"/> asks it every frame what it wants and tells it whatever happens to the body.
/// The player's and the bots' minds are the two that there are.
/// </summary>
public abstract class ActorController : Component
{
    /// <summary>The soldier that this mind moves.</summary>
    public Actor actor = null!;

    /// <summary>World direction in which the soldier looks and aims.</summary>
    public abstract Vector3 FacingDirection();
    /// <summary>Shots follow the muzzle instead of the look.</summary>
    public abstract bool UseMuzzleDirection();
    /// <summary>Movement on foot.</summary>
    public abstract Vector3 Velocity();
    public abstract bool IsMoving();
    public abstract bool OnGround();
    /// <summary>Wants to fire now.</summary>
    public abstract bool Fire();
    /// <summary>The actor keeps its body on the ground.</summary>
    public abstract bool ProjectToGround();
    public abstract Vector2 AimInput();
    /// <summary>For weapons that fire in an arc.</summary>
    public abstract float RangeInput();
    /// <summary>Direction to swim in.</summary>
    public abstract Vector3 SwimInput();
    /// <summary>Holds a car in place.</summary>
    public abstract bool ForceStopVehicle();
    /// <summary>Steering and throttle.</summary>
    public abstract Vector2 BoatInput();
    /// <summary>Steering and throttle.</summary>
    public abstract Vector2 CarInput();
    public abstract Vector4 HelicopterInput();
    public abstract Vector4 AirplaneInput();
    /// <summary>Positive climbs.</summary>
    public abstract float LadderInput();
    public abstract float Lean();
    public abstract bool Jump();
    public abstract bool Crouch();
    public abstract bool Prone();
    /// <summary>Keeps his stance: his keys mean something else just now.</summary>
    public virtual bool IsAtMenu() => false;
    /// <summary>Looks through the sights.</summary>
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
    /// <summary>Stands relaxed, weapon low.</summary>
    public abstract bool IdlePose();
    /// <summary>Where to come back to life.</summary>
    public abstract SpawnPoint? SelectedSpawnPoint();
    /// <summary>Carries the weapons.</summary>
    public abstract Transform? WeaponParent();
    /// <summary>Carries the copies of weapons that others see.</summary>
    public abstract Transform? TpWeaponParent();
    /// <summary>What to carry in the next life.</summary>
    public abstract WeaponManager.LoadoutSet? GetLoadout();
    public abstract bool IsGroupedUp();
    /// <summary>Sideways and ahead.</summary>
    public abstract Vector2 ParachuteInput();
    /// <summary>After each change of the weapon in hand; none when it was put away.</summary>
    public abstract void SwitchedToWeapon(Weapon? weapon);
    public abstract void ChangeAimFieldOfView(float fov);
    /// <summary>Comes with the damage as it was dealt, before armour.</summary>
    public abstract void ReceivedDamage(bool friendlyFire, float damage, float balanceDamage, Vector3 point, Vector3 direction, Vector3 force);
    public abstract void OnVehicleWasDamaged(Actor? source, float damage);
    public abstract void DisableInput();
    public abstract void EnableInput();
    public abstract void StartLadder(Ladder ladder);
    public abstract void EndLadder(Vector3 exitPosition, Quaternion flatFacing);
    public abstract void StartSeated(Seat seat);
    public abstract void EndSeated(Seat leftSeat, Vector3 exitPosition, Quaternion flatFacing, bool forcedByFallingOver);
    /// <summary>The actor fell over.</summary>
    public abstract void StartRagdoll();
    public abstract void GettingUp();
    /// <summary>The actor stands again.</summary>
    public abstract void EndRagdoll();
    public abstract void Die(Actor? killer);
    public abstract void SpawnAt(Vector3 position, Quaternion rotation);
    public abstract void ApplyRecoil(Vector3 impulse);
    /// <summary>Asks for a stance; false when there is no room.</summary>
    public abstract bool ChangeStance(Actor.Stance stance);
    public abstract void ForceChangeStance(Actor.Stance stance);
    public abstract void StartClimbingSlope();
    public abstract void DisableMovement();
    public abstract void EnableMovement();
    /// <summary>Shifts the body.</summary>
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
    /// <summary>Fires from the eye, so that cover in front of the muzzle does not matter.</summary>
    public abstract bool UseEyeMuzzle();
    public abstract Actor? GetTarget();
    public abstract Vector3 PathEndPoint();
    public abstract bool IsAirborne();
    public abstract Squad? GetSquad();
    public abstract bool IsAlert();
    /// <summary>Where a bot wants to walk next; false without a path.</summary>
    public abstract bool CurrentWaypoint(out Vector3 waypoint);
    public abstract void MarkReachedWaypoint();
}
