/*
 * Checks which screen answers a key when several lie over the battle, and what the player sees
 * after death, at the end of a match or after leaving the window. The constructor puts a mode, the
 * player and the in-game screen in place. A typical test calls BackToBattle for a clean start,
 * Open with the name of a situation, then presses keys and compares Now, the screens found by the
 * words they show. Input goes through the real event queue, and Play lets time pass so that it
 * takes effect.
 */
namespace Game.Tests;

/// <summary>Which screen has the keys, as a player finds it out: he presses them and looks at what lies before him.</summary>
public sealed class OpenScreensTests : PlayerCourse
{
    /// <summary>What only this screen shows, the hindmost first.</summary>
    private static readonly (string Name, string Words)[] screens =
    [
        ("weapons", "Get ready"), ("list", "Back to the map"), ("map", "Your squad"), ("places", "Hand out the places"), ("pause", "Paused"),
        ("question", "Watch"), ("options", "Difficulty"), ("end", "outcome"), ("league", "TASKS OF TODAY"),
    ];

    private static KeyCode WeaponsKey => KeyOf(KestinInput.KeyBinds.OpenLoadout);
    private static KeyCode MapKey => KeyOf(KestinInput.KeyBinds.SquadLeaderKit);

    /// <summary>
    /// The names come out in the order of the table, so an expected value such as "weapons list"
    /// has to keep that order, the hindmost first.
    /// </summary>
    private static string Seen => string.Join(' ', screens.Where(screen => ScreenText.Find(screen.Words)).Select(screen => screen.Name));

    public OpenScreensTests()
    {
        new SceneObject("mode").Add<TestMode>();
        // The player is put far above the ground and has no place in the battle yet; BackToBattle
        // spawns him where the tests need him.
        ActorManager.Register(GameManager.instance.playerPrefab!.Copy(null, new Vector3(0, 10000, 0), Quaternion.Identity).GetInChildren<Actor>()!);
        GameManager.instance.ingame = true;
        GameManager.instance.ingameUiPrefab!.Copy();
        Play(0.1f);
        LoadoutUi.instance!.WaitForPlayer();
    }

    // What is seen after Escape, the keys for weapons and for the map of orders, Space and Enter; "-" is the battle alone.
    [Theory]
    [InlineData("the battle", "-", "pause", "weapons", "map", "-", "-")]
    [InlineData("the weapons of the living", "weapons", "-", "-", "weapons", "weapons", "weapons")]
    [InlineData("a list of weapons", "weapons list", "weapons", "-", "weapons list", "weapons", "weapons")]
    [InlineData("the weapons of the dead", "weapons", "weapons pause", "-", "weapons", "-", "-")]
    [InlineData("the map of orders", "map", "-", "weapons", "-", "map", "map")]
    [InlineData("the league", "weapons league", "weapons", "weapons league", "weapons league", "weapons league", "weapons league")]
    [InlineData("the league of the dead", "weapons league", "weapons", "weapons league", "weapons league", "weapons league", "weapons league")]
    [InlineData("the pause", "pause", "-", "pause", "pause", "pause", "pause")]
    [InlineData("the options", "pause options", "pause", "pause options", "pause options", "pause options", "pause options")]
    [InlineData("the places", "places", "places pause", "places", "places", "places", "places")]
    [InlineData("a question", "question", "question", "question", "question", "question", "question")]
    [InlineData("the word of victory", "end", "end", "end", "end", "end", "end")]
    [InlineData("the end", "end", "end", "end", "end", "end", "end")]
    public void The_front_screen_has_the_keys(string opened, string seen, string escape, string weapons, string map, string space, string enter)
    {
        // A row is played five times, once per key, because a key changes what is open and would
        // spoil the start of the next one.
        foreach (var (key, expected) in new[]
            { (KeyCode.Escape, escape), (WeaponsKey, weapons), (MapKey, map), (KeyCode.Space, space), (KeyCode.Return, enter) })
        {
            BackToBattle();
            Open(opened);
            // Checked before the key is pressed, so that a situation that failed to open is not
            // taken for a wrong answer to the key.
            Assert.Equal(seen, Now);
            Press(key);
            // The situation and the key stand on both sides just to be named in the message of a
            // failure.
            Assert.Equal((opened, key, expected), (opened, key, Now));
        }
    }

