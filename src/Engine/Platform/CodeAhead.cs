using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Has code compiled before it is called. Otherwise each call that is the first of its kind makes its frame wait: the first wave, the first
/// wound, the first explosion.
/// </summary>
public static class CodeAhead
{
    private const BindingFlags all = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Goes on beside the game, and runs none of that code.</summary>
    public static Task Compile(params Assembly[] assemblies) => Task.Run(() =>
    {
        foreach (var assembly in assemblies)
            foreach (var type in assembly.GetTypes())
                if (!type.ContainsGenericParameters)
                    Compile(type);
    });

    private static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(all).Concat<MethodBase>(type.GetConstructors(all & ~BindingFlags.Static)))
            if (method.GetMethodBody() is not null && !method.ContainsGenericParameters && !method.IsDefined(typeof(UnmanagedCallersOnlyAttribute)))
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
