/*
 * Changes something on a screen, leaves the screen and starts the game again over the same folder,
 * to see what has survived. The table of screens supplies the change and the check, and Ways pairs
 * each screen with its buttons, Escape and the window's cross. Start resets the statics and opens
 * the folder again, so a setting outlives it through what was written there. The remaining tests
 * use the same start to check questions, mods and quality.
 */
namespace Game.Tests;

/// <summary>What a player has set on a screen is there in his next game, whichever way he leaves it, also when the game dies a moment later.</summary>
public sealed class KeptTests : GameScreen, IDisposable
{
    /// <summary>
    /// These share one string with the names of buttons, and Leave takes whatever is neither of
    /// them for a button to click.
    /// </summary>
    private const string ESCAPE = "Escape", CROSS = "the window's cross";

    /// <summary>For each screen: its change, the buttons that lead out of it, and whether the change is there.</summary>
    private static readonly Dictionary<string, (Action Change, string[] Buttons, Func<bool> IsKept)> screens = new()
    {
        ["options"] = (() =>
        {
            OpenMenu("Options");
            Click("Hitmarkers/Switch");
        }, ["closeButton", "applyButton"], static () => !Options.GetToggle(OptionToggle.Id.Hitmarkers)),
        ["options in a battle"] = (() =>
        {
            Fight();
            IngameMenuUi.Show();
            Frames(2);
            Click("optionsButton");
            Click("Hitmarkers/Switch");
        }, ["closeButton", "applyButton"], static () => !Options.GetToggle(OptionToggle.Id.Hitmarkers)),
        ["keys"] = (() =>
        {
            OpenMenu("Options", "Controls", "Jump/Positive");
            Press(KeyCode.K);
        }, ["closeButton", "applyButton"], static () => KestinInput.GetInput(KestinInput.KeyBinds.Jump).PositiveLabel() == "K"),
        ["loadout"] = (() =>
        {
            OpenMenu("Play", "LoadoutButton", "OSPREY RIFLE");
        }, ["doneButton"], static () => Preferences.Get("primary", 0) == Maths.HashOf("OSPREY RIFLE")),
        ["mods"] = (() =>
        {
            OpenMenu("ModsButton", "Own/disableButton");
        }, ["BackButton", "reloadModContentButton"], static () => !ModManager.instance.mods.Find(static mod => mod.title == "Own")!.enabled),
        ["campaign"] = (() =>
        {
            Open("CommandRoom");
            var campaign = ConquestCampaign.instance;
            // The spread hands over a new collection, so the move does not walk the level's own
            // list of soldiers.
            campaign.MoveSoldiers([.. campaign.levels[2].soldiers], campaign.levels[4]);
        }, [], static () => CampaignState.DeserializeAutoSave()?.levels[4] is { owner: 0, battalions: 1 }),
    };

    /// <summary>
    /// Gives the key of a screen, not its delegates, and the test looks the rest up. One button
    /// gives three cases ("loadout") and none gives two ("campaign"), which makes 21 cases in all.
    /// </summary>
    public static IEnumerable<object[]> Ways => screens.SelectMany(static screen => screen.Value.Buttons.Concat([ESCAPE, CROSS]), static (screen, way) => new object[] { screen.Key, way });

    /// <summary>
    /// xUnit makes an instance for each case, so each has its own folder and finds nothing that
    /// another case has kept.
    /// </summary>
    private readonly string home = Directory.CreateTempSubdirectory("kept").FullName;

    [Theory]
    [MemberData(nameof(Ways))]
    public void It_is_there_in_the_next_game(string screen, string way)
    {
        Start();
        screens[screen].Change();
        Leave(way);
        Start();
        Assert.True(screens[screen].IsKept());
    }

    /// <summary>Otherwise the mod would stand there as switched on, and not be in the game.</summary>
    [Fact]
    public void A_switch_of_a_mod_that_was_not_applied_can_still_be_applied()
    {
        Start();
        OpenMenu("ModsButton");
        WaitForMods();      // the game's own samples have come
        Assert.False(Shows("reloadModContentButton"));
        Click("Own/disableButton");
        // Opening the page anew shows that the pending switch is still known, although nothing has
        // been reloaded yet.
        OpenMenu("ModsButton");
        Assert.True(Shows("reloadModContentButton"));
        Click("reloadModContentButton");
        WaitForMods();
        OpenMenu("ModsButton");
        Assert.False(Shows("reloadModContentButton"));
    }

