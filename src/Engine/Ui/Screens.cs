namespace Engine;

/// <summary>All canvases that are switched on, in the order in which they lie over each other.</summary>
internal static class Screens
{
    private static readonly List<Canvas> all = [];
    private static readonly List<Canvas> sorted = [];
    private static bool started;
    private static (int, int) size;

    /// <summary>Whether any canvas has changed since the pointer last looked for widgets.</summary>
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

    /// <summary>All canvases that are sorted alone, the lowest first.</summary>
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

    /// <summary>Adds the work of the screens to each frame; called again, it does nothing.</summary>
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
    /// Lays out the screens only if the window has changed: otherwise the pointer meets the widgets where the last frame showed them.
    /// </summary>
    private static void BeforePointer()
    {
        if (size != (Window.Width, Window.Height))
            Update();
    }

    /// <summary>Has all canvases drawn anew, since a texture has changed that any widget may show.</summary>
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
