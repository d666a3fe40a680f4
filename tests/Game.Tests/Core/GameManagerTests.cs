/*
 * Takes the whole game through its matches: start, pause, restart, return to the menu, and what is
 * left in memory afterwards. Most tests call Launch, then StartLevel with a mode, then Play,
 * because a level begins only in the frames after the call. Modes come from the game itself or
 * from Template, which wraps the small modes at the end of the class. Errors filters what
 * FreshGame has logged, so a test can also demand that nothing failed on the way.
 */
namespace Game.Tests;

public sealed class GameManagerTests : FreshGame
{
    /// <summary>
    /// Enough for tests that need the manager but no content or menu; the option tests use it too.
    /// </summary>
    public static GameManager Make() => new SceneObject("_Managers").Add<GameManager>();

    [Fact]
    public void A_match_starts_from_the_command_line_and_again()
    {
        // An argument that the game does not know must not keep the next one from being obeyed.
        Launch("-unknown x", "-map Sence_TPY");
        Assert.Equal("Sence_TPY", Scenes.Active.Name);
        Assert.True(GameManager.instance.ingame && GameManager.IsIngame());
        Assert.NotEmpty(ActorManager.instance.spawnPoints);
        // Kept from before the restart, to show below that the old mode is destroyed and not used
        // again.
        var firstMode = GameModeBase.instance;
        Assert.IsType<BattleMode>(firstMode);

        // The restart has to lift this pause as well, or the new match would stand still.
        GameManager.PauseGame();
        GameManager.RestartLevel();
        Play(1);
        Assert.Equal("Sence_TPY", Scenes.Active.Name);
        Assert.True(GameManager.instance.ingame && !GameManager.IsPaused());
        Assert.False(firstMode!.IsAlive);
        GameManager.ReturnToMenu();
        Play(0.1f);
        Assert.False(GameManager.instance.ingame || GameManager.IsIngame());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Nothing_of_a_match_remains()
    {
        Launch();
        // Pools and tables find their size in the first matches.
        PlayAndLeave();
        PlayAndLeave();
        // The third match is the measure, and the third one after it is compared with it. Objects
        // must agree exactly, while memory may grow by 200,000 bytes. A real leak grows with the
        // extra matches too, so these cannot hide it.
        var (objects, bytes) = PlayAndLeave();
        PlayAndLeave();
        PlayAndLeave();
        var (objectsLater, bytesLater) = PlayAndLeave();
        // Other threads may still hold something for a while. What matches leave for good only grows.
        for (var more = 0; more < 3 && bytesLater - bytes > 200_000; more++)
            (objectsLater, bytesLater) = PlayAndLeave();
        Assert.Equal(objects, objectsLater);
        // Only growth counts; memory may shrink by any amount.
        Assert.InRange(bytesLater - bytes, long.MinValue, 200_000);

        static (int Objects, long Bytes) PlayAndLeave()
        {
            Dice.Seed(1);       // the same weapons each time: what is used for the first time stays loaded
            GameManager.StartLevel(new() { sceneName = "Sence_00" }, new() { gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Test) });
            Play(1);
            Assert.True(GameManager.instance.ingame);
            GameManager.ReturnToMenu();
            Play(0.5f);
            // Inactive objects count too, since a forgotten one need not be active. The forced
            // collection keeps mere garbage out of the number of bytes.
            return (Scenes.FindAll<Transform>(includeInactive: true).Count, GC.GetTotalMemory(forceFullCollection: true));
        }
    }

