namespace Game;

/// <summary>Lets whoever walks the path give a sign here.</summary>
public sealed class AnimationModifier : ScriptedPathEdgeModifier
{
    public enum Animation { SquadHail, SquadRegroup, SquadHalt, SquadMove, MeleeSwing }

    public Animation animation;

    public override void OnPassed(ScriptedPathSeeker seeker) => seeker.callbackTarget.OnAnimationTriggered(animation);
}
