namespace Game;

/// <summary>
/// Leads the player to the points of the level where something is to be done: those that border on the other side, and those that are
/// fought over. Of the rest the map tells.
/// </summary>
public sealed class ArrowsManager : Component
{
    private const float TEXT_WIDTH = 100, TEXT_HEIGHT = 17;

    /// <summary>None outside a match.</summary>
    public static ArrowsManager? ins;

    public Template? arrowPrefab;
    private readonly Dictionary<SpawnPoint, CapturePointArrow> arrows = [];
    private Canvas canvas = null!;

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

    internal bool LeadsTo(SpawnPoint point) => arrows.TryGetValue(point, out var arrow) && arrow && arrow.Object.IsActive;

    protected override void OnFrame()
    {
        canvas.Enabled = IngameUi.IsShown;
        if (!canvas.Enabled)
            return;
        foreach (var (point, arrow) in arrows)
        {
            if (!arrow)
                continue;
            var isWanted = point && point.IsActiveAndEnabled && !point.isGhostSpawn && IsWanted(point);
            arrow.Object.SetActive(isWanted);
            if (isWanted)
                arrow.distanceText!.Enabled = !IsCovered(arrow);
        }
    }

    /// <summary>Two texts in one place cannot be read: the nearer point keeps its own.</summary>
    private bool IsCovered(CapturePointArrow arrow)
    {
        foreach (var other in arrows.Values)
            if (other && other.metres < arrow.metres && other.Object.IsActive && IsClose(other.Transform.Position - arrow.Transform.Position))
                return true;
        return false;
    }

    private static bool IsClose(Vector3 way) => MathF.Abs(way.X) < TEXT_WIDTH && MathF.Abs(way.Y) < TEXT_HEIGHT;

    private static bool IsWanted(SpawnPoint point) =>
        point is CapturePoint { isContested: true } || point.owner != GameManager.PlayerTeam() && IsBorderedByPlayer(point);

    private static bool IsBorderedByPlayer(SpawnPoint point)
    {
        foreach (var neighbor in point.allNeighbors)
            if (neighbor.owner == GameManager.PlayerTeam())
                return true;
        return false;
    }

    [ResetsStatics]
    private static void Reset() => ins = null;
}
