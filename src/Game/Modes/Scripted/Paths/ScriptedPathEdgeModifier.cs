namespace Game;

/// <summary>Something that happens at one place of a <see cref="ScriptedPath"/>, to whoever walks by.</summary>
public abstract class ScriptedPathEdgeModifier : Component
{
    /// <summary>
    /// Where it happens: the number of the node before that place, and how much of the way to the next node is done there, from 0 to 1.
    /// </summary>
    public int edgeIndex;
    public float edgeT = 0.5f;

    public float SequenceValue => edgeIndex + edgeT;

    public abstract void OnPassed(ScriptedPathSeeker seeker);
}
