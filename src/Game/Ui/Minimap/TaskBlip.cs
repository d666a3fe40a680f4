namespace Game;

/// <summary>Marks an objective on the map until it is done.</summary>
public sealed class TaskBlip : MinimapBlip
{
    public ObjectiveEntry? task;

    /// <summary>Lays the mark above the button of the spawn point where the objective is, but below the player's own mark.</summary>
    protected override void OnStarted() => Transform.SiblingIndex = Transform.Parent!.Children.Count - 2;

    public override Vector3 GetWorldPosition() => task!.Target;
    public override float GetYAngle() => MinimapUi.NorthAngle;      // the mark stays upright
    public override bool IsVisible() => task is { IsAlive: true, hasWorldTarget: true, isCompleted: false, isFailed: false };
}
