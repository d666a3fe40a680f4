namespace Game;

/// <summary>
/// Leads the player to the points of the level where something is to be done: those that border on the other side, and those that are
/// fought over. The map shows the others. The point to which he was sent gets the first choice of where its marker and its text
/// stand, then the nearest point.
/// </summary>
[Order(LateFrame = FrameOrder.LateMainCamera + 1)]
public sealed class ArrowsManager : Component
{
    /// <summary>The manager of the current match; null outside a match.</summary>
    public static ArrowsManager? ins;

    public Template? arrowPrefab;
    private readonly Dictionary<SpawnPoint, CapturePointArrow> arrows = [];
    private readonly List<CapturePointArrow> shown = [];
    private readonly SignRoom room = new();
    private Canvas canvas = null!;
    private SpawnPoint? goal;
    private int clearedIn = -1;

    protected override void OnCreated()
    {
        ins = this;
        canvas = GetInParents<Canvas>()!;
    }

    /// <summary>Makes an arrow to a point; the caller says what is written on it.</summary>
    public CapturePointArrow SetArrow(SpawnPoint spawnPoint)
    {
        var arrow = arrowPrefab!.Make(Object).Get<CapturePointArrow>()!;
        arrow.target = spawnPoint.Transform;
        arrows[spawnPoint] = arrow;
        return arrow;
    }

    /// <summary>Stores the spawn point to which the player was sent.</summary>
    public void SendTo(SpawnPoint point)
    {
        goal = point;
        if (arrows.TryGetValue(point, out var arrow) && arrow)
            arrow.newsAction.Start();
    }

    internal bool LeadsTo(SpawnPoint point) => arrows.TryGetValue(point, out var arrow) && arrow && arrow.Object.IsActive;

    protected override void OnLateFrame()
    {
        canvas.Enabled = IngameUi.IsShown;
        var camera = FpsActorController.ActiveCamera;
        if (!canvas.Enabled || !camera)
            return;
        if (goal && goal.owner == GameManager.PlayerTeam())
            goal = null;        // the player's side holds the place now
        shown.Clear();
        foreach (var (point, arrow) in arrows)
        {
            if (!arrow)
                continue;
            var isWanted = point && point.IsActiveAndEnabled && !point.isGhostSpawn && IsWanted(point);
            arrow.Object.SetActive(isWanted);
            if (!isWanted)
                continue;
            arrow.isGoal = point == goal;
            shown.Add(arrow);
        }
        CapturePointArrow.PlaceAll(shown, camera, RoomNow());
        FlagArrow.PlaceAll(camera, room);
        AIName.PlaceAll(camera, room);
    }

    /// <summary>The room that is left on the screen for markers in this frame. A mission's tasks take theirs before all markers here.</summary>
    internal SignRoom RoomNow()
    {
        if (clearedIn != Clock.Frame)
            room.Clear(canvas.ScaleFactor, IngameUi.instance!.IsBagSeen);
        clearedIn = Clock.Frame;
        return room;
    }

    /// <summary>Whether the player needs a marker for this point: not if he stands there, nor if the point does not count in this mode.</summary>
    private static bool IsWanted(SpawnPoint point) =>
        (GameModeBase.instance is not { IsAlive: true } mode || mode.IsAtStake(point))
        && !(IngameUi.Player && IngameUi.Player.GetCurrentCapturePoint() == point)
        && (point is CapturePoint { isContested: true } || point.owner != GameManager.PlayerTeam() && IsBorderedByPlayer(point));

    private static bool IsBorderedByPlayer(SpawnPoint point)
    {
        foreach (var neighbor in point.allNeighbors)
            if (neighbor.owner == GameManager.PlayerTeam())
                return true;
        return false;
    }
}
