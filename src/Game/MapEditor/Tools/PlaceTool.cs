namespace Game;

/// <summary>
/// Places new things on the map. They follow the pointer over ground and water; a press fixes the spot, dragging turns them, and letting go
/// leaves them there. While the key for placing several is held, the same things can be placed again and again.
/// </summary>
public sealed partial class PlaceTool : AbstractTool, IShowPropertiesSidebarUI
{
    /// <summary>How far the pointer must be dragged, in pixels, before it turns the things.</summary>
    public const int ACTIVATION_RADIUS = 50;

    private Placeholder placeholder = null!;
    private bool wasDragging;
    private Vector3 spawnPosition;
    private float? startAngle;

    public override bool IsSelectionChangeAllowed() => false;

    /// <summary>Sets the things to be placed, which belong to the tool from now on. Those that it had before are destroyed.</summary>
    public void SetObjectsToPlace(MapEditorObject[]? editorObjects)
    {
        Initialize();
        placeholder.SetPreviewObjects(editorObjects);
    }

    public void SetPosition(Vector3 position) => placeholder.Transform.Position = position;

    protected override void OnInitialize()
    {
        placeholder = new SceneObject("Placeholder", Object).Add<Placeholder>();
        base.OnInitialize();
    }

    protected override void OnDeactivate()
    {
        SetObjectsToPlace(null);
        wasDragging = false;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var input = MeInput.instance!;
        if (!placeholder.CanPlace)
            return;
        if (wasDragging && !input.DragObjectInScene)
        {
            wasDragging = false;
            Place(keepsGoing: input.MultiPlaceModifier);
            return;
        }
        if (MapEditorTerrain.instance!.RayCast(input.CursorToSceneRay(), out var hitTerrain, out var hitWater) is not { } hit || !hitTerrain && !hitWater)
            return;
        if (wasDragging)
        {
            Turn(hit);
            return;
        }
        if (input.ClickInScene)
            (wasDragging, spawnPosition, startAngle) = (true, hit, null);
        SetPosition(hit);
    }

    /// <summary>
    /// Turns the things as the pointer moves around them. They start from the direction that they have already, so that they don't jump.
    /// </summary>
    private void Turn(Vector3 hit)
    {
        var angle = MathF.Atan2(spawnPosition.Z - hit.Z, hit.X - spawnPosition.X) * Maths.RadiansToDegrees;
        var camera = MapEditor.instance!.GetCamera();
        if (startAngle is { } start)
            placeholder.Transform.Rotation = Maths.FromAngles(0, angle - start, 0);
        else if (Vector3.Distance(camera.WorldToScreen(hit), camera.WorldToScreen(spawnPosition)) > ACTIVATION_RADIUS)
            startAngle = angle - placeholder.Transform.Angles.Y;
    }

    private void Place(bool keepsGoing)
    {
        var placed = placeholder.PlaceObjects();
        MapEditor.instance!.AddUndoableAction(new PlaceAction(placed));
        MapEditor.instance.SetSelection(keepsGoing ? Selection.empty : new(Array.ConvertAll(placed, thing => thing.GetSelectableObject())));
        if (!keepsGoing)
            MeTools.instance.SwitchToNoopTool();
    }
}
