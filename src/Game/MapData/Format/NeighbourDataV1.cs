namespace Game;

/// <summary>A connection between two capture points, which are given by their numbers in the file's list.</summary>
public sealed class NeighbourDataV1
{
    public int capturePointA, capturePointB;
    public bool landConnection, waterConnection, oneWay;

    /// <summary>Whether both ends exist in a map with this many capture points. If not, a warning goes to the log.</summary>
    internal bool IsKnown(int points)
    {
        if ((uint)capturePointA < (uint)points && (uint)capturePointB < (uint)points)
            return true;
        Log.Warning($"Dropped connection between CapturePoint {capturePointA} and {capturePointB}. Only {points} capture points are known.");
        return false;
    }
}
