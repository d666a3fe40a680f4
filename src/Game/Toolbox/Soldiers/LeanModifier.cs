namespace Game;

/// <summary>Lets whoever walks the path lean to a side, or stand straight again.</summary>
public sealed class LeanModifier : ScriptedPathEdgeModifier
{
    public bool stop;
    /// <summary>−1 to the left, 1 to the right.</summary>
    public float lean;

    public override void OnPassed(ScriptedPathSeeker seeker)
    {
        seeker.modifierData.isLeaning = !stop;
        if (!stop)
            seeker.modifierData.lean = lean;
    }
}
