namespace Game;

/// <summary>The window for the view that players have of the map before a battle: it shows the view, and selects the camera that takes it.</summary>
public sealed class SceneryCameraSettingsUI : WindowBase
{
    public RawImage? previewImage;
    public Button? buttonSelect;

    private MapEditor editor = null!;
    private MeoSceneryCamera sceneryCamera = null!;

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnInitialize()
    {
        editor = MapEditor.instance!;
        buttonSelect!.Clicked += SelectCamera;
    }

    protected override void OnShow()
    {
        sceneryCamera = editor.GetSceneryCamera();
        previewImage!.ShowPicture(sceneryCamera.renderTexture);
        sceneryCamera.Render();
    }

    private void SelectCamera()
    {
        editor.SelectOnly(sceneryCamera.GetSelectableObject());
        MeTools.instance.SwitchToTranslateTool();
        editor.GetEditorUI().ShowOnlyTool();
    }
}
