namespace Game;

public sealed partial class FpsActorController
{
    public override Vector3 FacingDirection() => Transform.Forward;
    public override bool UseMuzzleDirection() => false;
    public override Vector3 Velocity() => Vector3.Zero;
    public override bool IsMoving() => false;
    public override bool OnGround() => true;
    public override bool Fire() => false;
    public override bool ProjectToGround() => false;
    public override Vector2 AimInput() => default;
    public override float RangeInput() => 0;
    public override Vector3 SwimInput() => default;
    public override bool ForceStopVehicle() => false;
    public override Vector2 BoatInput() => default;
    public override Vector2 CarInput() => default;
    public override Vector4 HelicopterInput() => default;
    public override Vector4 AirplaneInput() => default;
    public override float LadderInput() => 0;
    public override float Lean() => 0;
    public override bool Jump() => false;
    public override bool Crouch() => false;
    public override bool Prone() => false;
    public override bool Aiming() => false;
    public override bool Reload() => false;
    public override bool SwitchFireMode() => false;
    public override bool NextSightMode() => false;
    public override bool PreviousSightMode() => false;
    public override bool DeployParachute() => false;
    public override bool Countermeasures() => false;
    public override bool IsSprinting() => false;
    public override bool UseSprintingAnimation() => false;
    public override bool HoldingSprint() => false;
    public override bool IdlePose() => false;
    public override SpawnPoint? SelectedSpawnPoint() => ActorManager.RandomSpawnPointForTeam(actor.team);
    public override Transform? WeaponParent() => null;
    public override Transform? TpWeaponParent() => null;
    public override WeaponManager.LoadoutSet? GetLoadout() => RunForever.ins.ChoseWeapons;
    public override bool IsGroupedUp() => false;
    public override Vector2 ParachuteInput() => default;
    public override void SwitchedToWeapon(Weapon? weapon) { }
    public override void ChangeAimFieldOfView(float fov) { }
    public override void ReceivedDamage(bool friendlyFire, float damage, float balanceDamage, Vector3 point, Vector3 direction, Vector3 force) { }
    public override void OnVehicleWasDamaged(Actor? source, float damage) { }
    public override void DisableInput() { }
    public override void EnableInput() { }
    public override void StartLadder(Ladder ladder) { }
    public override void EndLadder(Vector3 exitPosition, Quaternion flatFacing) { }
    public override void StartSeated(Seat seat) { }
    public override void EndSeated(Seat leftSeat, Vector3 exitPosition, Quaternion flatFacing, bool forcedByFallingOver) { }
    public override void StartRagdoll() { }
    public override void GettingUp() { }
    public override void EndRagdoll() { }
    public override void Die(Actor? killer) { }
    public override void SpawnAt(Vector3 position, Quaternion rotation) { }
    public override void ApplyRecoil(Vector3 impulse) { }
    public override bool ChangeStance(Actor.Stance stance) => true;
    public override void ForceChangeStance(Actor.Stance stance) { }
    public override void StartClimbingSlope() { }
    public override void DisableMovement() { }
    public override void EnableMovement() { }
    public override void Move(Vector3 movement) { }
    public override bool IsMovementEnabled() => true;
    public override bool IsOnPlayerSquad() => true;
    public override void LookAt(Vector3 position) { }
    public override void FillDriverSeat() { }
    public override void OnCancelParachute() { }
    public override bool FindCover() => false;
    public override bool EnterCover(CoverPoint coverPoint) => false;
    public override bool FindCoverAtPoint(Vector3 point) => false;
    public override bool FindCoverAwayFrom(Vector3 point) => false;
    public override bool FindCoverTowards(Vector3 direction) => false;
    public override void LeaveCover() { }
    public override void OnAssignedToSquad(Squad squad) { }
    public override void OnDroppedFromSquad() { }
    public override void ChangeToSquad(Squad squad) { }
    public override bool IsTakingFire() => false;
    public override bool HasSpottedTarget() => false;
    public override bool HasPath() => false;
    public override bool IsReadyToPickUpPassengers() => false;
    public override bool UseEyeMuzzle() => false;
    public override Actor? GetTarget() => null;
    public override Vector3 PathEndPoint() => default;
    public override bool IsAirborne() => false;
    public override Squad? GetSquad() => playerSquad;
    public override bool IsAlert() => true;

    public override bool CurrentWaypoint(out Vector3 waypoint)
    {
        waypoint = default;
        return false;
    }

    public override void MarkReachedWaypoint() { }
}
