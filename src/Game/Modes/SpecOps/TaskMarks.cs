namespace Game;

/// <summary>Shows a mark on the screen for each task that the player still has to do, with its name and distance.</summary>
public sealed class TaskMarks : Component
{
    public Template? arrowPrefab;
    private readonly Dictionary<ObjectiveEntry, CapturePointArrow> arrows = [];
    private readonly List<CapturePointArrow> shown = [];

    protected override void OnLateFrame()
    {
        var camera = FpsActorController.ActiveCamera;
        if (!ObjectiveUi.instance || !camera)
            return;
        shown.Clear();
        foreach (var entry in ObjectiveUi.instance.entries)
        {
            if (!entry)
                continue;
            var isOpen = entry is { hasWorldTarget: true, isCompleted: false, isFailed: false };
            if (!arrows.TryGetValue(entry, out var arrow))
            {
                if (!isOpen || !IngameUi.IsShown)
                    continue;       // the name is shown large at first, so wait until the player can see it
                arrows[entry] = arrow = arrowPrefab!.Make(Object).Get<CapturePointArrow>()!;
                arrow.target = new SceneObject("Task").Transform;
                arrow.isGoal = true;
                arrow.newsAction.Start();
            }
            arrow.Object.SetActive(isOpen && IngameUi.IsShown && !ObjectiveUi.PointsTo(entry));
            if (!arrow.Object.IsActive)
                continue;
            arrow.target!.Position = entry.Target;
            arrow.pointText!.Value = entry.text!.Value;
            shown.Add(arrow);
        }
        CapturePointArrow.PlaceAll(shown, camera, ArrowsManager.ins!.RoomNow());
    }
}
