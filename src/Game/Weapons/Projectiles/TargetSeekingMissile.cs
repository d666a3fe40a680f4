namespace Game;

/// <summary>A rocket that steers towards a vehicle or a point.</summary>
public class TargetSeekingMissile : Rocket
{
    public void ClearTrackers() { }
    public void SetTrackerTarget(Vehicle? vehicle) { }
    public void SetPointTargetProvider(TargetTracker tracker) { }
}
