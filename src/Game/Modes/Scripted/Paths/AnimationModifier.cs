namespace Game;

/// <summary>A point on a scripted path where the walker makes a gesture.</summary>
public sealed class AnimationModifier : ScriptedPathEdgeModifier
{
    public enum Animation { SquadHail, SquadRegroup, SquadHalt, SquadMove, MeleeSwing }

    public Animation animation;

    public override void OnPassed(ScriptedPathSeeker seeker) => seeker.callbackTarget.OnAnimationTriggered(animation);
}
