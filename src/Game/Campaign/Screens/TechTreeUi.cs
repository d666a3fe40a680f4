/*
 * Builds a panel for each technology of one tree and an arrow from each parent to its child, then
 * keeps the panels in step with the campaign. The canvas is switched on and off rather than the
 * object, so the screen can be updated while hidden. Showing it, a new turn and a purchase each
 * lead to UpdateState, which asks TechManager and the tree about every entry and passes the answer
 * to its panel. While the screen is shown, the command room's camera is locked.
 */
namespace Game;

/// <summary>Shows one tree of technologies, and sells them.</summary>
public sealed class TechTreeUi : FrontScreen
{
    public TechTree techTree = null!;
    /// <summary>The parent of the panels, which is made as large as the tree.</summary>
    public RectTransform panelContainer = null!;
    public SceneObject entryPanelPrefab = null!, arrowPrefab = null!;
    public TechTreeUi otherTree = null!;
    public Button openButton = null!, otherButton = null!, closeButton = null!;

    private readonly Dictionary<TechTreeEntry, TechTreeEntryPanel> entryPanel = [];
    private Canvas canvas = null!;

    public override bool IsShown => canvas.Enabled;

    protected override void OnCreated()
    {
        canvas = Get<Canvas>()!;
        canvas.Enabled = false;
    }

    /// <summary>
    /// The order matters: panels read the container's size to place their details, and arrows look
    /// up the panels of both their ends, so the size comes first and the arrows last.
    /// </summary>
    protected override void OnStarted()
    {
        techTree.UpdateViewportSize();
        panelContainer.SizeDelta = techTree.viewportSize;
        foreach (var entry in techTree.entries)
            CreatePanelForEntry(entry);
        // Parents are stored as indices into the tree's entries, not as references.
        foreach (var entry in techTree.entries)
            foreach (var parent in entry.parents)
                CreateArrow(techTree.entries[parent], entry);
        openButton.Clicked += Show;
        otherButton.Clicked += otherTree.Show;
        closeButton.Clicked += Hide;
        MatchEvents.Listen<CampaignTurnBegan>(Audience.Screens, _ => UpdateState());       // a new turn brings what he can pay with
    }

    protected override void OnFrame()
    {
        if (canvas.Enabled && Input.IsPressed(KeyCode.Mouse1))
            Hide();
    }

    public override void GiveWay() => Hide();

    public override bool StepBack()
    {
        Hide();
        return true;
    }

    /// <summary>
    /// The other tree is hidden first, because its Hide also unlocks the camera; done afterwards,
    /// it would undo the lock set here.
    /// </summary>
    public void Show()
    {
        otherTree.Hide();
        UpdateState();
        canvas.Enabled = CommandRoomMainCamera.instance!.isLocked = true;
    }

    public void Hide() => canvas.Enabled = CommandRoomMainCamera.instance!.isLocked = false;

    /// <summary>Shows what the player's side knows, and what it could learn next.</summary>
    public void UpdateState()
    {
        // Entries that are neither known nor available are left untouched and keep the locked look
        // from SetEntry.
        var team = CampaignBase.instance.playerTeam;
        foreach (var (entry, panel) in entryPanel)
            if (TechManager.IsEntryUnlocked(team, entry))
                panel.OnUnlocked();
            else if (techTree.IsAvailableForUnlock(team, entry))
                panel.OnAvailable();
    }

    private void CreatePanelForEntry(TechTreeEntry entry)
    {
        var panel = entryPanelPrefab.Copy(panelContainer.Object).Get<TechTreeEntryPanel>()!;
        panel.SetEntry(this, entry);
        entryPanel.Add(entry, panel);
    }

    private void CreateArrow(TechTreeEntry from, TechTreeEntry to)
    {
        var arrow = RectTransform.Of(arrowPrefab.Copy(panelContainer.Object));
        var (start, end) = (entryPanel[from].GetArrowOutputPosition(), entryPanel[to].GetArrowInputPosition());
        arrow.AnchoredPosition = start;
        // The arrow is turned and stretched from its start. From (100, -80) to (100, -200) the
        // angle is -90 degrees and the length 120.
        arrow.Transform.LocalAngles = new Vector3(0, 0, MathF.Atan2(end.Y - start.Y, end.X - start.X) * Maths.RadiansToDegrees);
        arrow.SizeDelta = arrow.SizeDelta with { X = Vector2.Distance(start, end) };
        // The first sibling is drawn first, which puts the arrows behind the panels.
        arrow.Transform.SiblingIndex = 0;
    }
}
