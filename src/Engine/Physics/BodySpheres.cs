using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>
/// A ball around each body, in plain arrays. Looking at eight of them at once is quicker than walking a tree, up to about a thousand
/// bodies, and a body that moves costs a few writes. Queries are shown the parts of the bodies that they come near, as they are shown scenery.
/// </summary>
internal sealed class BodySpheres
{
    private const int lanes = 8;
    private Group[] groups = new Group[8];
    private int count;

    /// <summary>Eight balls, each value side by side.</summary>
    private struct Group
    {
        public Vector256<float> X, Y, Z, Radius;
        public Vector256<int> Layers;
    }

    /// <summary>No layers take the body out.</summary>
    public void Set(int body, Vector3 center, float radius, int layers)
    {
        var (at, lane) = (body / lanes, body % lanes);
        if (at >= groups.Length)
            Array.Resize(ref groups, at * 2);
        count = Math.Max(count, at + 1);
        ref var group = ref groups[at];
        group.X = group.X.WithElement(lane, center.X);
        group.Y = group.Y.WithElement(lane, center.Y);
        group.Z = group.Z.WithElement(lane, center.Z);
        group.Radius = group.Radius.WithElement(lane, radius);
        group.Layers = group.Layers.WithElement(lane, layers);
        while (count > 0 && groups[count - 1].Layers == Vector256<int>.Zero)
            count--;
    }

    /// <param name="extent">Radius of what moves.</param>
    public void Cast<T>(ref T visitor, Vector3 origin, Vector3 direction, float extent, float reach, int layers) where T : struct, ITreeVisitor, allows ref struct
    {
        // So much room that squares of far distances cannot lose a hit.
        var room = Vector256.Create(extent + 0.05f);
        var (fromX, fromY, fromZ) = (Vector256.Create(origin.X), Vector256.Create(origin.Y), Vector256.Create(origin.Z));
        var (wayX, wayY, wayZ) = (Vector256.Create(direction.X), Vector256.Create(direction.Y), Vector256.Create(direction.Z));
        var wanted = Vector256.Create(layers);
        for (var i = 0; i < count; i++)
        {
            ref var group = ref groups[i];
            var (x, y, z) = (group.X - fromX, group.Y - fromY, group.Z - fromZ);
            var along = x * wayX + y * wayY + z * wayZ;
            var radius = group.Radius + room;
            // Measured from the point beside the middle, for the same reason.
            (x, y, z) = (x - along * wayX, y - along * wayY, z - along * wayZ);
            var near = Vector256.LessThanOrEqual(x * x + y * y + z * z, radius * radius)
                & Vector256.GreaterThanOrEqual(along, -radius) & Vector256.LessThanOrEqual(along - radius, Vector256.Create(reach));
            if (!Show(ref visitor, i, near.AsInt32() & ~Vector256.Equals(group.Layers & wanted, Vector256<int>.Zero), ref reach))
                return;
        }
    }

    public void Query<T>(ref T visitor, Vector3 center, float radius, int layers) where T : struct, ITreeVisitor, allows ref struct
    {
        var (centerX, centerY, centerZ) = (Vector256.Create(center.X), Vector256.Create(center.Y), Vector256.Create(center.Z));
        var (room, wanted) = (Vector256.Create(radius), Vector256.Create(layers));
        var reach = 0f;
        for (var i = 0; i < count; i++)
        {
            ref var group = ref groups[i];
            var (x, y, z) = (group.X - centerX, group.Y - centerY, group.Z - centerZ);
            var together = group.Radius + room;
            var near = Vector256.LessThanOrEqual(x * x + y * y + z * z, together * together);
            if (!Show(ref visitor, i, near.AsInt32() & ~Vector256.Equals(group.Layers & wanted, Vector256<int>.Zero), ref reach))
                return;
        }
    }

    public void Clear()
    {
        Array.Clear(groups);
        count = 0;
    }

    private static bool Show<T>(ref T visitor, int group, Vector256<int> chosen, ref float reach) where T : struct, ITreeVisitor, allows ref struct
    {
        for (var bits = chosen.ExtractMostSignificantBits(); bits != 0; bits &= bits - 1)
        {
            var body = ColliderWorld.Bodies[group * lanes + BitOperations.TrailingZeroCount(bits)];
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
