namespace Game;

/// <summary>
/// Opens the land behind the menu, on which the soldiers of the preview stand. A painted picture is seen until all has been read, so that
/// the menu need not wait; then it fades.
/// </summary>
public sealed class MenuLand : Component
{
    private const float FADE_SECONDS = 0.8f;
    /// <summary>Metres. Aircraft of the preview hang in the air beyond, without moving.</summary>
    private const float PREVIEW_DISTANCE = 22;

    /// <summary>Content path of the template.</summary>
    public string land = "";
    /// <summary>Shows one picture of the land for all time where the machine has no card: the menu must stay quick.</summary>
    public RawImage? still;

    protected override void OnStarted()
    {
        if (Window.Gl is not null)
            Run(Open());
    }

    private IEnumerator<Wait> Open()
    {
        ReadAhead.Begin([land, .. LateTemplate.Unread]);
        yield return Wait.Until(static () => ReadAhead.IsDone && ModManager.instance.contentHasFinishedLoading);
        while (LateTemplate.ReadNext())
            yield return Wait.Frame;
        var camera = Content.Load<Template>(land)!.Make().GetInChildren<Camera>()!;
        camera.LayerDistances[GamePreview.PREVIEW_LAYER] = PREVIEW_DISTANCE;
        camera.Enabled = !Quality.IsSlow;
        yield return Wait.Until(static () => Terrain.Active.Count > 0);
        GamePreview.UpdatePreview(takesPicture: false);
        if (Quality.IsSlow)
        {
            yield return Wait.Seconds(0.5f);    // until all have taken up their weapons
            camera.Target = new RenderTexture(Window.Width, Window.Height);
            camera.Render();
            still!.Texture = camera.Target;
            still.Object.SetActive(true);
        }
        // The first pictures take long; nobody shall see them.
        for (var frame = 0; frame < 3; frame++)
            yield return Wait.Frame;
        var picture = Get<CanvasGroup>()!;
        while (picture.Alpha > 0)
        {
            picture.Alpha = Maths.MoveTowards(picture.Alpha, 0, MathF.Min(Clock.UnscaledFrameTime, 0.05f) / FADE_SECONDS);
            yield return Wait.Frame;
        }
        Object.SetActive(false);
    }
}
