namespace Engine.Tests;

/// <summary>Watches what the main thread allocates.</summary>
internal static class Garbage
{
    private const int tries = 5;

    /// <summary>
    /// The runtime compiles busy methods a second time, whenever another thread finds the time for it, and allocates now and then on its own
    /// account. So one round may be worse; what the work itself leaves, it leaves in every round.
    /// </summary>
    public static void StaysWithin(long bytes, Action work)
    {
        var least = long.MaxValue;
        for (var round = 0; round < tries && least > bytes; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.True(least <= bytes, $"{least} bytes in every round");
    }
}
