/*
 * Checks the signs that a player sees during a match, such as victory, countdown, scoreboard, tips
 * and menu. The constructor of the base class sets up the match interface and a registered player,
 * and the test runner calls it anew for each test case. A test then brings the player to life with
 * Live where he must stand on the ground, changes the state or pushes a key, and lets time pass
 * with Play before it reads the signs.
 */
namespace Game.Tests;

public sealed class MatchScreensTests : MatchSigns
{
    public sealed class PlainMode : GameModeBase;

    /// <summary>
    /// The first call names side 1 the winner and pays 20 points; the 120 calls after it name side
    /// 0 and must change neither points nor text. If each call paid, the count would grow by 2420.
    /// </summary>
    [Fact]
    public void A_match_ends_once_however_often_it_is_said()
    {
        var points = ActorManager.instance.killNumber;
        VictoryUi.EndGame(1, allowContinueBattle: false);
        Preferences.Forget();
        Assert.Equal(points + 20, Preferences.Get("killNumber", 0));        // also for who closes the window now
        for (var frame = 0; frame < 120; frame++)
        {
            VictoryUi.EndGame(0, allowContinueBattle: false);
            // At 60 frames a second the first 55 frames last about 0.92 seconds, in which the
            // match may not count as ended. Later frames are left open until the check after two
            // full seconds.
            Assert.False(frame < 55 && VictoryUi.GameHasEnded());
            Play(1 / 60f);
        }
        Assert.True(VictoryUi.GameHasEnded());
        Assert.Equal(points + 20, ActorManager.instance.killNumber);
        Assert.Equal("Congratulations to the red team！", VictoryUi.instance!.newVictoryText!.Value);
        Assert.True(FpsActorController.instance!.IsCursorFree());
    }

    /// <summary>
    /// The signs are read 1.5, 4.5 and 10.5 seconds after the win: first the panel shows without
    /// ending the game, then its buttons are gone, and at last the whole window is.
    /// </summary>
    [Fact]
    public void A_battle_that_goes_on_gives_the_player_back_his_view()
    {
        Live();
        Options.toggles[OptionToggle.Id.NeverendingBattles] = true;
        var points = ActorManager.instance.killNumber;
        VictoryUi.EndGame(0, allowContinueBattle: true);
        Play(1.5f);
        Assert.True(VictoryUi.instance!.VictoryPanel!.IsActive);
        Assert.False(VictoryUi.IsOpen || GameManager.gameOver);
        Play(3);
        Assert.False(VictoryUi.instance.Plan!.IsActive);        // he has no pointer to click its buttons
        Play(6);
        Assert.False(VictoryUi.instance.VictoryPanel.IsActive || VictoryUi.instance.victoryContainer!.IsActive);
        VictoryUi.EndGame(0, allowContinueBattle: false);       // until it cannot go on any more: that is no second battle
        Assert.Equal(points + 20, ActorManager.instance.killNumber);
    }

    /// <summary>
    /// The first row meets the conditions for the countdown, and each further row breaks just one
    /// of them, so a failing row tells which condition is ignored.
    /// </summary>
    [Theory]
    [InlineData(true, false, false, false, true)]
    [InlineData(false, false, false, false, false)]       // he lives
    [InlineData(true, true, false, false, false)]         // he was taken out of the match
    [InlineData(true, false, true, false, false)]         // it is over
    [InlineData(true, false, false, true, false)]         // he still hands out the places
    public void The_dead_read_when_they_come_back(bool dead, bool deactivated, bool over, bool handsOut, bool shown)
    {
        new SceneObject("mode").Add<PlainMode>();
        Live();
        if (dead)
            player.KillSilently();
        LoadoutUi.Hide();
        (player.isDeactivated, GameManager.stage, ConfigFlagsUi.isVisible) = (deactivated, over ? MatchStage.Over : MatchStage.Fighting, handsOut);
        Play(0.1f);
        Assert.Equal(shown, SpawnCountdownUi.instance!.Get<Canvas>()!.Enabled);
    }

    /// <summary>
    /// The second call comes 30 seconds after the first, and the music must still play at 60, when
    /// the end set by the first call would be past. It is silent 55 seconds after the second call,
    /// so a new call has to replace the old end.
    /// </summary>
    [Fact]
    public void The_march_of_a_stage_ends_on_the_way_to_its_front_or_with_the_match_not_with_the_stage_before()
    {
        Content.Load<Template>("prefabs/music")!.Make();
        Play(0.1f);
        var music = MusicCollider.instance!.MusicManger[(int)MusicPlayer.Menu].Get<AudioSource>()!;
        OverlayUi.ShowCountDownText();
        Play(30);
        OverlayUi.ShowCountDownText();
        Play(30);
        Assert.NotNull(music.Clip);
        Play(25);
        Assert.Null(music.Clip);
        OverlayUi.ShowCountDownText();
        Play(10);
        Assert.NotNull(music.Clip);
        // The third march is only ten seconds old here, too young for its own end, so the silence
        // four seconds later must come from the change of stage.
        GameManager.stage = MatchStage.Ending;
        Play(4);
        Assert.Null(music.Clip);
    }

