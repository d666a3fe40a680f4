using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Engine;

/// <summary>Marks a static method without parameters that resets all changeable statics of its type to their first values.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ResetsStaticsAttribute(int order = 0) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>Marks a static that every game in a process may share: a cache of facts, a buffer, a native library.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Event | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class ProcessWideAttribute : Attribute;

/// <summary>
/// Puts all statics back to their first state, so that the next test in a process gets a fresh game. Never called between matches, as some
/// statics carry results from scene to scene.
/// </summary>
[ProcessWide]
public static class Statics
{
    private const FieldAttributes kinds = FieldAttributes.Static | FieldAttributes.InitOnly | FieldAttributes.Literal;
    private static readonly HashSet<Assembly> searched = [];
    private static readonly List<FieldInfo> holders = [];
    private static MethodInfo[] resets = [];
    private static int assembliesWithResets;

    public static void ResetAll()
    {
        var assemblies = AppDomain.CurrentDomain.GetAssemblies();
        if (assembliesWithResets != assemblies.Length)
            resets = FindResets(assemblies);
        assembliesWithResets = assemblies.Length;
        foreach (var reset in resets)
            reset.Invoke(null, null);
        ForgetDestroyed();
    }

    /// <summary>
    /// Sets statics that hold a destroyed object to null. The game treats both alike, but the object would keep its whole scene in memory.
    /// </summary>
    internal static void ForgetDestroyed()
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (searched.Add(assembly) && IsOurs(assembly))
                holders.AddRange(FindHolders(assembly));
        foreach (var holder in holders)
            if (holder.GetValue(null) is EngineObject { IsAlive: false })
                holder.SetValue(null, null);
    }

    private static bool IsOurs(Assembly assembly) =>
        assembly == typeof(Statics).Assembly || assembly.GetReferencedAssemblies().Any(n => n.Name == typeof(Statics).Assembly.GetName().Name);

    /// <summary>
    /// Finds the static fields that can hold objects of the engine. They are read from the assembly's metadata, as asking each type for its fields
    /// would take a fifth of a second in the middle of the game's start.
    /// </summary>
    private static unsafe List<FieldInfo> FindHolders(Assembly assembly)
    {
        var found = new List<FieldInfo>();
        if (!assembly.TryGetRawMetadata(out var start, out var length))
            return found;
        var tables = new MetadataReader(start, length);
        foreach (var row in tables.FieldDefinitions)
        {
            var field = tables.GetFieldDefinition(row);
            if ((field.Attributes & kinds) == FieldAttributes.Static && HoldsObject(tables.GetBlobReader(field.Signature))
                && assembly.ManifestModule.ResolveField(MetadataTokens.GetToken(row)) is { DeclaringType.ContainsGenericParameters: false } holder
                && holder.FieldType.IsSubclassOf(typeof(EngineObject)))
                found.Add(holder);
        }
        return found;
    }

    private static bool HoldsObject(BlobReader signature)
    {
        signature.ReadSignatureHeader();
        return signature.ReadSignatureTypeCode() is SignatureTypeCode.TypeHandle or SignatureTypeCode.RequiredModifier;     // a volatile field
    }

    private static MethodInfo[] FindResets(Assembly[] assemblies) =>
    [..
        from assembly in assemblies
        where IsOurs(assembly)
        from type in assembly.GetTypes()
        where !type.ContainsGenericParameters
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly)
        let mark = method.GetCustomAttribute<ResetsStaticsAttribute>()
        where mark is not null
        orderby mark.Order, type.FullName
        select method];
}
