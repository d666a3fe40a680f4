namespace Engine;

/// <summary>
/// Collects work of several parts of the engine and does it all at once on several cores: waking the other cores often takes longer than
/// the work of a single part. All work is divided into numbered pieces, and no piece may touch the data of another.
/// </summary>
internal sealed class JointWork
{
    private readonly List<(int First, Action<int> Each)> works = [];
    private readonly Action<int> callPiece;
    private int count;
    private bool isWorthHelp;

    public JointWork() => callPiece = CallPiece;

    /// <summary>Adds work, which is called once for each of its pieces.</summary>
    /// <param name="isLarge">Whether it is worth waking the other cores. If nothing large was added, the caller does everything itself.</param>
    public void Add(int pieces, Action<int> each, bool isLarge)
    {
        works.Add((count, each));
        count += pieces;
        isWorthHelp |= isLarge;
    }

    public void DoAll()
    {
        if (isWorthHelp)
            Workers.ForEach(count, callPiece);
        else
            for (var i = 0; i < count; i++)
                CallPiece(i);
        Clear();
    }

    /// <summary>Drops all work, including what was left over when something went wrong.</summary>
    public void Clear()
    {
        works.Clear();
        (count, isWorthHelp) = (0, false);
    }

    private void CallPiece(int piece)
    {
        var i = works.Count - 1;
        while (works[i].First > piece)
            i--;
        works[i].Each(piece - works[i].First);
    }
}
