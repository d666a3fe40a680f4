/*
 * Turns the bot's gaze in two stages: a wished direction, targetLookDirection, and the rotation
 * that follows it, lookRotation. LookAt, LookDirection, AiScan and ChooseLookDirection set the
 * wish. UpdateFacing then turns the rotation towards it and publishes facingDirectionVector, which
 * FacingDirection hands out. AiScan supplies glances for idle moments, and its timer doubles as
 * the pause that DisableAutoLookAround asks for. ApplyRecoil alters the rotation but not the wish,
 * so the following updates bring the aim back.
 */
namespace Game;

/// <summary>Decides where a bot looks and points his weapon.</summary>
public sealed partial class AiActorController
{
    private const float LOOK_TOWARDS_TARGET_DAMP = 0.005f, AIM_CONSTANT_SPEED = 5, SHORTEST_LOOK = 0.01f;
    private const float SCAN_LEVEL_CHANCE = 0.5f, LOOK_FORWARD_CHANCE = 0.7f, SCAN_MAX_EXTRA_NORMALIZED_HEIGHT = 0.2f, AI_MIN_SCAN_TIME = 0.8f, AI_MAX_SCAN_TIME = 3;

    /// <summary>
    /// Sway is added after the unit vector has been turned, so the length is only roughly 1.
    /// </summary>
    [State] public Vector3 facingDirectionVector = Vector3.UnitZ;
    private Quaternion lookRotation = Quaternion.Identity;
    private Vector3 targetLookDirection = Vector3.UnitZ;
    private bool freezeFacingDirection;
    internal TimedAction lookAroundDisabledAction = new(1);

    public override Vector3 FacingDirection() => facingDirectionVector;
    public override bool UseMuzzleDirection() => false;
    public override bool UseEyeMuzzle() => (hiding.inCover || IsInTemporaryCover()) && !IsMoving();

    public override void LookAt(Vector3 position) => LookDirection(position - actor.Position());

    public void LookDirection(Vector3 direction)
    {
        // A direction this short says nothing about where to look, so the last wish stays. Asking
        // him to look at his own position therefore changes nothing.
        if (direction.Length() >= SHORTEST_LOOK)
            targetLookDirection = direction;
    }

    public void DisableAutoLookAround(float duration) => lookAroundDisabledAction.StartLifetime(duration);
    public void FreezeFacingDirection(bool frozen = true) => freezeFacingDirection = frozen;

    /// <summary>Turns the bot to where he aims. All bots do this at the same time, on several cores.</summary>
    internal void UpdateFacing()
    {
        // The bot's own offset shifts the phase of his sway, so that bots do not sway in step.
        var time = Clock.Time + randomTimeOffset;
        // The facing is taken before this call turns the rotation, so it shows the turn reached in
        // the previous call.
        facingDirectionVector = Vector3.Transform(Vector3.UnitZ, lookRotation) + Sway(time, 3.1f, 5.3f, 3.7f) * PARAMETERS.AIM_BASE_SWAY;
        UpdateLean();
        ChooseLookDirection(time);
        var wanted = Maths.Look(targetLookDirection);
        lookRotation = SMath.DampSlerp(lookRotation, wanted, LOOK_TOWARDS_TARGET_DAMP, Clock.FrameTime);
        // The damped turn slows as it nears its goal, so a constant turn is added to finish it.
        // The dot product is the cosine of half the angle: 0.999999 means about 0.16 degrees left,
        // which is close enough. Abs is needed because a quaternion and its negative are the same
        // rotation.
        if (MathF.Abs(Quaternion.Dot(lookRotation, wanted)) <= 0.999999f)
            lookRotation = Maths.TurnTowards(lookRotation, wanted, AIM_CONSTANT_SPEED * Clock.FrameTime);
    }

    private void ChooseLookDirection(float time)
    {
        var weapon = actor.activeWeapon;
        // The first case that applies wins. If none does, as for an alert bot in a seat without a
        // target, the wish from AiScan or LookAt stays. An alert bot on foot with a path has it
        // overwritten here by the point ahead.
        if (smoke.IsDeployingSmoke())
            targetLookDirection = smoke.WayToTarget();
        else if (!isAlert)
            targetLookDirection = actor.seat ? actor.seat.Transform.Forward : hasPath ? currentWaypoint - lastWaypoint : targetLookDirection;
        else if (IsRepairing())
            targetLookDirection = targetRepairVehicle!.Transform.Position - (actor.Position() + new Vector3(0, 0.4f, 0));
        else if (HasSpottedTarget())
            LookDirection(weapon ? shooting.WayToTarget() + Sway(time, 4.1f, 7.3f, 5.7f) * shooting.GetSwingMagnitude() : target!.CenterPosition() - actor.CenterPosition());
        else if (hasPath && !actor.seat)
            targetLookDirection = walking.infantryPathLookAheadPoint - actor.CenterPosition();
    }

