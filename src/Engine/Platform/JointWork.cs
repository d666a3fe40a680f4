namespace Engine;

/// <summary>
/// Works that do not touch each other's data, collected to be done in one go: to wake the other cores takes as long as many a work alone.
/// </summary>
internal sealed class JointWork
{
    private readonly List<(int First, Action<int> Each)> works = [];
    private readonly Action<int> callPiece;
    private int count;
    private bool isWorthHelp;

    public JointWork() => callPiece = CallPiece;

    /// <param name="isLarge">Worth waking anybody; small ones alone are done by the caller.</param>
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

    /// <summary>Also for what was added before something went wrong.</summary>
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
