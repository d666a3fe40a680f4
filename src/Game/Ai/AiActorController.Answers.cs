/*
 * Answers the questions that the rest of the game puts to an ActorController, on behalf of a bot.
 * A few answers are read from state that the movement code and the squad code keep, such as
 * posture, fire, climb and squad. The others are constants: steering and aiming inputs are
 * neutral, and many notifications are ignored because the bot keeps no state for them.
 */
namespace Game;

public sealed partial class AiActorController
{
    public override Vector3 FacingDirection() => facingDirectionVector;
    public override bool UseMuzzleDirection() => false;
    public override bool OnGround() => true;
    /// <summary>
    /// Sprinting suppresses the shot but leaves the fire field set, so firing resumes as soon as
    /// the sprint ends.
    /// </summary>
    public override bool Fire() => fire && !isSprinting;
    public override bool ProjectToGround() => true;
    public override Vector2 AimInput() => default;
    public override float RangeInput() => 0;
    public override Vector3 SwimInput() => default;
    public override bool ForceStopVehicle() => false;
    public override Vector2 BoatInput() => default;
    public override Vector2 CarInput() => default;
    public override Vector4 HelicopterInput() => default;
    public override Vector4 AirplaneInput() => default;
    public override float LadderInput() => climb;
    public override float Lean() => 0;
    public override bool Jump() => false;
    /// <summary>
    /// Read from the wanted stance, the single field that Prone also reads, so the two are never
    /// true together.
    /// </summary>
    public override bool Crouch() => posture == Actor.Stance.Crouch;
    public override bool Prone() => posture == Actor.Stance.Prone;
    public override bool Aiming() => false;
    public override bool Reload() => false;
    public override bool SwitchFireMode() => false;
    public override bool NextSightMode() => false;
    public override bool PreviousSightMode() => false;
    public override bool DeployParachute() => true;
    public override bool Countermeasures() => false;
    public override bool IsSprinting() => isSprinting;
    /// <summary>
    /// Needs real speed, not just the wish to sprint. With a speed multiplier of 1, a bot going
    /// from a walk at 3.2 passes 5 after about 0.18 seconds, while crouching (at most 2) or lying
    /// (at most 1) keeps this false.
    /// </summary>
    public override bool UseSprintingAnimation() => isSprinting && movementSpeed > 5;
    public override bool HoldingSprint() => false;
    /// <summary>
    /// A bot starts alert, so he idles only after something has cleared isAlert.
    /// </summary>
    public override bool IdlePose() => !isAlert;
    public override SpawnPoint? SelectedSpawnPoint() => ActorManager.RandomSpawnPointForTeam(actor.team);
    public override Transform? WeaponParent() => weaponParent;
    public override Transform? TpWeaponParent() => weaponParent;
    /// <summary>
    /// A bot without a squad counts as not grouped up.
    /// </summary>
    public override bool IsGroupedUp() => squad?.IsGroupedUp() ?? false;
    public override Vector2 ParachuteInput() => default;
    public override void SwitchedToWeapon(Weapon? weapon) { }
    public override void ChangeAimFieldOfView(float fov) { }
    public override void ReceivedDamage(bool friendlyFire, float damage, float balanceDamage, Vector3 point, Vector3 direction, Vector3 force) { }
    public override void OnVehicleWasDamaged(Actor? source, float damage) { }
    public override void DisableInput() { }
    public override void EnableInput() { }
    public override void StartLadder(Ladder ladder) { }
    /// <summary>
    /// The transform is placed directly, but facingDirectionVector isn't touched, so he goes on
    /// turning from his earlier facing.
    /// </summary>
    public override void EndLadder(Vector3 exitPosition, Quaternion flatFacing) => Transform.SetPlace(exitPosition, flatFacing);
    public override void StartSeated(Seat seat) { }
    public override void EndSeated(Seat leftSeat, Vector3 exitPosition, Quaternion flatFacing, bool forcedByFallingOver) { }
    public override void StartRagdoll() { }
    public override void GettingUp() { }
    public override void ApplyRecoil(Vector3 impulse) { }
    /// <summary>
    /// Agrees to any stance without storing it; what he wants is still decided by posture.
    /// </summary>
    public override bool ChangeStance(Actor.Stance stance) => true;
    public override void ForceChangeStance(Actor.Stance stance) { }
    public override void StartClimbingSlope() { }
    public override void DisableMovement() { }
    public override void EnableMovement() { }
    /// <summary>
    /// The vector is added as it is, without frame time or a collision check, so the caller must
    /// pass the distance for this step and not a speed.
    /// </summary>
    public override void Move(Vector3 movement) => Transform.Position += movement;
    public override bool IsMovementEnabled() => false;
    public override bool IsOnPlayerSquad() => squad?.HasPlayerLeader() ?? false;
    public override void FillDriverSeat() { }
    public override void OnCancelParachute() { }
    public override bool FindCover() => false;
    /// <summary>
    /// Both entering and finding cover always fail, so LeaveCover has nothing to undo.
    /// </summary>
    public override bool EnterCover(CoverPoint coverPoint) => false;
    public override bool FindCoverAtPoint(Vector3 point) => false;
    public override bool FindCoverAwayFrom(Vector3 point) => false;
    public override bool FindCoverTowards(Vector3 direction) => false;
    public override void LeaveCover() { }
    public override bool IsTakingFire() => fire && !isSprinting;
    /// <summary>
    /// True only while the target exists and lives.
    /// </summary>
    public override bool HasSpottedTarget() => HasTarget();
    public override bool IsReadyToPickUpPassengers() => false;
    public override bool UseEyeMuzzle() => false;
    /// <summary>
    /// Returns the field unfiltered, so the actor may be dead; HasSpottedTarget makes that check.
    /// </summary>
    public override Actor? GetTarget() => target;
    public override bool IsAirborne() => false;
    public override Squad? GetSquad() => squad;
    public override bool IsAlert() => isAlert;
}
