namespace Game;

/// <summary>A technology by its place in the opponent's trees.</summary>
public sealed class TechTreeTarget
{
    public int techTreeIndex = -1;
    public int entryIndex;
}
