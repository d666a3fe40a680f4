/*
 * Forwards calls to the objects that hold the bot's state: wayfinding, walking, watching,
 * targeting, shooting, choice and hiding. No state is stored here, so a property shows what its
 * owner holds at that moment, and the rest of the class reads it the same way. A few members do
 * more than forward: some set a flag directly in one of those objects, and Move and EndLadder
 * change the Transform itself.
 */
namespace Game;

/// <summary>What a soldier's body, squads, modes and scripts ask of a bot. Each call is passed on to the part of his mind that answers it.</summary>
public sealed partial class AiActorController
{
    public bool calculatingPath => wayfinding.calculatingPath;
    public bool isDefaultMovementOverridden => wayfinding.isDefaultMovementOverridden;
    public Vector3 lastGotoPoint => wayfinding.lastGotoPoint;
    public bool HasGoneTo(Vector3 place, float range) => wayfinding.HasGoneTo(place, range);
    /// <summary>
    /// Wider than hasPath, which knows only ways on foot: a bot whom FlyTo has sent somewhere has a
    /// path here too.
    /// </summary>
    public override bool HasPath() => hasPath || hasFlightTargetPosition;
    /// <summary>
    /// Holds for flights as well, since FlyTo writes its destination to the same field.
    /// </summary>
    public override Vector3 PathEndPoint() => wayfinding.lastGotoPoint;
    public void OverrideDefaultMovement() => wayfinding.OverrideDefaultMovement();
    /// <summary>
    /// Only clears the flag; a path that was set under the override is not cancelled here.
    /// </summary>
    public void ReleaseDefaultMovementOverride() => wayfinding.isDefaultMovementOverridden = false;
    public PathfindingBox.Type GetPathfindingGraphType() => wayfinding.GetPathfindingGraphType();
    public void Goto(Vector3 destination, bool isMovementOverride = false) => wayfinding.Goto(destination, isMovementOverride);
    public void Goto(Squad.MovePathSegment segment, bool isMovementOverride) => wayfinding.Goto(segment, isMovementOverride);
    public void Goto(Vector3 destination, List<Vector3>? appendedNodes, PathfindingBox.Type graphType, bool isMovementOverride) => wayfinding.Goto(destination, appendedNodes, graphType, isMovementOverride);
    /// <summary>
    /// DiveFromDanger calls this with lastGotoPoint, so that he goes on to where he was heading
    /// before he fled.
    /// </summary>
    internal void Send(Vector3 destination) => wayfinding.Send(destination);
    public void GotoDirect(Vector3 targetPoint, bool isMovementOverride = false) => wayfinding.GotoDirect(targetPoint, isMovementOverride);
    public void CancelPath(bool isMovementOverride = false) => wayfinding.CancelPath(isMovementOverride);
    public void RecalculatePath() => wayfinding.RecalculatePath();
    public void EnableAlternativePathPenalty() => wayfinding.EnableAlternativePathPenalty();

    public bool hasPath => walking.hasPath;
    public Vector3 currentWaypoint => walking.currentWaypoint;
    /// <summary>
    /// Together with currentWaypoint it gives the direction of the present leg, along which a bot
    /// who is not alert looks.
    /// </summary>
    public Vector3 lastWaypoint => walking.lastWaypoint;
    public bool hasParachuteLandPosition => walking.hasParachuteLandPosition;
    public Vector3 parachuteLandPosition => walking.parachuteLandPosition;
    public Vector3 NextVelocity => walking.NextVelocity;
    public bool IsHalted() => walking.IsHalted();
    public override bool IsMoving() => walking.IsMoving();
    /// <summary>
    /// Only raises a flag; the path does not advance within this call.
    /// </summary>
    public override void MarkReachedWaypoint() => walking.reachedWaypoint = true;
    public override Vector3 Velocity() => walking.Velocity();
    public override Vector3 SwimInput() => walking.SwimInput();
    public override Vector2 ParachuteInput() => walking.ParachuteInput();
    public override void OnCancelParachute() => walking.OnCancelParachute();
    public override float LadderInput() => walking.LadderInput();
    /// <summary>
    /// The movement is a distance and not a velocity: no frame time is applied here, so the caller
    /// must have done that.
    /// </summary>
    public override void Move(Vector3 movement) => Transform.Position += movement;
    public override void EndLadder(Vector3 exitPosition, Quaternion flatFacing) => Transform.SetPlace(exitPosition, flatFacing);

