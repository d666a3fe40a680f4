using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// An animation clip prepared for one skeleton: a list of poses at equal intervals. The pose at any moment is interpolated between two of
/// them.
/// </summary>
internal sealed class PackedClip
{
    private const float framesPerSecond = 30;
    private readonly int frames, nodes;
    private readonly Vector4[] turns;
    private readonly int[] moved;
    private readonly Vector3[] offsets;

    public readonly string Name;
    public readonly float Length;
    public readonly bool Loops;
    public readonly Vector3 Velocity;
    public readonly float TurnSpeed;
    public readonly ClipEvent[] Events;

    public PackedClip(AnimationClip clip, Rig rig)
    {
        (Name, Length, Loops, Velocity, TurnSpeed, Events) = (clip.Name, MathF.Max(clip.Length, 1e-3f), clip.Loops, clip.Velocity, clip.TurnSpeed, clip.Events);
        frames = Math.Max((int)MathF.Round(clip.Length * framesPerSecond), 1);
        nodes = rig.Count;
        turns = new Vector4[(frames + 1) * nodes];
        var tracks = rig.Names.Select(name => Array.Find(clip.Tracks, track => track.Bone == name)).ToArray();
        moved = [.. Enumerable.Range(0, nodes).Where(node => tracks[node] is { Positions.Length: > 0 })];
        offsets = new Vector3[(frames + 1) * moved.Length];
        for (var frame = 0; frame <= frames; frame++)
        {
            var time = clip.Length * frame / frames;
            for (var node = 0; node < nodes; node++)
            {
                var turn = tracks[node] is { Rotations.Length: > 0 } track
                    ? Sample(track.RotationTimes, track.Rotations, time, Quaternion.Slerp)
                    : rig.Turns[node];
                // A rotation can be written with either sign. All rows and clips of a rig use the same one, so that mixing never goes the
                // long way round.
                var near = frame > 0 ? turns[(frame - 1) * nodes + node] : AsVector(rig.Turns[node]);
                turns[frame * nodes + node] = Vector4.Dot(AsVector(turn), near) < 0 ? -AsVector(turn) : AsVector(turn);
            }
            for (var i = 0; i < moved.Length; i++)
            {
                var track = tracks[moved[i]]!;
                offsets[frame * moved.Length + i] = Sample(track.PositionTimes, track.Positions, time, Vector3.Lerp) - rig.Places[moved[i]];
            }
        }
    }

    /// <summary>Adds the clip's pose at some moment to a pose that is being blended from several clips.</summary>
    /// <param name="time">The moment, 0 to 1 from the beginning to the end of the clip.</param>
    public void AddTo(Span<Vector4> sum, Span<Vector3> places, float time, float weight)
    {
        var at = time * frames;
        var frame = Math.Min((int)at, frames - 1);
        var (second, first) = ((at - frame) * weight, (1 - at + frame) * weight);
        var row = turns.AsSpan(frame * nodes, nodes * 2);
        var next = row[nodes..];
        row = row[..nodes];
        sum = sum[..nodes];
        for (var i = 0; i < row.Length; i++)
        {
            var turn = row[i] * first + next[i] * second;
            sum[i] += Vector4.Dot(turn, sum[i]) < 0 ? -turn : turn;
        }
        for (var i = 0; i < moved.Length; i++)
            places[moved[i]] += offsets[frame * moved.Length + i] * first + offsets[(frame + 1) * moved.Length + i] * second;
    }

    public static Quaternion AsQuaternion(Vector4 v) => Unsafe.BitCast<Vector4, Quaternion>(v);
    public static Vector4 AsVector(Quaternion q) => Unsafe.BitCast<Quaternion, Vector4>(q);

    private static T Sample<T>(float[] times, T[] values, float time, Func<T, T, float, T> mix)
    {
        var after = Array.BinarySearch(times, time);
        if (after >= 0)
            return values[after];
        after = ~after;
        if (after == times.Length)
            return values[^1];
        return after == 0 ? values[0] : mix(values[after - 1], values[after], (time - times[after - 1]) / (times[after] - times[after - 1]));
    }
}
