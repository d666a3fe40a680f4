namespace Game;

/// <summary>A widget that lies over a place in the world, and is hidden while the player looks away from that place.</summary>
public sealed class MarkOnScreen : Component
{
    private static readonly Vector3 nowhere = new(-10000, 0, 0);

    public Transform? place;

    protected override void OnLateFrame()
    {
        var camera = FpsActorController.ActiveCamera;
        if (camera && place)
            Transform.Position = Vector3.Dot(place.Position - camera.Transform.Position, camera.Transform.Forward) > 0 ? camera.WorldToScreen(place.Position) with { Z = 0 } : nowhere;
    }
}
