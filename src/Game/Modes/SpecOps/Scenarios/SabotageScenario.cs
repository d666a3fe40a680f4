/*
 * Scatters ammunition crates around a guarded place and counts those that disappear. Initialize
 * places the crates before the base class creates the guards, so a place without room throws while
 * no guard exists yet. After that, Update is the only place that counts losses: it drops dead
 * crates from the list, raises the total and rewrites the objective's text. The completion and
 * detection tests only read that total.
 */
namespace Game;

/// <summary>A task: blow up most of the ammunition crates that stand among guards.</summary>
public sealed class SabotageScenario : SpecOpsScenario
{
    /// <summary>
    /// Up to two crates may be left standing: of five, three must go, and of two, still one,
    /// because Initialize demands at least one.
    /// </summary>
    private const int TARGET_COUNT = 5, TARGETS_TO_CLEAR_REMAINING = 2, PLACING_ATTEMPTS = 100;
    private const float REMOVE_EXISTING_CRATES_DISTANCE = 200, SPREAD = 20, SPREAD_UPWARDS = 0.1f, LOWEST_ROOF = 1, SAFE_DISTANCE = 15, MARKED_FROM = 60;
    private static readonly Vector3 crateHalfSize = new(0.45f, 0.4f, 0.45f);

    public int destroyedTargets, targetsToDestroy;
    /// <summary>The crates that still stand.</summary>
    internal readonly List<Destructible> targets = [];

    public override void Initialize(SpecOpsMode mode, SpawnPoint point)
    {
        RemoveExistingResupplyCrate(point);
        PlaceTargets(point, mode.sabotagePrefab!);
        if (targets.Count == 0)
            throw new InvalidOperationException("There is no room for crates");
        targetsToDestroy = Math.Max(1, targets.Count - TARGETS_TO_CLEAR_REMAINING);
        base.Initialize(mode, point);
        objective = ObjectiveUi.CreateObjective(GetObjectiveText(), SpawnPointObjectivePosition());
    }

    public override bool IsCompletedTest() => destroyedTargets >= targetsToDestroy;
    public override bool DetectionTest() => destroyedTargets > 0;

    public override void Update()
    {
        base.Update();
        // A crate may be dead or already removed from the scene, so both are tested. Taking it off
        // the list ensures that it is counted once.
        var gone = targets.RemoveAll(static crate => !crate || crate.isDead);
        // NearestTo reads the first crate, so the list must not be empty. Without a living player
        // controller the marker stays where it is.
        if (targets.Count > 0 && FpsActorController.instance is { IsAlive: true, Transform: { Position: var player } } && Vector3.Distance(player, spawn.Transform.Position) < MARKED_FROM)
            objective!.SetWorldTarget(NearestTo(player).Transform.Position + Vector3.UnitY);
        if (gone == 0)
            return;
        // The base update has already run its detection test, so calm guards react to the first
        // loss one update later.
        destroyedTargets += gone;
        objective!.SetText(GetObjectiveText());
    }

    internal override void Finish(Squad squad)
    {
        // The squad walks until its leader is within 15 metres, then breaks the crate. The total
        // is left to Update.
        var crate = targets[0];
        if (Vector3.Distance(squad.leader!.actor.Position(), crate.Transform.Position) < SAFE_DISTANCE)
            crate.Shatter();
        else if (!squad.leader.HasPath())
            squad.MoveTo(crate.Transform.Position);
    }

    private Destructible NearestTo(Vector3 place)
    {
        var nearest = targets[0];
        foreach (var crate in targets)
            if (Vector3.Distance(crate.Transform.Position, place) < Vector3.Distance(nearest.Transform.Position, place))
                nearest = crate;
        return nearest;
    }

    private string GetObjectiveText() => GameManager.Localized($"炸毁弹药箱 {destroyedTargets}/{targetsToDestroy}", $"Destroy Ammo Crates {destroyedTargets}/{targetsToDestroy}");

    private static void RemoveExistingResupplyCrate(SpawnPoint point)
    {
        // Distance is measured from this point, so supply crates of neighbouring places within 200
        // metres go too.
        foreach (var crate in Scenes.FindAll<ResupplyCrate>())
            if (Vector3.Distance(crate.Transform.Position, point.Transform.Position) < REMOVE_EXISTING_CRATES_DISTANCE)
                crate.Object.Destroy();
    }

    /// <summary>Puts the crates on the ground where men can go: not on roofs, in walls or in the lake.</summary>
    private void PlaceTargets(SpawnPoint point, SceneObject crate)
    {
        for (var attempt = 0; attempt < PLACING_ATTEMPTS && targets.Count < TARGET_COUNT; attempt++)
        {
            // The random offset is stretched to 20 sideways but only 20 × 0.1 = 2 up or down.
            var place = point.Transform.Position + SPREAD * Dice.Game.InsideSphere * new Vector3(1, SPREAD_UPWARDS, 1);
            // A rejected place still uses up an attempt, so the loop ends even where nothing fits.
            if (PathfindingManager.FindClosestNode(place, PathfindingBox.Type.Infantry) is not { } node || node.Tag == PathfindingManager.UNDERWATER_TAG)
                continue;
            var mesh = node.RandomPointOnSurface();
            // The ray searches from 10 above the mesh to 10 below it. Ground more than 1 above the
            // mesh counts as a roof.
            if (!Physics.Raycast(mesh + 10 * Vector3.UnitY, -Vector3.UnitY, out var ground, 20, Masks.Ground) || ground.Point.Y > mesh.Y + LOWEST_ROOF || WaterLevel.IsInWater(ground.Point))
                continue;
            var rotation = SMath.LookRotationRespectUp(Dice.Game.InsideSphere, ground.Normal);
            // The box is lifted by 0.4 + 0.15 = 0.55, so its underside clears the ground by 0.15;
            // otherwise the ground itself could count as an obstacle.
            var middle = ground.Point + (crateHalfSize.Y + 0.15f) * ground.Normal;
            if (!Physics.CheckBox(middle, crateHalfSize, rotation, Masks.Ground))
                targets.Add(crate.Copy(null, ground.Point, rotation).GetInChildren<Destructible>()!);
        }
    }
}
