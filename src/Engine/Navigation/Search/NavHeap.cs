namespace Engine;

/// <summary>
/// A priority queue: takes numbers with a cost, and returns them in the order of that cost. Of equal costs the lowest number comes first, so
/// that every run is the same.
/// </summary>
internal sealed class NavHeap
{
    private ulong[] entries = new ulong[1024];

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    public void Push(uint cost, int number)
    {
        if (Count == entries.Length)
            Array.Resize(ref entries, Count * 2);
        var entry = (ulong)cost << 32 | (uint)number;
        var at = Count++;
        while (at > 0)
        {
            var parent = at - 1 >> 2;
            if (entries[parent] <= entry)
                break;
            entries[at] = entries[parent];
            at = parent;
        }
        entries[at] = entry;
    }

    public (uint Cost, int Number) Pop()
    {
        var top = entries[0];
        var last = entries[--Count];
        var at = 0;
        while (true)
        {
            var child = at * 4 + 1;
            if (child >= Count)
                break;
            var least = child;
            var end = Math.Min(child + 4, Count);
            for (var i = child + 1; i < end; i++)
                if (entries[i] < entries[least])
                    least = i;
            if (entries[least] >= last)
                break;
            entries[at] = entries[least];
            at = least;
        }
        entries[at] = last;
        return ((uint)(top >> 32), (int)(uint)top);
    }
}
