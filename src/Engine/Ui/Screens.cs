namespace Engine;

/// <summary>All canvases that are switched on, in drawing order.</summary>
internal static class Screens
{
    private static readonly List<Canvas> all = [];
    private static readonly List<Canvas> sorted = [];
    private static bool started;
    private static (int, int) size;

    /// <summary>Whether any canvas has changed since the game last looked for the widget under the pointer.</summary>
    public static bool HasChanged { get; set; }

    public static bool IsSorted
    {
        get;
        set
        {
            field = value;
            HasChanged |= !value;
        }
    }

    /// <summary>All canvases with their own place in the drawing order, the lowest first.</summary>
    public static List<Canvas> Sorted
    {
        get
        {
            if (IsSorted)
                return sorted;
            IsSorted = true;
            sorted.Clear();
            foreach (var canvas in all)
                if (canvas.IsSortedAlone)
                    sorted.Add(canvas);
            sorted.Sort(static (a, b) => a.SortingOrder != b.SortingOrder ? a.SortingOrder.CompareTo(b.SortingOrder) : a.InstanceId.CompareTo(b.InstanceId));
            return sorted;
        }
    }

    /// <summary>Adds layout and drawing of the screens to each frame. Further calls do nothing.</summary>
    public static void Start()
    {
        if (started)
            return;
        started = true;
        Loop.On(Stage.Pointer, BeforePointer, -10);
        Loop.On(Stage.Pointer, Pointers.Update);
        Loop.On(Stage.Animate, Fades.Advance);
        Loop.On(Stage.DrawUi, Update);
        Loop.On(Stage.DrawUi, ScreenPainter.Draw, 10);
    }

    public static void Add(Canvas canvas)
    {
        all.Add(canvas);
        IsSorted = false;
    }

    public static void Remove(Canvas canvas)
    {
        all.Remove(canvas);
        IsSorted = false;
    }

    /// <summary>
    /// Updates the layout only if the size of the window has changed. Otherwise the pointer must hit the widgets where the last frame showed them.
    /// </summary>
    private static void BeforePointer()
    {
        if (size != (Window.Width, Window.Height))
            Update();
    }

    /// <summary>Redraws all canvases, because a texture has changed that any widget may show.</summary>
    public static void Repaint()
    {
        foreach (var canvas in all)
            canvas.IsStale = true;
    }

    public static void Update()
    {
        if (size != (Window.Width, Window.Height))
        {
            size = (Window.Width, Window.Height);
            Dropdown.HideOpened();      // the control moves, and the list would stay where it is
            foreach (var canvas in all)
                canvas.Fit();
        }
        foreach (var canvas in all)
            if (canvas.Transform.Parent)
                canvas.StayOnScreen();
        LayoutQueue.Run();
        foreach (var canvas in all)
            canvas.Contents.Update();
    }

    [ResetsStatics]
    private static void Reset()
    {
        all.Clear();
        sorted.Clear();
        started = IsSorted = HasChanged = false;
        size = default;
    }
}
