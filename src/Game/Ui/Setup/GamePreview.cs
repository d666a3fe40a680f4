namespace Game;

/// <summary>
/// A small stage on which both teams are shown as they are set up now: armed soldiers in front of their vehicles. Its pictures are taken only
/// when something has changed.
/// </summary>
public sealed partial class GamePreview : Component
{
    public const int PREVIEW_LAYER = 30;
    public const float ICON_MAX_FOV = 45.2f, ICON_MIN_FOV = 5, ICON_MAX_PITCH = 25, ICON_MAX_YAW = 25;
    private const int PICTURE_WIDTH = 1740, PICTURE_HEIGHT = 800, ICON_SIZE = 768;

    public static GamePreview? instance;

    /// <summary>The blue team, then the red one.</summary>
    public PreviewTeam[] team = [];
    public Camera? camera;
    /// <summary>The camera that takes the picture for a saved configuration, as the player frames it with his sliders.</summary>
    public Camera? iconCamera;
    /// <summary>The captions above and below the picture for a saved configuration. They belong to <see cref="SaveConfigurationPage"/>.</summary>
    [State] public SceneObject? header, footer;

    private bool isDrawing;

    protected override void OnCreated()
    {
        instance = this;
        camera!.Target = new RenderTexture(PICTURE_WIDTH, PICTURE_HEIGHT);
        iconCamera!.Target = new RenderTexture(ICON_SIZE, ICON_SIZE);
        camera.Enabled = iconCamera.Enabled = false;
        foreach (var preview in team)
            preview.SetupDefaultValues();
    }

    /// <summary>
    /// Updates the preview to what the teams have now. Errors, such as those of a broken weapon in some pack, are only logged, so that the
    /// menu still works.
    /// </summary>
    /// <param name="takesPicture">False where the stage itself is seen.</param>
    public static void UpdatePreview(bool takesPicture = true)
    {
        if (!instance)
            return;
        try
        {
            for (var i = 0; i < instance.team.Length; i++)
                instance.team[i].Update(GameManager.instance.teamInfo.team[i], i);
            if (takesPicture)
                instance.RenderFrame();
        }
        catch (Exception failure)
        {
            Log.Trace($"Preview: {failure}");
        }
    }

    /// <summary>Sets how many soldiers are seen: of the blue side, then of the red side.</summary>
    public void UpdateTeamVisibility(int eagle, int tolvan)
    {
        team[0].ShowSoldiers(eagle);
        team[1].ShowSoldiers(tolvan);
        RenderFrame();
    }

    public void UpdateIconCamera(float right, float up, float zoom)
    {
        iconCamera!.Transform.LocalAngles = new Vector3(-up * ICON_MAX_PITCH - 2, right * ICON_MAX_YAW, 0);
        iconCamera.FieldOfView = zoom < 0 ? ICON_MAX_FOV : Maths.Lerp(ICON_MAX_FOV, ICON_MIN_FOV, Math.Min(zoom, 1));
    }

    public void SetupIconUi(bool headerEnabled, string headerText, bool footerEnabled, string footerText)
    {
        Show(header, headerEnabled, headerText);
        Show(footer, footerEnabled, footerText);

        static void Show(SceneObject? line, bool isShown, string text)
        {
            if (!line)
                return;
            line.SetActive(isShown);
            line.GetInChildren<Text>(includeInactive: true)!.Value = text;
        }
    }

    public void SetIconCameraEnabled(bool enabled) => iconCamera!.Enabled = enabled;

    /// <summary>Takes one picture at the end of this frame, however often it is asked for.</summary>
    public void RenderFrame()
    {
        if (!isDrawing && Object.IsActive)
            Run(Draw());
    }

    private IEnumerator<Wait> Draw()
    {
        isDrawing = true;
        yield return Wait.EndOfFrame;
        isDrawing = false;
        // Only an open page needs the picture: it asks for another one when it opens.
        var page = InstantActionMaps.instance;
        if (page && page.Object.IsActive)
            camera!.Render();
    }
}
