namespace Game;

/// <summary>Keeps a widget on the screen where a thing of the world is seen: a name over a door, an arrow to a target.</summary>
[ForAuthors("Screens")]
public sealed class UiElementTracker : Component
{
    public Transform? target;
    /// <summary>An object that is switched off while the thing lies behind the player.</summary>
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
