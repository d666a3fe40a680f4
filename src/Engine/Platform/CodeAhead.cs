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
    /// <summary>Tables of a module, see ECMA-335, II.22.25 and II.22.29.</summary>
    private const int callsOfMembers = 0x0A000000, callsWithTypes = 0x2B000000;
    private const BindingFlags all = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Goes on beside the game, and runs none of that code.</summary>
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

    /// <summary>A list of records has code of its own for each kind of record; only the calls in the module tell which kinds there are.</summary>
    /// <returns>False behind the last call of the table.</returns>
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
            // It stands in code that is itself made for each kind, or calls what this system lacks.
        }
        return true;
    }

    internal static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(all).Concat<MethodBase>(type.GetConstructors(all)))
            if (method.GetMethodBody() is not null && !method.ContainsGenericParameters && !method.IsDefined(typeof(UnmanagedCallersOnlyAttribute)))
            {
                method.MethodHandle.GetFunctionPointer();       // what has no address yet is passed over: virtual methods, the steps of routines
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
    }
}
