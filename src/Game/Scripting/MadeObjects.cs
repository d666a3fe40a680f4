using MoonSharp.Interpreter;

namespace Game;

/// <summary>
/// Limits how many living objects the scripts of each pack can have. Without this, an object that copies itself in each frame would soon bring the
/// game to a halt.
/// </summary>
public sealed class MadeObjects
{
    private const int MOST = 10_000;
    private readonly Dictionary<Table, Account> byWorld = [];

    private sealed class Account
    {
        public readonly List<SceneObject> Trees = [];
        public int Count;
    }

    /// <summary>
    /// Makes an object, with all its children, for a script. If its pack would then have too many, the script is stopped with an error.
    /// </summary>
    /// <param name="original">The object that is being copied, or null.</param>
    public SceneObject Make(Table world, SceneObject? original, Func<SceneObject> make)
    {
        if (!byWorld.TryGetValue(world, out var account))
            byWorld[world] = account = new();
        var size = original is { IsAlive: true } ? CountOf(original.Transform) : 1;
        if (account.Count + size > MOST)
            Recount(account);
        if (account.Count + size > MOST)
            throw new ScriptStopped($"a pack may have {MOST} living objects: destroy those that are not needed");
        account.Count += size;
        var made = make();
        account.Trees.Add(made);
        return made;
    }

    /// <summary>Counts the objects again, without those that were destroyed.</summary>
    public void CleanUp()
    {
        foreach (var account in byWorld.Values)
            Recount(account);
    }

    public void Forget() => byWorld.Clear();

    private static void Recount(Account account)
    {
        account.Trees.RemoveAll(static made => !made);
        account.Count = account.Trees.Sum(static made => CountOf(made.Transform));
    }

    private static int CountOf(Transform top)
    {
        var count = 1;
        for (var i = 0; i < top.Children.Count; i++)
            count += CountOf(top.Children[i]);
        return count;
    }
}
