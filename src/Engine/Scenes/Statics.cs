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
    private static int searched;

    public static void ResetAll()
    {
        var assemblies = AppDomain.CurrentDomain.GetAssemblies();
        if (searched != assemblies.Length)
            resets = Find(assemblies);
        searched = assemblies.Length;
        foreach (var reset in resets)
            reset.Invoke(null, null);
    }

    private static MethodInfo[] Find(Assembly[] assemblies) =>
    [..
        from assembly in assemblies
        where assembly == typeof(Statics).Assembly || assembly.GetReferencedAssemblies().Any(n => n.Name == typeof(Statics).Assembly.GetName().Name)
        from type in assembly.GetTypes()
        where !type.ContainsGenericParameters
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly)
        let mark = method.GetCustomAttribute<ResetsStaticsAttribute>()
        where mark is not null
        orderby mark.Order, type.FullName
        select method];
}
