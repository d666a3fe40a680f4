namespace Game;

/// <summary>Chooses which windows and sidebars are shown.</summary>
public sealed partial class MapEditorUI
{
    private bool wasCovered;

    /// <summary>The open window that was opened last, if there is any.</summary>
    public WindowBase? TopWindow()
    {
        var top = (WindowBase?)null;
        foreach (var window in (ReadOnlySpan<WindowBase>)[saveMapWindow!, loadMapWindow!, helpWindow!, levelDetailsWindow!, editorSettingsWindow!, assetBrowser!, materialBrowser!, textureBrowser!, colorPickerWindow!])
            if (window.IsVisible() && (!top || window.GetFrame().Transform.SiblingIndex > top.GetFrame().Transform.SiblingIndex))
                top = window;
        return top;
    }

    /// <summary>
    /// Hides the sidebars for settings and terrain, and most windows. The tree of objects, the browsers for textures and materials, questions
    /// and the progress bar stay as they are.
    /// </summary>
    public void HideAll()
    {
        propertiesSidebar!.Hide();
        terrainSidebar!.Hide();
        HideWindows();
    }

    /// <summary>Shows only the sidebar that belongs to the current tool, so that no window hides the land.</summary>
    public void ShowOnlyTool()
    {
        if (MeTools.instance.IsCurrent<IShowPropertiesSidebarUI>())
            ShowOnlyPropertiesSidebar();
        else if (MeTools.instance.IsCurrent<IShowTerrainSidebar>())
            ShowOnlyTerrainSidebar();
        else
            HideAll();
    }

    public void ShowOnlyPropertiesSidebar()
    {
        HideAll();
        propertiesSidebar!.Show();
    }

    public void ShowOnlyTerrainSidebar()
    {
        HideAll();
        terrainSidebar!.Show();
    }

    private void HideWindows()
    {
        assetBrowser!.Hide();
        saveMapWindow!.Hide();
        loadMapWindow!.Hide();
        editorSettingsWindow!.Hide();
        helpWindow!.Hide();
        levelDetailsWindow!.Hide();
        colorPickerWindow!.Hide();
    }

    /// <summary>Shows the sidebar of the current tool again when the last window is closed.</summary>
    private void BringSidebarBack()
    {
        var isCovered = false;
        foreach (var window in (ReadOnlySpan<WindowBase>)[saveMapWindow!, loadMapWindow!, helpWindow!, materialBrowser!, assetBrowser!, levelDetailsWindow!, editorSettingsWindow!])
            isCovered |= window.IsVisible();
        if (wasCovered && !isCovered)
            ShowOnlyTool();
        wasCovered = isCovered;
    }
}
