using MoonSharp.Interpreter;

namespace Game;

/// <summary>
/// Limits the number of running routines of each pack. Without this, a routine that starts itself again in its own loop would soon bring the game
/// to a halt.
/// </summary>
public sealed class LivingRoutines
{
    private const int MOST = 10_000;
    private readonly Dictionary<Table, int> byWorld = [];

    /// <summary>Counts a new routine. If its pack then has too many, the script is stopped with an error.</summary>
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
