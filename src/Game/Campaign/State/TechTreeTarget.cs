namespace Game;

/// <summary>Names a technology in the campaign's file: the number of the opponent's tree, and that of the entry in it.</summary>
public sealed class TechTreeTarget
{
    public int techTreeIndex = -1;
    public int entryIndex;
}