    /// <summary>Many people click twice by habit: they have not read the question that the first click has raised.</summary>
    [Fact]
    public void A_double_click_gives_up_neither_a_campaign_nor_a_battle()
    {
        Start();
        Fight();
        IngameMenuUi.Show();
        Frames(2);
        DoubleClick("menuButton");
        Assert.True(GameManager.instance.ingame);
        // The question raised by the double click is still open, so one more click is the answer
        // that leaves the battle.
        Click("menuButton");
        Assert.Equal("Menu", Scenes.Active.Name);

        // The move leaves an autosave behind, so there is a campaign to give up when a new one is
        // asked for.
        screens["campaign"].Change();
        OpenMenu("Play", "CampaignButton");
        DoubleClick("newButton");
        Assert.True(Scenes.Active.Name == "Menu" && Shows("warning"));
        Click("newButton");
        Assert.Equal("CommandRoom", Scenes.Active.Name);

        static void DoubleClick(string button)
        {
            // Near its upper edge: the question may push the button up.
            Input.Push(InputEvent.Move(RectTransform.Of(ScreenText.Find(button)!).WorldRect.Center + Vector2.UnitY * 20, Vector2.Zero));
            // The second click comes three frames, or 0.05 s, after the first, and the pointer
            // stays where it is. Click would move it away in between.
            for (var time = 0; time < 2; time++)
            {
                Input.Push(InputEvent.Down(KeyCode.Mouse0));
                Input.Push(InputEvent.Up(KeyCode.Mouse0));
                Frames(3);
            }
        }
    }

    /// <summary>Only the other levels begin the battle anew.</summary>
    [Fact]
    public void The_middle_quality_is_kept_though_the_battle_goes_on()
    {
        Start();
        // Starts from another level than the one chosen below. The check also falls back to 0, so
        // a 1 must have been stored.
        Options.dropdowns[OptionDropdown.Id.Quality] = 0;
        Fight();
        ChoseQT.ShowTip(1);
        Frames(2);
        Click("MidBtn");
        Assert.Equal(1, Preferences.Get(Options.QUALITY_LEVEL, 0));
        Assert.True(GameManager.instance.ingame);
    }

    public KeptTests()
    {
        // The mod has to lie in the folder before Start opens it, because the tests look for it
        // under the name "Own".
        var pack = Directory.CreateDirectory(Path.Combine(home, "Mods/Own/Own.tvc"));
        File.WriteAllText(Path.Combine(pack.FullName, "content.xml"), "<object name=\"Own\"/>");
    }

    public void Dispose()
    {
        Statics.ResetAll();
        Directory.Delete(home, recursive: true);
    }

    /// <summary>Whatever the game before this one had only in its memory is gone.</summary>
    private void Start()
    {
        // The folder is opened after the reset, which would otherwise undo it, and before the
        // services are made, so that it is in place for them.
        Statics.ResetAll();
        UserFiles.Open(home);
        Content.AddGameFolders();
        Startup.MakeServices();
        Frames(3);
    }

    private static void Leave(string way)
    {
        switch (way)
        {
            case ESCAPE:
                Press(KeyCode.Escape);
                break;
            case CROSS:
                Window.CloseUnasked();
                Frames(1);
                // Closing the window includes this save. After Escape or a button nothing is saved
                // from here, so the game has to do it within the few frames that follow the input.
                Preferences.Save();
                break;
            default:
                Click(way);
                break;
        }
    }

    private static void OpenMenu(params string[] clicks)
    {
        Open("Menu");
        // The menu opens no page while content is loading, so the first click would be lost
        // without this wait.
        WaitForMods();
        Array.ForEach(clicks, Click);
    }

    private static void WaitForMods()
    {
        // Frames run before the flag is first read, which gives a reload that was just clicked
        // time to begin.
        do
            Frames(2);
        while (!ModManager.instance.contentHasFinishedLoading);
    }

    private static void Fight()
    {
        GameManager.StartLevel(new() { sceneName = "Sence_00" }, new() { gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Test), actorCount = 2, hasExplicitActorCount = true });
        while (!GameManager.instance.ingame)
            Frames(1);
        Frames(2);
    }
}
