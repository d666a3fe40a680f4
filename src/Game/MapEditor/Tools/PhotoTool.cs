namespace Game;

/// <summary>
/// The tool that takes the picture under which a map is listed. The mouse wheel zooms; the space bar takes the picture, which shows the
/// middle of the view.
/// </summary>
public sealed class PhotoTool : AbstractTool
{
    public const int ICON_WIDTH = MapIcon.WIDTH, ICON_HEIGHT = MapIcon.HEIGHT;
    public const float ICON_ASPECT_RATIO = (float)ICON_WIDTH / ICON_HEIGHT, DEFAULT_FOV = 60;
    private const float PART = 0.52f, NARROWEST = 2, WIDEST = 90;

    private SceneObject edgeCanvas = null!;
    private Graphic viewportOverlay = null!;
    private AudioSource shutterAudio = null!;
    private Text hintText = null!;
    private RectTransform frame = null!;
    private Camera camera = null!;
    /// <summary>Whether a picture can be taken. The map must have a file, since the picture is saved beside it.</summary>
    private bool armed;

    public static string DescriptorIconFilePath => MapIcon.PathFor(MapEditor.descriptorFilePath);
    public static bool DescriptorHasIconFile() => MapEditor.HasDescriptorFilePath() && File.Exists(DescriptorIconFilePath);

    public override bool IsSelectionChangeAllowed() => false;

    protected override void OnInitialize()
    {
        camera = Get<Camera>()!;
        edgeCanvas = MapEditor.instance!.GetEditorUI().photoFrame!;
        viewportOverlay = edgeCanvas.GetInChildren<RawImage>(includeInactive: true)!;
        shutterAudio = edgeCanvas.GetInChildren<AudioSource>(includeInactive: true)!;
        hintText = edgeCanvas.GetInChildren<Text>(includeInactive: true)!;
        frame = RectTransform.Of(edgeCanvas.Transform.Find("Frame")!.Object);
        base.OnInitialize();
    }

    protected override void OnActivate()
    {
        Arm();
        base.OnActivate();
    }

    private void Arm()
    {
        armed = MapEditor.HasDescriptorFilePath();
        hintText.Value = multiLangConst.GetValue(armed ? "PRESS SPACE TO TAKE PHOTO" : "PLEASE SAVE YOUR MAP BEFORE TAKING PHOTO");
        edgeCanvas.SetActive(true);
        viewportOverlay.CrossFadeColor(armed ? Color.White with { A = 0 } : new Color(0.5f, 0, 0, 0.4f), 0, ignoreTimeScale: true, useAlpha: true);
    }

    protected override void OnDeactivate()
    {
        armed = false;
        if (isInitialized)
        {
            edgeCanvas.SetActive(false);
            camera.FieldOfView = DEFAULT_FOV;
        }
        base.OnDeactivate();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // The author may have saved his map since he was asked to.
        if (armed != MapEditor.HasDescriptorFilePath())
            Arm();
        if (!armed)
            return;
        if (MeInput.instance!.TakePhoto)
            CaptureIcon();
        camera.FieldOfView = Math.Clamp(camera.FieldOfView - MeInput.instance.Zoom, NARROWEST, WIDEST);
        FitFrame();
    }

    /// <summary>Lays the frame around what will be in the picture.</summary>
    private void FitFrame()
    {
        var half = camera.FieldOfView / 2 * Maths.DegreesToRadians;
        var height = MathF.Tan(half * PART) / MathF.Tan(half);
        (frame.AnchorMin, frame.AnchorMax) = (new(0.5f, (1 - height) / 2), new(0.5f, (1 + height) / 2));
    }

    private void CaptureIcon()
    {
        try
        {
            MapIcon.Write(MapIcon.Draw(camera, PART), MapEditor.descriptorFilePath);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            MessageUI.ShowFailure("An error occurred while trying to save the map icon.", failure);
            return;
        }
        shutterAudio.Play();
        viewportOverlay.CrossFadeAlpha(1, 0, ignoreTimeScale: true);
        viewportOverlay.CrossFadeAlpha(0, 0.2f, ignoreTimeScale: true);
        SystemMessagesUI.ShowMessage("Map icon was saved");
    }
}
