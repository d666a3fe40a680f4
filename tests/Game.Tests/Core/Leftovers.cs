/*
 * Find takes the static fields of the game's two assemblies one by one and starts a Search from
 * each. Search goes breadth first through instance fields and array items, and builds a chain of
 * Steps that can be printed as the way to a dead object. One set of seen objects serves all
 * searches of a call, so an object is entered once and belongs to the first static that reaches
 * it. Holds leaves out types that cannot lead to an object, and Fields remembers the rest for each
 * type.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Game.Tests;

/// <summary>
/// Walks from all statics of the game through everything that they hold, and tells the way to each thing of a scene that is gone. Such a
/// thing keeps its whole level in memory.
/// </summary>
public static class Leftovers
{
    private const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    /// <summary>
    /// Outlives a call, so that reflection looks at a type only once; the values are read afresh.
    /// </summary>
    private static readonly Dictionary<Type, FieldInfo[]> fieldsOf = [];

    /// <summary>One way for each static.</summary>
    /// <param name="known">Things that do not count, for instance those of earlier tests. What is found comes to them.</param>
    public static List<string> Find(HashSet<EngineObject>? known = null)
    {
        known ??= [];
        // Compares by identity. With Equals, two equal records would count as one and the second
        // would not be searched.
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var found = new List<string>();
        // Open generic types are left out because their statics have no value to read, and
        // constants because they hold no object.
        foreach (var type in new[] { typeof(Loop).Assembly, typeof(GameManager).Assembly }.SelectMany(assembly => assembly.GetTypes()))
            if (!type.ContainsGenericParameters)
                foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                    if (!field.IsLiteral && Holds(field.FieldType) && Search($"{type.Name}.{field.Name}", field.GetValue(null), seen, known) is { } way)
                        found.Add(way);
        return found;
    }

    /// <summary>
    /// Returns the first way to a dead object that was not known, which is a shortest one because
    /// of the queue, or null. Further dead objects only join the known ones.
    /// </summary>
    private static string? Search(string start, object? root, HashSet<object> seen, HashSet<EngineObject> known)
    {
        var open = new Queue<(object Thing, Step Way)>();
        Look(root, new(start, null));
        string? found = null;
        while (open.TryDequeue(out var next))
        {
            var (thing, way) = next;
            if (thing is EngineObject { IsAlive: false } gone)
            {
                if (known.Add(gone))
                    found ??= $"{way} ({thing.GetType().Name})";
                // A dead object is not entered: what it holds is a consequence and not another
                // cause.
                continue;
            }
            if (thing is Array array)
            {
                // Skips arrays such as byte[] as a whole. Items keep the way of their array,
                // without an index.
                if (Holds(array.GetType().GetElementType()!))
                    foreach (var item in array)
                        Look(item, way);
                continue;
            }
            foreach (var field in Fields(thing.GetType()))
                Look(field.GetValue(thing), new(field.Name, way));
        }
        return found;

        void Look(object? thing, Step way)
        {
            // Value types are boxed anew at each read, so identity could not recognise them and
            // they stay out of the set. The search still ends, since a struct cannot contain
            // itself and the references inside it are tracked.
            if (thing is null or string or Pointer or MemberInfo or Assembly or Thread || !thing.GetType().IsValueType && !seen.Add(thing))
                return;
            open.Enqueue((thing, way));
        }
    }

    private static FieldInfo[] Fields(Type type)
    {
        if (fieldsOf.TryGetValue(type, out var known))
            return known;
        var fields = new List<FieldInfo>();
        // Reflection does not return the private fields of base classes, so each level is asked
        // for its own.
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
            fields.AddRange(at.GetFields(all).Where(field => Holds(field.FieldType)));
        return fieldsOf[type] = [.. fields];
    }

    /// <summary>
    /// True for classes, interfaces and structs with a reference somewhere inside; a struct of
    /// plain numbers is false.
    /// </summary>
    private static bool Holds(Type type) => !type.IsPrimitive && !type.IsEnum && !type.IsPointer && !type.IsByRefLike && type != typeof(string)
        && !(type.IsValueType && !RuntimeHolds(type));

    /// <summary>
    /// The type is known only at run time, so the generic method has to be built by reflection.
    /// </summary>
    private static bool RuntimeHolds(Type type) => (bool)typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!.MakeGenericMethod(type).Invoke(null, null)!;

    /// <summary>
    /// Links back to the step before, so ways share their beginnings, and text is made only for a
    /// way that is reported.
    /// </summary>
    private sealed record Step(string Name, Step? Before)
    {
        public override string ToString() => Before is null ? Name : $"{Before} → {Name}";
    }
}
