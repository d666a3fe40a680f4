namespace Game;

/// <summary>The data that a scripted game mode gets when a point has changed its owner.</summary>
public sealed class SgmPointCapturedArgs
{
    public CapturePoint? capturePoint;
    public WTeam newOwner, oldOwner;
    public bool initialOwner;
}
