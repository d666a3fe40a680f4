namespace Game;

/// <summary>Tells a scripted mode that a point changed hands.</summary>
public sealed class SgmPointCapturedArgs
{
    public CapturePoint? capturePoint;
    public WTeam newOwner, oldOwner;
    public bool initialOwner;
}
