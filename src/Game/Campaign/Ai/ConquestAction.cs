namespace Game;

/// <summary>Something that the computer opponent could do about one place: attack it, defend it, occupy it or recruit there.</summary>
public sealed class ConquestAction(LevelClickable destination)
{
    public enum Type { Attack, Defend, CaptureNeutral, Idle, Recruit }

    public readonly LevelClickable destination = destination;
    /// <summary>The opponent's places from which battalions could take part.</summary>
    public List<LevelClickable> possibleSources = [];
    public int allAvailableSoldiersCount;
    public ConquestActionDecisionData decision;
    public Type type = Type.Idle;
    public int minSourceEnemyHQDistance = int.MaxValue;

    public void GenerateType(WorldState worldState)
    {
        var state = worldState.GetLevelState(destination);
        type = destination.owner == worldState.theirTeam ? Type.Attack
            : destination.owner == -1 ? Type.CaptureNeutral
            : state.recruitAvailable ? Type.Recruit
            : state.enemyArmyDistance < 2 ? Type.Defend
            : Type.Idle;
    }

    public bool IsMoveSequence() => type != Type.Recruit;
    public bool IsValid() => type == Type.Recruit || decision.IsValid() && allAvailableSoldiersCount >= decision.min;

    public override string ToString() => $"ConquestAction: type={type}, destination={destination.displayName}, sources={possibleSources.Count}, decision={decision}";
}
