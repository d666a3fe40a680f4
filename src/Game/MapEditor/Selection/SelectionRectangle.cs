namespace Game;

/// <summary>The frame that the player draws around things to choose them all.</summary>
public sealed class SelectionRectangle : Component
{
    /// <summary>Pixels that the pointer may move during a click before it draws a frame.</summary>
    public const float ACTIVATION_THRESHOLD = 5;
    /// <summary>Metres that the middle of a thing may lie below the ground and still count as seen.</summary>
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

    /// <summary>Begins the frame at a place that is given in pixels of the window.</summary>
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

    /// <summary>The things of the map whose middle lies in the frame, and is not behind a hill.</summary>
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
