namespace Game;

/// <summary>From here on whoever walks the path strolls, or is on his guard again.</summary>
public sealed class AlertModifier : ScriptedPathEdgeModifier
{
    public bool isAlert;

    public override void OnPassed(ScriptedPathSeeker seeker) => seeker.modifierData.isNotAlert = !isAlert;
}
