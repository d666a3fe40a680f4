namespace Engine;

/// <summary>Lets the player choose one of several options; the list opens over everything and scrolls when it is long.</summary>
public sealed class Dropdown : Control, IPointerClickHandler
{
    private const float rowHeight = 40, longest = 8.5f;
    private const int overAll = 30000;

    private static Dropdown? opened;

    private int value;
    private SceneObject? popup;

    /// <summary>Raised at once when the value changes, even if code sets it.</summary>
    public event Action<int>? Changed;
    /// <summary>Raised when the player picks the option that is chosen already: in a list of things to do, he wants that done once more.</summary>
    public event Action<int>? PickedAgain;

    /// <summary>The texts of the list. After changing them in place, call <see cref="RefreshShownValue"/>.</summary>
    public List<string> Options { get; set; } = [];
    public Text? CaptionText { get; set; }

    /// <summary>Number of the chosen option, from 0; −1 for none. A number beyond the last option becomes the last one.</summary>
    [Setting] public int Value { get => value; set => Set(value, tell: true); }

    public bool IsOpen => popup;

    /// <summary>Closes the list that is open; false if there is none. The key that leaves a screen tries this first.</summary>
    public static bool HideOpened()
    {
        if (!opened || !opened.IsOpen)
            return false;
        opened.Hide();
        return true;
    }

    public void SetWithoutEvent(int newValue) => Set(newValue, tell: false);

    public void AddOptions(IEnumerable<string> options)
    {
        Options.AddRange(options);
        RefreshShownValue();
    }

    public void ClearOptions()
    {
        Options.Clear();
        value = 0;
        RefreshShownValue();
    }

    public void RefreshShownValue()
    {
        if (CaptionText)
            CaptionText.Value = value >= 0 && value < Options.Count ? Options[value] : "";
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || !IsInteractable())
            return;
        TellClicked();
        if (IsOpen)
            Hide();
        else
            Show();
    }

    public void Show()
    {
        if (IsOpen || Options.Count == 0)
            return;
        var root = RectTransform.Of(Object).Canvas!.RootCanvas;
        var cover = Widgets.Add<Image>(root, $"{Name} list");
        popup = cover.Object;
        opened = this;
        cover.Color = Color.Clear;
        cover.RectTransform.Fill();
        var canvas = popup.Add<Canvas>();
        (canvas.OverrideSorting, canvas.SortingOrder) = (true, overAll);
        // A click beside the list closes it.
        var away = popup.Add<Button>();
        away.TintsNothing = true;
        away.Clicked += Hide;
        FillList(Place(root, cover), root);
    }

    public void Hide()
    {
        if (popup)
            popup.Destroy();
        popup = null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!CaptionText)
            CaptionText = GetInChildren<Text>(includeInactive: true);
        RefreshShownValue();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Hide();
    }

    /// <summary>Places the list below the control, or above it where there is more room.</summary>
    private Image Place(Canvas root, Image cover)
    {
        var outer = RectTransform.Of(root.Object);
        var toRoot = Transform.ToWorld * root.Transform.ToLocal;
        var own = RectTransform.Of(Object).Rect;
        var low = Vector2.Transform(new Vector2(own.X, own.Y), toRoot) - new Vector2(outer.Rect.X, outer.Rect.Y);
        var top = low.Y + own.Height;
        var wanted = Math.Min(Options.Count, longest) * rowHeight + 8;
        var (below, above) = (low.Y - 12, outer.Size.Y - top - 12);
        var isBelow = below >= wanted || below >= above;
        var height = Math.Min(wanted, isBelow ? below : above);
        var panel = Widgets.Add<Image>(cover, "Panel", "popup");
        var rect = panel.RectTransform;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.Zero, new Vector2(0, isBelow ? 1 : 0));
        rect.SizeDelta = new Vector2(own.Width, height);
        rect.AnchoredPosition = new Vector2(low.X, isBelow ? low.Y - 4 : top + 4);
        return panel;
    }

    private void FillList(Image panel, Canvas root)
    {
        var view = Widgets.Add<RectMask>(panel, "View");
        RectTransform.Of(view.Object).Fill(4, 4, 4, 4);
        var list = Widgets.Add<ColumnLayout>(view, "List");
        var content = RectTransform.Of(list.Object);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        content.SizeDelta = Vector2.Zero;
        content.AnchoredPosition = Vector2.Zero;
        list.Object.Add<ContentFitter>().Vertical = Fit.Preferred;
        var scroll = panel.Object.Add<ScrollView>();
        (scroll.Content, scroll.Viewport) = (content, RectTransform.Of(view.Object));
        for (var i = 0; i < Options.Count; i++)
            AddRow(list, i);
        if (value >= 0 && value < Options.Count)
            scroll.ScrollTo(RectTransform.Of(list.Transform.Children[value].Object));
    }

    private void AddRow(ColumnLayout list, int option)
    {
        var row = Widgets.Add<Image>(list, $"Option {option}", "popupRow");
        row.Object.Add<LayoutElement>().PreferredHeight = rowHeight;
        var button = row.Object.Add<Button>();
        button.Style = option == value ? "popupChosen" : "popupRow";
        var text = Widgets.Add<Text>(row, "Text", "control");
        (text.Wraps, text.MinSize) = (true, 9);     // names that players gave may be long
        text.RaycastTarget = false;
        text.Value = Options[option];
        text.RectTransform.Fill(12, 0, 12, 0);
        button.Clicked += () =>
        {
            Hide();
            if (option == value)
                PickedAgain?.Invoke(option);
            else
                Value = option;
        };
    }

    private void Set(int wanted, bool tell)
    {
        // A value that is set before the options are known is kept as it is.
        if (Options.Count > 0)
            wanted = Math.Clamp(wanted, -1, Options.Count - 1);
        var changed = wanted != value;
        value = wanted;
        RefreshShownValue();
        if (changed && tell && Object != null)
            Changed?.Invoke(value);
    }
}
