namespace Engine;

/// <summary>Knows which components want which call, in which order, and makes the calls.</summary>
internal static class ComponentCalls
{
    private static readonly CallList frames = new(CallKinds.Frame);
    private static readonly CallList lateFrames = new(CallKinds.LateFrame);
    private static readonly CallList physicsSteps = new(CallKinds.PhysicsStep);
    private static List<Component> awaitingStart = [];
    private static List<Component> starting = [];

    public static void AwaitStart(Component component) => awaitingStart.Add(component);

    public static void StartNew()
    {
        if (awaitingStart.Count == 0)
            return;
        (starting, awaitingStart) = (awaitingStart, starting);
        starting.Sort(static (a, b) =>
        {
            var byOrder = a.Facts.Order.Frame.CompareTo(b.Facts.Order.Frame);
            return byOrder != 0 ? byOrder : a.InstanceId.CompareTo(b.InstanceId);
        });
        foreach (var component in starting)
            component.StartLife();
        starting.Clear();
    }

    public static void CallFrames() => frames.Call();
    public static void CallLateFrames() => lateFrames.Call();
    public static void CallPhysicsSteps() => physicsSteps.Call();

    public static void Want(Component component)
    {
        var kinds = component.Facts.Calls & CallKinds.Repeated;
        component.WantedCalls = kinds;
        if ((kinds & CallKinds.Frame) != 0) frames.Add(component);
        if ((kinds & CallKinds.LateFrame) != 0) lateFrames.Add(component);
        if ((kinds & CallKinds.PhysicsStep) != 0) physicsSteps.Add(component);
    }

    public static void Unwant(Component component)
    {
        if (component.WantedCalls == CallKinds.None)
            return;
        component.WantedCalls = CallKinds.None;
        frames.Changed = lateFrames.Changed = physicsSteps.Changed = true;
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
    /// The components that want one kind of call, sorted. Whoever comes or goes during the calls is only marked;
    /// the list is put in order before the next round, so that a round never moves under its own feet.
    /// </summary>
    private sealed class CallList(CallKinds kind)
    {
        private readonly List<(int Order, Component Component)> entries = [];
        private readonly List<(int Order, Component Component)> added = [];
        private static readonly Comparison<(int Order, Component Component)> byPlace = static (a, b) =>
            a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Component.InstanceId.CompareTo(b.Component.InstanceId);

        public bool Changed;

        public void Add(Component component)
        {
            if ((component.ListedCalls & kind) != 0)
                return;
            component.ListedCalls |= kind;
            var order = component.Facts.Order;
            added.Add((kind switch { CallKinds.Frame => order.Frame, CallKinds.LateFrame => order.LateFrame, _ => order.PhysicsStep }, component));
        }

        public void Clear()
        {
            entries.Clear();
            added.Clear();
        }

        public void Call()
        {
            PutInOrder();
            for (var i = 0; i < entries.Count;)
            {
                try
                {
                    for (; i < entries.Count; i++)
                    {
                        var component = entries[i].Component;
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
                    Log.Failure($"{entries[i].Component}: {kind}", failure);
                    i++;
                }
            }
        }

        private void PutInOrder()
        {
            if (Changed)
            {
                Changed = false;
                Forget(entries);
                Forget(added);
            }
            if (added.Count == 0)
                return;
            added.Sort(byPlace);
            if (entries.Count == 0 || byPlace(entries[^1], added[0]) <= 0)
            {
                entries.AddRange(added);
            }
            else
            {
                var from = entries.Count - 1;
                var next = added.Count - 1;
                entries.AddRange(added);
                for (var to = entries.Count - 1; next >= 0; to--)
                    entries[to] = from >= 0 && byPlace(entries[from], added[next]) > 0 ? entries[from--] : added[next--];
            }
            added.Clear();
        }

        private void Forget(List<(int Order, Component Component)> list)
        {
            var kept = 0;
            for (var i = 0; i < list.Count; i++)
            {
                var entry = list[i];
                if ((entry.Component.WantedCalls & kind) != 0)
                    list[kept++] = entry;
                else
                    entry.Component.ListedCalls &= ~kind;
            }
            list.RemoveRange(kept, list.Count - kept);
        }
    }
}
