namespace Game;

/// <summary>Checks that the map has a picture, which players see before they choose it.</summary>
public sealed class HasPhoto : ValidationRule
{
    public override bool Validate(out ValidationResult result) =>
        Check(PhotoTool.DescriptorHasIconFile(), "A photo is required (snap one with the Photo tool)", () => MapEditor.instance!.GetEditorUI().toolsMenu!.SwitchToPhotoMode(true), out result);
}
