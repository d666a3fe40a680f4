namespace Game;

/// <summary>All things of the map by their kind, and the groups that its author has made: a click selects them. Groups last as long as the editor is open.</summary>
public sealed partial class HierarchySidebarUI : SidebarBase
{
    private const float UPDATE_INTERVAL = 3;

    public TreeView? treeView;
    public Button? buttonCreateGroup, buttonRemoveGroup, buttonRenameGroup;
    public bool startCollapsed;

    private MeInput input = null!;
    private float lastUpdate;
    private bool updateNext;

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
        // A row that is pressed stays until it is let go.
        if ((updateNext || Clock.Time - lastUpdate > UPDATE_INTERVAL) && !input.DragCursorOnUI)
            UpdateHierarchy();
    }

    private void UpdateSoon() => updateNext = true;

    private void UpdateHierarchy()
    {
        (lastUpdate, updateNext) = (Clock.Time, false);
        if (!IsExpanded)
            return;
        var expandedPaths = FindExpandedPaths();
        treeView!.Clear();
        var things = editor.FindObjectsToSave<MapEditorObject>();
        AddCategory("Prefabs", things.Where(thing => thing is MeoPrefab), expandedPaths);
        AddCategory("Game Objects", things.Where(thing => thing is not MeoPrefab), expandedPaths);
        foreach (var group in groups)
            AddCategory(group.name, group.objects.Where(thing => thing.ShouldSave()), expandedPaths);
    }

    private HashSet<string> FindExpandedPaths() => [.. treeView!.GetAllItems().Where(item => item.IsExpanded).Select(GetPath)];

    private static string GetPath(TreeView item)
    {
        var path = "";
        for (var at = item; at is { IsAlive: true } && at.GetText().Length > 0; at = at.GetParent())
            path = at.GetText() + "/" + path;
        return path;
    }

    private void AddCategory(string name, IEnumerable<MapEditorObject> objects, HashSet<string> expandedPaths)
    {
        var all = objects.ToArray();
        var item = treeView!.Add(multiLangConst.GetValue(name));
        item.RenderAsCategory();
        item.RegisterOnClick(() => SelectObjects(all));
        AddObjects(all, item);
        if (!expandedPaths.Contains(GetPath(item)))
            item.Collapse();
    }

    /// <summary>A row for each kind, however many things there are of it.</summary>
    private void AddObjects(MapEditorObject[] objects, TreeView item)
    {
        foreach (var kind in objects.GroupBy(thing => thing.GetCategoryName()).OrderBy(kind => kind.Key, StringComparer.InvariantCulture))
        {
            var alike = kind.ToArray();
            var name = EditorWords.Thing(kind.Key);
            item.Add(alike.Length == 1 ? name : GameManager.Localized($"{name} ({alike.Length})", $"{name}s ({alike.Length})")).RegisterOnClick(() => SelectObjects(alike));
        }
    }

    private void SelectObjects(MapEditorObject[] objects)
    {
        var chosen = objects.Where(thing => thing).Select(thing => thing.GetSelectableObject());
        editor.SetSelection(input.AddToSelectionModifier ? editor.GetSelection().AddRange(chosen) : new([.. chosen]));
    }
}
