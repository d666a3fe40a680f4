namespace Game;

/// <summary>The middle of the handle that moves things. Pulling it puts the handle where the pointer meets ground or water.</summary>
public sealed class FollowGroundGizmoPart : TransformGizmoPart
{
    protected override void UpdateTransform()
    {
        if (MapEditorTerrain.instance!.RayCast(MeInput.instance!.CursorToSceneRay(), out var hitTerrain, out var hitWater) is { } hit && (hitTerrain || hitWater))
            GetGizmo().Transform.Position = hit;
    }
}
