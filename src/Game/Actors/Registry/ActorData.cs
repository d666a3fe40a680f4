namespace Game;

/// <summary>
/// A short record about a soldier: what the registry needs to know about him many times in a frame. He updates it himself in each frame.
/// </summary>
public struct ActorData
{
    public bool canCaptureFlag;
    public bool dead;
    public Vector3 position;
    public int team;
    public CapturePoint? currentPoint;
    public TimedAction currentPointValidAction;

    public void SetCurrentPoint(CapturePoint point)
    {
        currentPoint = point;
        currentPointValidAction.StartLifetime(1);
    }

    public readonly CapturePoint? GetCurrentCapturePoint() => currentPointValidAction.TrueDone() ? null : currentPoint;
}
