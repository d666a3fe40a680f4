using System.Reflection;

namespace Engine;

/// <summary>Marks a static method without parameters that puts all changeable statics of its type back to their first state.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ResetsStaticsAttribute(int order = 0) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>A static that every game in a process may share: a cache of facts, a buffer, a native library.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Event | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class ProcessWideAttribute : Attribute;

/// <summary>One game lives in a process; this is how the next test gets a fresh one. Never called between matches: some statics carry results across scenes.</summary>
[ProcessWide]
public static class Statics
{
    private static MethodInfo[] resets = [];
    private static FieldInfo[] holders = [];
    private static int searched;

    public static void ResetAll()
    {
        Search();
        foreach (var reset in resets)
            reset.Invoke(null, null);
    }

    /// <summary>
    /// A static that names a destroyed object names none from now on. It means the same, but the object would keep its whole scene in memory.
    /// </summary>
    internal static void ForgetDestroyed()
    {
        Search();
        foreach (var holder in holders)
            if (holder.GetValue(null) is EngineObject { IsAlive: false })
                holder.SetValue(null, null);
    }

    private static void Search()
    {
        var assemblies = AppDomain.CurrentDomain.GetAssemblies();
        if (searched == assemblies.Length)
            return;
        searched = assemblies.Length;
        var types = OurTypes(assemblies);
        resets = FindResets(types);
        holders = [.. types.SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly))
            .Where(field => !field.IsInitOnly && field.FieldType.IsSubclassOf(typeof(EngineObject)))];
    }

    private static Type[] OurTypes(Assembly[] assemblies) =>
    [..
        from assembly in assemblies
        where assembly == typeof(Statics).Assembly || assembly.GetReferencedAssemblies().Any(n => n.Name == typeof(Statics).Assembly.GetName().Name)
        from type in assembly.GetTypes()
        where !type.ContainsGenericParameters
        select type];

    private static MethodInfo[] FindResets(Type[] types) =>
    [..
        from type in types
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly)
        let mark = method.GetCustomAttribute<ResetsStaticsAttribute>()
        where mark is not null
        orderby mark.Order, type.FullName
        select method];
}