    // What is seen when the player has been shot, and when the match has ended.
    [Theory]
    [InlineData("the battle", "weapons")]
    [InlineData("the weapons of the living", "weapons")]
    [InlineData("a list of weapons", "weapons")]
    [InlineData("the map of orders", "weapons")]
    [InlineData("the league", "weapons")]
    [InlineData("the weapons of the dead", "weapons")]
    [InlineData("the league of the dead", "weapons league")]
    [InlineData("a picture", "weapons")]
    [InlineData("a question", "weapons")]
    public void Death_and_the_end_are_seen_whatever_was_open(string opened, string afterDeath)
    {
        BackToBattle();
        Open(opened);
        // The situations of the dead have already shot him in Open.
        if (!Player.dead)
            Shoot();
        Assert.Equal(afterDeath, Now);
        // The first half left him dead, so the situation is built again from a new life.
        BackToBattle();
        Open(opened);
        VictoryUi.EndGame(0, allowContinueBattle: false);
        Play(0.5f);
        Assert.Equal("end", Now);
        Play(2);
        // Two seconds later the end is still in front and time runs at its normal speed.
        Assert.Equal(("end", 1), (Now, Clock.Scale));
    }

    // What is seen after a look into another window.
    [Theory]
    [InlineData("the battle", "pause")]
    [InlineData("the weapons of the dead", "weapons pause")]
    [InlineData("a picture", "-")]
    [InlineData("the options", "pause options")]
    [InlineData("a question", "question")]
    [InlineData("the end", "end")]
    public void Who_looks_into_another_window_loses_nothing(string opened, string seen)
    {
        BackToBattle();
        Open(opened);
        // Remembered before he leaves, because the pause that follows must not end the picture
        // mode: a picture shows "-" and is paused, yet the mode is still on.
        var takesPicture = Mind.inPhotoMode;
        Window.Leave();
        Play(0.1f);
        Window.Return();
        // Leaving the window pauses the game in all these rows but the end of the match, which
        // needs no pause.
        Assert.Equal((seen, seen != "end", takesPicture), (Now, GameManager.IsPaused(), Mind.inPhotoMode));
    }

    /// <summary>Scripts of mods set the speed in each frame, also in those of a pause.</summary>
    [Theory]
    [InlineData("the battle", false)]
    [InlineData("the pause", true)]
    [InlineData("a picture", true)]
    [InlineData("a question", true)]
    public void Slow_motion_does_not_end_a_pause(string opened, bool isPaused)
    {
        BackToBattle();
        Open(opened);
        // Plays the part of such a script. In the open battle the lower speed must not pass for a
        // pause; in the other rows it must not lift one.
        GameManager.SetTimeScale(0.5f);
        Assert.Equal(isPaused, GameManager.IsPaused());
    }

    [Fact]
    public void A_battle_that_has_loaded_waits_for_a_player_who_is_away()
    {
        BackToBattle();
        MatchEvents.Raise(new MatchStarted());
        Assert.Equal("-", Now);
        Window.Leave();
        // Leaving the window has opened the pause already. It is closed here, so that the menu
        // seen below can come from the second event alone.
        IngameMenuUi.Hide();
        MatchEvents.Raise(new MatchStarted());
        Assert.Equal("pause", Now);
    }

