namespace Game;

/// <summary>Lets whoever walks the path look at a place, or ahead again.</summary>
public sealed class LookAtModifier : ScriptedPathEdgeModifier
{
    public enum Target { Body, Head }

    public bool stop;
    /// <summary>Measured from the path's object.</summary>
    public Vector3 lookAtPoint;
    /// <summary>What turns there.</summary>
    public Target target;

    public override void OnPassed(ScriptedPathSeeker seeker)
    {
        if (stop)
            seeker.CancelOverrideLookAtPoint(target);
        else
            seeker.OverrideLookAtPoint(Vector3.Transform(lookAtPoint, seeker.path!.localToWorld), target);
    }
}
