using MoonSharp.Interpreter;

namespace Game;

/// <summary>
/// Counts the routines of each pack that have not ended. A routine that starts itself anew in its own loop would double their number each
/// time.
/// </summary>
public sealed class LivingRoutines
{
    private const int MOST = 10_000;
    private readonly Dictionary<Table, int> byWorld = [];

    /// <summary>Counts a new routine. When its pack has too many, the script is stopped, like one that does not end.</summary>
    public void Add(Table world)
    {
        var count = byWorld.GetValueOrDefault(world);
        if (count >= MOST)
            throw new ScriptStopped($"a pack may have {MOST} routines under way: end those that are not needed");
        byWorld[world] = count + 1;
    }

    public void Remove(Table world)
    {
        if (byWorld.TryGetValue(world, out var count))
            byWorld[world] = count - 1;
    }

    public void Forget() => byWorld.Clear();
}
