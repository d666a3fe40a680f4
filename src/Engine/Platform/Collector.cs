using System.Runtime;

namespace Engine;

/// <summary>
/// Decides when .NET's garbage collector may pause the game: at moments when the player doesn't notice it, not in the middle of a fight.
/// </summary>
public static class Collector
{
    /// <summary>The number of bytes reserved for garbage, enough for about ten minutes of battle.</summary>
    private const long room = 96_000_000;

    [ProcessWide] private static long allocatedBefore;

    /// <summary>Whether there is still room for garbage. As long as there is, the collector never pauses the game.</summary>
    public static bool HasRoom => GCSettings.LatencyMode == GCLatencyMode.NoGCRegion;

    /// <summary>
    /// Whether more than half of the room for garbage is used. Then <see cref="MakeRoom"/> should be called at the next moment when the player
    /// doesn't notice it.
    /// </summary>
    public static bool RunsShort => !HasRoom || GC.GetTotalAllocatedBytes() - allocatedBefore > room / 2;

    /// <summary>Collects all garbage now, which takes a tenth of a second, and reserves room for new garbage.</summary>
    /// <param name="isTidy">True right after <see cref="GiveBack"/>: there is no garbage then, so this takes no time.</param>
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
    /// Collects all garbage thoroughly and returns free memory to the system. It takes a little longer than <see cref="MakeRoom"/>, and is meant
    /// for the moment after a level was loaded or left.
    /// </summary>
    public static void GiveBack() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
}
