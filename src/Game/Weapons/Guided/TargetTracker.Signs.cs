namespace Game;

/// <summary>Shows the gunner what the tracker has found, by marks on the screen.</summary>
public sealed partial class TargetTracker
{
    /// <summary>Marks on the screen that lie over the chosen vehicle, and over the chosen point.</summary>
    public Transform? trackingPositionIndicator, pointTargetPositionIndicator;
    public SceneObject? activateWhenLocking, activateWhenLocked, activateWhenPointTargetInRange, activateWhenPointTargetOutOfRange;
    /// <summary>Whether the marks over targets move in each frame instead of only with each scan.</summary>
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
