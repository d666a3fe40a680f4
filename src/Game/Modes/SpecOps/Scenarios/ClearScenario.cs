namespace Game;

/// <summary>A place to take: by its flag, or from its guards.</summary>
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
    /// <summary>Does nothing: to kill the guards is the task itself, and told as such.</summary>
    public override void OnAllDefendersDead() { }
}
