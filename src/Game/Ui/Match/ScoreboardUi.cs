namespace Game;

/// <summary>The table of all soldiers with what they did, the best of each side first. It is seen while its key is held.</summary>
public sealed class ScoreboardUi : Component
{
    /// <summary>What the key of the scoreboard shows: this table, the list of objectives, or nothing.</summary>
    public enum ActiveScoreboardUI { Scoreboard, Objective, None }

    public static ScoreboardUi? instance;
    public static ActiveScoreboardUI activeScoreboardType;

    public Template? scoreboardEntryPrefab;
    public RectTransform? team0Panel, team1Panel;
    private Canvas canvas = null!;
    private int usualOrder;
    private readonly List<ScoreboardActorEntry>[] entriesOfTeam = [[], []];
    private readonly Dictionary<Actor, ScoreboardActorEntry> entries = [];

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        usualOrder = canvas.SortingOrder;
        Widgets.Fill(this);
        canvas.Enabled = false;
        MatchEvents.Listen<ActorCreated>(Audience.Screens, AddEntry);
        MatchEvents.Listen<ScoreChanged>(Audience.Screens, ShowScore);
    }

    internal static ScoreboardActorEntry? EntryOf(Actor actor) => instance ? instance.entries.GetValueOrDefault(actor) : null;

    private void ShowScore(ScoreChanged change)
    {
        if (entries.TryGetValue(change.Actor, out var entry))
            entry.ShowScore();
    }

    private void AddEntry(ActorCreated created) => AddEntryForActor(created.Actor);

    public static bool IsOpen() => instance && instance.canvas.Enabled;

    public static void AddEntryForActor(Actor actor)
    {
        if (!instance || actor.team is not (0 or 1))
            return;
        var panel = actor.team == 0 ? instance.team0Panel! : instance.team1Panel!;
        var entry = instance.scoreboardEntryPrefab!.Make(panel.Object).Get<ScoreboardActorEntry>()!;
        entry.SetActor(actor);
        if (entry.Get<Image>() is { IsAlive: true } highlight)
            highlight.Enabled = !actor.aiControlled;
        instance.entries[actor] = entry;
        instance.entriesOfTeam[actor.team].Add(entry);
    }

    /// <summary>Moves a soldier's row to its new place after his score has changed. All other rows keep their order.</summary>
    public static void Sort(ScoreboardActorEntry entry)
    {
        if (!instance || !entry.actor)
            return;
        var entries = instance.entriesOfTeam.FirstOrDefault(team => team.Contains(entry));
        if (entries is null)
            return;
        entries.Remove(entry);
        var place = entries.FindIndex(other => other.sortScore < entry.sortScore);
        entries.Insert(place < 0 ? entries.Count : place, entry);
        entry.Transform.SiblingIndex = entries.IndexOf(entry);
    }

    protected override void OnLateFrame()
    {
        canvas.Enabled = (activeScoreboardType == ActiveScoreboardUI.Scoreboard || VictoryUi.IsOpen) && IsKeyHeld;
        if (!canvas.Enabled)
            return;
        OpenScreens.BringToFront(canvas, usualOrder);       // over the battle alone the table stays below the mode's own score
        foreach (var entry in entries.Values)
            entry.UpdateNameLabel();        // modes and scripts give soldiers other names after they were made
        if (IngameUi.Player is { IsAlive: true } player && EntryOf(player) is { IsAlive: true } own)
            KeepInSight(RectTransform.Of(own.Object));
    }

    /// <summary>Moves the rows of an army that is too large for the screen up until the player's own row is seen.</summary>
    private void KeepInSight(RectTransform row)
    {
        var rows = row.Parent!;
        var hidden = rows.Parent!.WorldRect.Y - row.WorldRect.Y;
        rows.AnchoredPosition = new Vector2(0, Math.Max(0, rows.AnchoredPosition.Y + hidden / canvas.ScaleFactor));
    }

    internal static bool IsKeyHeld => KestinInput.IsInitialized() && KestinInput.GetButton(KestinInput.KeyBinds.Scoreboard);

    [ResetsStatics]
    private static void Reset()
    {
        instance = null;
        activeScoreboardType = ActiveScoreboardUI.Scoreboard;
    }
}
