namespace Engine;

internal sealed class DelayedCall
{
    public Component? Owner;
    public string Name = "";
    /// <summary>The method to call; null after the call or once it was cancelled. The entry then stays in the queue until its time comes.</summary>
    public Action? Call;
    public float Repeat;
    public double Due;
    public DelayedCall? Next;       // the next call that the same component waits for
}

/// <summary>Calls that components have scheduled by name, ordered by time. Entries are pooled, so that no garbage is left.</summary>
internal static class DelayedCalls
{
    private static readonly PriorityQueue<DelayedCall, (double Due, long Sequence)> queue = new();
    private static readonly Stack<DelayedCall> free = new();
    private static long sequence;

    public static void Schedule(Component owner, string name, Action call, float delay, float repeat)
    {
        if (!owner.IsAlive)
            return;
        if (!free.TryPop(out var entry))
            entry = new DelayedCall();
        entry.Owner = owner;
        entry.Name = name;
        entry.Call = call;
        entry.Repeat = repeat;
        entry.Next = owner.OwnDelayedCalls;
        owner.OwnDelayedCalls = entry;
        Enqueue(entry, Clock.Time + Math.Max(0, delay));
    }

    public static void Cancel(Component owner, string name)
    {
        for (var entry = owner.OwnDelayedCalls; entry is not null; entry = entry.Next)
            if (entry.Name == name)
                (entry.Owner, entry.Call) = (null, null);
        Unlink(owner);
    }

    public static void CancelAll(Component owner)
    {
        for (var entry = owner.OwnDelayedCalls; entry is not null; entry = entry.Next)
            (entry.Owner, entry.Call) = (null, null);
        owner.OwnDelayedCalls = null;
    }

    public static bool IsScheduled(Component owner, string name)
    {
        for (var entry = owner.OwnDelayedCalls; entry is not null; entry = entry.Next)
            if (entry.Name == name)
                return true;
        return false;
    }

    public static void RunDue()
    {
        var now = Clock.Time;
        var last = sequence;        // calls that are scheduled meanwhile wait for the next frame
        while (queue.TryPeek(out var entry, out var priority) && priority.Due <= now && priority.Sequence <= last)
        {
            queue.Dequeue();
            if (entry.Owner is not { } owner)
            {
                free.Push(entry);
                continue;
            }
            if (!owner.IsAlive)
            {
                CancelAll(owner);
                free.Push(entry);
                continue;
            }
            var call = entry.Call!;
            var name = entry.Name;
            if (entry.Repeat > 0)
            {
                Enqueue(entry, Math.Max(entry.Due + entry.Repeat, now));
            }
            else
            {
                (entry.Owner, entry.Call) = (null, null);
                Unlink(owner);
                free.Push(entry);
            }
            try
            {
                call();
            }
            catch (Exception failure)
            {
                owner.Report(name, failure);
            }
        }
    }

    private static void Enqueue(DelayedCall entry, double due)
    {
        entry.Due = due;
        queue.Enqueue(entry, (due, ++sequence));
    }

    /// <summary>Removes entries that no longer belong to the component from its list.</summary>
    private static void Unlink(Component owner)
    {
        ref var link = ref owner.OwnDelayedCalls;
        while (link is not null)
        {
            if (link.Owner is null)
                link = link.Next;
            else
                link = ref link.Next;
        }
    }

    [ResetsStatics]
    private static void Reset()
    {
        queue.Clear();
        free.Clear();
        sequence = 0;
    }
}
