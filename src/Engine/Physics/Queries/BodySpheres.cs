using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>
/// The bounding spheres of all bodies, in plain arrays. Up to about a thousand bodies, testing eight spheres at once is faster than
/// searching a tree, and a body that moves costs only a few writes. Each group of eight holds only bodies of the same layers, so that a
/// query for the ground skips eight soldiers with a single test. The colliders of a body are tested only if the query comes near its
/// sphere.
/// </summary>
internal sealed class BodySpheres
{
    private const int lanes = 8, stride = lanes * 4;
    private int[] layers = new int[8];              // layers of the bodies in each group of eight; 0 while the whole group is free
    private byte[] taken = new byte[8];             // for each group of eight a bit for every place that is taken
    private float[] balls = new float[8 * stride];  // for each group: eight x, eight y, eight z, eight radii
    private int count;

    /// <summary>Reserves the first free place in a group for these layers, and returns its index.</summary>
    public int Take(int wanted)
    {
        var group = 0;
        while (group < count && (layers[group] != wanted || taken[group] == 0xff) && layers[group] != 0)
            group++;
        if (group == layers.Length)
        {
            Array.Resize(ref layers, group * 2);
            Array.Resize(ref taken, group * 2);
            Array.Resize(ref balls, group * 2 * stride);
        }
        if (taken[group] == 0)
            balls.AsSpan(group * stride, stride).Fill(float.NaN);       // no query meets a free place
        count = Math.Max(count, group + 1);
        layers[group] = wanted;
        var lane = BitOperations.TrailingZeroCount(~taken[group]);
        taken[group] |= (byte)(1 << lane);
        return group * lanes + lane;
    }

    public void GiveBack(int place)
    {
        var group = place / lanes;
        Set(place, new Vector3(float.NaN), 0);
        taken[group] &= (byte)~(1 << place % lanes);
        if (taken[group] == 0)
            layers[group] = 0;
        while (count > 0 && layers[count - 1] == 0)
            count--;
    }

    /// <summary>Sets the bounding sphere of a body. Several threads may do so for different bodies.</summary>
    public void Set(int place, Vector3 center, float radius)
    {
        var ball = balls.AsSpan(place / lanes * stride + place % lanes, stride - lanes + 1);
        ball[0] = center.X;
        ball[lanes] = center.Y;
        ball[2 * lanes] = center.Z;
        ball[3 * lanes] = radius;
    }

    /// <summary>Passes the colliders of all bodies near a line to the visitor.</summary>
    /// <param name="extent">Radius of the sphere that moves along the line; 0 for a ray.</param>
    public void Cast<T>(ref T visitor, Vector3 origin, Vector3 direction, float extent, float reach, int mask) where T : struct, ITreeVisitor, allows ref struct
    {
        for (var group = -1; FindNear(ref group, out var near, origin, direction, extent, reach, mask);)
            if (!Show(ref visitor, group, near, origin, direction, extent, ref reach))
                return;
    }

    /// <summary>
    /// Finds the next group of eight bounding spheres of which any is near a line. Returns false if there is none. It is a method of its own,
    /// since calls of the visitor between these lines would push their values out of the registers.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private bool FindNear(ref int group, out uint chosen, Vector3 origin, Vector3 direction, float extent, float reach, int mask)
    {
        // Some spare room, so that rounding in the squares of long distances cannot lose a hit.
        var room = Vector256.Create(extent + 0.05f);
        var (fromX, fromY, fromZ) = (Vector256.Create(origin.X), Vector256.Create(origin.Y), Vector256.Create(origin.Z));
        var (wayX, wayY, wayZ) = (Vector256.Create(direction.X), Vector256.Create(direction.Y), Vector256.Create(direction.Z));
        var middle = Vector256.Create(reach / 2);
        var wanted = Vector256.Create(mask);
        for (var next = group + 1; next < count; next++)
        {
            if ((layers[next] & mask) == 0)
            {
                if (next + lanes <= layers.Length && (Vector256.LoadUnsafe(ref layers[next]) & wanted) == Vector256<int>.Zero)
                    next += lanes - 1;      // a query for the ground passes a whole crowd at once
                continue;
            }
            Load(next, out var x, out var y, out var z, out var radius);
            (x, y, z, radius) = (x - fromX, y - fromY, z - fromZ, radius + room);
            var along = Vector256.MultiplyAddEstimate(x, wayX, Vector256.MultiplyAddEstimate(y, wayY, z * wayZ));
            // Distances are measured from the nearest point of the line, as rounding in the squares of long ones could lose a hit.
            (x, y, z) = (x - along * wayX, y - along * wayY, z - along * wayZ);
            var near = Vector256.LessThanOrEqual(Vector256.MultiplyAddEstimate(x, x, Vector256.MultiplyAddEstimate(y, y, z * z)), radius * radius)
                & Vector256.LessThanOrEqual(Vector256.Abs(along - middle), radius + middle);
            var bits = near.ExtractMostSignificantBits();
            if (bits == 0)
                continue;
            chosen = bits;
            group = next;
            return true;
        }
        chosen = 0;
        return false;
    }

    public void Query<T>(ref T visitor, Vector3 center, float radius, int mask) where T : struct, ITreeVisitor, allows ref struct
    {
        var (centerX, centerY, centerZ) = (Vector256.Create(center.X), Vector256.Create(center.Y), Vector256.Create(center.Z));
        var room = Vector256.Create(radius);
        var reach = 0f;
        for (var group = 0; group < count; group++)
        {
            if ((layers[group] & mask) == 0)
                continue;
            Load(group, out var x, out var y, out var z, out var together);
            (x, y, z, together) = (x - centerX, y - centerY, z - centerZ, together + room);
            var near = Vector256.LessThanOrEqual(x * x + y * y + z * z, together * together);
            if (!Show(ref visitor, group, near.ExtractMostSignificantBits(), center, Vector3.Zero, radius, ref reach))
                return;
        }
    }

    public void Clear()
    {
        Array.Clear(layers);
        Array.Clear(taken);
        count = 0;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Load(int group, out Vector256<float> x, out Vector256<float> y, out Vector256<float> z, out Vector256<float> radius)
    {
        ref var ball = ref balls[group * stride];
        x = Vector256.LoadUnsafe(ref ball);
        y = Vector256.LoadUnsafe(ref ball, lanes);
        z = Vector256.LoadUnsafe(ref ball, 2 * lanes);
        radius = Vector256.LoadUnsafe(ref ball, 3 * lanes);
    }

    private static bool Show<T>(ref T visitor, int group, uint chosen, Vector3 origin, Vector3 direction, float extent, ref float reach) where T : struct, ITreeVisitor, allows ref struct
    {
        for (; chosen != 0; chosen &= chosen - 1)
        {
            var body = ColliderWorld.Bodies[group * lanes + BitOperations.TrailingZeroCount(chosen)];
            if (ColliderWorld.IsRough(body))
            {
                if (!body.MayBeMet(origin, direction, extent, reach))
                    continue;
                ColliderWorld.Settle(body);
            }
            foreach (var part in CollectionsMarshal.AsSpan(body.PartSlots))
            {
                reach = visitor.Visit(part, reach);
                if (reach < 0)
                    return false;
            }
        }
        return true;
    }
}
