using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Tells components that their objects have become active or inactive. All objects are switched before the first call, so that each call sees
/// everything in its new state. Components with a lower order number are told first, those with the same number in scene order.
/// </summary>
internal static class Activation
{
    private static readonly Stack<List<Component>> free = new();
    private static long[] keys = [];

    public static void Of(SceneObject changed) => Of(new ReadOnlySpan<SceneObject>(in changed));

    public static void Of(ReadOnlySpan<SceneObject> roots)
    {
        var components = free.TryPop(out var list) ? list : [];
        foreach (var root in roots)
            root.CollectChanged(components, root.Transform.Parent is not { } parent || parent.Object.IsActive);
        PutInOrder(components);
        for (var i = 0; i < components.Count; i++)
            components[i].Refresh();
        components.Clear();
        free.Push(components);
    }

    /// <summary>Sorts the components by order number, if any has one: most trees hold none, and are left as they are.</summary>
    private static void PutInOrder(List<Component> components)
    {
        var isSorted = true;
        for (var i = 1; i < components.Count && isSorted; i++)
            isSorted = components[i - 1].Facts.Order.Frame <= components[i].Facts.Order.Frame;
        if (isSorted)
            return;
        if (keys.Length < components.Count)
            keys = new long[components.Count * 2];
        for (var i = 0; i < components.Count; i++)
            keys[i] = ((long)components[i].Facts.Order.Frame << 32) + i;
        MemoryExtensions.Sort(keys.AsSpan(0, components.Count), CollectionsMarshal.AsSpan(components));
    }

    [ResetsStatics]
    private static void Reset() => free.Clear();
}
