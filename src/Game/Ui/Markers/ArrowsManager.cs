namespace Game;

/// <summary>Holds the arrows that lead the player to the points of the level.</summary>
public sealed class ArrowsManager : Component
{
    /// <summary>None outside a match.</summary>
    public static ArrowsManager? ins;

    public Template? arrowPrefab;
    private Canvas canvas = null!;

    protected override void OnCreated()
    {
        ins = this;
        canvas = GetInParents<Canvas>()!;
    }

    protected override void OnLateFrame() => canvas.Enabled = IngameUi.IsShown;

    public CapturePointArrow SetArrow(SpawnPoint spawnPoint)
    {
        var arrow = arrowPrefab!.Make(Object).Get<CapturePointArrow>()!;
        arrow.target = spawnPoint.Transform;
        return arrow;
    }

    [ResetsStatics]
    private static void Reset() => ins = null;
}
