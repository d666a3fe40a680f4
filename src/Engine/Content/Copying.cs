namespace Engine;

/// <summary>
/// Copies trees of objects. In the copy, references to objects of the tree lead to their copies; references out of it stay the same. Records
/// in the fields of components are copied too. The public methods are for the generated code of components.
/// </summary>
public static class Copying
{
    private static readonly List<EngineObject> copied = [];
    /// <summary>The components of a destroyed object that is used again for the present copy, which takes over those that it needs.</summary>
    private static readonly List<Component> usedParts = [];
    [ProcessWide] private static readonly EngineObject nothing = new Nothing();

    /// <summary>Stands for the copy of everything that is left out: references to that become null.</summary>
    private sealed class Nothing : EngineObject;

    /// <summary>Copies a tree. Nothing of the copy comes to life before <see cref="SceneObject.Release"/>.</summary>
    internal static SceneObject Tree(SceneObject source, SceneObject? parent, Scene scene, string name, CopyPlan? plan, bool isUsedAgain)
    {
        var before = copied.Count;
        var copy = Objects(source, parent, scene, name, held: true, plan, isUsedAgain);
        Fields(before);
        return copy;
    }

    /// <summary>Resets a tree to the values in a copy that was made of it earlier. It must still have the same objects and components.</summary>
    internal static void Back(SceneObject copy, SceneObject source)
    {
        var before = copied.Count;
        Pair(copy, source);
        Fields(before);
    }

    private static void Pair(SceneObject copy, SceneObject source)
    {
        source.Name = copy.Name;
        source.TakeSettings(copy);
        Remember(copy, source);
        Remember(copy.Transform, source.Transform);
        foreach (var (part, original) in copy.Components.Skip(1).Zip(source.Components.Skip(1).Where(static part => part.IsAlive && part.Facts.Kind is not null)))
            Remember(part, original);
        foreach (var (child, original) in copy.Transform.Children.Zip(source.Transform.Children.Where(static child => child.IsAlive)))
            Pair(child.Object, original.Object);
    }

    /// <summary>Copies the fields of all components in <see cref="copied"/> from the index <paramref name="before"/> on.</summary>
    private static void Fields(int before)
    {
        try
        {
            for (var i = before; i < copied.Count; i++)
                if (copied[i] is Component { Twin: Component twin } component)
                    Fields(component, twin);
        }
        finally
        {
            for (var i = before; i < copied.Count; i++)
                copied[i].Twin = null;
            copied.RemoveRange(before, copied.Count - before);
        }
    }

    private static SceneObject Objects(SceneObject source, SceneObject? parent, Scene scene, string name, bool held, CopyPlan? plan, bool isUsedAgain)
    {
        var copy = isUsedAgain ? UsedObjects.Begin(source, name, parent, scene, held, usedParts) : new SceneObject(name, parent, scene, held);
        copy.TakeSettings(source);
        Remember(source, copy);
        Remember(source.Transform, copy.Transform);
        var components = source.Components;
        for (var i = 1; i < components.Count; i++)
            if (components[i] is { IsAlive: true } component)
            {
                if (plan is not null && plan.Choose(component) != Copied.Whole)
                    Remember(component, nothing);
                else if (component.Facts.Kind is { } kind)
                {
                    var twin = TakeUsed(component.Facts) ?? kind.Make();
                    twin.Facts = component.Facts;
                    Remember(component, copy.Add(twin));
                }
                else
                    Log.Error($"{component}: components of private or generic types cannot be copied");
            }
        usedParts.Clear();
        Below(source, copy, plan, isUsedAgain);
        return copy;
    }

    /// <summary>Copies the objects below another one.</summary>
    /// <param name="copy">The copied parent; null to leave out everything below.</param>
    private static void Below(SceneObject source, SceneObject? copy, CopyPlan? plan, bool isUsedAgain)
    {
        var children = source.Transform.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Object is not { IsAlive: true } child)
                continue;
            var copied = copy is null ? Copied.Nothing : plan is null ? Copied.Whole : plan.Choose(child);
            if (copied != Copied.Whole)
                LeaveOut(child, copied == Copied.Below ? copy : null, plan, isUsedAgain);
            else
                Objects(child, copy, copy!.Scene, child.Name, held: false, plan, isUsedAgain);
        }
    }

    /// <summary>Leaves out an object: references to it are null in the copy.</summary>
    private static void LeaveOut(SceneObject source, SceneObject? copy, CopyPlan? plan, bool isUsedAgain)
    {
        Remember(source, nothing);
        for (var i = 0; i < source.Components.Count; i++)
            Remember(source.Components[i], nothing);
        Below(source, copy, plan, isUsedAgain);
    }

    private static Component? TakeUsed(ComponentFacts facts)
    {
        for (var i = 0; i < usedParts.Count; i++)
            if (usedParts[i] is var used && used.Facts == facts && facts.Renew is not null)
            {
                usedParts.RemoveAt(i);
                used.Renew();
                return used;
            }
        return null;
    }

    private static void Remember(EngineObject source, EngineObject copy)
    {
        source.Twin = copy;
        copied.Add(source);
    }

    private static void Fields(Component source, Component copy)
    {
        if (source is Transform)
            return;
        copy.Enabled = source.Enabled;
        try
        {
            source.Facts.Kind!.Copy(source, copy);
        }
        catch (Exception failure)
        {
            Log.Failure($"{source}: copying its fields", failure);
        }
    }

    /// <summary>The copy of an object of the tree that is being copied; any other object is returned as it is.</summary>
    public static T? Twin<T>(T? value) where T : EngineObject => value?.Twin is EngineObject twin ? twin as T : value;

    /// <summary>Copies a record. What is read from files is shared instead.</summary>
    /// <param name="to">The record that the copied component already has, if any: it is filled instead of a new one.</param>
    public static T? Record<T>(T? from, T? to, Func<T, T?, T> copy) where T : class => from is null || Content.Reads<T>() ? from : copy(from, to);

    public static T[]? Array<T>(T[]? from, Func<T, T>? copy)
    {
        if (from is null || from.Length == 0)
            return from;
        var to = (T[])from.Clone();
        for (var i = 0; copy is not null && i < to.Length; i++)
            to[i] = copy(to[i]);
        return to;
    }

    public static List<T>? List<T>(List<T>? from, Func<T, T>? copy)
    {
        if (from is null)
            return null;
        var to = new List<T>(from.Count);
        foreach (var item in from)
            to.Add(copy is null ? item : copy(item));
        return to;
    }

    public static Dictionary<TKey, T>? Dictionary<TKey, T>(Dictionary<TKey, T>? from, Func<T, T>? copy) where TKey : notnull
    {
        if (from is null)
            return null;
        var to = new Dictionary<TKey, T>(from.Count, from.Comparer);
        foreach (var (key, item) in from)
            to.Add(key, copy is null ? item : copy(item));
        return to;
    }

    [ResetsStatics]
    private static void Reset()
    {
        copied.Clear();
        usedParts.Clear();
    }
}
