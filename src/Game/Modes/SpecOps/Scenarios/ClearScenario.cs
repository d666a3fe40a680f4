namespace Game;

/// <summary>A task: take a place, by its flag or by killing its guards.</summary>
public sealed class ClearScenario : SpecOpsScenario
{
    public override void Initialize(SpecOpsMode mode, SpawnPoint point)
    {
        base.Initialize(mode, point);
        if (point is CapturePoint flag)
            flag.canCapture = true;
        var name = GameModeBase.PlaceName(point.shortName);
        objective = ObjectiveUi.CreateObjective(GameManager.Localized($"肃清{name}", $"Clear {name}"), SpawnPointObjectivePosition());
    }

    public override bool DetectionTest() => spawn is CapturePoint && spawn.owner != specOps.defendingTeam;
    public override bool IsCompletedTest() => spawn.owner == specOps.attackingTeam || actors.TrueForAll(static actor => actor.dead);
    /// <summary>Does nothing: killing the guards is the task itself, and its completion is reported already.</summary>
    public override void OnAllDefendersDead() { }
}
