namespace Game;

/// <summary>A place on a path after which the walker looks at a certain point, or ahead again.</summary>
public sealed class LookAtModifier : ScriptedPathEdgeModifier
{
    public enum Target { Body, Head }

    public bool stop;
    /// <summary>The place to look at, measured from the path's object.</summary>
    public Vector3 lookAtPoint;
    /// <summary>Whether the whole body turns to that place or only the head.</summary>
    public Target target;

    public override void OnPassed(ScriptedPathSeeker seeker)
    {
        if (stop)
            seeker.CancelOverrideLookAtPoint(target);
        else
            seeker.OverrideLookAtPoint(Vector3.Transform(lookAtPoint, seeker.path!.localToWorld), target);
    }
}
