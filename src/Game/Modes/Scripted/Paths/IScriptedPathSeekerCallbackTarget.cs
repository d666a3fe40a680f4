namespace Game;

/// <summary>Whoever shows the body that a <see cref="ScriptedPathSeeker"/> leads.</summary>
public interface IScriptedPathSeekerCallbackTarget
{
    void OnAnimationTriggered(AnimationModifier.Animation animation);
}
