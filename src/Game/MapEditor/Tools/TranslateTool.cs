/*
 * Turns the handle's movement into a way from the start of the drag and applies it to the stored
 * starting positions. StartTransform records these, and ModifyTransform then moves the things
 * either straight along or over the ground. Afterwards it puts the handle back on the snapped
 * spot, from which the next frame measures.
 */
namespace Game;

/// <summary>Moves the selected objects along an axis, or makes them follow the ground.</summary>
public sealed class TranslateTool : TransformTool
{
    private TranslateGizmo gizmo = null!;
    private readonly Dictionary<Transform, Vector3> initialPositions = [];
    private Vector3 initialGizmoPosition, lastGizmoPosition, accumulatedTranslation;
    /// <summary>
    /// Runs parallel to the selection's objects; null where no height could be found at the start.
    /// </summary>
    private float?[] heightAboveGround = [];

    protected override void OnInitialize()
    {
        base.OnInitialize();
        gizmo = MeGizmos.CreateTranslateGizmo(Transform);
    }

    protected override MapEditor.Action GetAction() => MapEditor.Action.Translate;
    protected override TransformGizmo GetGizmo() => gizmo;
    protected override UndoableAction CreateUndoableAction(Selection selection) => new RestorePositionAction(selection);
    protected override bool HasChanged(UndoableAction action) => ((RestorePositionAction)action).HasChanged();

    protected override void StartTransform(Selection selection)
    {
        initialGizmoPosition = lastGizmoPosition = gizmo.Transform.Position;
        accumulatedTranslation = Vector3.Zero;
        initialPositions.Clear();
        foreach (var obj in selection.GetObjects())
            initialPositions[obj.Transform] = obj.Transform.Position;
        heightAboveGround = Array.ConvertAll(selection.GetObjects(), obj => MapEditorTerrain.instance!.HeightAboveGroundOrWater(obj.Transform.Position));
    }

    protected override void ModifyTransform(Selection selection)
    {
        var moved = accumulatedTranslation + gizmo.Transform.Position - lastGizmoPosition;
        var way = SnapToGrid(moved);
        if (gizmo.IsFollowingGround())
        {
            // The handle is put at this snapped way below, so the next frame's sum is simply its
            // distance from its snapped start.
            accumulatedTranslation = way;
            FollowGround(selection, way);
        }
        else
        {
            // Keeps the unsnapped sum so that small steps add up. With a grid of 1, two steps of
            // 0.3 give 0.6, which snaps to 1; snapping the sum each time would lose both.
            accumulatedTranslation = moved;
            foreach (var obj in selection.GetObjects())
                obj.Transform.Position = way + SnapToGrid(initialPositions[obj.Transform]);
        }
        gizmo.Transform.Position = lastGizmoPosition = way + SnapToGrid(initialGizmoPosition);
    }

    /// <summary>
    /// Moves the selected objects across the ground. Each keeps its height above it, or stands on it while the key for that is held.
    /// </summary>
    private void FollowGround(Selection selection, Vector3 way)
    {
        var (terrain, objects) = (MapEditorTerrain.instance!, selection.GetObjects());
        for (var i = 0; i < objects.Length; i++)
        {
            var place = way + SnapToGrid(initialPositions[objects[i].Transform]);
            // Without a known height or ground, the object stays where it is. Otherwise the higher
            // of ground and water counts: height 2 over ground at 3 and water at 5 gives Y 7, or 5
            // with the key held.
            if ((MeInput.instance!.SnapToGroundModifier ? 0 : heightAboveGround[i]) is { } height && terrain.TerrainElevation(place) is { } ground)
                objects[i].Transform.Position = SnapToGrid(place with { Y = height + Math.Max(ground, terrain.GetWaterLevel()) });
        }
    }
}
