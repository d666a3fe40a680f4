using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>
/// The lengths of the paths from each node to a few far places, the landmarks. The difference between the values of two nodes is never more
/// than the path between them. As an estimate this takes walls and rivers into account, so that long searches don't spread over the whole map.
/// Penalties only make paths longer, so the estimate still holds.
/// </summary>
internal sealed class NavLandmarks
{
    private const int count = 16;
    private const int smallestPart = 500;
    private readonly uint[] distances;

    public NavLandmarks(NavNet net)
    {
        distances = new uint[net.Nodes.Length * count];
        foreach (var part in FindParts(net))
            Parallel.For(0, count, () => (new NavHeap(), new uint[net.Nodes.Length], new Vector3[net.Nodes.Length]), (landmark, _, used) =>
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * landmark / count);
                var farthest = part.MaxBy(slot => net.Nodes[slot].Position.X * sin + net.Nodes[slot].Position.Z * cos);
                Measure(net, farthest, landmark, used);
                return used;
            }, static _ => { });
    }

    /// <summary>Estimates the length of the shortest way between two nodes; the result is hardly ever too long.</summary>
    public uint Estimate(int from, int to)
    {
        ref var a = ref MemoryMarshal.GetArrayDataReference(distances);
        var first = Vector256.LoadUnsafe(ref a, (nuint)(from * count));
        var second = Vector256.LoadUnsafe(ref a, (nuint)(to * count));
        var most = Vector256.Max(first, second) - Vector256.Min(first, second);
        first = Vector256.LoadUnsafe(ref a, (nuint)(from * count + 8));
        second = Vector256.LoadUnsafe(ref a, (nuint)(to * count + 8));
        most = Vector256.Max(most, Vector256.Max(first, second) - Vector256.Min(first, second));
        var half = Vector128.Max(most.GetLower(), most.GetUpper());
        half = Vector128.Max(half, Vector128.Shuffle(half, Vector128.Create(2u, 3, 0, 1)));
        return Math.Max(half[0], half[1]);
    }

    /// <summary>Finds the connected parts of the map that are large enough to need estimates.</summary>
    private static List<List<int>> FindParts(NavNet net)
    {
        var parts = new List<List<int>>();
        var seen = new bool[net.Nodes.Length];
        for (var start = 0; start < seen.Length; start++)
        {
            if (seen[start])
                continue;
            seen[start] = true;
            var part = new List<int> { start };
            for (var i = 0; i < part.Count; i++)
            {
                for (var link = net.Places[part[i]].FirstLink; link < net.Places[part[i] + 1].FirstLink; link++)
                    Add(net.Targets[link]);
                foreach (var source in net.OneWaysTo(part[i]) ?? [])
                    Add(source);
            }
            if (part.Count >= smallestPart)
                parts.Add(part);

            void Add(int slot)
            {
                if (!seen[slot])
                    part.Add(slot);
                seen[slot] = true;
            }
        }
        return parts;
    }

    /// <summary>Measures how far all nodes are from one landmark. Each link counts in both directions.</summary>
    /// <param name="used">Arrays to work in, whatever an earlier call has left in them.</param>
    private void Measure(NavNet net, int start, int landmark, (NavHeap Heap, uint[] Known, Vector3[] Entries) used)
    {
        var (heap, known, entries) = used;
        var origin = net.Nodes[start].Position;
        Array.Fill(known, uint.MaxValue);
        known[start] = 0;
        entries[start] = origin;
        heap.Push(0, start);
        while (heap.Count > 0)
        {
            var (cost, slot) = heap.Pop();
            if (cost > known[slot])
                continue;
            distances[slot * count + landmark] = cost + NavNode.CostOf(Vector3.Distance(entries[slot], net.Nodes[slot].Position));
            for (var i = net.Places[slot].FirstLink; i < net.Places[slot + 1].FirstLink; i++)
            {
                var next = net.Nodes[net.Targets[i]];
                if (net.Gates[i] is not { } gate)
                {
                    Reach(next, cost + net.Costs[i], next.Position);
                    continue;
                }
                // On open ground this goal lies straight away from the landmark, which keeps the measured way straight too.
                var entry = gate.CrossTowards(entries[slot], next.Position * 2 - origin);
                Reach(next, cost + NavNode.CostOf(Vector3.Distance(entries[slot], entry)), entry);
            }
            foreach (var source in net.OneWaysTo(slot) ?? [])
                Reach(net.Nodes[source], cost + net.Costs[LinkTo(net, source, slot)], net.Nodes[source].Position);
        }

        void Reach(NavNode next, uint cost, Vector3 entry)
        {
            if (cost >= known[next.Slot])
                return;
            known[next.Slot] = cost;
            entries[next.Slot] = entry;
            heap.Push(cost, next.Slot);
        }
    }

    private static int LinkTo(NavNet net, int from, int to)
    {
        var link = net.Places[from].FirstLink;
        while (net.Targets[link] != to)
            link++;
        return link;
    }
}
