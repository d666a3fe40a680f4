using System.Runtime;

namespace Engine;

/// <summary>
/// Decides when .NET's garbage collector may stop the game: in moments when the player doesn't notice it, not in the middle of a fight.
/// </summary>
public static class Collector
{
    /// <summary>Bytes of garbage that a battle leaves in about ten minutes.</summary>
    private const long room = 96_000_000;

    [ProcessWide] private static long allocatedBefore;

    /// <summary>Whether there is still room for garbage. As long as there is, no frame waits for the collector.</summary>
    public static bool HasRoom => GCSettings.LatencyMode == GCLatencyMode.NoGCRegion;

    /// <summary>
    /// Whether more than half of the room for garbage is used: then <see cref="MakeRoom"/> should be called at the next moment when the
    /// player doesn't notice.
    /// </summary>
    public static bool RunsShort => !HasRoom || GC.GetTotalAllocatedBytes() - allocatedBefore > room / 2;

    /// <summary>Collects all garbage now, which takes a tenth of a second, and reserves room for what comes.</summary>
    /// <param name="isTidy">True right after <see cref="GiveBack"/>, when there is no garbage: then it takes no time.</param>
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
            Log.Trace($"The collector works as usual: {reason.Message}");       // the collector was called meanwhile, or the machine has too little memory
        }
    }

    /// <summary>
    /// Collects garbage thoroughly and returns free memory to the system: for the moment after a level was loaded or left. It takes a
    /// little longer than <see cref="MakeRoom"/>.
    /// </summary>
    public static void GiveBack() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
}