    private static Vector3 Sway(float time, float x, float y, float z) => new(MathF.Sin(x * time), MathF.Cos(y * time), MathF.Cos(z * time));

    /// <summary>
    /// The facing weighs 20, so a sideways kick of 1 after the multiplier turns him by about 3
    /// degrees. A negative Z in the impulse lifts the aim.
    /// </summary>
    public override void ApplyRecoil(Vector3 impulse) =>
        lookRotation = Maths.Look(20 * facingDirectionVector + PARAMETERS.RECOIL_MULTIPLIER * new Vector3(impulse.X, -impulse.Z, 0));

    /// <summary>Makes the bot look around while he has nobody to fight.</summary>
    private void AiScan()
    {
        if (!lookAroundDisabledAction.TrueDone() || freezeFacingDirection || HasSpottedTarget())
            return;
        // Cover comes first, then a turret with limited traverse, so that he does not look where
        // he is shielded or cannot aim. A leader skips the look across the map and watches the
        // way.
        var direction = hiding.inCover && hiding.cover ? hiding.cover.Transform.Forward + 0.2f * Dice.Game.InsideSphere
            : actor.activeWeapon is MountedWeapon { IsAlive: true } gun && gun.IsClampedTurret() ? gun.GetClampedTurretRandomLookDirection()
            : !isSquadLeader && Dice.Game.Chance(SCAN_LEVEL_CHANCE) ? LookAcrossMap() : LookAlongWay();
        // Zero means that there was nothing to look at. The old wish stays, but the timer below
        // still starts, so the next try waits too.
        if (direction != Vector3.Zero)
            targetLookDirection = direction;
        lookAroundDisabledAction.StartLifetime(Dice.Game.Range(AI_MIN_SCAN_TIME, AI_MAX_SCAN_TIME));
    }

    private Vector3 LookAcrossMap()
    {
        var points = ActorManager.instance.spawnPoints;
        if (points.Length == 0)
            return Vector3.Zero;
        // Squaring favours places near the first spawn point: 0.5 becomes 0.25. Draws of 1 or more
        // are capped to the second point itself.
        var share = Dice.Game.Range(0f, 1.2f);
        var place = Vector3.Lerp(Dice.Game.Pick(points).Transform.Position, Dice.Game.Pick(points).Transform.Position, MathF.Min(share * share, 1));
        // The extra height is added to a unit vector, so a level look rises by at most about 11
        // degrees.
        return (place - actor.CenterPosition()).Normalized() + new Vector3(0, Dice.Game.Range(0, SCAN_MAX_EXTRA_NORMALIZED_HEIGHT), 0);
    }

    private Vector3 LookAlongWay()
    {
        var looksAhead = isSquadLeader || isSprinting || Dice.Game.Chance(LOOK_FORWARD_CHANCE);
        var direction = isSprinting ? Vector3.Zero : 0.5f * facingDirectionVector + Dice.Game.InsideSphere;
        if (hasPath && looksAhead)
            direction += 1.5f * actor.Velocity().Normalized();
        // The bias is in metres and not normalized, so it grows as he stands further from the
        // others. An average of 4 m weighs 0.4 when he looks ahead, against 1.5 for his movement,
        // but 1.6 when he does not.
        direction = (direction + SquadFacingBias() * (looksAhead ? 0.1f : 0.4f)).Normalized();
        var height = isSprinting ? 0 : direction.Y * Dice.Game.Range(0.1f, 1f);
        // Looks downwards are flattened to a fifth, so -0.25 becomes -0.05 and he does not stare
        // at the ground.
        return direction with { Y = height < 0 ? height * 0.2f : height };
    }

    /// <summary>A direction away from the rest of the squad, so that together its members watch all sides.</summary>
    private Vector3 SquadFacingBias()
    {
        var sum = Vector3.Zero;
        if (squad is null || squad.members.Count < 2)
            return sum;
        foreach (var member in squad.members)
            sum += actor.Position() - member.actor.Position();
        // The bot himself is in the list and adds zero, so the average is over the others. The
        // check above keeps this from dividing by zero.
        return sum / (squad.members.Count - 1);
    }
}