    [Fact]
    public void A_battle_that_goes_on_hears_all_keys()
    {
        BackToBattle();
        // The option and allowContinueBattle are both set, so the match goes on after the word of
        // victory and the map key is answered again.
        Options.toggles[OptionToggle.Id.NeverendingBattles] = true;
        VictoryUi.EndGame(0, allowContinueBattle: true);
        Play(3);
        Press(MapKey);
        Assert.True(StrategyUi.IsOpen());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_only_looks_on_chooses_no_weapons_and_switches_no_signs(bool isSpectator)
    {
        BackToBattle();
        // Two ways to look on: a spectator by his team, or a player in picture mode after F8. Both
        // must leave the keys for weapons and signs without effect.
        if (isSpectator)
            GameManager.GameParameters().playerTeam = GameManager.SPECTATOR_TEAM;
        else
            Press(KeyCode.F8);
        Assert.Equal(!isSpectator, Mind.inPhotoMode);
        Press(WeaponsKey);
        Press(MapKey);
        Assert.False(LoadoutUi.IsOpen());
        var shown = IngameUi.IsShown;
        Press(KeyCode.End);
        Assert.Equal(shown, IngameUi.IsShown);
    }

    [Fact]
    public void Nothing_lies_over_a_picture_and_the_keys_of_the_battle_rest()
    {
        BackToBattle();
        // A message is put on the screen first, so that there is something more for the picture
        // mode to hide and bring back.
        IngameDialog.PrintActorText("", "Talon, come in");
        Play(1);
        var before = Shown();
        var isSmall = MinimapUi.instance!.isSmallMap;
        Press(KeyCode.F8);
        Play(0.6f);
        Press(KeyOf(KestinInput.KeyBinds.Map));
        // Held down while the picture is checked, because the scoreboard would show as long as its
        // key is down; the release comes after the check.
        Input.Push(InputEvent.Down(KeyOf(KestinInput.KeyBinds.Scoreboard)));
        Play(0.1f);
        Assert.Empty(Shown());
        Input.Push(InputEvent.Up(KeyOf(KestinInput.KeyBinds.Scoreboard)));
        Press(KeyCode.F8);
        Assert.False(Mind.inPhotoMode);
        // The same canvases are back, and the map key pressed during the picture has not changed
        // the size of the map.
        Assert.Equal((before, isSmall), (Shown(), MinimapUi.instance.isSmallMap));
        Press(KeyCode.Escape);
        Assert.True(IngameMenuUi.IsOpen());

        // Canvases with a FrontScreen are left out; what remains are the signs of the battle
        // itself, named in one string that can be compared.
        static string Shown() => string.Join(' ', IngameUi.instance!.Transform.Root.Object.GetAllInChildren<Canvas>()
            .Where(static canvas => canvas.IsShown && !canvas.Get<FrontScreen>()).Select(static canvas => canvas.Name));
    }

    [Fact]
    public void The_wheel_moves_the_blur_of_a_picture_step_by_step()
    {
        BackToBattle();
        Press(KeyCode.F8);
        Press(KeyCode.I);
        var finish = SpectatorCamera.instance!.Get<PostEffects>()!;
        var usual = finish.FocusRange;
        Input.Push(InputEvent.Wheel(new Vector2(0, -1)));
        Play(0.1f);
        Assert.True(finish.DepthOfField);
        Assert.Equal(usual - 0.05f, finish.FocusRange, 3);
    }

    [Fact]
    public void Who_lets_go_of_the_call_key_in_the_pause_gives_no_order()
    {
        BackToBattle();
        Input.Push(InputEvent.Down(KeyOf(KestinInput.KeyBinds.Call)));
        Play(0.4f);
        Assert.True(ScreenText.Find("GO TO"));
        Press(KeyCode.Escape);
        // The key goes up while the pause is in front. The open call menu must be gone when the
        // battle returns, and the release must not count as a choice.
        Input.Push(InputEvent.Up(KeyOf(KestinInput.KeyBinds.Call)));
        Play(0.1f);
        Press(KeyCode.Escape);
        Assert.Equal((false, "-"), (ScreenText.Find("GO TO"), Now));
    }

    [Fact]
    public void Who_leads_nobody_reads_so_before_he_gives_an_order()
    {
        BackToBattle();
        // The words must be absent before the key is held, or finding them afterwards would prove
        // nothing.
        Assert.False(ScreenText.Find("NO SQUAD"));
        Input.Push(InputEvent.Down(KeyOf(KestinInput.KeyBinds.Call)));
        Play(0.4f);
        Assert.True(ScreenText.Find("NO SQUAD"));
    }

    [Fact]
    public void Escape_closes_the_console_before_it_stops_the_battle()
    {
        BackToBattle();
        ScriptConsole.instance.Show();
        Assert.True(ScriptConsole.instance.IsVisible());
        Press(KeyCode.Escape);
        // One press does one thing: the console is closed and the pause has not opened with it.
        Assert.Equal((false, "-"), (ScriptConsole.instance.IsVisible(), Now));
    }

    [Fact]
    public void A_squad_that_is_sent_somewhere_has_tasks_in_place_of_a_plan()
    {
        // Destroyed at once, so that the old mode is gone before the new one is added on the next
        // line.
        GameModeBase.instance!.Object.DestroyNow();
        new SceneObject("mode").Add<SentMode>();
        BackToBattle();
        Press(WeaponsKey);
        Assert.Equal((true, false, false), (ScreenText.Find("OBJECTIVES"), ScreenText.Find("Battle plan"), ScreenText.Find("My plan comes first")));
    }

    /// <summary>
    /// Differs from the base in its start place alone, and that is enough for the screen to show
    /// objectives where a battle plan would be.
    /// </summary>
    private sealed class SentMode : GameModeBase
    {
        public override string StartPlace => "a pier";
    }

    [Fact]
    public void Nobody_takes_a_locked_class_into_the_battle_by_a_key()
    {
        BackToBattle();
        ModelPanelUI.instance!.Model1(2);
        // Shorter than the usual three seconds, so that the fire key falls into the time when he
        // has just been hit.
        Shoot(seconds: 1.2f);
        Press(KeyOf(KestinInput.KeyBinds.Fire));
        Assert.False(Mind.hasAcceptedLoadoutAfterDeath);
        Play(2);
        Press(WeaponsKey);
        // The key for weapons would normally close this screen, but the question about the locked
        // class holds it open until yes is clicked.
        Assert.True(LoadoutUi.IsOpen() && ModelPanelUI.instance.Sceneslogin!.IsActive);
        ModelPanelUI.instance.yes!.Click();
        Press(WeaponsKey);
        Assert.False(LoadoutUi.IsOpen());
    }

    private static string Now => Seen is { Length: > 0 } seen ? seen : "-";

    /// <summary>
    /// Closes the pause if it is open and then gives the player a new life, whatever the test did
    /// to him before. The wait lets the screens follow.
    /// </summary>
    private static void BackToBattle()
    {
        if (IngameMenuUi.IsOpen())
            IngameMenuUi.Hide();
        Player.SpawnAt(Vector3.Zero, Quaternion.Identity, Mind.GetLoadout());
        Play(0.6f);
    }

    private static void Open(string screen)
    {
        // A name without a case does nothing, which is how "the battle" works; a misspelt name
        // would pass through just as quietly. Longer situations build on shorter ones, such as the
        // list of weapons on the weapons of the living.
        switch (screen)
        {
            case "the weapons of the living": Press(WeaponsKey); break;
            case "a list of weapons": Open("the weapons of the living"); Click("PRIMARY"); break;
            case "the weapons of the dead": Shoot(); break;
            case "the map of orders": Press(MapKey); break;
            case "the league": Open("the weapons of the living"); Click("LeagueButton"); break;
            case "the league of the dead": Shoot(); Click("LeagueButton"); break;
            case "a picture": Press(KeyCode.F8); break;
            case "the pause": Press(KeyCode.Escape); break;
            case "the options": Press(KeyCode.Escape); Click("Options"); break;
            // The guard keeps a second copy from being made when the screen is still there from an
            // earlier key of the same row.
            case "the places" when !ConfigFlagsUi.IsOpen(): Content.Load<Template>("screens/match/flags")!.Make(); Play(0.1f); break;
            case "a question": IngameUi.instance!.addBulletPanel!.SetActive(true); Play(0.1f); break;
            // Both names end the match in the same way; the wait decides whether he is at the
            // first words, after 0.1 seconds, or at the full end after 3.
            case "the word of victory" or "the end": VictoryUi.EndGame(0, allowContinueBattle: false); Play(screen == "the end" ? 3 : 0.1f); break;
        }
    }

    /// <summary>He sees himself fall before he chooses anew.</summary>
    private static void Shoot(float seconds = 3)
    {
        // The shot comes from a new bot of team 1, and the wait covers the fall and the opening of
        // the weapons screen.
        Player.Damage(ActorManager.CreateAIActor(1), new(200, 0, Player.CenterPosition(), Vector3.UnitZ, Vector3.Zero) { isPiercing = true });
        Play(seconds);
    }

    private static void Press(KeyCode key)
    {
        // Time passes between down and up, so the game sees the key held for a moment and then
        // released, not both in one step.
        Input.Push(InputEvent.Down(key));
        Play(0.05f);
        Input.Push(InputEvent.Up(key));
        Play(0.05f);
    }

    private static void Click(string nameOrText)
    {
        // The pointer is moved to the middle of the element first, because the click goes to what
        // lies in front at that point, as it does for a player.
        Input.Push(InputEvent.Move(RectTransform.Of(ScreenText.Find(nameOrText)!).WorldRect.Center, Vector2.Zero));
        Press(KeyCode.Mouse0);
    }
}
