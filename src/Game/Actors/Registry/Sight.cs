namespace Game;

/// <summary>
/// Finds out who sees and hears whom, and whom each soldier should fight. The answers come from tables that a sweep over all pairs of
/// enemies keeps up to date, a few pairs in each frame.
/// </summary>
internal sealed partial class Sight(ActorManager registry)
{
    private const int CAN_SEE_RAY_NO_VEHICLE_MASK = Masks.Sight, CAN_SEE_RAY_INCLUDE_VEHICLE_MASK = Masks.SightAndVehicles, CAN_SEE_RAYCAST_SAMPLES = 2;
    private const int AI_VISION_OCCLUDER_MASK = 1 << Masks.SIGHT_BLOCKER_LAYER;
    private const float CAN_SEE_RAY_HORIZONTAL_JITTER = 0.05f, CAN_SEE_RAY_VERTICAL_JITTER = 0.1f, CAN_HEAR_MOVEMENT_PROXIMITY_SOUNDS_RANGE = 15;
    private const float PARACHUTE_DISTANCE = 150;

    /// <summary>
    /// For each pair of enemies, whether they see each other. The indices are their numbers in their teams; that of team 0 comes first.
    /// </summary>
    private bool[,] actorsCanSeeEachOther = new bool[0, 0];
    private bool[] teammateActorCanSeePlayer = [], actorCanHearEnemy = [];
    /// <summary>For each soldier, the target that the last sweep found, and the best one that the current sweep has found so far.</summary>
    private Actor?[] nextTarget = [], pendingNextTarget = [];
    private float[] nextTargetDistance = [];

    public bool ActorsCanSeeEachOther(Actor a, Actor b)
    {
        if (a is ForcedAiTarget || b is ForcedAiTarget)
            return CanSeeRayTest(a, b, EyeOrigin(a), EyeOrigin(b));     // dummies have no place in the table
        if (a.team == 1)
            (a, b) = (b, a);
        var table = actorsCanSeeEachOther;
        return a.team == 0 && b.team == 1 && a.teamActorIndex < table.GetLength(0) && b.teamActorIndex < table.GetLength(1) && table[a.teamActorIndex, b.teamActorIndex];
    }

    public bool ActorCanSeePlayer(Actor a)
    {
        if (GameManager.IsSpectating())
            return true;
        var player = registry.player;
        if (!player || a.team != player.team)
            return player && ActorsCanSeeEachOther(a, player);
        return a.teamActorIndex < teammateActorCanSeePlayer.Length && teammateActorCanSeePlayer[a.teamActorIndex];
    }

    public static float ActorsDistance(Actor a, Actor b) => Vector3.Distance(EyeOrigin(a), EyeOrigin(b));

    public Actor? GetNextTargetOfActor(Actor actor) => actor.actorIndex < nextTarget.Length ? nextTarget[actor.actorIndex] : null;
    public bool ActorCanHearEnemy(Actor actor) => actor.actorIndex < actorCanHearEnemy.Length && actorCanHearEnemy[actor.actorIndex];
    private static bool ActorCanBeHeard(Actor actor) => actor.cachedIsHighlighted || actor.seat && actor.seat.vehicle is { IsAlive: true, isTurret: false };

    private static Vector3 GetEyeOrigin(Vector3 actorRootPosition, Actor.Stance stance, out float verticalJitter)
    {
        verticalJitter = stance == Actor.Stance.Prone ? 0 : CAN_SEE_RAY_VERTICAL_JITTER;
        return actorRootPosition + new Vector3(0, stance switch { Actor.Stance.Stand => 1.4f, Actor.Stance.Crouch => 0.7f, _ => 0.2f }, 0);
    }

    private static Vector3 EyeOrigin(Actor actor) => GetEyeOrigin(actor.Position(), actor.stance, out _);

    /// <summary>
    /// Whether nothing blocks the view between the eyes of two soldiers. Vehicles do not hide those who sit in them. A ray misses smoke in which
    /// it begins, so smoke is looked for from both ends.
    /// </summary>
    public static bool CanSeeRayTest(Actor a, Actor b, Vector3 aOrigin, Vector3 bOrigin) =>
        !Physics.Linecast(aOrigin, bOrigin, a.seat || b.seat ? CAN_SEE_RAY_NO_VEHICLE_MASK : CAN_SEE_RAY_INCLUDE_VEHICLE_MASK)
        && !Physics.Linecast(bOrigin, aOrigin, AI_VISION_OCCLUDER_MASK);

    /// <summary>Whether two soldiers see each other. Tries two lines, between slightly different points of their heads.</summary>
    public static bool DoCanSeeCheck(Actor a, Actor b, out float distance)
    {
        var aOrigin = GetEyeOrigin(a.Position(), a.stance, out var aJitter);
        var bOrigin = GetEyeOrigin(b.Position(), b.stance, out var bJitter);
        distance = Vector3.Distance(aOrigin, bOrigin);
        if (a.controller is AiActorController { slowTargetDetection: true } || b.controller is AiActorController { slowTargetDetection: true })
            return CanSeeRayTest(a, b, aOrigin, bOrigin);
        for (var i = 0; i < CAN_SEE_RAYCAST_SAMPLES; i++)
        {
            aOrigin += Dice.Game.InsideSphere * new Vector3(CAN_SEE_RAY_HORIZONTAL_JITTER, aJitter, CAN_SEE_RAY_HORIZONTAL_JITTER);
            bOrigin += Dice.Game.InsideSphere * new Vector3(CAN_SEE_RAY_HORIZONTAL_JITTER, bJitter, CAN_SEE_RAY_HORIZONTAL_JITTER);
            if (CanSeeRayTest(a, b, aOrigin, bOrigin))
                return true;
        }
        return false;
    }

    /// <summary>Whether a bot prefers this visible enemy to the one that he has found so far.</summary>
    private bool ShouldTarget(Actor actor, Actor target, float distance, out float modifiedDistance)
    {
        modifiedDistance = target.visibilityDistanceModifier + distance;
        if (!actor.aiControlled || target.isIgnored)
            return false;
        var mind = (AiActorController)actor.controller;
        var isSquadTarget = mind.squad?.attackTarget == target;
        var isHeard = target.makesProximityMovementNoise && distance < CAN_HEAR_MOVEMENT_PROXIMITY_SOUNDS_RANGE;
        if (!isHeard && !isSquadTarget && !(mind.CanSeeActorFOV(target) && mind.CanSeeActorFog(target, modifiedDistance)))
            return false;
        if (isSquadTarget)
            modifiedDistance = 0;
        else if (target.IsHighPriorityTarget())
            modifiedDistance *= 0.5f;
        else if (target.parachuteDeployed)
            modifiedDistance += PARACHUTE_DISTANCE;
        if (modifiedDistance >= nextTargetDistance[actor.actorIndex] || modifiedDistance > mind.GetFocusRange(target.GetFocusType()))
            return false;
        var weapon = actor.activeWeapon;
        if (weapon && weapon.IsMountedWeapon() && !weapon.CanAimAt(target.Position()))
            return false;
        var effectiveness = mind.GetEffectivenessAgainst(target);
        return effectiveness != AiActorController.EvaluatedWeaponEffectiveness.No
            && (isSquadTarget || effectiveness == AiActorController.EvaluatedWeaponEffectiveness.Preferred
                || !mind.OnlyAllowPreferredOrHighPriorityTargets() || target.IsHighPriorityTarget());
    }
}
