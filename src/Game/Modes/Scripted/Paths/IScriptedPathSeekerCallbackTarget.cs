namespace Game;

/// <summary>
/// Implemented by soldiers and other objects that a <see cref="ScriptedPathSeeker"/> moves along a path, so that they can play the animations
/// set for it.
/// </summary>
public interface IScriptedPathSeekerCallbackTarget
{
    void OnAnimationTriggered(AnimationModifier.Animation animation);
}
