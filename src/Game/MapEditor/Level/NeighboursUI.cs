namespace Game;

/// <summary>The window in which the author links capture points, by clicking on one point and then on another on a picture of the map.</summary>
public sealed partial class NeighboursUI : WindowBase
{
    public RawImage? minimapImage;
    public RectTransform? minimapRect, buttonContainer, toggleContainer;
    public ToggleGroup? neighbourGroup;
    public Toggle? byLandToggle, byWaterToggle, oneWayToggle;
    public Button? reverseLinkButton, deleteLinkButton, saveButton, minimapButton;
    public SceneObject? capturePointButtonPrefab, arrowPrefab;

    private MeoCapturePoint[] points = [];
    private readonly List<CapturePointNeighbour> neighbours = [];
    private MapEditor editor = null!;
    private NeighbourCamera minimap = null!;
    /// <summary>The arrow from the first point to the pointer, until a second point is clicked.</summary>
    private CapturePointLink? dragTarget;
    private CapturePointNeighbour? selectedNeighbour;
    /// <summary>How often the map had been changed when the picture was drawn.</summary>
    private int shownChanges;

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnInitialize()
    {
        (editor, minimap) = (MapEditor.instance!, Scenes.Find<NeighbourCamera>()!);
        minimapImage!.ShowPicture(minimap.minimapRenderTexture);
        foreach (var toggle in (ReadOnlySpan<Toggle>)[byLandToggle!, byWaterToggle!, oneWayToggle!])
            toggle.Changed += _ => NeighbourSettingsChanged();
        reverseLinkButton!.Clicked += ReverseButtonClicked;
        deleteLinkButton!.Clicked += DeleteButtonClicked;
        saveButton!.Clicked += editor.GetEditorUI().ShowOnlyTool;
        minimapButton!.Clicked += DestroyDragTarget;
    }

    protected override void OnShow()
    {
        DestroyDragTarget();
        neighbours.Clear();
        SetSelectedNeighbour(null);
        GenerateMinimap();
        shownChanges = editor.Changes;
    }

    protected override void OnFrame()
    {
        // The land beside the window can be changed while it is open.
        if (shownChanges != editor.Changes)
            OnShow();
        dragTarget?.SetEndPoint(GetMinimapCursorPosition());
    }

    private void GenerateMinimap()
    {
        points = editor.FindObjectsToSave<MeoCapturePoint>();
        minimap.AdjustZoomAndPosition(editor.editorTerrain, points);
        minimap.Draw();
        Utils.DestroyChildren(buttonContainer!.Object);
        Utils.DestroyChildren(toggleContainer!.Object);
        foreach (var point in points)
        {
            AddButton(point);
            foreach (var stored in point.GetNeighboursToSave())
            {
                var arrow = CreateLink(point);
                arrow.SetEndPoint(TransformWorldToMinimap(stored.capturePointB.Transform.Position));
                if (SaveLink(arrow, stored.capturePointB) is not { } link)
                {
                    arrow.Destroy();
                    continue;
                }
                (link.byLand, link.byWater, link.oneWay) = (stored.landConnection, stored.waterConnection, stored.oneWay);
                link.Show();
            }
        }
        SetSelectedNeighbour(neighbours.FirstOrDefault());
    }

    private void AddButton(MeoCapturePoint point)
    {
        var button = capturePointButtonPrefab!.Copy(buttonContainer!.Object).Get<Button>()!;
        RectTransform.Of(button.Object).AnchoredPosition = TransformWorldToMinimap(point.Transform.Position);
        button.SetText(NameOf(point));
        button.Clicked += () => BeginDragCapturePoint(point);
    }

    /// <summary>The point's name as players will see it: the full name of a well-known place, else the name that the author gave it.</summary>
    private static string NameOf(MeoCapturePoint point) =>
        GameModeBase.PlaceName(point.shortName.Length > 0 ? point.shortName : point.Name);