    public override bool CurrentWaypoint(out Vector3 waypoint)
    {
        // Filled in even when there is no path, so callers must check the result before they use
        // the point.
        waypoint = currentWaypoint;
        return hasPath;
    }

    public bool slowTargetDetection => watching.slowTargetDetection;
    public float targetDetectionProgress => watching.targetDetectionProgress;
    public void ActivateSlowTargetDetection(float detectionRate) => watching.ActivateSlowTargetDetection(detectionRate);
    /// <summary>
    /// Clears the flag without resetting the progress here. SetAlert clears the same flag, so an
    /// alarmed bot does not stay slow to notice enemies.
    /// </summary>
    public void DeactivateSlowTargetDetection() => watching.slowTargetDetection = false;
    public bool CanSeeActorFOV(Actor enemy) => watching.CanSeeActorFOV(enemy);
    public bool CanSeePointFOV(Vector3 point) => watching.CanSeePointFOV(point);
    public bool CanSeeActorFog(Actor enemy, float modifiedDistance) => watching.CanSeeActorFog(enemy, modifiedDistance);
    public float GetFocusRange(FocusType type) => watching.GetFocusRange(type);
    public void MarkTakingFireFrom(Vector3 direction) => watching.MarkTakingFireFrom(direction);
    /// <summary>
    /// Has wide effects: it alerts a calm bot, makes an alert one crouch even while he moves, and
    /// ends a leader's free sprint towards his cluster.
    /// </summary>
    public override bool IsTakingFire() => watching.IsTakingFire();

    /// <summary>
    /// Null when he has none, so ask HasSpottedTarget first, as ChooseLookDirection does before it
    /// relies on the target.
    /// </summary>
    public Actor? target => targeting.target;
    /// <summary>
    /// Decides much of his pace: beyond 50 m he may sprint in spite of a target, and nearer he
    /// slows to 2 m/s unless he charges.
    /// </summary>
    public float targetDistance => targeting.targetDistance;
    public override Actor? GetTarget() => targeting.target;
    public bool HasTarget() => targeting.HasTarget();
    public override bool HasSpottedTarget() => targeting.HasSpottedTarget();
    public void DropTarget() => targeting.DropTarget();
    public bool OnlyAllowPreferredOrHighPriorityTargets() => targeting.OnlyAllowPreferredOrHighPriorityTargets();
    public override void OnVehicleWasDamaged(Actor? source, float damage) => targeting.OnVehicleWasDamaged(source, damage);

    public override bool Fire() => shooting.Fire();
    public override bool Reload() => shooting.Reload();
    public bool JustFired() => shooting.JustFired();
    public bool IsMeleeCharging() => shooting.IsMeleeCharging();
    public EvaluatedWeaponEffectiveness GetEffectivenessAgainst(Actor enemy) => choice.GetEffectivenessAgainst(enemy);

    /// <summary>
    /// Also true while he is still on his way there; InCover tells whether he has arrived.
    /// </summary>
    public bool HasCover() => hiding.cover;
    public bool InCover() => hiding.inCover;
    public bool IsInTemporaryCover() => hiding.IsInTemporaryCover();
    /// <summary>
    /// Searches around the place where he stands now, not around the end of his path.
    /// </summary>
    public override bool FindCover() => hiding.FindCoverAtPoint(actor.Position());
    public override bool FindCoverAtPoint(Vector3 point) => hiding.FindCoverAtPoint(point);
    public override bool FindCoverAwayFrom(Vector3 point) => hiding.FindCoverAwayFrom(point);
    public override bool FindCoverTowards(Vector3 direction) => hiding.FindCoverTowards(direction);
    public override bool EnterCover(CoverPoint coverPoint) => hiding.EnterCover(coverPoint);
    /// <summary>
    /// While he holds cover, EndRagdoll sends him back to it. Whoever sends him elsewhere should
    /// call this first, as Repair and FleeAndDiveFrom do.
    /// </summary>
    public override void LeaveCover() => hiding.LeaveCover();
}
