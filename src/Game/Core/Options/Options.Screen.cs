namespace Game;

/// <summary>The screen on which the player changes the settings: one canvas with three tabs.</summary>
public sealed partial class Options
{
    public static Options? instance;

    public Canvas? canvas, gameOptions, inputOptions, videoOptions;
    /// <summary>The image that covers the battle behind the screen.</summary>
    public Image? background;
    /// <summary>Settings that cannot be changed while a match runs.</summary>
    public List<SceneObject> disableIngameSelectables = [];
    /// <summary>Settings that only count from the next battle on. They can be changed during a match, and say so.</summary>
    public List<SceneObject> nextBattleOptions = [];
    public Text? applyFeedbackText, botnamesText;
    public Dropdown? inputPresetDropdown;
    public List<KestinInputPreset> inputPresets = [];
    public Toggle? gameTab, inputTab, videoTab;
    public Button? applyButton, closeButton;

    private TimedAction applyFeedbackAction = new(3);
    private Canvas[] tabCanvases = [];
    private KestinInputBinder[] inputBinders = [];

    public static bool IsInitialized() => instance;
    public static bool IsOpen() => instance && instance.canvas!.Enabled;

    /// <summary>Opens the screen; the first time in a scene it is made.</summary>
    public static void Show()
    {
        if (!instance)
            Content.Load<Template>("screens/options")?.Make();
        if (!instance)
            return;
        var ingame = GameManager.IsIngame();
        instance.SetCanvasEnabledFlag(instance.canvas!, true);
        instance.OpenTab(0);
        if (instance.background)
            instance.background.Enabled = ingame;
        foreach (var option in instance.disableIngameSelectables)
            option.GetInChildren<Control>(includeInactive: true)!.Interactable = !ingame;
    }

    public static void Hide()
    {
        if (!instance)
            return;
        instance.DisableCanvas(instance.canvas!);
        foreach (var tab in instance.tabCanvases)
            instance.DisableCanvas(tab);
    }

    public static void SaveAndClose()
    {
        Save();
        Hide();
    }

    protected override void OnCreated()
    {
        if (instance && !ReferenceEquals(instance, this))
            instance.Object.Destroy();
        instance = this;
        ForgetUnsaved();
        Widgets.Fill(this);
        tabCanvases = [gameOptions!, inputOptions!, videoOptions!];
        foreach (var tab in tabCanvases)
            tab.Object.SetActive(true);
        inputBinders = [.. Object.GetAllInChildren<KestinInputBinder>(includeInactive: true)];
        StartInput();
        if (botnamesText)
            botnamesText.Value += UserFiles.PathOf("botnames.txt");
        Bind();
        if (GameManager.IsIngame())
            nextBattleOptions.ForEach(TellNextBattle);
        Hide();
    }

    protected override void OnFrame()
    {
        if (!canvas!.Enabled)
            return;
        // Closing the window counts as leaving this screen.
        if (Window.IsClosing)
            Save();
        if (applyFeedbackText)
            applyFeedbackText.Enabled = !applyFeedbackAction.TrueDone();
    }

    public override bool IsShown => canvas!.Enabled;

    /// <summary>Saves the changes when Escape is pressed. If a key is being bound, only that ends.</summary>
    public override bool StepBack()
    {
        if (!Array.Exists(inputBinders, binder => binder.waitingForRebind))
            Save();
        return true;
    }

    public void OpenTab(int index)
    {
        for (var tab = 0; tab < tabCanvases.Length; tab++)
            SetCanvasEnabledFlag(tabCanvases[tab], tab == index);
        if (new[] { gameTab, inputTab, videoTab }[index] is { IsAlive: true } toggle)
            toggle.SetWithoutEvent(true);
    }

    /// <summary>Sets all key bindings to those of a preset. Index 0 is only the heading of the list, and changes nothing.</summary>
    public void LoadInputPreset(int index)
    {
        if (index <= 0)
            return;
        KestinInput.LoadPreset(inputPresets[index - 1]);
        foreach (var binder in inputBinders)
            binder.UpdateLabels();
        inputPresetDropdown!.Value = 0;
    }

    private void Bind()
    {
        gameTab!.Changed += on => { if (on) OpenTab(0); };
        inputTab!.Changed += on => { if (on) OpenTab(1); };
        videoTab!.Changed += on => { if (on) OpenTab(2); };
        inputPresetDropdown!.Changed += LoadInputPreset;
        Object.GetAllInChildren<OptionToggle>(includeInactive: true).Find(option => option.id == OptionToggle.Id.AllowJoystickBinds)!
            .GetInChildren<Toggle>(includeInactive: true)!.Changed += KestinInput.SetJoystickBindingEnabled;
        OnDrag(OptionSlider.Id.JoystickDeadzone, value => KestinInput.AXIS_BUTTON_DEADZONE = value);
        OnDrag(OptionSlider.Id.SfxVolume, value => SetVolume("Effects", value));
        OnDrag(OptionSlider.Id.MusicVolume, value => SetVolume("Music", value));
        OnDrag(OptionSlider.Id.MusicStingVolume, value => SetVolume("MusicSting", value));
        applyButton!.Clicked += Save;
        closeButton!.Clicked += Save;
    }

    /// <summary>Calls a method while a slider is being moved: some settings are to be heard or felt at once.</summary>
    private void OnDrag(OptionSlider.Id id, Action<float> call) =>
        Object.GetAllInChildren<OptionSlider>(includeInactive: true).Find(option => option.id == id)!.GetInChildren<Slider>(includeInactive: true)!.Changed += call;

    private static void TellNextBattle(SceneObject option)
    {
        var note = RectTransform.Of(Content.Load<Template>("screens/parts/next-battle")!.Make(option));
        var name = RectTransform.Of(option.Transform.Find("Label")!.Object);
        name.OffsetMin = name.OffsetMin with { Y = note.SizeDelta.Y };
    }

    private static void Close()
    {
        Hide();
        if (MainMenu.instance && GameManager.IsInMainMenu())
            MainMenu.instance.OpenPageIndex(MainMenu.PAGE_MENU);
    }

    /// <summary>
    /// Called when the settings have been saved: closes the screen in the menu and in a match, elsewhere tells the player that they were saved.
    /// </summary>
    private void LeaveAfterSave()
    {
        if (GameManager.IsIngame() || Scenes.Active.Name == "Menu")
            Close();
        else
            applyFeedbackAction.Start();
    }

    private void DisableCanvas(Canvas target) => SetCanvasEnabledFlag(target, false);

    private void SetCanvasEnabledFlag(Canvas target, bool flag) => target.Enabled = target.CatchesPointer = flag;

    private static void ForgetUnsaved()
    {
        dropdowns.Load();
        toggles.Load();
        sliders.Load();
    }
}
