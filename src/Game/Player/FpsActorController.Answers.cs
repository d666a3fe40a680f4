namespace Game;

/// <summary>
/// Answers to questions that an <see cref="Actor"/> asks the controller of any soldier. Most of them only matter for bots, so the player's
/// answer is always the same.
/// </summary>
public sealed partial class FpsActorController
{
    public override bool UseMuzzleDirection() => false;
    public override bool UseEyeMuzzle() => false;
    public override bool ProjectToGround() => false;
    public override bool IdlePose() => false;
    public override bool IsAlert() => true;
    public override Transform? WeaponParent() => weaponParent;
    public override Transform? TpWeaponParent() => tpWeaponParent;

    /// <summary>The point where the player wants to spawn; null while he is choosing.</summary>
    public override SpawnPoint? SelectedSpawnPoint()
    {
        var chosen = MinimapUi.SelectedSpawnPoint();
        return LoadoutUi.IsOpen() ? null : chosen ? chosen : ActorManager.RandomSpawnPointForTeam(actor.team);
    }

    // The player finds paths, cover and enemies himself, so none of this does anything for him.
    public override bool HasPath() => true;
    public override bool IsReadyToPickUpPassengers() => true;
    public override Vector3 PathEndPoint() => default;
    public override void MarkReachedWaypoint() { }
    public override void StartClimbingSlope() { }
    public override void LookAt(Vector3 position) { }
    public override void OnCancelParachute() { }
    public override bool FindCover() => false;
    public override bool EnterCover(CoverPoint coverPoint) => false;
    public override bool FindCoverAtPoint(Vector3 point) => false;
    public override bool FindCoverAwayFrom(Vector3 point) => false;
    public override bool FindCoverTowards(Vector3 direction) => false;
    public override void LeaveCover() { }
    public override bool IsTakingFire() => false;
    public override bool HasSpottedTarget() => false;
    public override Actor? GetTarget() => null;

    public override bool CurrentWaypoint(out Vector3 waypoint)
    {
        waypoint = default;
        return false;
    }
}
