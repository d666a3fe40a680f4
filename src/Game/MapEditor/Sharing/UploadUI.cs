namespace Game;

/// <summary>
/// Exports the map for other players, in steps: the map is checked, its author picks the folder of an earlier export or begins a new one,
/// and describes the map. The last step writes the folder, which other players put among their mods.
/// </summary>
public sealed partial class UploadUI : SanityCheckUI
{
    public enum Step { Validate, SelectItem, EnterDetails }

    public RectTransform? panelValidate, panelSelectItem, panelEnterDetails, panelPublish;
    public DropdownWithText? dropdownItems;
    public Button? buttonCreateItem, buttonLoadImage, buttonPublish;
    public InputWithText? inputName, inputDescription, inputChangelog;
    public RawImage? imagePreview;

    private SharedMap[] localItems = [];
    private Routine? publishing;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        dropdownItems!.onSelectedIndexChanged += index => DisplayItem(localItems[index]);
        buttonCreateItem!.Clicked += () => DisplayItem(null);
        buttonLoadImage!.Clicked += LoadDescriptorIconFile;
        buttonPublish!.Clicked += ButtonPublish_Click;
    }

    protected override void OnShow()
    {
        if (!IsLevelValid())
        {
            ShowStep(Step.Validate);
            return;
        }
        FindLocalItems();
        var own = Path.GetFileNameWithoutExtension(MapEditor.descriptorFilePath);
        if (localItems.Length == 0 || Array.Exists(localItems, item => item.Name == own))
            DisplayItem(Array.Find(localItems, item => item.Name == own));
        else
            ShowStep(Step.SelectItem);
    }

    private void ShowStep(Step step)
    {
        panelValidate!.Object.SetActive(step == Step.Validate);
        panelSelectItem!.Object.SetActive(step >= Step.SelectItem);
        panelEnterDetails!.Object.SetActive(step >= Step.EnterDetails);
        panelPublish!.Object.SetActive(step >= Step.EnterDetails);
    }

    private void FindLocalItems()
    {
        localItems = SharedMap.FindAll();
        dropdownItems!.SetOptions(localItems.Select(item => item.Name));
        dropdownItems.SetSelectedIndex(-1);
        dropdownItems.Object.SetActive(localItems.Length > 0);
    }

    /// <summary>Shows the step in which the author describes the map, filled with what an earlier export says.</summary>
    /// <param name="item">Null begins a new folder, with the name of the map.</param>
    private void DisplayItem(SharedMap? item)
    {
        dropdownItems!.SetSelectedIndex(Array.IndexOf(localItems, item));
        inputName!.SetText(item?.Name ?? Path.GetFileNameWithoutExtension(MapEditor.descriptorFilePath));
        inputDescription!.SetText(item?.ReadDescription() ?? "");
        inputChangelog!.SetText("");
        LoadDescriptorIconFile();
        ShowStep(Step.EnterDetails);
    }

    private void LoadDescriptorIconFile()
    {
        imagePreview!.ShowPicture(null);
        try
        {
            imagePreview!.ShowPicture(SharedMap.ReadIcon());
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            MessageUI.ShowMessage($"Unable to load image file.\r\n\r\n{failure.Message}", "Error");
        }
    }

    private void ButtonPublish_Click()
    {
        var name = inputName!.GetText().Trim();
        if (name.Length == 0)
            MessageUI.ShowMessage("Name is empty.", "Error");
        else if (!UserFiles.IsPlainName(name))
            MessageUI.ShowMessage("Name contains invalid characters. Try using letters and numbers.", "Error");
        else if (publishing is null or { IsDone: true })
            publishing = MapEditor.instance!.Run(PublishAsync(new(name)));
    }

    /// <summary>Writes the folder, even if the window is closed meanwhile.</summary>
    private IEnumerator<Wait> PublishAsync(SharedMap item)
    {
        buttonPublish!.Interactable = false;
        var writing = MapEditor.instance!.Run(item.Write(inputDescription!.GetText(), inputChangelog!.GetText()));
        yield return Wait.Routine(writing);
        buttonPublish.Interactable = true;
        if (writing.Failure is { } failure)
        {
            Log.Error(failure.ToString());
            MessageUI.ShowMessage($"An error occured while preparing to publish your level. Please fix the following issue and then try again.\r\n\r\n{failure.Message}", "Error");
            yield break;
        }
        FindLocalItems();
        dropdownItems!.SetSelectedIndex(Array.IndexOf(localItems, item));
        inputChangelog!.SetText("");        // another export must not write it down again
        MessageUI.ShowMessage($"Your level was written into a folder:\r\n\r\n{item.Folder}\r\n\r\nAnother player puts this folder into his own folder of mods and finds the map in his list.", "Success");
        MatchEvents.Raise(new MapSharedByPlayer(item.Name));
    }
}
