namespace Game;

/// <summary>
/// A row of a tree view, together with its child rows; the root is such a row, too. A row with children looks like a heading. The tree is
/// laid out for a few frames after each change, and then rests.
/// </summary>
[Order(EditorOrder.Windows)]
public sealed class TreeView : Component
{
    private const int LAYOUT_FRAMES = 10;

    public RectTransform? itemContainer;
    public SceneObject? itemPrefab;
    public Text? itemText, categoryText;
    public Button? interactButton, expandButton;

    private TreeView? parent;
    private string text = "";
    private bool forceCategoryAppearance;
    private int layoutFrames;

    public bool IsExpanded => itemContainer!.Object.ActiveSelf;
    public bool HasChildren => Items.Any();
    private IEnumerable<TreeView> Items => itemContainer!.Transform.Children.Where(child => child.Object.IsAlive).Select(child => child.Get<TreeView>()!);

    public string GetText() => text;
    public TreeView? GetParent() => parent;
    public bool IsChild(TreeView item) => ReferenceEquals(item.Transform.Parent, itemContainer!.Transform);

    /// <summary>All rows below this one in the tree that are not hidden in a closed row. Each comes before its own children.</summary>
    public IEnumerable<TreeView> GetAllItems() => IsExpanded ? Items.SelectMany(item => item.GetAllItems().Prepend(item)) : [];

    public void SetText(string text)
    {
        this.text = text;
        SwitchAppearance();
    }

    /// <summary>Makes the row look like a heading even while there is nothing below it.</summary>
    public void RenderAsCategory()
    {
        forceCategoryAppearance = true;
        SwitchAppearance();
    }

    public void Expand() => Fold(isOpen: true);
    public void Collapse() => Fold(isOpen: false);
    public void Toggle() => Fold(!IsExpanded);

    public void RegisterOnClick(Action callback)
    {
        if (interactButton)
            interactButton.Clicked += callback;
    }

    public TreeView Add(string text)
    {
        var item = itemPrefab!.Copy(itemContainer!.Object).Get<TreeView>()!;
        // If the template refers to itself, the copy refers to the copy now, with all rows below it.
        if (ReferenceEquals(item.itemPrefab, item.Object))
            item.itemPrefab = itemPrefab;
        (item.parent, item.text) = (this, text);
        item.SwitchAppearance();
        SwitchAppearance();
        return item;
    }

    public void Remove(TreeView item)
    {
        if (!IsChild(item))
            return;
        item.Object.Destroy();
        SwitchAppearance();
    }

    public void Clear()
    {
        Utils.DestroyChildren(itemContainer!.Object);
        SwitchAppearance();
    }

    protected override void OnCreated()
    {
        if (expandButton)
            expandButton.Clicked += Toggle;
        SwitchAppearance();
    }

    protected override void OnFrame()
    {
        if (layoutFrames > 0 && --layoutFrames == 0)
            SwitchLayout(isOn: false);
    }

    private void Fold(bool isOpen)
    {
        itemContainer!.Object.SetActive(isOpen);
        SwitchAppearance();
    }

    private void SwitchAppearance()
    {
        var isCategory = forceCategoryAppearance || HasChildren;
        if (itemText && categoryText)
        {
            itemText.Object.SetActive(!isCategory);
            categoryText.Object.SetActive(isCategory);
            itemText.Value = text;
            categoryText.Value = Letters.Capitals($"{text} ({Items.Count()})");
        }
        if (expandButton)
        {
            expandButton.Transform.LocalScale = new Vector3(1, IsExpanded ? 1 : -1, 1);
            expandButton.Object.SetActive(isCategory);
        }
        UpdateLayout();
    }

    private void UpdateLayout()
    {
        var root = this;
        while (root.parent is { IsAlive: true } above)
            root = above;
        if (root.layoutFrames < LAYOUT_FRAMES)
            root.SwitchLayout(isOn: true);
        root.layoutFrames = LAYOUT_FRAMES;
    }

    private void SwitchLayout(bool isOn)
    {
        UtilsUI.EnableLayoutGroups(Object, isOn);
        if (itemContainer!.Get<ContentFitter>() is { IsAlive: true } containerSizeFitter)
            containerSizeFitter.Enabled = isOn;
    }
}
