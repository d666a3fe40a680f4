namespace Game;

/// <summary>The soldier, or whatever else is moved along a path by a <see cref="ScriptedPathSeeker"/>.</summary>
public interface IScriptedPathSeekerCallbackTarget
{
    void OnAnimationTriggered(AnimationModifier.Animation animation);
}
