namespace Game;

/// <summary>Starts a test match on the map from the editor.</summary>
public sealed partial class MapEditorUI
{
    /// <summary>Offers to save the map, then starts a test match that returns to the editor.</summary>
    public void ShowOnlyPlayDialog()
    {
        HideAll();
        if (!MapEditor.HasDescriptorFilePath())
        {
            SaveThenPlayMap();
            return;
        }
        MessageUI.ShowQuestion("Save map? Changes are lost otherwise.", "Save before play", box =>
        {
            if (box.GetDialogResult() == MessageUI.DialogResult.Yes)
                SaveThenPlayMap();
            else if (box.GetDialogResult() == MessageUI.DialogResult.No)
                PlayMap(MapEditor.descriptorFilePath);
            else
                ShowOnlyTool();
        });
    }

    public void SaveThenPlayMap()
    {
        saveMapWindow!.SetCallback((result, file) =>
        {
            if (result == SaveMapUI.DialogResult.Saved)
                UnsavedChanges.AskBefore(() => PlayMap(file!));     // the author may have changed more meanwhile
        });
        saveMapWindow.Show();
        SystemMessagesUI.ShowMessage("The battle begins when the map is saved");
    }

    public void PlayMap(string filePath)
    {
        try
        {
            SceneConstructor.GotoLoadingScreen(filePath, SceneConstructor.Mode.PlayTest, toolsMenu!.toggleNight!.IsOn);
        }
        catch (Exception failure)
        {
            MessageUI.ShowFailure("An error occurred while trying to load the map descriptor.", failure);
        }
    }
}
