namespace Game;

/// <summary>Turns its object towards the map editor's camera, so that text on it can be read from every side.</summary>
[Order(LateFrame = EditorOrder.LateHandles), ForAuthors("Followers")]
public sealed class FaceCurrentCamera : Component, IAllowInPrefabRenderer
{
    protected override void OnLateFrame()
    {
        if (MapEditor.IsAvailable())
            Transform.LookAt(2 * Transform.Position - MapEditor.instance.GetCamera().Transform.Position);
    }
}
