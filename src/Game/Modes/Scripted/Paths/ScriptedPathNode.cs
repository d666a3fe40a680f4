namespace Game;

/// <summary>A corner of a <see cref="ScriptedPath"/>, and how to walk from it to the next one.</summary>
public sealed class ScriptedPathNode
{
    public enum Stance { Standing, Crouched, Prone }

    public const float DEFAULT_SPEED = 4;

    public Vector3 localPosition;
    /// <summary>Metres a second.</summary>
    public float speed = DEFAULT_SPEED;
    /// <summary>Arrives at the next node slowly.</summary>
    public bool slowDownForNextTurn;
    public Stance stance;
    /// <summary>Waits here for all whose next meeting has the same number.</summary>
    public bool synchronize;
    public byte syncNumber;
    /// <summary>Seconds to stand here.</summary>
    public float waitTime;
}
