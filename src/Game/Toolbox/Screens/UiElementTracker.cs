namespace Game;

/// <summary>
/// Keeps a widget at the place on the screen where an object of the world is seen, such as a name over a door or an arrow over a target.
/// </summary>
[ForAuthors("Screens")]
public sealed class UiElementTracker : Component
{
    public Transform? target;
    /// <summary>An object that is shown only while the target lies in front of the camera.</summary>
    public SceneObject? activateWhenInFrontOfCamera;

    protected override void OnLateFrame()
    {
        var camera = GameManager.GetMainCamera();
        if (!target || !camera)
            return;
        var point = camera.WorldToScreen(target.Position);
        Transform.Position = point with { Z = 0 };
        activateWhenInFrontOfCamera.Switch(point.Z > 0);
    }
}
