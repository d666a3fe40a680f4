namespace Game;

/// <summary>The map has a file, whose name is its own.</summary>
public sealed class HasName : ValidationRule
{
    public override bool Validate(out ValidationResult result) =>
        Check(MapEditor.HasDescriptorFilePath(), "A name is required (save level to disk)", MapEditor.instance!.GetEditorUI().ShowOnlySaveDialog, out result);
}
