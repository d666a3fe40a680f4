namespace Game;

/// <summary>Shows what the players of the map see before a battle, and leads to the camera that shows it.</summary>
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
