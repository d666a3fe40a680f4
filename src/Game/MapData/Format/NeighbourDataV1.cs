namespace Game;

/// <summary>A way between two capture points, which are named by their place in the file.</summary>
public sealed class NeighbourDataV1
{
    public int capturePointA, capturePointB;
    public bool landConnection, waterConnection, oneWay;
}
