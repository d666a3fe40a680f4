using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Forge.Models;

/// <summary>
/// Values of a thing made of plain numbers, interpolated from key to key. The curves are soft and never swing beyond a key, so the thing
/// holds still between two equal keys.
/// </summary>
public sealed class Course<T>(float length, bool loops) where T : unmanaged
{
    private readonly List<(float Time, T Value)> keys = [];

    public void Add(float time, T value) => keys.Add((time, value));

    /// <summary>The fields of a value as a list of plain numbers, to mix and interpolate them.</summary>
    public static Span<float> Numbers(ref T value) => MemoryMarshal.CreateSpan(ref Unsafe.As<T, float>(ref value), Unsafe.SizeOf<T>() / sizeof(float));

    public static T Mix(T a, T b, float t)
    {
        var from = Numbers(ref a);
        var to = Numbers(ref b);
        for (var i = 0; i < from.Length; i++)
            from[i] += (to[i] - from[i]) * t;
        return a;
    }

    public T At(float time)
    {
        var last = keys.Count - 1;
        if (last == 0)
            return keys[0].Value;
        var at = Math.Clamp(keys.FindLastIndex(key => key.Time <= time), 0, last - 1);
        var (from, to) = (keys[at], keys[at + 1]);
        var (before, after) = (Neighbour(at - 1), Neighbour(at + 2));
        var span = to.Time - from.Time;
        var t = Math.Clamp((time - from.Time) / span, 0, 1);
        var result = from.Value;
        var p0 = Numbers(ref before.Value);
        var p1 = Numbers(ref from.Value);
        var p2 = Numbers(ref to.Value);
        var p3 = Numbers(ref after.Value);
        var mixed = Numbers(ref result);
        for (var i = 0; i < mixed.Length; i++)
        {
            var slope = (p2[i] - p1[i]) / span;
            var start = Tangent((p1[i] - p0[i]) / MathF.Max(from.Time - before.Time, 1e-4f), slope, at > 0 || loops);
            var end = Tangent(slope, (p3[i] - p2[i]) / MathF.Max(after.Time - to.Time, 1e-4f), at + 1 < last || loops);
            var (t2, t3) = (t * t, t * t * t);
            mixed[i] = (2 * t3 - 3 * t2 + 1) * p1[i] + (t3 - 2 * t2 + t) * span * start + (3 * t2 - 2 * t3) * p2[i] + (t3 - t2) * span * end;
        }
        return result;

        static float Tangent(float before, float after, bool inner) =>
            !inner || before * after <= 0 ? 0 : 2 * before * after / (before + after);

        // A loop goes on over its seam: its last key repeats the first.
        (float Time, T Value) Neighbour(int index) =>
            index < 0 ? loops ? (keys[last - 1].Time - length, keys[last - 1].Value) : keys[0]
            : index > last ? loops ? (keys[1].Time + length, keys[1].Value) : keys[last]
            : keys[index];
    }
}
