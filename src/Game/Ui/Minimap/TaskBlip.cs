namespace Game;

/// <summary>Something to be done, on the map until it is done.</summary>
public sealed class TaskBlip : MinimapBlip
{
    public ObjectiveEntry? task;

    /// <summary>Above the sign of the place where it is to be done, below the player's own.</summary>
    protected override void OnStarted() => Transform.SiblingIndex = Transform.Parent!.Children.Count - 2;

    public override Vector3 GetWorldPosition() => task!.Target;
    public override float GetYAngle() => MinimapUi.NorthAngle;      // it stays upright
    public override bool IsVisible() => task is { IsAlive: true, hasWorldTarget: true, isCompleted: false, isFailed: false };
}
