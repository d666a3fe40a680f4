namespace Game;

/// <summary>Something that happens at one place of a <see cref="ScriptedPath"/>, to whoever walks by.</summary>
public abstract class ScriptedPathEdgeModifier : Component
{
    /// <summary>The node before it, and how much of the way to the next one.</summary>
    public int edgeIndex;
    public float edgeT = 0.5f;

    public float SequenceValue => edgeIndex + edgeT;

    public abstract void OnPassed(ScriptedPathSeeker seeker);
}
