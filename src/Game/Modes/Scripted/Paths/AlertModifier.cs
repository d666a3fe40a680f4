namespace Game;

/// <summary>Lets whoever walks the path stroll from here on, or be on his guard again.</summary>
public sealed class AlertModifier : ScriptedPathEdgeModifier
{
    public bool isAlert;

    public override void OnPassed(ScriptedPathSeeker seeker) => seeker.modifierData.isNotAlert = !isAlert;
}
