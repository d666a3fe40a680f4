namespace Game;

/// <summary>Always shows its front to who looks.</summary>
[Order(LateFrame = EditorOrder.LateHandles)]
public sealed class FaceCurrentCamera : Component, IAllowInPrefabRenderer
{
    protected override void OnLateFrame()
    {
        if (MapEditor.IsAvailable())
            Transform.LookAt(2 * Transform.Position - MapEditor.instance.GetCamera().Transform.Position);
    }
}
