namespace Game;

/// <summary>A corner of a <see cref="ScriptedPath"/>, and how to walk from it to the next one.</summary>
public sealed class ScriptedPathNode
{
    public enum Stance { Standing, Crouched, Prone }

    public const float DEFAULT_SPEED = 4;

    public Vector3 localPosition;
    /// <summary>Speed on the way to the next node, in metres per second.</summary>
    public float speed = DEFAULT_SPEED;
    /// <summary>Whether a walker slows down before the next node.</summary>
    public bool slowDownForNextTurn;
    public Stance stance;
    /// <summary>
    /// Whether a walker waits at this node until the others in his group have reached theirs with the same <see cref="syncNumber"/>.
    /// </summary>
    public bool synchronize;
    public byte syncNumber;
    /// <summary>Seconds that a walker stands here.</summary>
    public float waitTime;
}
