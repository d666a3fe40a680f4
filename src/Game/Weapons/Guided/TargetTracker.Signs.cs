namespace Game;

/// <summary>What the gunner sees of the search.</summary>
public sealed partial class TargetTracker
{
    /// <summary>Signs that lie over the chosen vehicle, and over the chosen point.</summary>
    public Transform? trackingPositionIndicator, pointTargetPositionIndicator;
    public SceneObject? activateWhenLocking, activateWhenLocked, activateWhenPointTargetInRange, activateWhenPointTargetOutOfRange;
    /// <summary>Moves the signs over targets in each frame instead of only with each scan.</summary>
    public bool updatePositionIndicatorEveryFrame = true;

    private void ShowSigns()
    {
        if (updatePositionIndicatorEveryFrame)
            UpdateTrackingPositionIndicator();
        var isPlayers = weapon!.UserIsPlayer();
        Show(activateWhenLocking, vehicleTarget && !TargetIsLocked());
        Show(activateWhenLocked, TargetIsLocked());
        Show(activateWhenPointTargetInRange, UsePointTarget && pointTargetIsInDotRange);
        Show(activateWhenPointTargetOutOfRange, UsePointTarget && !pointTargetIsInDotRange);

        void Show(SceneObject? sign, bool isShown)
        {
            sign.Switch(isShown && isPlayers);
        }
    }

    public void UpdateTrackingPositionIndicator()
    {
        if (trackingPositionIndicator && vehicleTarget)
            trackingPositionIndicator.Position = vehicleTarget.targetLockPoint!.Position;
        if (pointTargetPositionIndicator && !vehicleTarget && UsePointTarget)
            pointTargetPositionIndicator.Position = pointTargetLos;
    }
}
