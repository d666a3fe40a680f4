namespace Game;

/// <summary>
/// Shows the landscape behind the title or the menu, on which the soldiers of the preview stand. A still image covers it until everything has
/// been read, and then fades. If another landscape was shown before, the image is its last frame, so that the camera seems to come nearer.
/// </summary>
public sealed class MenuLand : Component
{
    private const float FADE_SECONDS = 0.8f;
    /// <summary>Seconds until all soldiers have taken up their weapons.</summary>
    private const float RAISE_SECONDS = 0.5f;
    /// <summary>Metres up to which things of the preview are drawn: the aircraft farther away would hang in the air without moving.</summary>
    private const float PREVIEW_DISTANCE = 22;

    private static Camera? view;
    private static RenderTexture? lastPicture;

    /// <summary>Content path of the land's template.</summary>
    public string land = "";
    /// <summary>A still image of the landscape, for machines without a graphics card: the menu must stay quick.</summary>
    public RawImage? still;

    /// <summary>Makes a land from its template, and looks at it through the first camera that it has.</summary>
    internal static void Make(string land)
    {
        view = Content.Load<Template>(land)!.Make().GetInChildren<Camera>()!;
        view.LayerDistances[GamePreview.PREVIEW_LAYER] = PREVIEW_DISTANCE;
    }

    /// <summary>Keeps the current frame, so that the next screen can begin with it. Does nothing while the landscape's ground is not ready.</summary>
    internal static void HandOn()
    {
        if (view && Terrain.Active.Count > 0 && Window.Gl is not null)
            lastPicture = view.Target ?? Photograph();
    }

    private static RenderTexture Photograph()
    {
        var picture = view!.Target = new RenderTexture(Window.Width, Window.Height);
        view.Render();
        if (view.Enabled)
            view.Target = null;     // the camera goes on drawing to the screen
        return picture;
    }

    /// <summary>Reads all that title, menu and battles need, while there is time.</summary>
    internal static IEnumerator<Wait> Read()
    {
        ReadAhead.Begin(["prefabs/menu/film", .. LateTemplate.Unread]);
        yield return Wait.Until(static () => ReadAhead.IsDone);
        while (LateTemplate.ReadNext())
            yield return Wait.Frame;
    }

    protected override void OnStarted()
    {
        if (lastPicture is { } before)
        {
            Get<Image>()!.Sprite = new Sprite(before);
            Get<AspectFitter>()!.Ratio = (float)before.Width / before.Height;
        }
        if (Window.Gl is not null)
            Run(Open());
    }

    /// <summary>Dresses and arms the soldiers anew after content packs have come or gone.</summary>
    public static void Renew()
    {
        GamePreview.UpdatePreview();
        if (view && view.Target is not null)
            view.Schedule("still", view.Render, RAISE_SECONDS);
    }

    private IEnumerator<Wait> Open()
    {
        ReadAhead.Begin(land);
        yield return Wait.Until(static () => ReadAhead.IsDone && ModManager.instance.contentHasFinishedLoading);
        Make(land);
        lastPicture = null;
        view!.Enabled = !Quality.IsSlow;
        yield return Wait.Until(static () => Terrain.Active.Count > 0);
        GamePreview.UpdatePreview(takesPicture: false);
        if (Quality.IsSlow)
        {
            yield return Wait.Seconds(RAISE_SECONDS);
            still!.Texture = Photograph();
            still.Object.SetActive(true);
        }
        // The first frames take long to draw; nobody should see them.
        for (var frame = 0; frame < 3; frame++)
            yield return Wait.Frame;
        var picture = Get<CanvasGroup>()!;
        while (picture.Alpha > 0)
        {
            picture.Alpha = Maths.MoveTowards(picture.Alpha, 0, MathF.Min(Clock.UnscaledFrameTime, 0.05f) / FADE_SECONDS);
            yield return Wait.Frame;
        }
        yield return Wait.Routine(Run(Read()));
        Object.SetActive(false);
    }

    [ResetsStatics]
    private static void Reset() => (view, lastPicture) = (null, null);
}
