namespace Game;

/// <summary>
/// Leads the player to the points of the level where something is to be done: those that border on the other side, and those that are
/// fought over. Of the rest the map tells. The point that he was sent to chooses first where its sign and its words stand, then the nearest.
/// </summary>
[Order(LateFrame = FrameOrder.LateMainCamera + 1)]
public sealed class ArrowsManager : Component
{
    /// <summary>None outside a match.</summary>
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

    /// <summary>A new arrow to a point; the map that asks for it says what stands on it.</summary>
    public CapturePointArrow SetArrow(SpawnPoint spawnPoint)
    {
        var arrow = arrowPrefab!.Make(Object).Get<CapturePointArrow>()!;
        arrow.target = spawnPoint.Transform;
        arrows[spawnPoint] = arrow;
        return arrow;
    }

    /// <summary>Remembers where the player was told to go.</summary>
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
            goal = null;        // done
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

    /// <summary>What is still free in the picture of this frame. A mission's tasks come before all that stands here.</summary>
    internal SignRoom RoomNow()
    {
        if (clearedIn != Clock.Frame)
            room.Clear(canvas.ScaleFactor, IngameUi.instance!.IsBagSeen);
        clearedIn = Clock.Frame;
        return room;
    }

    /// <summary>Whether the player needs a sign for this point: not where he stands, nor for one that counts for nothing.</summary>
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
