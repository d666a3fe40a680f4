namespace Game;

/// <summary>A way between two capture points, which are named by their place in the file.</summary>
public sealed class NeighbourDataV1
{
    public int capturePointA, capturePointB;
    public bool landConnection, waterConnection, oneWay;

    /// <summary>Both ends are among the points that the map has.</summary>
    internal bool IsKnown(int points)
    {
        if ((uint)capturePointA < (uint)points && (uint)capturePointB < (uint)points)
            return true;
        Log.Warning($"Dropped connection between CapturePoint {capturePointA} and {capturePointB}. Only {points} capture points are known.");
        return false;
    }
}
