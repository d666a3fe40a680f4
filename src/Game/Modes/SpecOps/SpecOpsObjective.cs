namespace Game;

/// <summary>Something that the squad has to do, with its line in the list of objectives.</summary>
public abstract class SpecOpsObjective
{
    /// <summary>The line in the list; null for a patrol that the squad need not fight.</summary>
    public ObjectiveEntry? objective;
    public SpecOpsMode specOps = null!;

    /// <summary>Completes the objective. Returns false if it was completed already, or is not in the list.</summary>
    public virtual bool CompleteObjective()
    {
        if (!objective || objective.isCompleted)
            return false;
        objective.SetCompleted();
        specOps.OnObjectiveCompleted(this);
        return true;
    }

    public virtual bool IsCompletedTest() => false;

    public virtual void Update()
    {
        if (objective && !objective.isCompleted && IsCompletedTest())
            CompleteObjective();
    }
}
