/*
 * Decides which components get their start call and their repeated calls, and in what order. A
 * newly enabled component waits in awaitingStart until StartNew, which Loop.Frame runs before the
 * physics steps and frame calls; StartLife then hands it to Want. Want and Unwant compare the new
 * set of calls with the component's WantedCalls and tell the lists concerned. WantedCalls takes
 * effect at once, while ListedCalls records which lists have an entry for the component, and
 * entries move in or out only at the beginning of a round.
 */
namespace Engine;

/// <summary>Calls the components that need it in each frame and physics step, in a fixed order.</summary>
internal static class ComponentCalls
{
    private static readonly CallList frames = new(CallKinds.Frame);
    private static readonly CallList lateFrames = new(CallKinds.LateFrame);
    private static readonly CallList physicsSteps = new(CallKinds.PhysicsStep);
    private static List<Component> awaitingStart = [];
    private static List<Component> starting = [];

    /// <summary>
    /// A component that is disabled and enabled again before its start is listed twice; StartLife
    /// ignores the second entry because Started is set by then.
    /// </summary>
    public static void AwaitStart(Component component) => awaitingStart.Add(component);

    /// <summary>
    /// The lists are swapped before the loop, so a component enabled by an OnStarted call lands in
    /// the other list: the enumeration stays valid, and that component starts in the next frame.
    /// </summary>
    public static void StartNew()
    {
        if (awaitingStart.Count == 0)
            return;
        (starting, awaitingStart) = (awaitingStart, starting);
        starting.Sort(static (a, b) =>
        {
            var byOrder = a.Facts.Order.Frame.CompareTo(b.Facts.Order.Frame);
            // List.Sort is not stable, so the number settles equal orders.
            return byOrder != 0 ? byOrder : a.InstanceId.CompareTo(b.InstanceId);
        });
        foreach (var component in starting)
            component.StartLife();
        starting.Clear();
    }

    public static void CallFrames() => frames.Call();
    public static void CallLateFrames() => lateFrames.Call();
    public static void CallPhysicsSteps() => physicsSteps.Call();

    public static void Want(Component component) => Change(component, component.Facts.Calls & CallKinds.Repeated & ~component.SparedCalls);
    public static void Unwant(Component component) => Change(component, CallKinds.None);

    private static void Change(Component component, CallKinds wanted)
    {
        // With WantedCalls 3 (Frame, LateFrame) and wanted 6 (LateFrame, PhysicsStep), added is 4
        // and removed is 1; LateFrame is left alone.
        var (added, removed) = (wanted & ~component.WantedCalls, component.WantedCalls & ~wanted);
        component.WantedCalls = wanted;
        if ((added & CallKinds.Frame) != 0) frames.Add(component);
        if ((added & CallKinds.LateFrame) != 0) lateFrames.Add(component);
        if ((added & CallKinds.PhysicsStep) != 0) physicsSteps.Add(component);
        if ((removed & CallKinds.Frame) != 0) frames.Remove(component);
        if ((removed & CallKinds.LateFrame) != 0) lateFrames.Remove(component);
        if ((removed & CallKinds.PhysicsStep) != 0) physicsSteps.Remove(component);
    }

    [ResetsStatics]
    private static void Reset()
    {
        frames.Clear();
        lateFrames.Clear();
        physicsSteps.Clear();
        awaitingStart.Clear();
        starting.Clear();
    }

    /// <summary>
    /// The sorted components that receive one kind of call. If components are added or removed during the calls, the list changes only before
    /// the next round.
    /// </summary>
    private sealed class CallList(CallKinds kind)
    {
        private readonly List<Entry> entries = [], added = [];
        private readonly List<Component> gone = [];

        /// <summary>A component with its position in the calling order as a single number, which makes sorting fast.</summary>
        private readonly record struct Entry(long Place, Component? Component) : IComparable<Entry>
        {
            public int CompareTo(Entry other) => Place.CompareTo(other.Place);
        }

        public void Add(Component component)
        {
            // The bit stays set until LetGo drops the entry, so a component unwanted and wanted
            // again between two rounds keeps its one entry.
            if ((component.ListedCalls & kind) != 0)
                return;
            component.ListedCalls |= kind;
            added.Add(new(PlaceOf(component), component));
        }

        public void Remove(Component component) => gone.Add(component);

        public void Clear()
        {
            entries.Clear();
            added.Clear();
            gone.Clear();
        }

        public void Call()
        {
            // Must come before LetGo, which searches only entries and would miss a component added
            // and removed since the last round.
            TakeIn();
            LetGo();
            for (var i = 0; i < entries.Count;)
            {
                // The try surrounds the inner loop, so it is entered again only after a failure; i
                // lives outside and still points at the component that threw.
                try
                {
                    for (; i < entries.Count; i++)
                    {
                        var component = entries[i].Component!;
                        // Destroy clears IsAlive at once but leaves WantedCalls until the
                        // clean-up, so both are checked.
                        if ((component.WantedCalls & kind) == 0 || !component.IsAlive)
                            continue;
                        switch (kind)
                        {
                            case CallKinds.Frame: component.OnFrame(); break;
                            case CallKinds.LateFrame: component.OnLateFrame(); break;
                            default: component.OnPhysicsStep(); break;
                        }
                    }
                }
                catch (Exception failure)
                {
                    entries[i].Component!.Report(kind.ToString(), failure);
                    i++;
                }
            }
        }

        private long PlaceOf(Component component)
        {
            var order = component.Facts.Order;
            // The order fills the upper 32 bits and the number the lower: order 2, number 5 gives
            // 8589934597. The uint cast keeps a sign from spreading into the order.
            return (long)(kind switch { CallKinds.Frame => order.Frame, CallKinds.LateFrame => order.LateFrame, _ => order.PhysicsStep }) << 32 | (uint)component.InstanceId;
        }

        private void TakeIn()
        {
            if (added.Count == 0)
                return;
            added.Sort();
            // Merges from the back, so no unread old entry is overwritten: 1, 4, 9 with 3, 5
            // places 9, 5, 4, 3, and 1 already stands right.
            var from = entries.Count - 1;
            var next = added.Count - 1;
            entries.AddRange(added);
            for (var to = entries.Count - 1; next >= 0; to--)
                entries[to] = from >= 0 && entries[from].Place > added[next].Place ? entries[from--] : added[next--];
            added.Clear();
        }

        private void LetGo()
        {
            if (gone.Count == 0)
                return;
            foreach (var component in gone)
                if ((component.WantedCalls & kind) == 0 && entries.BinarySearch(new(PlaceOf(component), null)) is var at and >= 0)
                {
                    // Keeps Place, so the list stays sorted for the remaining searches; RemoveAll
                    // then closes all gaps in one pass.
                    entries[at] = entries[at] with { Component = null };
                    component.ListedCalls &= ~kind;
                }
            gone.Clear();
            entries.RemoveAll(static entry => entry.Component is null);
        }
    }
}
