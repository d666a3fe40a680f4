/*
 * Publishes a map into a folder through the upload window and looks at what lies there afterwards.
 * The first test prepares a folder with old contents, picks it, is refused a bad name, publishes
 * and then reads the shared map back. The second gives the window a broken picture and then a good
 * one.
 */
namespace Game.Tests;

/// <summary>A finished map goes to other players in a folder.</summary>
public sealed class SharingTests : EditorScreen
{
    [Theory]
    [InlineData(MapDescriptor.FILE_EXTENSION)]
    [InlineData(MapDescriptor.LEGACY_EXTENSION)]
    public void The_folder_holds_all_that_another_player_needs_and_nothing_old(string extension)
    {
        OpenEditor(CheckTests.Good());
        // The map is open under either extension, yet the folder must get the same Small.tvmp.
        MapEditor.descriptorFilePath = Path.ChangeExtension(MapEditor.descriptorFilePath, extension);
        PictureFile.Write(new Texture(MapIcon.WIDTH, MapIcon.HEIGHT), PhotoTool.DescriptorIconFilePath);
        var folder = new SharedMap("The harbour").Folder;
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "Old.tvmp"), "");
        File.WriteAllText(Path.Combine(folder, "description.txt"), "Two sides and a harbour");

        var ui = Editor.GetEditorUI();
        ui.ShowOnlyLevelDetails<UploadUI>();
        Frames(3);
        // The button appears only once an item is chosen below, which also loads the description
        // from its text file.
        Assert.False(Shows("buttonPublish"));
        var window = ui.levelDetailsWindow!.GetInChildren<UploadUI>()!;
        window.dropdownItems!.dropdown!.Value = 0;
        Frames(3);
        Assert.Equal("Two sides and a harbour", window.inputDescription!.GetText());
        window.inputChangelog!.SetText("A second pier");

        window.inputName!.SetText("a/b");
        Click("buttonPublish");
        Assert.True(Shows("Name contains invalid characters. Try using letters and numbers."));
        Click("buttonOk");
        window.inputName.SetText("The harbour");
        Click("buttonPublish");
        WaitFor(() => Shows("SUCCESS"));
        // The change note is emptied after success, so that it is not sent again with the next
        // version.
        Assert.Equal(("The harbour", ""), (window.dropdownItems.GetSelectedValue(), window.inputChangelog.GetText()));

        // The whole list is compared, so the old map must be gone. Ordinal order puts capitals
        // before small letters.
        Assert.Equal(["Small.tvmp", "Small.tvmp.png", "changes.txt", "description.txt", "icon.png"], Directory.GetFiles(folder).Select(Path.GetFileName).Order(StringComparer.Ordinal));
        var shared = MapFormat.Read<MapDescriptorDataV1>(File.ReadAllText(Path.Combine(folder, "Small.tvmp")))!;
        Assert.Equal(3, shared.capturePoints.Count);
        Assert.NotEmpty(shared.astarPath.data);
        Assert.Equal([MapDescriptor.GetFilePathToSave("Small")], new FolderModContent(MapDescriptor.DATA_PATH).GetMaps().Select(map => map.FullName));
        Assert.Empty(failures);
    }

    [Fact]
    public void A_picture_that_nobody_could_see_is_named_and_a_better_one_is_taken()
    {
        OpenEditor(CheckTests.Good());
        // Plain text under the name of the picture; the window must report it and stay usable.
        File.WriteAllText(PhotoTool.DescriptorIconFilePath, "no picture");
        Editor.GetEditorUI().ShowOnlyLevelDetails<UploadUI>();
        Frames(3);
        Assert.Contains("File is not a valid PNG image.", MessageUI.GetInstance().messageLabel!.Value);
        Click("buttonOk");
        PictureFile.Write(new Texture(MapIcon.WIDTH, MapIcon.HEIGHT), PhotoTool.DescriptorIconFilePath);
        Click("buttonLoadImage");
        Assert.False(MessageUI.GetInstance().IsVisible());
        Assert.Empty(failures);
    }
}
