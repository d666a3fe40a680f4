namespace Engine;

/// <summary>
/// Runs the same short piece of work for many items at once, on all cores and without making garbage. The pieces must not change each other's data,
/// so that the result is the same on any number of cores. For long work, use separate threads.
/// </summary>
public static class Workers
{
    // One number holds the whole state: the number of the call, how many pieces of work it has and which one is next. So a thread can take
    // a piece, or see that none is left, in a single step.
    private const int countShift = 24, roundShift = 48;
    private const long pieceMask = (1L << countShift) - 1;
    private static readonly int usual = Math.Clamp(Environment.ProcessorCount - 1, 0, 7);
    private static readonly SemaphoreSlim wake = new(0);
    private static readonly Lock starting = new();
    private static long state;
    private static int done, asleep, helpers = -1;
    private static Action<int>? work;

    /// <summary>How many threads help the calling thread. With 0 it does all work alone.</summary>
    public static int Helpers { get; set; } = usual;

    /// <summary>Whether several threads may be working now.</summary>
    internal static bool AreHelping { get; private set; }

    /// <summary>
    /// Calls <paramref name="each"/> with every number from 0 to <paramref name="count"/> − 1, on several threads, and returns when all calls are
    /// done. Only the main thread may use this; other threads use Parallel instead.
    /// </summary>
    public static void ForEach(int count, Action<int> each)
    {
        var wanted = Math.Min(Helpers, count - 1);
        if (wanted <= 0)
        {
            for (var i = 0; i < count; i++)
                Call(each, i);
            return;
        }
        Start();
        AreHelping = true;
        work = each;
        done = 0;
        Volatile.Write(ref state, ((Volatile.Read(ref state) >> roundShift) + 1 & 0x7fff) << roundShift | (long)count << countShift);
        asleep = wanted;
        WakeTwo();
        TakePieces();
        // Other cores may still be at work on the last pieces, which takes microseconds.
        var spin = new SpinWait();
        while (Volatile.Read(ref done) < count)
            spin.SpinOnce(sleep1Threshold: -1);
        AreHelping = false;
        work = null;        // otherwise it could keep a whole scene in memory
    }

    /// <summary>
    /// Wakes two helping threads, each of which wakes two more. Waking a thread can take longer than a piece of work, so the caller wakes only two
    /// and then begins to work itself.
    /// </summary>
    private static void WakeTwo()
    {
        var now = Volatile.Read(ref state);
        if ((now & pieceMask) < (now >> countShift & pieceMask) && Math.Min(Interlocked.Add(ref asleep, -2) + 2, 2) is var more and > 0)
            wake.Release(more);
    }

    private static void TakePieces()
    {
        while (true)
        {
            var now = Volatile.Read(ref state);
            var next = (int)(now & pieceMask);
            if (next >= (int)(now >> countShift & pieceMask))
                return;
            if (Interlocked.CompareExchange(ref state, now + 1, now) != now)
                continue;
            Call(work!, next);
            Interlocked.Increment(ref done);
        }
    }

    private static void Call(Action<int> each, int piece)
    {
        try
        {
            each(piece);
        }
        catch (Exception failure)
        {
            Log.Failure("Worker", failure);
        }
    }

    private static void Start()
    {
        if (helpers >= Helpers)
            return;
        lock (starting)
            for (helpers = Math.Max(helpers, 0); helpers < Helpers; helpers++)
                new Thread(Help) { IsBackground = true, Name = "Worker" }.Start();

        static void Help()
        {
            while (true)
            {
                wake.Wait();
                WakeTwo();
                TakePieces();
            }
        }
    }

    [ResetsStatics]
    private static void Reset() => Helpers = usual;
}
