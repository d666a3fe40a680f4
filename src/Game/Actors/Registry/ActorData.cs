namespace Game;

/// <summary>What the registry has to know of a soldier many times in a frame. Each soldier updates his own record every frame.</summary>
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
