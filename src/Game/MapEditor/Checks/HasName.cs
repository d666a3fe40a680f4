namespace Game;

/// <summary>Checks that the map was saved under a name.</summary>
public sealed class HasName : ValidationRule
{
    public override bool Validate(out ValidationResult result) =>
        Check(MapEditor.HasDescriptorFilePath(), "A name is required (save level to disk)", MapEditor.instance!.GetEditorUI().ShowOnlySaveDialog, out result);
}
