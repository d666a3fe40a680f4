namespace Game;

/// <summary>A window with a row of tabs, each of them a window of its own.</summary>
public sealed class TabbedWindow : WindowBase
{
    public SceneObject? tabPrefab;
    public RectTransform? tabContainer;
    public ListView? tabListView;
    public WindowBase[] tabs = [];
    public Button? applyButton;
    private IApplyButtonWindow? currentApplyWindow;

    /// <summary>Shows one of the tabs and hides the others.</summary>
    /// <param name="selectedTab">Null hides all tabs.</param>
    public void ShowTab(WindowBase? selectedTab)
    {
        foreach (var tab in tabs)
            tab.Hide();
        if (!selectedTab)
            return;
        selectedTab.Show();
        currentApplyWindow = selectedTab as IApplyButtonWindow;
        applyButton!.Object.SetActive(currentApplyWindow is not null);
    }

    /// <summary>Opens the first tab that holds a component of this type.</summary>
    public void ShowWithTab<T>() where T : class
    {
        Show();
        if (Array.Find(tabs, tab => tab.Object.GetInChildren<T>(includeInactive: true) is not null) is { IsAlive: true } wanted)
            ShowTab(wanted);
    }

    protected override void OnInitialize()
    {
        applyButton!.Clicked += () => currentApplyWindow?.OnApplyClicked();
        foreach (var tab in tabs)
        {
            tabListView!.Add(multiLangConst.GetValue(tab.initialTitle), () => ShowTab(tab));
            tab.Transform.SetParent(tabContainer!.Transform, keepPlace: false);
            tab.windowPrefab = tabPrefab;
            tab.Hide();
        }
    }

    protected override void OnShow()
    {
        applyButton!.Object.SetActive(false);
        ShowTab(tabs.FirstOrDefault());
    }

    protected override void OnHide() => ShowTab(null);
}
