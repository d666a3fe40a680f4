/*
 * Drives the screen on which the player picks weapons and a starting point, through clicks, keys
 * and time, and checks when it opens, closes and what it shows. The constructor builds a match in
 * which the screen is already open and the player has not spawned. From there a test either
 * deploys, or sets up another mode or situation first. The screen is reached through the static
 * LoadoutUi, the player's decisions through Mind, and changes show only after Play has run some
 * frames.
 */
namespace Game.Tests;

public sealed class DeployTests : PlayerCourse
{
    /// <summary>
    /// A mode that hands out the weapons itself, so there is nothing to choose.
    /// </summary>
    public sealed class ArmingMode : GameModeBase
    {
        public override bool OffersLoadout => false;
    }

    /// <summary>
    /// The interface is copied last, when the mode, the player's actor and the ingame flag are
    /// there for it. The actor waits at a height of 10000, away from whatever a test puts near the
    /// origin.
    /// </summary>
    public DeployTests()
    {
        new SceneObject("mode").Add<TestMode>();
        ActorManager.Register(GameManager.instance.playerPrefab!.Copy(null, new Vector3(0, 10000, 0), Quaternion.Identity).GetInChildren<Actor>()!);
        GameManager.instance.ingame = true;
        GameManager.instance.ingameUiPrefab!.Copy();
        Play(0.1f);
    }

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, true)]
    [InlineData(false, true, true)]
    public void Whoever_touches_nothing_goes_after_a_second(bool presses, bool movesMouse, bool staysOpen)
    {
        Assert.True(LoadoutUi.IsOpen());
        // A move without a delta only reports where the cursor is, so it must not count as a
        // touch. The later move has a delta of 40 and does.
        Input.Push(InputEvent.Move(new Vector2(300, 300), Vector2.Zero));     // the cursor was set free
        Play(0.5f);
        if (presses)
            Tap(KestinInput.KeyBinds.Crouch);
        if (movesMouse)
            Input.Push(InputEvent.Move(new Vector2(340, 300), new Vector2(40, 0)));
        Play(1);
        // Half a second and one more have passed, longer than the second an idle player gets. Open
        // screen and accepted loadout exclude each other.
        Assert.Equal((staysOpen, !staysOpen), (LoadoutUi.IsOpen(), Mind.HasAcceptedLoadout));
    }

    [Fact]
    public void The_usual_weapons_and_map_come_back_when_what_a_script_has_put_there_is_gone()
    {
        var (screen, areas) = (LoadoutUi.instance!, new SceneObject[] { new("weapons"), new("map") });
        screen.WaitForPlayer();
        screen.SetLoadoutOverride(areas[0]);
        screen.SetMinimapOverride(areas[1]);
        Play(0.05f);
        // The weapons are switched off as an object, but the map is only scaled to zero.
        Assert.Equal((false, 0), (screen.loadoutContainer!.Object.IsActive, screen.mapPlace!.Transform.LocalScale.X));
        // The areas are destroyed without telling the screen; it has to notice by itself that they
        // are gone.
        foreach (var area in areas)
            area.Destroy();
        Play(0.05f);
        Assert.Equal((true, 1), (screen.loadoutContainer.Object.IsActive, screen.mapPlace.Transform.LocalScale.X));
    }

    [Fact]
    public void Nobody_goes_by_himself_as_a_soldier_of_a_locked_class()
    {
        // Picks a locked class. 1.5 seconds are more than an idle player gets, so the screen would
        // have closed for an open one.
        ModelPanelUI.instance!.Model1(2);
        Play(1.5f);
        Assert.Equal((true, true, false), (LoadoutUi.IsOpen(), ModelPanelUI.instance.Sceneslogin!.IsActive, Mind.HasAcceptedLoadout));
    }

    [Fact]
    public void Where_the_mode_arms_him_nobody_is_asked_for_his_weapons()
    {
        // The constructor has already opened the screen under the first mode, so it is hidden and
        // set up anew once the arming mode is there.
        LoadoutUi.Hide();
        new SceneObject("night").Add<ArmingMode>();
        LoadoutUi.instance!.SetupGameUi();
        Assert.False(LoadoutUi.IsOpen());
    }

    [Fact]
    public void The_own_soldier_takes_up_what_is_chosen_and_leaves_nothing_in_the_battle()
    {
        var soldiers = ActorManager.instance.actors.Count;
        // The three looks below take half a second each, longer than an untouched screen stays
        // open, hence WaitForPlayer.
        LoadoutUi.instance!.WaitForPlayer();
        Assert.Equal(LoadoutUi.instance.loadout.primary!.prefab!.Name, Held());
        // Without a primary weapon the secondary one is taken in hand, and with an empty loadout
        // nothing.
        LoadoutUi.instance.loadout.primary = null;
        Assert.Equal(LoadoutUi.instance.loadout.secondary!.prefab!.Name, Held());
        LoadoutUi.instance.loadout = new();
        Assert.Null(Held());
        Mind.CloseLoadout();
        Play(0.1f);
        Assert.Equal((null, soldiers), (Scenes.Find<MenuActor>(), ActorManager.instance.actors.Count));

        // Gives the name of what hangs on the soldier's grip, or null for an empty hand.
        // SingleOrDefault throws if there are two, so an old weapon that stays behind fails the
        // test.
        string? Held()
        {
            Play(0.5f);
            return Scenes.Find<MenuActor>()!.Transform.Find("Grip")!.Children.SingleOrDefault()?.Name.Replace("(Clone)", "", StringComparison.Ordinal);
        }
    }

    [Fact]
    public void The_picture_of_the_own_soldier_stays_sharp_when_the_window_grows()
    {
        LoadoutUi.instance!.WaitForPlayer();
        Play(0.5f);
        var widget = LoadoutUi.instance.ownSoldier!.Get<RawImage>()!;
        var before = widget.Texture!.Height;
        Window.Pretend(1920, 1080);
        Play(0.2f);
        Assert.True(widget.Texture.Height > before);
        // One row of the texture for each pixel of the widget's height is what keeps it sharp;
        // being merely larger than before would not do.
        Assert.Equal(widget.RectTransform.WorldRect.Height, widget.Texture.Height, 1f);
    }

    [Fact]
    public void A_match_that_ends_before_he_was_in_it_shows_the_level()
    {
        var view = new SceneObject("view").Add<Camera>();
        view.Object.Add<SceneryCamera>();
        // The player has not spawned in this test, so there is no soldier to show and the scenery
        // camera must take over.
        Mind.PlayVictoryCameraAnimation();
        Play(2);
        Assert.Same(view, Camera.OnScreen);
    }

    [Fact]
    public void A_new_start_costs_the_life_of_a_living_soldier_and_leaves_the_choice()
    {
        Mind.CloseLoadout();
        Player.SpawnAt(Vector3.Zero, Quaternion.Identity, Mind.GetLoadout());
        Play(0.5f);
        Assert.All(Player.weapons, weapon => Assert.True(weapon));
        Mind.OpenLoadout();
        Tap(KestinInput.KeyBinds.Jump);     // a key never costs a life
        Assert.False(Player.dead);
        // The first click takes the life but leaves the screen open for a new choice; only the
        // second one, now that he is dead, deploys.
        LoadoutUi.instance!.OnDeployClick();
        Assert.True(Player.dead && LoadoutUi.IsOpen());
        LoadoutUi.instance.OnDeployClick();
        Assert.False(LoadoutUi.IsOpen());
    }

    [Fact]
    public void A_kit_that_he_takes_while_he_lives_is_for_his_next_life_and_for_no_other()
    {
        var screen = LoadoutUi.instance!;
        // Remembered before the kit is taken, to see that it returns. The kit must outlast the
        // first death, serve the life after it and be gone at the second death.
        var own = screen.loadout.gear1;
        Live();
        Mind.OpenLoadout();
        screen.SeleWeapon();
        var blade = screen.loadout.gear1;
        Assert.NotSame(own, blade);
        Mind.CloseLoadout();
        Die();
        Assert.Same(blade, screen.loadout.gear1);
        Live();
        Die();
        Assert.Same(own, screen.loadout.gear1);

        void Live()
        {
            Mind.CloseLoadout();
            Player.SpawnAt(Vector3.Zero, Quaternion.Identity);
            Play(0.1f);
        }

        // The screen is opened after the death, because that is when the loadout for the next life
        // is settled.
        void Die()
        {
            Player.Die(default, null, isSilentKill: false);
            Mind.OpenLoadout();
        }
    }

    [Fact]
    public void Who_has_one_life_chooses_as_long_as_he_likes_and_cannot_exchange_it()
    {
        LoadoutUi.Hide();
        new SceneObject("mission").Add<ScriptedMode>().allowDefaultRespawn = false;
        LoadoutUi.instance!.SetupGameUi();
        // Five seconds are far beyond the one after which the screen closes elsewhere.
        Play(5);
        Assert.True(LoadoutUi.IsOpen() && LoadoutUi.instance.deployButton!.Object.IsActive);
        LoadoutUi.instance.OnDeployClick();
        Player.SpawnAt(Vector3.Zero, Quaternion.Identity, Mind.GetLoadout());
        Mind.OpenLoadout();
        Play(0.1f);
        // While he lives he may look at the screen, but without the button he cannot trade his
        // only life for a new start.
        Assert.False(LoadoutUi.instance.deployButton.Object.IsActive);
        Player.Die(default, null, isSilentKill: false);
        Assert.False(LoadoutUi.IsOpen());
        Mind.OpenLoadout();     // there is no next life to choose for
        Assert.False(LoadoutUi.IsOpen());
    }

    [Fact]
    public void A_chosen_place_that_is_lost_keeps_nobody_out_of_the_battle()
    {
        // Both points belong to side 0. An enemy neighbour is added to the front one, which puts
        // it at the edge of the fighting.
        var (home, front) = (Point(-200, 0), Point(0, 0));
        front.allNeighbors.Add(Point(200, 1));
        MinimapUi.instance!.SelectSpawnPoint(home);
        // The chosen point changes hands while the screen is open: the player must be told, and
        // the click must send him to the remaining point.
        home.SetOwner(1, initialOwner: false);
        Play(0.1f);
        Assert.Contains("is lost", LoadoutUi.instance!.lostText!.Value, StringComparison.Ordinal);
        LoadoutUi.instance.OnDeployClick();
        Play(0.1f);
        Assert.Equal((false, front), (LoadoutUi.IsOpen(), Mind.SelectedSpawnPoint()));
    }

    /// <summary>
    /// Owning a point and being allowed to choose decide the help text. In the cases without a
    /// choice the number of men decides the price: with two a comrade is left to take over, with
    /// one the battle is lost.
    /// </summary>
    [Theory]
    [InlineData(true, true, 1, "Click a point", "start anew")]
    [InlineData(false, true, 1, "holds no point", "start anew")]
    [InlineData(true, false, 2, null, "as a comrade")]
    [InlineData(true, false, 1, null, "the battle is lost")]
    public void It_promises_nothing_that_he_cannot_have(bool hasPoint, bool chooses, int men, string? help, string price)
    {
        Point(0, hasPoint ? 0 : 1);
        for (var i = 0; i < men; i++)
            ActorManager.CreateAIActor(0).SpawnAt(Vector3.Zero, Quaternion.Identity);
        MinimapUi.SetPlayerCanSelectSpawnPoint(chooses);
        Play(0.1f);
        var screen = LoadoutUi.instance!;
        Assert.Equal((chooses, chooses), (screen.start!.IsActive, screen.mapHelp!.Object.IsActive));
        // Where help is null, the wording is left unchecked.
        Assert.Contains(help ?? "", screen.mapHelp.Value, StringComparison.Ordinal);
        Assert.Contains(price, screen.priceText!.Value, StringComparison.Ordinal);
    }

    /// <summary>
    /// Makes a point at x on the given side and adds it to the manager's list, so that the screen
    /// and the map can find it.
    /// </summary>
    private static SpawnPoint Point(float x, int owner)
    {
        var point = new SceneObject($"Point {x}") { Transform = { Position = new(x, 0, 0) } }.Add<SpawnPoint>();
        (point.owner, point.shortName) = (owner, "4号码头");
        ActorManager.instance.spawnPoints = [.. ActorManager.instance.spawnPoints, point];
        return point;
    }

    [Fact]
    public void Escape_closes_what_lies_on_top_before_it_stops_the_battle()
    {
        Mind.CloseLoadout();
        Player.SpawnAt(Vector3.Zero, Quaternion.Identity, Mind.GetLoadout());
        Play(0.5f);
        // Only one thing may close with each press: first the loadout, then the strategy screen,
        // and the menu opens only when nothing else is left. Options lie above the menu and close
        // before it.
        Mind.OpenLoadout();
        Escape();
        StrategyUi.Show();
        Escape();
        Assert.False(LoadoutUi.IsOpen() || StrategyUi.IsOpen() || IngameMenuUi.IsOpen());
        Escape();
        Options.Show();
        Escape();
        Assert.True(IngameMenuUi.IsOpen() && !Options.IsOpen());
        Escape();
        Assert.False(IngameMenuUi.IsOpen());

        // The key is let go again and a moment played, so that the next call counts as a new
        // press.
        static void Escape()
        {
            Input.Push(InputEvent.Down(KeyCode.Escape));
            Play(0.05f);
            Input.Push(InputEvent.Up(KeyCode.Escape));
            Play(0.05f);
        }
    }
}
