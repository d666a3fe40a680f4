namespace Game;

/// <summary>Checks that the map has a picture, which players see before they choose it.</summary>
public sealed class HasPhoto : ValidationRule
{
    public override bool Validate(out ValidationResult result) =>
        Check(PhotoTool.DescriptorHasIconFile(), "A photo is required (snap one with the Photo tool)", OpenCamera, out result);

    private static void OpenCamera()
    {
        var screen = MapEditor.instance!.GetEditorUI();
        screen.toolsMenu!.SwitchToPhotoMode(true);
        screen.ShowOnlyTool();
    }
}
