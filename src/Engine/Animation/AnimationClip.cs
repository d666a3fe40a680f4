namespace Engine;

/// <summary>An animation: the poses of named bones over time, and events that call methods by name.</summary>
[Asset]
public sealed class AnimationClip
{
    public string Name = "";
    public float Length;
    public bool Loops;
    /// <summary>The speed at which a body must move so that its feet don't slide in this clip: to the right, up and ahead, in metres a second.</summary>
    public Vector3 Velocity;
    /// <summary>Degrees that the body turns to the right in a second of this clip.</summary>
    public float TurnSpeed;
    public BoneTrack[] Tracks = [];
    public ClipEvent[] Events = [];
}

/// <summary>The movement of one bone. Times begin at 0 and rise; an empty array means that the clip leaves that value alone.</summary>
public sealed class BoneTrack
{
    public string Bone = "";
    public float[] PositionTimes = [];
    public Vector3[] Positions = [];
    public float[] RotationTimes = [];
    public Quaternion[] Rotations = [];
}

public readonly record struct ClipEvent(float Time, string Method);
