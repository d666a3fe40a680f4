using System.Collections;

namespace Engine;

/// <summary>All enabled components that modify navigation graphs, in the order of their registration.</summary>
public sealed class NavModifierRegistry : IReadOnlyCollection<GraphModifier>
{
    private readonly List<GraphModifier> modifiers = [];

    /// <summary>The modifiers of the running level. They are kept here since they may exist before its <see cref="NavWorld"/> does.</summary>
    internal static NavModifierRegistry Shared { get; private set; } = new();

    public int Count => modifiers.Count;

    public GraphModifier? Find(ulong uniqueId) => modifiers.Find(modifier => modifier.UniqueId == uniqueId);

    public IEnumerator<GraphModifier> GetEnumerator() => modifiers.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal void Add(GraphModifier modifier)
    {
        modifiers.RemoveAll(other => !other);       // modifiers that were destroyed before they came to life
        // Numbers are made from places, not names: the same thing has another path in the scene than in the tool that has saved the level.
        var place = modifier.Transform.Position;
        for (var number = 0; modifier.UniqueId == 0 || Find(modifier.UniqueId) is { IsAlive: true } other && !ReferenceEquals(other, modifier); number++)
            modifier.UniqueId = Hash($"{modifier.GetType().Name} {place.X:F1} {place.Y:F1} {place.Z:F1} {number}");
        if (!modifiers.Contains(modifier))
            modifiers.Add(modifier);
    }

    internal void Remove(GraphModifier modifier) => modifiers.Remove(modifier);

    internal void CallAfterScan() => CallAll(modifier => modifier.OnPostScan());

    internal void CallAfterUpdate() => CallAll(modifier => modifier.OnGraphsPostUpdate());

    private void CallAll(Action<GraphModifier> call)
    {
        foreach (var modifier in modifiers.ToArray())
        {
            try
            {
                call(modifier);
            }
            catch (Exception failure)
            {
                Log.Failure($"{modifier}: graphs have changed", failure);
            }
        }
    }

    /// <summary>The FNV-1a hash of a text, which is the same on every machine.</summary>
    private static ulong Hash(string text)
    {
        var hash = 14695981039346656037;
        foreach (var letter in text)
            hash = (hash ^ letter) * 1099511628211;
        return hash;
    }

    [ResetsStatics]
    private static void Reset() => Shared = new NavModifierRegistry();
}
