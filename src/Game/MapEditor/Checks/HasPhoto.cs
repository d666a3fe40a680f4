namespace Game;

/// <summary>Players see a picture of the map before they choose it.</summary>
public sealed class HasPhoto : ValidationRule
{
    public override bool Validate(out ValidationResult result) =>
        Check(PhotoTool.DescriptorHasIconFile(), "A photo is required (snap one with the Photo tool)", () => MapEditor.instance!.GetEditorUI().toolsMenu!.SwitchToPhotoMode(true), out result);
}