    [Fact]
    public void The_music_of_the_menu_ends_where_a_battle_begins()
    {
        Launch();
        GameManager.ReturnToMenu();
        Play(0.5f);
        var music = MusicCollider.instance!.MusicManger[(int)MusicPlayer.Menu].Get<AudioSource>()!;
        // Remembered so that the end of the test can tell the same piece from just any music.
        var piece = music.Clip;
        Assert.True(music.IsPlaying);
        GameManager.StartLevel(new() { sceneName = "Sence_00" }, new() { gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Test), actorCount = 2, hasExplicitActorCount = true });
        Play(5);        // it fades
        Assert.False(music.IsPlaying);
        GameManager.ReturnToMenu();
        Play(0.5f);
        Assert.True(music.IsPlaying);
        Assert.Same(piece, music.Clip);
    }

    [Fact]
    public void Lamps_burn_also_when_the_mode_chooses_the_night()
    {
        Launch();
        GameManager.StartLevel(new() { sceneName = "Sence_00" }, new() { gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Haunted) });
        Play(1);
        // Inactive lamps are included, or those that stayed dark would be missing from the list
        // instead of failing the test. The check for an empty list is needed because Assert.All
        // passes when there is nothing to check.
        var lamps = Scenes.FindAll<NightLamp>(includeInactive: true);
        Assert.NotEmpty(lamps);
        Assert.All(lamps, static lamp => Assert.True(lamp.Object.ActiveSelf));
    }

    [Fact]
    public void Nobody_remembers_a_level_that_is_gone()
    {
        var known = new HashSet<EngineObject>();
        // Fills the set with dead things that earlier tests left behind, so that the search at the
        // end reports only those of this test.
        Leftovers.Find(known);
        Launch();
        // With team -1 nobody plays, and all 20 actors are bots.
        GameManager.StartLevel(new() { sceneName = "Sence_00" }, new() { gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Battalion), playerTeam = -1, actorCount = 20, hasExplicitActorCount = true });
        Play(20);
        Assert.NotEmpty(ActorManager.AliveActors());
        var bomber = ActorManager.AliveActors()[0];
        // Gives the game one more reason to remember an actor just before his level goes: an
        // explosion in his name, 50 above him.
        ActorManager.Explode(bomber, bomber.Position() + new Vector3(0, 50, 0), new(), Vehicle.ArmorRating.HeavyArms, reduceFriendlyDamage: true);
        GameManager.RestartLevel();
        Play(1);
        Assert.True(GameManager.instance.ingame);
        GameManager.ReturnToMenu();
        Play(5);        // the solver lets go of one moved part in each step
        var left = Leftovers.Find(known);
        Assert.True(left.Count == 0, string.Join("\n", left));
    }

    [Fact]
    public void Who_only_watches_gets_a_camera_and_bots_that_do_not_wait_for_him()
    {
        Launch();
        GameManager.StartLevel(new() { sceneName = "Sence_00" }, new() { playerTeam = -1, gameModePrefab = Template<Watched>() });
        // Long enough for the bots to be alive; if they waited for a player to join, both counts
        // would stay 0.
        Play(13);
        Assert.True(GameManager.GetMainCamera() == SpectatorCamera.instance!.Get<Camera>());
        Assert.Equal((3, 3), (ActorManager.AliveActorsOnTeam(0).Count, ActorManager.AliveActorsOnTeam(1).Count));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_mode_that_fails_leaves_a_level_all_the_same()
    {
        Launch();
        GameManager.StartLevel(new() { sceneName = "Sence_00" }, new() { gameModePrefab = Template<Broken>() });
        Play(1);
        // Time must go on although StartGame threw, and the failure must be logged exactly once.
        Assert.True(GameManager.instance.ingame && GameManager.ElapsedGameTime() > 0);
        Assert.Contains("no such base", Assert.Single(Errors));
    }

    [Fact]
    public void A_battle_that_cannot_begin_leads_back_to_the_menu()
    {
        Launch();
        GameManager.StartLevel(new() { sceneName = "Sence_00" }, new() { gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Test) });
        // This must stand between StartLevel and Play: the battle begins during the frames and
        // only then meets the null.
        GameManager.instance.teamInfo = null!;
        Play(2);
        Assert.True(GameManager.IsInMainMenu() && !GameManager.instance.ingame);
        Assert.Contains("The battle cannot begin", ScreenText.Print());
        Assert.Contains("The battle cannot begin: System.NullReferenceException", string.Join('\n', Errors));
    }

    /// <summary>
    /// The minutes 7 and 47 make a night strange and 8 does not. The two cases with 27 show that
    /// daylight or a campaign rules it out.
    /// </summary>
    [Theory]
    [InlineData(7, true, false, true)]
    [InlineData(47, true, false, true)]
    [InlineData(8, true, false, false)]
    [InlineData(27, false, false, false)]
    [InlineData(27, true, true, false)]
    public void Strange_nights(int minute, bool night, bool campaign, bool strange)
    {
        var game = Make();
        Clock.WallClock = () => new DateTime(2030, 1, 1, 22, minute, 0);
        game.isPlayingCampaign = campaign;
        var match = new GameModeParameters { nightMode = night };
        // StartLevel writes its decision into the parameters it is given, so the result can be
        // read without playing a frame. The clock and the campaign flag must be set before.
        GameManager.StartLevel(new(), match);
        Assert.Equal(strange, match.halloweenMode);
    }

    /// <summary>
    /// A real scene name wins over the stored choice. For "map" the choice decides, 1 for Sence_00
    /// and 2 for Sence_TPY, but review mode leads to Sence_00 even with 2.
    /// </summary>
    [Theory]
    [InlineData("Sence_00", 2, false, "Sence_00")]      // asked for by name
    [InlineData("map", 1, false, "Sence_00")]
    [InlineData("map", 2, false, "Sence_TPY")]
    [InlineData("map", 2, true, "Sence_00")]
    public void The_loading_screen_finds_the_level(string asked, int chosen, bool review, string level)
    {
        Content.AddGameFolders();
        new SceneObject("RunForever").Add<RunForever>().IsReviewMode = review;
        Preferences.Set("ChoseDiTu", chosen);
        Assert.Equal(level, LoadingScreen.LevelFor(new() { sceneName = asked }));
    }

    [Fact]
    public void Figures_are_shown_on_demand()
    {
        Launch();
        Assert.DoesNotContain("Frame rate", ScreenText.Print());
        Input.Push(InputEvent.Down(KeyCode.F11));
        Play(0.1f);
        // Play advances the loop by 1/60 of a second per frame, hence exactly 60.0.
        Assert.Contains("\"60.0\"", ScreenText.Print());
    }

    [Fact]
    public void A_scripted_mode_opened_by_itself_gets_a_game()
    {
        Content.AddGameFolders();
        // There is no Launch here, so no manager exists until the tester provides one. It takes
        // the script's object as the mode's prefab and switches it off.
        var script = new SceneObject("script").Add<TsGameMode>();
        var tester = new SceneObject("tester").Add<GameModeTester>();
        Play(0.1f);
        Assert.Equal((script.Object, 10), (GameManager.GameParameters().gameModePrefab, GameManager.GameParameters().actorCount));
        Assert.True(GameManager.instance.IsActiveAndEnabled && !script.Object.IsActive && tester);
        Assert.Empty(Errors);
    }

    private void Launch(params string[] arguments)
    {
        // The folders must be known before the launch, which looks for its scenes there.
        Content.AddGameFolders();
        Startup.Launch(arguments);
        Play(1);
    }

    /// <summary>Under an inactive holder it never comes to life itself.</summary>
    private static SceneObject Template<T>() where T : Component, new()
    {
        var shelf = new SceneObject("shelf");
        shelf.SetActive(false);
        // StartLevel opens another scene, and the template must outlive the present one.
        Scenes.Keep(shelf);
        return new SceneObject("mode", shelf).Add<T>().Object;
    }

    /// <summary>
    /// FreshGame writes lines as "level: text", so the start of a line is its level. The query runs
    /// anew at each use and sees later lines too.
    /// </summary>
    private IEnumerable<string> Errors => logged.Where(line => line.StartsWith("Error"));

    public sealed class Watched : GameModeBase
    {
        public override void StartGame()
        {
            base.StartGame();
            // Three bots for each team, the (3, 3) that the test expects.
            ActorManager.InitializeAiActors(3, 3);
        }
    }

    public sealed class Broken : GameModeBase
    {
        /// <summary>
        /// The base is not called, so nothing of the usual start happens before the exception.
        /// </summary>
        public override void StartGame() => throw new InvalidOperationException("no such base");
    }
}