    /// <summary>Starts an arrow at a point. An arrow that was started before ends here, and links both points.</summary>
    private void BeginDragCapturePoint(MeoCapturePoint point)
    {
        if (dragTarget is { } dragged)
        {
            dragged.SetEndPoint(TransformWorldToMinimap(point.Transform.Position));
            if (!ReferenceEquals(dragged.capturePoint, point) && SaveLink(dragged, point) is { } link)
            {
                link.Show();
                SetSelectedNeighbour(link);
                Change();
                dragTarget = null;
            }
        }
        DestroyDragTarget();
        dragTarget = CreateLink(point);
        dragTarget.RenderAsPreview(true);
        dragTarget.SetEndPoint(GetMinimapCursorPosition());
    }

    private void DestroyDragTarget()
    {
        dragTarget?.Destroy();
        dragTarget = null;
    }

    private CapturePointLink CreateLink(MeoCapturePoint point)
    {
        var arrow = arrowPrefab!.Copy(toggleContainer!.Object).Get<Toggle>()!;
        arrow.Group = neighbourGroup;
        var link = new CapturePointLink(point, arrow);
        link.SetStartPoint(TransformWorldToMinimap(point.Transform.Position));
        arrow.Changed += isOn => LinkSelected(isOn, link);
        return link;
    }

    /// <summary>Links two points. Returns null if they are already linked, in either direction.</summary>
    private CapturePointNeighbour? SaveLink(CapturePointLink arrow, MeoCapturePoint to)
    {
        if (neighbours.Exists(known => known.Joins(arrow.capturePoint, to)))
            return null;
        var link = new CapturePointNeighbour(arrow, to);
        neighbours.Add(link);
        return link;
    }

    private void LinkSelected(bool selected, CapturePointLink link)
    {
        if (selected)
            SetSelectedNeighbour(neighbours.Find(known => ReferenceEquals(known.link, link)));
    }

    private void SetSelectedNeighbour(CapturePointNeighbour? link)
    {
        selectedNeighbour = link;
        foreach (var control in (ReadOnlySpan<Control>)[byLandToggle!, byWaterToggle!, oneWayToggle!, reverseLinkButton!, deleteLinkButton!])
            control.Interactable = link is not null;
        if (link is null)
            return;
        byLandToggle!.SetWithoutEvent(link.byLand);
        byWaterToggle!.SetWithoutEvent(link.byWater);
        oneWayToggle!.SetWithoutEvent(link.oneWay);
        link.link.arrow.IsOn = true;
    }

    private void NeighbourSettingsChanged()
    {
        if (selectedNeighbour is not { } link)
            return;
        (link.byLand, link.byWater, link.oneWay) = (byLandToggle!.IsOn, byWaterToggle!.IsOn, oneWayToggle!.IsOn);
        link.Show();
        Change();
    }

    private void ReverseButtonClicked()
    {
        selectedNeighbour!.Reverse();
        Change();
    }

    private void DeleteButtonClicked()
    {
        neighbours.Remove(selectedNeighbour!);
        selectedNeighbour!.link.Destroy();
        SetSelectedNeighbour(neighbours.FirstOrDefault());
        Change();
    }

    private void Change()
    {
        StoreNeighboursInScene();
        editor.CountChange();
        shownChanges = editor.Changes;
    }

    private void StoreNeighboursInScene()
    {
        foreach (var point in points)
            point.ClearNeighbours();
        foreach (var link in neighbours)
            link.from.AddNeighbour(link.to, link.byLand, link.byWater, link.oneWay);
    }

    /// <summary>Converts a position in the level to one on the picture, measured from its middle.</summary>
    private Vector2 TransformWorldToMinimap(Vector3 place)
    {
        var seen = minimap.camera.WorldToViewport(place);
        return (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * minimapRect!.Size;
    }

    /// <summary>The pointer's position on the picture. If it is outside, the nearest position on the edge.</summary>
    private Vector2 GetMinimapCursorPosition()
    {
        var place = minimapRect!.Transform.ToLocalPoint(new Vector3(editor.GetInput().CursorPosition, 0));
        return Vector2.Clamp(new(place.X, place.Y), -minimapRect.Size / 2, minimapRect.Size / 2);
    }
}
