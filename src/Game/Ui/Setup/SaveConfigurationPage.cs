/*
 * Saves the current equipment of both teams, along with the all-weapons toggle of
 * InstantActionMaps, as a named configuration file, and lets the player arrange an icon picture.
 * Opening the page clears the last result, proposes a name, resets the icon controls and turns on
 * the icon camera of GamePreview, which stays on until the page is disabled. Changes to the
 * controls go straight to GamePreview, unless ignoreIconCallbacks mutes them. Save relies on
 * InstantActionMaps.instance being there, both to read the toggle and to select the new
 * configuration.
 */
namespace Game;

/// <summary>The menu page on which the player saves the equipment of both teams under a name. It also shows a picture of them.</summary>
public sealed class SaveConfigurationPage : Component
{
    public const string FILE_EXTENSION = ".tvg", FILE_DATA_FOLDER = "GameConfigurations";
    private const string USUAL_NAME = "MyNewConfig";

    public TextField? nameField, iconHeaderInput, iconFooterInput;
    public SceneObject? okFeedbackObject;
    /// <summary>The text that says why nothing was saved.</summary>
    public Text? saveMessage;
    public Slider? iconHorizontalSlider, iconVerticalSlider, iconZoomSlider;
    public Toggle? iconHeaderToggle, iconFooterToggle;
    public Button? saveConfigurationButton;
    public RawImage? iconPicture;
    public SceneObject? iconHeader, iconFooter;

    private bool ignoreIconCallbacks;

    public static string GetFolderPath() => UserFiles.PathOf(FILE_DATA_FOLDER);

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        saveConfigurationButton!.Clicked += Save;
        foreach (var slider in new[] { iconHorizontalSlider!, iconVerticalSlider!, iconZoomSlider! })
            slider.Changed += _ => OnIconCameraChanged();
        foreach (var toggle in new[] { iconHeaderToggle!, iconFooterToggle! })
            toggle.Changed += _ => OnIconUiChanged();
        foreach (var field in new[] { iconHeaderInput!, iconFooterInput! })
            field.Changed += _ => OnIconUiChanged();
    }

    protected override void OnEnabled()
    {
        Tell(saved: false, "");
        var page = InstantActionMaps.instance;
        // A chosen configuration "Desert" is proposed as "Desert", so saving aims at the same file
        // name; if it comes from a mod, it becomes "Desert copy". With nothing chosen, the name is
        // MyNewConfig.
        nameField!.Value = page && page.ChosenConfiguration is { } chosen ? page.ComesFromMod ? chosen + " copy" : chosen : USUAL_NAME;
        if (GamePreview.instance is { IsAlive: true } preview)
        {
            iconPicture!.Texture = preview.iconCamera!.Target;
            (preview.header, preview.footer) = (iconHeader, iconFooter);
        }
        // Setting the controls can raise their Changed events, which would send half-reset values
        // to the preview. While muted, ResetIconUi still reaches the preview by its direct call,
        // and the camera gets its three zeros from OnIconCameraChanged once the flag is down.
        ignoreIconCallbacks = true;
        iconHorizontalSlider!.Value = iconVerticalSlider!.Value = iconZoomSlider!.Value = 0;
        ResetIconUi("A GAME CONFIGURATION", "BY *YOUR NAME HERE*");
        ignoreIconCallbacks = false;
        SetIconCameraEnabled(true);
        OnIconCameraChanged();
    }

    protected override void OnDisabled() => SetIconCameraEnabled(false);

    public void Save()
    {
        // Trimming comes first, so a name of blanks counts as empty and becomes MyNewConfig
        // instead of being refused.
        var name = nameField!.Value.Trim();
        if (name.Length == 0)
            name = USUAL_NAME;
        // The name becomes part of a path below, where a separator would lead Path.Combine into
        // another folder.
        if (!UserFiles.IsPlainName(name))
        {
            Tell(saved: false, GameManager.Localized("名称不能包含 / \\ : * ? \" < > | ，也不能以句点开头或结尾", "A name cannot hold / \\ : * ? \" < > | and neither begins nor ends with a full stop."));
            return;
        }
        // Only file and access errors turn into a message on the page; other exceptions leave the
        // method.
        try
        {
            var info = new SerializedGameInfo(GameManager.instance.teamInfo) { playerHasAllWeapons = InstantActionMaps.instance!.playerHasAllWeaponsToggle!.IsOn };
            info.WriteToFile(Path.Combine(GetFolderPath(), name + FILE_EXTENSION));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure($"Configuration {name}", failure);
            Tell(saved: false, GameManager.Localized("无法保存：", "It could not be saved: ") + failure.Message);
            return;
        }
        Tell(saved: true, "");
        // The paths are set up again before the selection, because the file may not have existed
        // when they were last read.
        InstantActionMaps.instance!.SetupGameConfigurationPaths();
        InstantActionMaps.instance.SelectGameConfiguration(name);
    }

    public void ResetIconUi(string header, string footer)
    {
        iconHeaderToggle!.IsOn = iconFooterToggle!.IsOn = true;
        (iconHeaderInput!.Value, iconFooterInput!.Value) = (header, footer);
        if (GamePreview.instance)
            GamePreview.instance.SetupIconUi(true, header, true, footer);
    }

    public void OnIconCameraChanged()
    {
        if (!ignoreIconCallbacks && GamePreview.instance)
            GamePreview.instance.UpdateIconCamera(iconHorizontalSlider!.Value, iconVerticalSlider!.Value, iconZoomSlider!.Value);
    }

    public void OnIconUiChanged()
    {
        if (!ignoreIconCallbacks && GamePreview.instance)
            GamePreview.instance.SetupIconUi(iconHeaderToggle!.IsOn, iconHeaderInput!.Value, iconFooterToggle!.IsOn, iconFooterInput!.Value);
    }

    private static void SetIconCameraEnabled(bool enabled)
    {
        if (GamePreview.instance)
            GamePreview.instance.SetIconCameraEnabled(enabled);
    }

    private void Tell(bool saved, string message)
    {
        okFeedbackObject!.SetActive(saved);
        if (saveMessage)
            saveMessage.Value = message;
    }
}
