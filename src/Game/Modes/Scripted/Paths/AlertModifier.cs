namespace Game;

/// <summary>A place on a path after which the walker strolls, or is on his guard again.</summary>
public sealed class AlertModifier : ScriptedPathEdgeModifier
{
    public bool isAlert;

    public override void OnPassed(ScriptedPathSeeker seeker) => seeker.modifierData.isNotAlert = !isAlert;
}
