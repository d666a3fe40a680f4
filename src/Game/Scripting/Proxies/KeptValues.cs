using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Keeps what scripts assign to members that mean nothing in this engine, and gives it back, so that packs which use them go on working.
/// Each object keeps its own values.
/// </summary>
internal static class KeptValues
{
    private static readonly ConditionalWeakTable<object, Dictionary<string, object?>> all = [];

    /// <summary>Drops all values when a match has ended.</summary>
    public static void Forget() => all.Clear();

    public static T Kept<T>(this object owner, T usual, [CallerMemberName] string name = "") => all.TryGetValue(owner, out var kept) && kept.TryGetValue(name, out var value) ? (T)value! : usual;

    public static void Keep<T>(this object owner, T value, [CallerMemberName] string name = "") => all.GetOrCreateValue(owner)[name] = value;
}
