namespace Game;

/// <summary>A place on a path after which the walker leans to one side, to look around a corner, or stands straight again.</summary>
public sealed class LeanModifier : ScriptedPathEdgeModifier
{
    public bool stop;
    /// <summary>How far the soldier leans: −1 fully to the left, 1 fully to the right.</summary>
    public float lean;

    public override void OnPassed(ScriptedPathSeeker seeker)
    {
        seeker.modifierData.isLeaning = !stop;
        if (!stop)
            seeker.modifierData.lean = lean;
    }
}
