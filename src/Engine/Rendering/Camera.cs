namespace Engine;

public enum ClearMode { Sky, Color, DepthOnly, Nothing }

/// <summary>
/// Draws the scene as seen from its object. Cameras draw in the order of their <see cref="Depth"/>, onto the screen or into a
/// <see cref="Target"/>; a disabled one draws only when <see cref="Render"/> is called. Converting between the world and the screen works
/// without a window, too.
/// </summary>
public sealed partial class Camera : Component
{
    private static readonly List<Camera> all = [];

    private float aspect;
    private Camera? outer;
    private int failedGeneration = -1;

    /// <summary>Raised for each camera after it has drawn.</summary>
    public static event Action<Camera>? AnyDrawn;

    /// <summary>Raised just before the camera decides what it can see: the last chance to move something for this frame.</summary>
    public event Action? BeforeCull;
    /// <summary>Raised after the camera has drawn. Changes made in <see cref="BeforeCull"/> can be undone here.</summary>
    public event Action? AfterDraw;

    /// <summary>The first enabled camera with the tag "MainCamera".</summary>
    public static Camera? Main => all.Find(static camera => camera.Object.Tag == "MainCamera");

    /// <summary>The first camera that draws onto the screen, and so shows the player the scene.</summary>
    public static Camera? OnScreen => all.Find(static camera => camera.Target is null);

    /// <summary>The camera that is drawing now; null while none is.</summary>
    public static Camera? Current { get; private set; }

    /// <summary>All enabled cameras, in the order in which they draw.</summary>
    public static IReadOnlyList<Camera> All => all;
    internal static List<Camera> Active => all;

    /// <summary>The angle from the lower to the upper edge of the picture, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;
    public bool IsOrthographic { get; set; }
    /// <summary>Half the height of the picture of an orthographic camera, in metres.</summary>
    public float OrthographicSize { get; set; } = 5;
    public ClearMode Clear { get; set; } = ClearMode.Sky;
    public Color BackgroundColor { get; set; } = new(0.19f, 0.3f, 0.47f, 0);
    /// <summary>A bit for each layer that the camera sees.</summary>
    public int CullingMask { get; set; } = -1;
    /// <summary>For each layer the distance beyond which nothing is drawn; 0 for <see cref="Far"/>.</summary>
    public float[] LayerDistances { get; set; } = new float[32];
    public RenderTexture? Target { get; set; }
    /// <summary>The part of the target that this camera draws into, from 0 to 1.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);
    /// <summary>A full-screen material that changes the finished picture. It is left out unless its shader is one of <see cref="ImageEffects"/>.</summary>
    public Material? ImageEffect { get; set; }
    public static IEnumerable<string> ImageEffects => ShaderSource.All.Where(static source => source.ChangesPictures).Select(static source => source.Name);

    /// <summary>The camera's place in the order of drawing: cameras with a higher value draw later, over the others.</summary>
    public float Depth
    {
        get;
        set
        {
            field = value;
            Sort();
        }
    }

    public float Aspect { get => aspect > 0 ? aspect : (float)PixelWidth / PixelHeight; set => aspect = value; }

    public void ResetAspect() => aspect = 0;

    public int PixelWidth => Math.Max(1, (int)MathF.Round((Target?.Width ?? Window.Width) * Viewport.Width));
    public int PixelHeight => Math.Max(1, (int)MathF.Round((Target?.Height ?? Window.Height) * Viewport.Height));

    /// <summary>Draws once, now, even if the camera is disabled.</summary>
    public void Render() => Painter.Draw(this);

    public void CopyFrom(Camera other)
    {
        (FieldOfView, Near, Far, IsOrthographic, OrthographicSize) = (other.FieldOfView, other.Near, other.Far, other.IsOrthographic, other.OrthographicSize);
        (Clear, BackgroundColor, CullingMask, Depth, Target, Viewport, aspect) =
            (other.Clear, other.BackgroundColor, other.CullingMask, other.Depth, other.Target, other.Viewport, other.aspect);
        (projection, toCamera, cullingMatrix) = (other.projection, other.toCamera, other.cullingMatrix);
        LayerDistances = [.. other.LayerDistances];
        Transform.SetPlace(other.Transform.Position, other.Transform.Rotation);
    }

    protected override void OnCreated() => Painter.Start();

    protected override void OnEnabled()
    {
        all.Add(this);
        Sort();
    }

    protected override void OnDisabled() => all.Remove(this);

    internal void BeginPicture()
    {
        (outer, Current) = (Current, this);
        BeforeCull?.Invoke();
    }

    /// <summary>Whether drawing has failed on this graphics card. The camera is then skipped.</summary>
    internal bool HasFailed => failedGeneration == Card.Generation;

    internal void GiveUp() => failedGeneration = Card.Generation;

    internal void EndPicture()
    {
        AfterDraw?.Invoke();
        AnyDrawn?.Invoke(this);
        Current = outer;
    }

    private static void Sort() =>
        all.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.InstanceId.CompareTo(b.InstanceId));

    [ResetsStatics]
    private static void Reset()
    {
        all.Clear();
        AnyDrawn = null;
        Current = null;
    }
}
