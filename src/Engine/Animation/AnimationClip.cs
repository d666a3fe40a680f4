namespace Engine;

/// <summary>Movement as data: keys for the local placement of named bones, and events that call methods by name.</summary>
[Asset]
public sealed class AnimationClip
{
    public string Name = "";
    public float Length;
    public bool Loops;
    /// <summary>How fast a body moves that plays this clip without sliding, to the right, up and ahead, in metres a second.</summary>
    public Vector3 Velocity;
    /// <summary>Degrees a second to the right.</summary>
    public float TurnSpeed;
    public BoneTrack[] Tracks = [];
    public ClipEvent[] Events = [];
}

/// <summary>Keys of one bone. Times rise from 0; an empty array means that the clip leaves that value alone.</summary>
public sealed class BoneTrack
{
    public string Bone = "";
    public float[] PositionTimes = [];
    public Vector3[] Positions = [];
    public float[] RotationTimes = [];
    public Quaternion[] Rotations = [];
}

public readonly record struct ClipEvent(float Time, string Method);