    /// <summary>
    /// The first message lasts one second: its mark is there after 0.1 and gone after 1.3. The
    /// second is sent without the flag and must not bring the mark back.
    /// </summary>
    [Fact]
    public void The_sign_for_danger_goes_with_its_message()
    {
        Live();
        OverlayUi.ShowOverlayText("Watch out", 1, IsADdd: true);
        Play(0.1f);
        Assert.True(OverlayUi.instance!.GanTan!.IsActive);
        Play(1.2f);
        Assert.False(OverlayUi.instance.GanTan.IsActive);
        OverlayUi.ShowOverlayText("All is well", 1);
        Play(0.1f);
        Assert.False(OverlayUi.instance.GanTan.IsActive);
    }

    [Fact]
    public void A_sign_that_was_put_away_does_not_come_back_with_old_news()
    {
        var sign = new SceneObject("sign").Add<FadingSign>();
        sign.Wake();
        Play(1);
        Assert.Equal(1, sign.Get<CanvasGroup>()!.Alpha);
        // No frame runs between off and on, so the sign has no time to fade; coming back must
        // itself reset what Wake began.
        sign.Object.SetActive(false);
        sign.Object.SetActive(true);
        Play(0.1f);
        Assert.Equal(0, sign.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void The_battle_waits_for_who_reads_the_menu()
    {
        IngameMenuUi.Show();
        Assert.True(IngameMenuUi.IsOpen() && GameManager.IsPaused());
        Options.Show();
        Options.Save();
        Options.Show();
        Play(0.1f);
        Assert.False(Options.instance!.applyFeedbackText!.Enabled, "a page that was closed still tells of it");
        IngameMenuUi.Hide();
        Assert.False(IngameMenuUi.IsOpen() || Options.IsOpen() || GameManager.IsPaused());
    }

    /// <summary>
    /// Each comrade has one kill and the player none, so his row comes after theirs, at index 30
    /// with 30 comrades. With 90 the list must also move for his row to lie within the board.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(90)]    // more than there is room for
    public void The_player_finds_himself_among_the_scores(int comrades)
    {
        for (var i = 0; i < comrades; i++)
            Scores.Add(ActorManager.CreateAIActor(player.team), kills: 1);
        Input.Push(InputEvent.Down(KeyCode.Tab));
        Play(0.2f);
        Assert.True(ScoreboardUi.IsOpen());
        var row = RectTransform.Of(ScoreboardUi.EntryOf(player)!.Object);
        var (own, board) = (row.WorldRect, row.Parent!.Parent!.WorldRect);
        Assert.Equal(comrades, row.Transform.SiblingIndex);
        Assert.InRange(own.Y, board.Y - 0.5f, board.Top - own.Height);
    }

    /// <summary>Missions and haunted nights name their soldiers after they were made.</summary>
    [Fact]
    public void The_table_calls_everybody_by_the_name_that_he_has_now()
    {
        var soldier = ActorManager.CreateAIActor(1 - player.team);
        soldier.name = "SKELETON";
        Input.Push(InputEvent.Down(KeyCode.Tab));
        Play(0.1f);
        Assert.Equal("SKELETON", ScoreboardUi.EntryOf(soldier)!.nameText!.Value);
    }

    /// <summary>
    /// The scores of the modes are looked up in their prefabs, even where the canvas is inactive; a
    /// higher sorting order draws them in front of the table.
    /// </summary>
    [Fact]
    public void The_score_of_the_mode_is_read_together_with_the_table_of_all_soldiers()
    {
        var table = ScoreboardUi.instance!.Get<Canvas>()!;
        Input.Push(InputEvent.Down(KeyCode.Tab));
        Play(0.1f);
        foreach (var mode in (GameModeType[])[GameModeType.Battalion, GameModeType.Domination, GameModeType.PointMatch, GameModeType.Skirmish])
            Assert.True(GameManager.GetGameModePrefab(mode)!.GetInChildren<Canvas>(includeInactive: true)!.SortingOrder > table.SortingOrder, $"{mode}");
        StrategyUi.Show();
        Play(0.1f);
        Assert.True(table.Enabled && table.SortingOrder > StrategyUi.instance!.Depth, "the map of orders covers the table");
    }

    [Theory]
    [InlineData("mouse-and-keys", KeyCode.None, "mouse tilts")]
    [InlineData("gamepad", KeyCode.None, "right stick to tilt")]
    [InlineData("mouse-and-keys", KeyCode.J, "Left Right Up Down to tilt")]
    public void Pilots_read_what_tilts_their_aircraft(string keys, KeyCode looking, string words)
    {
        var tip = Scenes.Find<VehicleUi>()!.helicopterTip!;
        tip.Wake();
        KestinInput.LoadPreset(Content.Load<Template>("prefabs/keys/" + keys)!.Get<KestinInputPreset>()!);
        Play(0.1f);
        // The last row binds the look axis to a key while the tip is already up for the mouse, so
        // the tip must follow the change without being woken again.
        if (looking != KeyCode.None)
            KestinInput.BindPositiveKeyCode(KestinInput.KeyBinds.AimX, looking);
        Play(0.1f);
        Assert.Contains($"   ·   {words}   ·   ", tip.GetInChildren<Text>()!.Value);
    }

    [Fact]
    public void Signs_name_the_keys_that_the_player_has_bound()
    {
        Live();
        var sign = InGameWeaponBagUI.ins!.primaryItem!.key!.Get<Text>()!;
        Assert.Equal("1", sign.Value);
        KestinInput.BindPositiveKeyCode(KestinInput.KeyBinds.Weapon1, KeyCode.G);
        Play(0.1f);
        Assert.Equal("G", sign.Value);
    }

    /// <summary>
    /// On the ground there is nothing to read; from 300 the tip is up after two seconds and must go
    /// once the parachute is deployed.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(300, true)]
    public void Who_falls_reads_how_to_open_his_parachute(float height, bool shown)
    {
        player.SpawnAt(new Vector3(0, height, 0), Quaternion.Identity, player.controller.GetLoadout());
        Play(2);
        Assert.Equal(shown, IngameUi.instance!.parachuteTip!.IsActive);
        player.DeployParachute();
        Play(0.1f);
        Assert.False(IngameUi.instance.parachuteTip.IsActive);
    }

    /// <summary>He tumbles out of the aircraft; his parachute could not open yet, but his key counts.</summary>
    [Fact]
    public void Who_is_dropped_reads_it_at_once()
    {
        player.SpawnAt(new Vector3(0, 100, 0), Quaternion.Identity, player.controller.GetLoadout());
        player.KnockOver(Vector3.UnitX);
        // The flag is set by hand, as the test has no aircraft to leave. The game must clear it by
        // itself within the twelve seconds below.
        FpsActorController.instance!.hasBailedOut = true;
        Play(0.2f);
        Assert.True(IngameUi.instance!.parachuteTip!.IsActive);
        Play(12);
        Assert.Equal((false, false), (FpsActorController.instance.hasBailedOut, IngameUi.instance.parachuteTip.IsActive));
    }

    [Fact]
    public void The_wounded_read_what_heals_them_until_they_are_healed()
    {
        RunForever.ins.IsReviewMode = true;
        Live();
        player.Damage(null, new(150, 0, player.CenterPosition(), Vector3.UnitZ, Vector3.Zero));
        Play(0.1f);
        Assert.True(IngameUi.instance!.recoverHealthTip!.IsActive);
        player.ResupplyHealth(150);
        Play(0.1f);
        Assert.False(IngameUi.instance.recoverHealthTip.IsActive);
    }

    [Fact]
    public void The_dead_do_not_get_their_signs_back_by_key_or_script()
    {
        Live();
        player.KillSilently();
        IngameUi.instance!.Hide();
        // Two toggles cover both directions; neither they nor the direct call may show the signs
        // while the player is dead. The new spawn does.
        IngameUi.ToggleVisibility();
        IngameUi.ToggleVisibility();
        IngameUi.SetVisibility(true);       // as scripts do
        Assert.False(IngameUi.IsShown);
        Live();
        Assert.True(IngameUi.IsShown);
    }

    [Fact]
    public void A_new_life_begins_without_the_blood_of_the_last()
    {
        Live();
        // 250 is enough to kill. The blood must still be visible two seconds later, so that its
        // absence after the spawn is due to the new life and not to fading.
        player.Damage(null, new(250, 0, player.CenterPosition(), Vector3.UnitZ, Vector3.Zero));
        Play(2);
        Assert.True(player.dead && IngameUi.instance!.damageVignette!.Color.A > 0);
        Live();
        Assert.Equal(0, IngameUi.instance!.damageVignette!.Color.A);
    }

    [Theory]
    [InlineData(0, false, 666)]
    [InlineData(1, true, 0)]
    public void An_empty_weapon_is_filled_at_once_where_nothing_must_be_watched(int mustWatch, bool asks, int rounds)
    {
        Live();
        Preferences.Set("NoWatchAD", mustWatch);
        var weapon = player.activeWeapon!;
        (weapon.ammo, weapon.spareAmmo) = (0, 0);
        // AmmoChanged is called by hand once both counts are zero and the trigger is down. With
        // nothing to watch, 666 spare rounds come at once; otherwise the panel opens and the game
        // pauses.
        InputFire.IsPressed = true;
        player.AmmoChanged();
        Assert.Equal((asks, asks, rounds), (IngameUi.instance!.addBulletPanel!.IsActive, GameManager.IsPaused(), weapon.spareAmmo));
        // Who must watch an advertisement where none can be had is refused, and goes on playing.
        IngameUi.instance.AddBulletADButton();
        IngameUi.instance.AddBulletADButton();
        Play(0.1f);
        // The weapon is filled once by itself and once for each press of the button: 3 * 666 =
        // 1998.
        Assert.Equal(asks ? 0 : 3 * 666, weapon.spareAmmo);
        Assert.False(GameManager.IsPaused());
    }
}
