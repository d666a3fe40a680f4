/*
 * Runs iterators as routines that belong to a component. Starting one runs it at once up to its
 * first wait; after that, three resume methods, one for each point of the frame, go through a
 * shared list and advance the routines whose wait is over. A routine that ends is only marked as
 * done, and the list is swept at the end of the frame, so the loops can go by index while routines
 * start and stop others.
 */
namespace Engine;

/// <summary>A method that runs over several frames, see <see cref="Component.Run"/>.</summary>
public sealed class Routine
{
    internal readonly Component Owner;
    internal readonly IEnumerator<Wait> Steps;
    internal Wait Waiting;
    internal float Due;
    /// <summary>
    /// Frame of the last advance. It keeps the pass in the frame from continuing a routine that has
    /// already run in the same frame.
    /// </summary>
    internal int Since;
    /// <summary>
    /// True while the iterator's own code is running; a stop in that time leaves the disposal to
    /// Advance.
    /// </summary>
    internal bool Busy;

    internal Routine(Component owner, IEnumerator<Wait> steps) => (Owner, Steps) = (owner, steps);

    public bool IsDone { get; internal set; }

    /// <summary>The exception that ended the routine before its time, for whoever waits for it; null if there was none.</summary>
    public Exception? Failure { get; internal set; }
}

/// <summary>
/// Continues the routines of all components, in the order in which they were started, each at the point of the frame that it waits for.
/// </summary>
internal static class Routines
{
    private static readonly List<Routine> all = [];
    private static int ended;

    /// <summary>
    /// The first part runs before this returns, so the routine handed back may already be done.
    /// </summary>
    public static Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.IsAlive || !owner.Object.IsActive)
        {
            Log.Warning($"{owner}: a routine cannot start on an inactive object");
            routine.IsDone = true;
            Dispose(routine);
            return routine;
        }
        all.Add(routine);
        (owner.OwnRoutines ??= []).Add(routine);
        Advance(routine);
        return routine;
    }

    public static void Stop(Routine? routine)
    {
        if (routine is null || routine.IsDone)
            return;
        End(routine);
        routine.Owner.OwnRoutines?.Remove(routine);
    }

    public static void StopAll(Component owner)
    {
        if (owner.OwnRoutines is not { Count: > 0 } own)
            return;
        // Ending a routine runs its "finally" parts, which may start or stop others.
        owner.OwnRoutines = null;
        foreach (var routine in own)
            if (!routine.IsDone)
                End(routine);
    }

    public static void ResumeAfterStep() => Resume(Wait.Kind.Step);

    public static void ResumeAtEndOfFrame()
    {
        Resume(Wait.Kind.EndOfFrame);
        if (ended > 0)
            all.RemoveAll(static routine => routine.IsDone);
        ended = 0;
    }

    public static void ResumeInFrame()
    {
        // Routines started during the loop lie beyond this count; they have already run their
        // first part.
        var count = all.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = all[i];
            if (routine.IsDone || routine.Since == Clock.Frame || !routine.Owner.IsAlive)
                continue;
            var due = routine.Waiting.For switch
            {
                Wait.Kind.Frame => true,
                Wait.Kind.Seconds => Clock.Time >= routine.Due,
                Wait.Kind.RealSeconds => Clock.UnscaledTime >= routine.Due,
                Wait.Kind.Routine => ((Routine)routine.Waiting.Other!).IsDone,
                Wait.Kind.Until => Holds(routine),
                _ => false,
            };
            if (due)
                Advance(routine);
        }
    }

    private static void Resume(Wait.Kind kind)
    {
        var count = all.Count;
        for (var i = 0; i < count; i++)
            if (all[i] is { IsDone: false, Owner.IsAlive: true } routine && routine.Waiting.For == kind)
                Advance(routine);
    }

    private static bool Holds(Routine routine)
    {
        try
        {
            return ((Func<bool>)routine.Waiting.Other!)();
        }
        catch (Exception failure)
        {
            routine.Failure = failure;
            Log.Failure($"{routine.Owner}: condition of a routine", failure);
            Stop(routine);
            // The routine has just been ended, so it must not be advanced.
            return false;
        }
    }

    private static void Advance(Routine routine)
    {
        routine.Busy = true;
        // Stays false if the step throws, so a failed routine is stopped like one that ran out.
        var goesOn = false;
        try
        {
            goesOn = routine.Steps.MoveNext();
        }
        catch (Exception failure)
        {
            routine.Failure = failure;
            routine.Owner.Report("routine", failure);
        }
        routine.Busy = false;
        if (routine.IsDone)
        {
            Dispose(routine);    // the routine was stopped from inside itself
            return;
        }
        if (!goesOn)
        {
            Stop(routine);
            return;
        }
        routine.Waiting = routine.Steps.Current;
        routine.Since = Clock.Frame;
        // Counted from the moment of this advance: a wait of 2 seconds that begins at 10.5 is due
        // at 12.5.
        routine.Due = routine.Waiting.Time + (routine.Waiting.For == Wait.Kind.RealSeconds ? Clock.UnscaledTime : Clock.Time);
    }

    private static void End(Routine routine)
    {
        routine.IsDone = true;
        ended++;
        if (!routine.Busy)
            Dispose(routine);
    }

    /// <summary>
    /// Runs the iterator's pending "finally" parts. An exception there is only logged, so StopAll
    /// still gets to the remaining routines.
    /// </summary>
    private static void Dispose(Routine routine)
    {
        try
        {
            routine.Steps.Dispose();
        }
        catch (Exception failure)
        {
            Log.Failure($"{routine.Owner}: end of a routine", failure);
        }
    }

    [ResetsStatics]
    private static void Reset()
    {
        all.Clear();
        ended = 0;
    }
}
