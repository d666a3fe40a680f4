using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Compiles code before it is called. Otherwise the game would stutter whenever something happens for the first time: the first wave, the
/// first wound, the first explosion.
/// </summary>
public static class CodeAhead
{
    /// <summary>The two tables that list which methods the code of a module calls, see ECMA-335, II.22.25 and II.22.29.</summary>
    private const int callsOfMembers = 0x0A000000, callsWithTypes = 0x2B000000;
    private const BindingFlags all = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Compiles all methods of these assemblies on another thread, without running any of them.</summary>
    public static Task Compile(params Assembly[] assemblies) => Task.Run(() =>
    {
        foreach (var assembly in assemblies)
            foreach (var type in assembly.GetTypes())
                if (!type.ContainsGenericParameters)
                    Compile(type);
        foreach (var assembly in assemblies)
            foreach (var table in (int[])[callsOfMembers, callsWithTypes])
                for (var row = 1; Compile(assembly.ManifestModule, table + row); row++) { }
    });

    /// <summary>
    /// Looks at one entry of the module's table of calls. If it calls a generic method with structs, such as a method of a list of structs, that
    /// method is compiled: .NET makes separate code for each struct, and only the calls show which structs there are.
    /// </summary>
    /// <returns>False if the table has no such entry: it has ended.</returns>
    private static bool Compile(Module module, int call)
    {
        try
        {
            if (module.ResolveMember(call) is not MethodBase { ContainsGenericParameters: false, DeclaringType: { } type } method)
                return true;
            var kinds = type.GetGenericArguments().Concat(method.IsGenericMethod ? method.GetGenericArguments() : []).ToArray();
            if (Array.Exists(kinds, kind => kind is { IsValueType: true, IsPrimitive: false }))
                RuntimeHelpers.PrepareMethod(method.MethodHandle, Array.ConvertAll(kinds, kind => kind.TypeHandle));
        }
        catch (ArgumentOutOfRangeException)
        {
            return false;
        }
        catch (Exception)
        {
            // The call stands in code that itself has open types, or needs something that this system lacks.
        }
        return true;
    }

    internal static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(all).Concat<MethodBase>(type.GetConstructors(all)))
            if (method.GetMethodBody() is not null && !method.ContainsGenericParameters && !method.IsDefined(typeof(UnmanagedCallersOnlyAttribute)))
            {
                method.MethodHandle.GetFunctionPointer();       // otherwise the next line would skip methods that have no address yet: virtual ones, the steps of routines
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
    }
}
