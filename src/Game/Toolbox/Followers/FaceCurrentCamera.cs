namespace Game;

/// <summary>Turns its object towards the camera of the map editor, so that texts there can be read from everywhere.</summary>
[Order(LateFrame = EditorOrder.LateHandles), ForAuthors("Followers")]
public sealed class FaceCurrentCamera : Component, IAllowInPrefabRenderer
{
    protected override void OnLateFrame()
    {
        if (MapEditor.IsAvailable())
            Transform.LookAt(2 * Transform.Position - MapEditor.instance.GetCamera().Transform.Position);
    }
}
