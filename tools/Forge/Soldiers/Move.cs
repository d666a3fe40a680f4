using Forge.Models;

namespace Forge.Soldiers;

/// <summary>
/// A movement that is being made: postures at certain times with soft curves between them, or a function of time. <see cref="Bake"/>
/// turns it into a clip.
/// </summary>
public sealed class Move(string name, float length, bool loops = false)
{
    private const float framesPerSecond = 30;
    private readonly Course<Posture> keys = new(length, loops);
    private readonly List<ClipEvent> events = [];
    private readonly List<Func<Posture, float, Posture>> layers = [];
    private Func<float, Posture>? course;
    private Vector3 velocity;
    private bool isDifference;
    private float look;

    public string Name => name;

    /// <summary>A movement that repeats. The function gets 0 to 1 for one round.</summary>
    public static Move Cycle(string name, float length, Func<float, Posture> course) => new(name, length, loops: true) { course = course };

    public Move Key(float time, Posture posture)
    {
        keys.Add(time, posture);
        return this;
    }

    public Move Event(float time, string method)
    {
        events.Add(new ClipEvent(time, method));
        return this;
    }

    /// <summary>Says how fast the body must move while this is played, in metres a second.</summary>
    public Move Travels(float right, float up, float ahead)
    {
        velocity = new Vector3(right, up, ahead);
        return this;
    }

    /// <summary>Turns a posture up by some degrees, where the game lets soldiers look lower than they should.</summary>
    public Move LooksUp(float degrees)
    {
        look = -degrees;
        return this;
    }

    /// <summary>Keeps only the changes since the first moment, so that the clip can be laid over others.</summary>
    public Move AsDifference()
    {
        isDifference = true;
        return this;
    }

    /// <summary>Changes each posture of the movement, for instance to add breathing. The function gets the time in seconds.</summary>
    public Move Over(Func<Posture, float, Posture> change)
    {
        layers.Add(change);
        return this;
    }

    public Posture At(float time)
    {
        var posture = course is not null ? course(time / length % 1) : keys.At(time);
        foreach (var layer in layers)
            posture = layer(posture, time);
        return posture;
    }

    public AnimationClip Bake()
    {
        var frames = Math.Max((int)MathF.Round(length * framesPerSecond), 1);
        var times = Enumerable.Range(0, frames + 1).Select(i => i * length / frames).ToArray();
        var hips = new Vector3[frames + 1];
        var turns = Enumerable.Range(0, Skeleton.Count).Select(_ => new Quaternion[frames + 1]).ToArray();
        var solver = new Solver();
        for (var i = 0; i <= frames; i++)
        {
            solver.Solve(At(loops && i == frames ? 0 : times[i]));
            if (look != 0)
                solver.Look(look);
            hips[i] = solver.Joint(Bone.Hips);
            for (var bone = 0; bone < Skeleton.Count; bone++)
                turns[bone][i] = solver.Local[bone];
        }
        if (isDifference)
            for (var i = frames; i >= 0; i--)
            {
                hips[i] += Skeleton.Offsets[0] - hips[0];
                for (var bone = 0; bone < Skeleton.Count; bone++)
                    turns[bone][i] = Skeleton.RestAgainstParent(bone) * Quaternion.Inverse(turns[bone][0]) * turns[bone][i];
            }
        return new AnimationClip
        {
            Name = name,
            Length = length,
            Loops = loops,
            Velocity = velocity,
            Events = [.. events.OrderBy(e => e.Time)],
            Tracks = [.. turns.Select((track, bone) => Track((Bone)bone, times, track, bone == 0 ? hips : null))],
        };
    }

    /// <summary>
    /// The course of one bone. A bone that never moves needs one key; one track keeps all of its keys, for they tell the clip's length.
    /// </summary>
    private static BoneTrack Track(Bone bone, float[] times, Quaternion[] turns, Vector3[]? places)
    {
        var still = places is null && turns.All(turn => MathF.Abs(Quaternion.Dot(turn, turns[0])) > 0.9999999f);
        return new BoneTrack
        {
            Bone = bone.ToString(),
            RotationTimes = still ? [0] : times,
            Rotations = still ? [turns[0]] : turns,
            PositionTimes = places is null ? [] : times,
            Positions = places ?? [],
        };
    }
}
