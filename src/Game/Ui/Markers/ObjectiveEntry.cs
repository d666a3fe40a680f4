namespace Game;

/// <summary>One entry of the list of objectives, with a line that leads from it to the place where it is to be done.</summary>
public sealed class ObjectiveEntry : Component
{
    private const float FADE_TIME = 0.5f, WITHOUT_PLACE = -1000;

    public Text? text, distanceText;
    public RectTransform? indicatorLine, worldIndicator;
    public Image? strikethrough;
    [State] public bool hasWorldTarget, isCompleted, isFailed;
    [State] public Transform? targetTransform;
    [State] public Vector3 targetPosition;
    private int shownMetres = -1;
    private bool isOnMap;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        DropWorldTarget();
        SetUncleared();
    }

    public void SetText(string value) => text!.Value = value;
    public void SetUncleared() => SetState(completed: false, failed: false, Color.White);
    public void SetCompleted() => SetState(completed: true, isFailed, new Color(0.5f, 0.5f, 0.5f));
    public void SetFailed() => SetState(isCompleted, failed: true, new Color(1, 0, 0));

    private void SetState(bool completed, bool failed, Color color)
    {
        (isCompleted, isFailed) = (completed, failed);
        text!.CrossFadeColor(color, FADE_TIME, ignoreTimeScale: false, useAlpha: false);
        strikethrough!.Enabled = completed || failed;
        indicatorLine!.Object.SetActive(!completed && !failed);
    }

    public void SetWorldTarget(Transform target)
    {
        targetTransform = target;
        ShowWorldTarget();
    }

    public void SetWorldTarget(Vector3 position)
    {
        (targetTransform, targetPosition) = (null, position);
        ShowWorldTarget();
    }

    private void ShowWorldTarget()
    {
        if (!isOnMap)
            MinimapUi.AddTaskBlip(this);
        hasWorldTarget = isOnMap = true;
        worldIndicator!.Object.SetActive(true);
    }

    public void DropWorldTarget()
    {
        hasWorldTarget = false;
        worldIndicator!.Object.SetActive(false);
    }

    public void Remove() => Object.Destroy();

    /// <summary>Moves the entry to its place in the list, below the heading.</summary>
    public void SetSortIndex(int index) => Transform.SiblingIndex = Math.Max(index + 1, 1);

    internal float SortValue()
    {
        if (!hasWorldTarget)
            return WITHOUT_PLACE;
        var place = MinimapCamera.WorldToNormalizedPosition(Target);
        return place.Y + 0.5f * place.X;
    }

    /// <summary>The place to which the line leads. For a target that is gone it is where the target was last.</summary>
    internal Vector3 Target => targetTransform ? targetPosition = targetTransform.Position : targetPosition;

    protected override void OnLateFrame()
    {
        if (!hasWorldTarget || !TryFindMark(out var mark))
            return;
        var player = IngameUi.Player;
        if (player)
            ShowDistance((int)Vector3.Distance(player.Position(), Target));
        distanceText!.Enabled = player && !player.dead;
        // The line begins at the end of the text that is nearer to the place, so that it crosses no words.
        worldIndicator!.AnchorMin = worldIndicator.AnchorMax = new Vector2(mark.X < Transform.Position.X ? 0 : 1, 0.5f);
        var way = mark - worldIndicator.Transform.Position;
        worldIndicator.Transform.LocalAngles = new Vector3(0, 0, MathF.Atan2(way.Y, way.X) * Maths.RadiansToDegrees);
        worldIndicator.SetSize(0, new Vector2(way.X, way.Y).Length() / Math.Max(worldIndicator.Canvas!.ScaleFactor, 0.01f));
        distanceText.Transform.Rotation = Quaternion.Identity;
    }

    /// <summary>
    /// Finds where the line ends: on the map while that shows objectives, otherwise where the player sees the objective's place. Returns false
    /// when he does not see it.
    /// </summary>
    private bool TryFindMark(out Vector3 mark)
    {
        mark = default;
        if (MinimapUi.DrawObjectiveMarkersOnMinimap())
        {
            mark = MinimapCamera.WorldToMinimapScreenPosition(Target);
        }
        else
        {
            var camera = FpsActorController.ActiveCamera;
            mark = camera ? camera.WorldToScreen(Target) : new Vector3(0, 0, -1);
            if (mark.Z <= 0 || mark.X < 0 || mark.X > Window.Width || mark.Y < 0 || mark.Y > Window.Height)
            {
                worldIndicator!.Object.SetActive(false);
                return false;
            }
        }
        worldIndicator!.Object.SetActive(true);
        return true;
    }

    private void ShowDistance(int metres)
    {
        if (metres == shownMetres)
            return;
        shownMetres = metres;
        distanceText!.Value = $"{metres} m";
    }
}
