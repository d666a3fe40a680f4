namespace Game;

/// <summary>Lets a soldier who follows the path of a mission lean to one side from here on, or stand straight again: to look around a corner.</summary>
public sealed class LeanModifier : ScriptedPathEdgeModifier
{
    public bool stop;
    /// <summary>-1 to the left, 1 to the right.</summary>
    public float lean;

    public override void OnPassed(ScriptedPathSeeker seeker)
    {
        seeker.modifierData.isLeaning = !stop;
        if (!stop)
            seeker.modifierData.lean = lean;
    }
}
