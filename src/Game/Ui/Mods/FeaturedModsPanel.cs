namespace Game;

/// <summary>The menu page for recommended mods from a workshop, to which the game is never connected. Tiles stand two to a column.</summary>
public sealed class FeaturedModsPanel : Component
{
    private const string SEEN = "FeaturedModsHash";

    public RectTransform? panelParent;
    /// <summary>A column for two tiles: its first child holds the upper one, its second the lower one.</summary>
    public SceneObject? verticalPanelPrefab;
    public SceneObject? modPanelPrefab, notConnectedPanel;
    /// <summary>The label that tells the player that there are recommended mods which he has not seen.</summary>
    public SceneObject? newLabel;

    private SceneObject? lastVerticalPanel;
    /// <summary>A number computed from the recommended mods, by which a changed list is recognised; −1 before there is a list.</summary>
    private int intHash = -1;

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnEnabled()
    {
        notConnectedPanel!.SetActive(!GameManager.IsConnectedToSteam());
        if (intHash == -1)
            return;
        Preferences.Set(SEEN, intHash);
        Preferences.Save();
    }

    public void OnUGCQueryDone(bool ok, IReadOnlyList<SteamworksWrapper.UGCQueryResult> results)
    {
        intHash = 0;
        if (ok)
            foreach (var result in results.Reverse())
            {
                intHash ^= (int)result.itemId;
                if (!result.banned)
                    AddModItem(result);
            }
        if (!Preferences.Has(SEEN) || Preferences.Get(SEEN, 0) != intHash)
            MarkNewMods();
    }

    public void AddModItem(SteamworksWrapper.UGCQueryResult result)
    {
        var isBelow = lastVerticalPanel;
        var column = lastVerticalPanel ? lastVerticalPanel : verticalPanelPrefab!.Copy(panelParent!.Object);
        lastVerticalPanel = isBelow ? null : column;
        modPanelPrefab!.Copy(column.Transform.Children[isBelow ? 1 : 0].Object).Get<FeaturedModPanel>()!.Setup(result);
    }

    public void MarkNewMods() => newLabel!.SetActive(true);
}
