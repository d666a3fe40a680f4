namespace Game;

/// <summary>Takes the picture under which a map is listed.</summary>
public sealed class PhotoTool : AbstractTool
{
    public override bool IsSelectionChangeAllowed() => false;

    public static bool DescriptorHasIconFile() => MapEditor.HasDescriptorFilePath() && File.Exists(MapIcon.PathFor(MapEditor.descriptorFilePath));
}
