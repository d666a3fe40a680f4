/*
 * Moves and zooms the minimap's camera directly, so a change takes effect at once and there is
 * nothing to confirm. Held direction buttons are read in OnFrame, while the slider and the
 * centring buttons act through events. These edits end in Change, which counts a change to the map
 * and sets the refresh flag; OnFrame then renders the picture once and clears the flag.
 */
namespace Game;

/// <summary>The window in which the author chooses the part of the level that the minimap shows.</summary>
public sealed class MinimapSettingsUI : WindowBase
{
    /// <summary>How fast the view moves while a button is held, in metres per second.</summary>
    private const float SPEED = 30;

    public RawImage? minimapImage;
    public Button? buttonN, buttonE, buttonS, buttonW, buttonCenter, buttonCenterTerrain, buttonCenterObjects;
    public SliderWithInput? sliderFov;

    private MapEditor editor = null!;
    private MinimapCamera minimap = null!;
    private bool refresh;

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnInitialize()
    {
        (editor, minimap) = (MapEditor.instance!, MapEditorAssistant.instance!.minimapCamera!);
        minimapImage!.ShowPicture(minimap.minimapRenderTexture);
        sliderFov!.SetRange(0, 90);
        sliderFov.onValueChanged += FovChanged;
        buttonCenter!.Clicked += Center;
        buttonCenterTerrain!.Clicked += CenterTerrain;
        buttonCenterObjects!.Clicked += CenterObjects;
    }

    protected override void OnShow()
    {
        sliderFov!.SetValue(minimap.camera.FieldOfView);
        Refresh();
    }

    protected override void OnFrame()
    {
        // Opposite buttons cancel out: N and S together leave a zero vector, which counts as no
        // movement.
        var way = (buttonN!.IsPressed ? Vector3.UnitZ : default) - (buttonS!.IsPressed ? Vector3.UnitZ : default)
            + (buttonE!.IsPressed ? Vector3.UnitX : default) - (buttonW!.IsPressed ? Vector3.UnitX : default);
        if (way != default)
        {
            // Unscaled time keeps the speed independent of the game's time scale; a frame of 0.02
            // seconds moves the camera 0.6 metres.
            minimap.camera.Transform.Position += way * (SPEED * Clock.UnscaledFrameTime);
            Change();
        }
        if (!refresh)
            return;
        refresh = false;
        MinimapCamera.Render();
    }

    private void FovChanged(float value)
    {
        minimap.camera.FieldOfView = value;
        Change();
    }

    private void Center() => Fit(editor.editorTerrain, editor.FindObjectsToSave<MeoCapturePoint>());
    private void CenterTerrain() => Fit(editor.editorTerrain, null);
    private void CenterObjects() => Fit(null, editor.FindObjectsToSave<MeoCapturePoint>());

    /// <summary>
    /// Lets the camera choose a view for what it is given, where null leaves out the terrain or the
    /// capture points, then brings the slider in line with the resulting field of view.
    /// </summary>
    private void Fit(MapEditorTerrain? terrain, MeoCapturePoint[]? points)
    {
        minimap.AdjustZoomAndPosition(terrain, points);
        sliderFov!.SetValue(minimap.camera.FieldOfView);
        Change();
    }

    private void Change()
    {
        editor.CountChange();
        Refresh();
    }

    /// <summary>Makes the minimap redraw at the next frame, only once however much has changed.</summary>
    private void Refresh() => refresh = true;
}
