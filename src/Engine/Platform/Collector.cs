using System.Runtime;

namespace Engine;

/// <summary>Chooses when the collector of old memory may stop the game: in moments that nobody sees, not in the middle of a fight.</summary>
public static class Collector
{
    /// <summary>What a battle leaves behind in some ten minutes.</summary>
    private const long room = 96_000_000;

    [ProcessWide] private static long allocatedBefore;

    /// <summary>Until the room is used up, no frame waits for the collector.</summary>
    public static bool HasRoom => GCSettings.LatencyMode == GCLatencyMode.NoGCRegion;

    /// <summary>More than half of the room is gone: the next moment that nobody sees is the time for <see cref="MakeRoom"/>.</summary>
    public static bool RunsShort => !HasRoom || GC.GetTotalAllocatedBytes() - allocatedBefore > room / 2;

    /// <summary>Clears up now, which takes a tenth of a second, and makes room for what comes.</summary>
    /// <param name="isTidy">Right after <see cref="GiveBack"/> there is nothing to clear up: the room costs no time.</param>
    public static void MakeRoom(bool isTidy = false)
    {
        try
        {
            if (HasRoom)
                GC.EndNoGCRegion();
            if (!isTidy || !GC.TryStartNoGCRegion(room, disallowFullBlockingGC: true))
                GC.TryStartNoGCRegion(room);
            allocatedBefore = GC.GetTotalAllocatedBytes();
        }
        catch (Exception reason) when (reason is InvalidOperationException or ArgumentOutOfRangeException)
        {
            Log.Trace($"The collector works as usual: {reason.Message}");       // it was called in between, or the machine is too small
        }
    }

    /// <summary>Clears up thoroughly and gives the system back what is free: after a level was read, or given up. Takes a little longer.</summary>
    public static void GiveBack() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
}
