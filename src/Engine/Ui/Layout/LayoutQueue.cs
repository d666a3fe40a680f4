namespace Engine;

/// <summary>
/// Layouts that must be worked out again because something in them has changed. That happens before pointer events and before drawing. Each
/// begins at the highest widget that takes part: widths are gathered from the innermost widgets outwards, then given out from the outside
/// in, then the same is done with heights.
/// </summary>
internal static class LayoutQueue
{
    private const int mostRounds = 20;
    private static readonly List<RectTransform> waiting = [];
    private static RectTransform? underWork;

    public static void Add(Component part)
    {
        if (part.Object == null || !part.Object.IsActive)
            return;
        if (part is RectTransform own)
            Add(own);
        else if (part.Transform.Watcher is RectTransform rect)
            Add(rect);
    }

    public static void Add(RectTransform changed)
    {
        RectTransform? root = null;
        for (var at = changed; at; at = at.Parent!)
        {
            if (IsController(at))
                root = at;
            else if (!ReferenceEquals(at, changed))
                break;
        }
        if (root && !ReferenceEquals(root, underWork) && !waiting.Contains(root))
            waiting.Add(root);
    }

    /// <summary>Works out all waiting layouts, and those that change meanwhile.</summary>
    public static void Run()
    {
        for (var round = 0; waiting.Count > 0 && round < mostRounds; round++)
        {
            var count = waiting.Count;
            for (var i = 0; i < count; i++)
                if (waiting[i] && waiting[i].Object.IsActive)
                    Rebuild(waiting[i]);
            waiting.RemoveRange(0, count);
        }
        waiting.Clear();
    }

    public static void Rebuild(RectTransform root)
    {
        var outer = underWork;
        underWork = root;
        try
        {
            CalculateInput(root, 0);
            SetLayout(root, 0);
            CalculateInput(root, 1);
            SetLayout(root, 1);
        }
        finally
        {
            underWork = outer;
        }
    }

    private static void CalculateInput(RectTransform widget, int axis)
    {
        if (IsController(widget))
        {
            var children = widget.Transform.Children;
            for (var i = 0; i < children.Count; i++)
                if (children[i].Watcher is RectTransform child && child.Object.IsActive)
                    CalculateInput(child, axis);
        }
        var components = widget.Object.Components;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is not ILayoutElement element || !components[i].IsActiveAndEnabled)
                continue;
            if (axis == 0)
                element.CalculateLayoutInputHorizontal();
            else
                element.CalculateLayoutInputVertical();
        }
    }

    private static void SetLayout(RectTransform widget, int axis)
    {
        if (!IsController(widget))
            return;
        // Fitters, which set the widget's own size, come before groups, which divide that size among the children.
        SetOwn(widget, axis, fitters: true);
        SetOwn(widget, axis, fitters: false);
        var children = widget.Transform.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Watcher is RectTransform child && child.Object.IsActive)
                SetLayout(child, axis);
    }

    private static void SetOwn(RectTransform widget, int axis, bool fitters)
    {
        var components = widget.Object.Components;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is not ILayoutController controller || !components[i].IsActiveAndEnabled || components[i] is LayoutGroup == fitters)
                continue;
            if (axis == 0)
                controller.SetLayoutHorizontal();
            else
                controller.SetLayoutVertical();
        }
    }

    private static bool IsController(RectTransform widget)
    {
        var components = widget.Object.Components;
        for (var i = 1; i < components.Count; i++)
            if (components[i] is ILayoutController && components[i].IsActiveAndEnabled)
                return true;
        return false;
    }

    [ResetsStatics]
    private static void Reset()
    {
        waiting.Clear();
        underWork = null;
    }
}
