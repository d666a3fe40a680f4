namespace Game;

public sealed partial class MapEditorUI
{
    /// <summary>Windows that wait for something, lists to pick from and the tree stay as they are.</summary>
    public void HideAll() => HideWindows();

    /// <summary>Each kind of tool has its sidebar.</summary>
    public void ToolChanged()
    {
        if (MeTools.instance.IsCurrent<IShowPropertiesSidebarUI>())
            ShowOnlyPropertiesSidebar();
        else if (MeTools.instance.IsCurrent<IShowTerrainSidebar>())
            ShowOnlyTerrainSidebar();
        else
            HideAll();
    }

    public void ShowOnlyPropertiesSidebar() => HideAll();
    public void ShowOnlyTerrainSidebar() => HideAll();

    private void HideWindows()
    {
        saveMapWindow!.Hide();
        loadMapWindow!.Hide();
        helpWindow!.Hide();
        colorPickerWindow!.Hide();
    }
}
