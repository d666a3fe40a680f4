namespace Game;

/// <summary>Something that happens at one place of a <see cref="ScriptedPath"/>, to whoever walks by.</summary>
public abstract class ScriptedPathEdgeModifier : Component
{
    /// <summary>
    /// The place where it happens: the number of the node before it, and how far along the way to the next node it lies, from 0 to 1.
    /// </summary>
    public int edgeIndex;
    public float edgeT = 0.5f;

    public float SequenceValue => edgeIndex + edgeT;

    public abstract void OnPassed(ScriptedPathSeeker seeker);
}
