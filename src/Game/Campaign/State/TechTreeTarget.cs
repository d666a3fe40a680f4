namespace Game;

/// <summary>
/// The technology that the opponent wants to buy next, as the campaign's file stores it: the index of one of his technology trees, and the
/// index of the entry in that tree.
/// </summary>
public sealed class TechTreeTarget
{
    public int techTreeIndex = -1;
    public int entryIndex;
}
