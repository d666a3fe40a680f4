namespace Game;

/// <summary>
/// Lists all things of the map by their kind, and the groups that its author has made: a click selects them. Groups last as long as the
/// editor is open.
/// </summary>
public sealed partial class HierarchySidebarUI : SidebarBase
{
    private const float UPDATE_INTERVAL = 3;

    public TreeView? treeView;
    public Button? buttonCreateGroup, buttonRemoveGroup, buttonRenameGroup;
    public bool startCollapsed;

    private MeInput input = null!;
    private float lastUpdate;
    private bool updateNext;
    private Category[] categories = [];
    private int shownChanges;

    public override void Show()
    {
        base.Show();
        UpdateHierarchy();
    }

    protected override void DoInitialize()
    {
        base.DoInitialize();
        input = editor.GetInput();
        editor.onObjectCreated += UpdateSoon;
        editor.onObjectDestroyed += UpdateSoon;
        buttonCreateGroup!.Clicked += CreateGroupOrMerge;
        buttonRemoveGroup!.Clicked += RemoveGroup;
        buttonRenameGroup!.Clicked += RenameGroup;
        UpdateHierarchy();
        if (startCollapsed)
            Collapse();
    }

    protected override void OnFrame()
    {
        // The rows stay while the button is held down on one of them.
        if ((updateNext || Clock.Time - lastUpdate > UPDATE_INTERVAL && editor.Changes != shownChanges) && !input.DragCursorOnUI)
            UpdateHierarchy();
    }

    private void UpdateSoon() => updateNext = true;

    private void UpdateHierarchy()
    {
        (lastUpdate, updateNext, shownChanges) = (Clock.Time, false, editor.Changes);
        if (!IsExpanded)
            return;
        var things = editor.FindObjectsToSave<MapEditorObject>();
        Category[] found =
        [
            new("Prefabs", Array.FindAll(things, thing => thing is MeoPrefab)),
            new("Game Objects", Array.FindAll(things, thing => thing is not MeoPrefab)),
            .. groups.Select(group => new Category(group.name, Array.FindAll(group.objects, thing => thing.ShouldSave()))),
        ];
        var isSame = found.SelectMany(category => category.Texts).SequenceEqual(categories.SelectMany(category => category.Texts));
        categories = found;
        if (isSame)
            return;
        var expandedPaths = FindExpandedPaths();
        treeView!.Clear();
        for (var i = 0; i < categories.Length; i++)
            AddCategory(i, expandedPaths);
    }

    private HashSet<string> FindExpandedPaths() => [.. treeView!.GetAllItems().Where(item => item.IsExpanded).Select(GetPath)];

    private static string GetPath(TreeView item)
    {
        var path = "";
        for (var at = item; at is { IsAlive: true } && at.GetText().Length > 0; at = at.GetParent())
            path = at.GetText() + "/" + path;
        return path;
    }

    /// <summary>
    /// Adds a heading and its rows. A row looks up its things only when it is clicked: they may have changed since, while its text stayed
    /// the same.
    /// </summary>
    private void AddCategory(int number, HashSet<string> expandedPaths)
    {
        var item = treeView!.Add(categories[number].Name);
        item.RenderAsCategory();
        item.RegisterOnClick(() => SelectObjects(categories[number].Objects));
        foreach (var (row, kind) in categories[number].Kinds.Index())
            item.Add(kind.Text).RegisterOnClick(() => SelectObjects(categories[number].Kinds[row].Objects));
        if (!expandedPaths.Contains(GetPath(item)))
            item.Collapse();
    }

    private void SelectObjects(MapEditorObject[] objects)
    {
        var chosen = objects.Where(thing => thing).Select(thing => thing.GetSelectableObject());
        editor.SetSelection(input.AddToSelectionModifier ? editor.GetSelection().AddRange(chosen) : new([.. chosen]));
    }
}
