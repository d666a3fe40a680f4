namespace Game;

/// <summary>Whoever walks the path makes a gesture here.</summary>
public sealed class AnimationModifier : ScriptedPathEdgeModifier
{
    public enum Animation { SquadHail, SquadRegroup, SquadHalt, SquadMove, MeleeSwing }

    public Animation animation;

    public override void OnPassed(ScriptedPathSeeker seeker) => seeker.callbackTarget.OnAnimationTriggered(animation);
}
