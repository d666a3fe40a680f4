namespace Game;

/// <summary>The middle of the move handle. While the player drags it, the handle follows the pointer over ground and water.</summary>
public sealed class FollowGroundGizmoPart : TransformGizmoPart
{
    protected override void UpdateTransform()
    {
        if (MapEditorTerrain.instance!.RayCast(MeInput.instance!.CursorToSceneRay(), out var hitTerrain, out var hitWater) is { } hit && (hitTerrain || hitWater))
            GetGizmo().Transform.Position = hit;
    }
}
