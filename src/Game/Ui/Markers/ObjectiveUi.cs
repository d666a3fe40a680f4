namespace Game;

/// <summary>The list of objectives of scenarios and scripts. It is shown while the player holds the key for the scoreboard.</summary>
public sealed class ObjectiveUi : Component
{
    private const float GAP = 20;

    public static ObjectiveUi? instance;

    public Template? entryPrefab;
    public RectTransform? container;
    public readonly List<ObjectiveEntry> entries = new(8);
    private Canvas canvas = null!;
    private int usualOrder;

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        usualOrder = canvas.SortingOrder;
        Widgets.Fill(this);
        canvas.Enabled = false;
    }

    public static ObjectiveEntry CreateObjective(string text)
    {
        var entry = instance!.entryPrefab!.Make(instance.container!.Object).Get<ObjectiveEntry>()!;
        entry.SetText(text);
        instance.entries.Add(entry);
        return entry;
    }

    public static ObjectiveEntry CreateObjective(string text, Transform target)
    {
        var entry = CreateObjective(text);
        entry.SetWorldTarget(target);
        return entry;
    }

    public static ObjectiveEntry CreateObjective(string text, Vector3 position)
    {
        var entry = CreateObjective(text);
        entry.SetWorldTarget(position);
        return entry;
    }

    /// <summary>Sorts the objectives by their places on the map, from top to bottom.</summary>
    public static void SortEntries()
    {
        if (!instance)
            return;
        instance.entries.RemoveAll(entry => !entry);
        instance.entries.Sort((a, b) => b.SortValue().CompareTo(a.SortValue()));
        for (var i = 0; i < instance.entries.Count; i++)
            instance.entries[i].SetSortIndex(i);
    }

    /// <summary>Whether a line is drawn on the screen from the list to the place of this task.</summary>
    public static bool PointsTo(ObjectiveEntry task) => instance && instance.canvas.Enabled && task.worldIndicator!.Object.ActiveSelf;

    protected override void OnLateFrame()
    {
        canvas.Enabled = ScoreboardUi.activeScoreboardType == ScoreboardUi.ActiveScoreboardUI.Objective && ScoreboardUi.IsKeyHeld;
        if (!canvas.Enabled)
            return;
        OpenScreens.BringToFront(canvas, usualOrder);
        // Beside the map in the corner; a map that fills a screen carries the list, which covers nothing else there.
        var left = MinimapUi.EdgeOnScreen is { } edge ? edge / canvas.ScaleFactor : MinimapUi.Reach.X;
        container!.AnchoredPosition = container.AnchoredPosition with { X = left + GAP };
    }
}
