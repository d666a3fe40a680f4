namespace Game;

/// <summary>The rectangle that the player drags around objects to select them.</summary>
public sealed class SelectionRectangle : Component
{
    /// <summary>How many pixels the pointer must move during a click before the rectangle is drawn.</summary>
    public const float ACTIVATION_THRESHOLD = 5;
    /// <summary>How many metres the middle of an object may be below the ground and still count as visible.</summary>
    private const float DEPTH_IN_GROUND = 1;

    private bool isStartSet;
    private Vector2 start, end;

    public bool IsVisible => Object.ActiveSelf;
    public bool IsStartSet => isStartSet;
    public bool IsSizeThresholdReached => isStartSet && Vector2.Distance(start, end) > ACTIVATION_THRESHOLD;

    public void Show() => Object.SetActive(true);

    public void Hide()
    {
        isStartSet = false;
        Object.SetActive(false);
    }

    /// <summary>Starts the rectangle at a position in pixels of the window.</summary>
    public void SetStartPosition(Vector2 mousePosition)
    {
        isStartSet = true;
        start = mousePosition;
        SetEndPosition(mousePosition);
    }

    public void SetEndPosition(Vector2 mousePosition)
    {
        end = mousePosition;
        var rect = RectTransform.Of(Object);
        var (corner, size) = (Vector2.Min(start, end), Vector2.Abs(end - start));
        rect.SizeDelta = size / Transform.Scale.X;
        Transform.Position = new Vector3(corner, 0);
    }

    /// <summary>The objects of the map whose middle is inside the rectangle and not hidden by a hill.</summary>
    public SelectableObject[] GetSelection()
    {
        var editor = MapEditor.instance!;
        var camera = editor.GetCamera();
        var (from, to) = (Vector2.Min(start, end), Vector2.Max(start, end));
        var found = new List<SelectableObject>();
        foreach (var thing in editor.FindObjectsToSave<MapEditorObject>())
        {
            var place = thing.Transform.Position;
            var seen = camera.WorldToScreen(place);
            if (seen.Z >= camera.Near && seen.Z <= camera.Far && seen.X >= from.X && seen.X < to.X && seen.Y >= from.Y && seen.Y < to.Y && !IsBehindGround(camera.Transform.Position, place))
                found.Add(thing.GetSelectableObject());
        }
        return [.. found];
    }

    private static bool IsBehindGround(Vector3 eye, Vector3 place) =>
        MapEditorTerrain.RayCast(new Ray(eye, place - eye), Vector3.Distance(eye, place)) is { } met && Vector3.Distance(met, place) > DEPTH_IN_GROUND;
}
