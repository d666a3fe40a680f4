namespace Engine;

public enum CanvasMode
{
    /// <summary>Drawn over the game. World positions of its widgets are in pixels.</summary>
    Screen,
    /// <summary>Placed in the world, where cameras see it.</summary>
    World,
}

/// <summary>
/// The root of a screen, or a part of a screen that is shown, sorted and redrawn on its own. While it is disabled its widgets are neither
/// seen nor hit, yet their components go on working.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>The smallest scale of a screen. Below it, text would be unreadable.</summary>
    private const float leastScale = 0.6f;

    private CanvasMode mode;
    private int sortingOrder;
    private bool overrideSorting;
    private float? ownScale;
    internal readonly CanvasContent Contents;

    internal readonly CanvasPicture Picture;

    /// <summary>The smallest window, in pixels, that the game's screens fit into. In smaller windows everything shrinks.</summary>
    public static Vector2 LeastWindow { get; set; } = Vector2.One;

    public Canvas()
    {
        Contents = new CanvasContent(this);
        Picture = new CanvasPicture(this);
    }

    [Setting] public CanvasMode Mode { get => mode; set { mode = value; Fit(); } }

    /// <summary>
    /// The greatest height of the window, in pixels, at which everything on the screen keeps its size. In higher windows everything grows.
    /// </summary>
    [Setting] public float DesignHeight { get; set { field = value; Fit(); } } = 1080;

    /// <summary>Canvases with a higher number are drawn over those with a lower one.</summary>
    [Setting] public int SortingOrder { get => sortingOrder; set { sortingOrder = value; Screens.IsSorted = false; } }

    /// <summary>
    /// Whether a canvas inside another one is sorted by its own <see cref="SortingOrder"/>, instead of being drawn together with the outer one.
    /// </summary>
    [Setting] public bool OverrideSorting { get => overrideSorting; set { overrideSorting = value; IsStale = true; Screens.IsSorted = false; } }

    /// <summary>Whether the widgets of the canvas react to the pointer.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>Whether the widgets follow positions in the world, as the names over soldiers do, and may leave the screen with them.</summary>
    public bool FollowsWorld { get; set; }

    /// <summary>Pixels for one unit of the canvas. Depends on the size of the window, unless it was set.</summary>
    public float ScaleFactor
    {
        get => RootCanvas.mode == CanvasMode.World ? 1 : RootCanvas.Transform.LocalScale.X;
        set
        {
            ownScale = float.IsFinite(value) && value > 0 ? value : throw new ArgumentOutOfRangeException(nameof(value), "a scale is above 0");
            Fit();
        }
    }

    public bool IsRootCanvas => !Above;

    public Canvas RootCanvas
    {
        get
        {
            var root = this;
            while (root.Above is var above && above)
                root = above;
            return root;
        }
    }

    /// <summary>Whether something in the canvas has changed since its triangles were made.</summary>
    internal bool IsStale
    {
        get;
        set
        {
            field = value;
            Screens.HasChanged |= value;
        }
    } = true;

    internal bool IsSortedAlone => IsRootCanvas || overrideSorting;

    /// <summary>
    /// The canvas whose <see cref="SortingOrder"/> applies to this one: itself, or the nearest parent that has its own place in the order.
    /// </summary>
    internal Canvas SortedWith => IsSortedAlone ? this : Above!.SortedWith;

    /// <summary>Whether this canvas and all canvases around it are switched on.</summary>
    public bool IsShown
    {
        get
        {
            for (var at = this; at; at = at.Above!)
                if (!at.IsActiveAndEnabled)
                    return false;
            return true;
        }
    }

    /// <summary>Lays out all canvases now instead of before the next frame is drawn.</summary>
    public static void ForceUpdateCanvases() => LayoutQueue.Run();

    /// <summary>Makes a screen as large as the window.</summary>
    internal void Fit()
    {
        if (Object == null || !Object.IsActive || mode == CanvasMode.World || !IsRootCanvas)
            return;
        var room = Math.Min(Window.Width / LeastWindow.X, Window.Height / LeastWindow.Y);
        var scale = ownScale ?? (room < 1 ? Math.Max(room, leastScale) : Math.Max(1, Window.Height / DesignHeight));
        Transform.LocalScale = new Vector3(scale);
        var rect = RectTransform.Of(Object);
        rect.Pivot = new Vector2(0.5f);
        rect.SetRoot(new Vector2(Window.Width, Window.Height) / scale);
        StayOnScreen();
    }

    /// <summary>Moves a screen back to its place if its parent, such as a cockpit, has moved or turned it.</summary>
    internal void StayOnScreen()
    {
        var middle = new Vector3(Window.Width / 2f, Window.Height / 2f, 0);
        if (mode == CanvasMode.Screen && IsRootCanvas && Transform.Watcher is RectTransform rect && (Transform.Position != middle || Transform.Rotation != Quaternion.Identity))
            rect.KeepPlace(middle);
    }

    protected override void OnCreated()
    {
        RectTransform.Of(Object).OwnCanvas = this;
        Screens.Start();
    }

    protected override void OnEnabled()
    {
        Fit();
        Screens.Add(this);
        RedrawAbove();
    }

    protected override void OnDisabled()
    {
        Screens.Remove(this);
        RedrawAbove();
    }

    protected override void OnDestroyed() => Picture.Forget();

    private Canvas? Above
    {
        get
        {
            for (var at = Transform.Parent; at != null; at = at.Parent)
                if (at.Watcher is RectTransform { OwnCanvas: { IsAlive: true } canvas })
                    return canvas;
            return null;
        }
    }

    private void RedrawAbove()
    {
        IsStale = true;
        var above = Above;
        if (above)
            above.IsStale = true;
    }

    [ResetsStatics]
    private static void Reset() => LeastWindow = Vector2.One;
}
