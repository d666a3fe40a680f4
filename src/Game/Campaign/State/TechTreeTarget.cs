namespace Game;

/// <summary>
/// Refers to a technology in the campaign's file, by the index of the opponent's technology tree and the index of the entry in it.
/// </summary>
public sealed class TechTreeTarget
{
    public int techTreeIndex = -1;
    public int entryIndex;
}
