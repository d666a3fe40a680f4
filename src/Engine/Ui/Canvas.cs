namespace Engine;

public enum CanvasMode
{
    /// <summary>Drawn over the game; one unit of the world is a pixel.</summary>
    Screen,
    /// <summary>Stands in the world and is seen by cameras.</summary>
    World,
}

/// <summary>
/// The root of a screen, or a part of a screen that is shown, sorted and redrawn on its own. While it is disabled its widgets are neither
/// seen nor hit, yet their components go on working.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>The smallest scale of a screen: below it, texts could not be read.</summary>
    private const float leastScale = 0.6f;

    private CanvasMode mode;
    private int sortingOrder;
    private bool overrideSorting;
    private float? ownScale;
    internal readonly CanvasContent Contents;

    internal readonly CanvasPicture Picture;

    /// <summary>The smallest window that the game's screens fit into; in smaller ones everything shrinks.</summary>
    public static Vector2 LeastWindow { get; set; } = Vector2.One;

    public Canvas()
    {
        Contents = new CanvasContent(this);
        Picture = new CanvasPicture(this);
    }

    [Setting] public CanvasMode Mode { get => mode; set { mode = value; Fit(); } }

    /// <summary>The greatest height of the window, in pixels, at which everything on the screen keeps its size; in higher windows it grows.</summary>
    [Setting] public float DesignHeight { get; set { field = value; Fit(); } } = 1080;

    /// <summary>The canvas's place in the order of drawing: those with a higher number are drawn over those with a lower one.</summary>
    [Setting] public int SortingOrder { get => sortingOrder; set { sortingOrder = value; Screens.IsSorted = false; } }

    /// <summary>Whether a canvas inside another one takes its own place in the sorting, instead of being drawn at its place in the tree.</summary>
    [Setting] public bool OverrideSorting { get => overrideSorting; set { overrideSorting = value; IsStale = true; Screens.IsSorted = false; } }

    /// <summary>Whether the widgets of the canvas react to the pointer.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>Whether the widgets follow positions in the world, as the names over soldiers do, and may leave the screen with them.</summary>
    public bool FollowsWorld { get; set; }

    /// <summary>Pixels for one unit of the canvas. It follows the size of the window until it is set.</summary>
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

    /// <summary>The canvas whose <see cref="SortingOrder"/> counts for this one: itself, or the nearest above that is sorted alone.</summary>
    internal Canvas SortedWith => IsSortedAlone ? this : Above!.SortedWith;

    /// <summary>Whether the canvas is switched on, and all canvases around it too.</summary>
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

    /// <summary>Makes the root of a screen as large as the window.</summary>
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

    /// <summary>
    /// Puts a screen that is attached to something in the scene, such as a cockpit's, back in its place: it must not move and turn with that
    /// thing.
    /// </summary>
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
