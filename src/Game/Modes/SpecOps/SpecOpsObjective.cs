namespace Game;

/// <summary>Something that the squad has to do, with its line in the list of objectives.</summary>
public abstract class SpecOpsObjective
{
    /// <summary>None for a patrol that nobody asked to fight.</summary>
    public ObjectiveEntry? objective;
    public SpecOpsMode specOps = null!;

    /// <returns>Whether it was open until now.</returns>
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
