/*
 * Drives the campaign in its full room: the tests push pointer and key events or call the campaign
 * directly, run frames with Play, then check the campaign, the battle window, the camera and the
 * autosave. The constructor enters the campaign lobby, so the room stands before a test begins.
 * Clicks on places count only after LookAtTheTable; tests that call the campaign directly can do
 * without it.
 */
namespace Game.Tests;

/// <summary>The room around the campaign, by the player's pointer.</summary>
public sealed class CommandRoomTests : FreshGame
{
    public CommandRoomTests()
    {
        Log.Lowest = LogLevel.Warning;
        Content.AddGameFolders();
        Startup.MakeServices();
        GameManager.ReturnToCampaignLobby();
        Play(0.1f);
    }

    private static CommandRoomMainCamera Eye => CommandRoomMainCamera.instance!;
    private static ConquestCampaign Campaign => ConquestCampaign.instance;

    /// <summary>
    /// Reckons the thing's point on the screen anew in each of eight frames, because each pointer
    /// move shifts the view and a point taken once could miss. Down and up then arrive within one
    /// frame.
    /// </summary>
    private void Click(SceneObject thing, KeyCode button = KeyCode.Mouse0)
    {
        // The view of the room turns after the pointer.
        for (var i = 0; i < 8; i++)
        {
            var point = Eye.camera.WorldToScreen(thing.Transform.Position);
            Input.Push(InputEvent.Move(new Vector2(point.X, point.Y), Vector2.Zero));
            Play(1 / 60f);
        }
        Input.Push(InputEvent.Down(button));
        Input.Push(InputEvent.Up(button));
        Play(1 / 60f);
    }

    private void LookAtTheTable()
    {
        Click(Scenes.FindObject("To the table")!);
        // Gives the camera time to finish its way before the next click.
        Play(0.6f);
    }

    [Fact]
    public void A_turn_is_played_by_clicks()
    {
        // Place 3 starts with one battalion and place 5 belongs to nobody, so this march ends
        // without a battle.
        var (from, to) = (Campaign.levels[2], Campaign.levels[4]);
        Click(from.Object);
        Assert.False(Campaign.HasSelectedAnyLevel());         // places are touched at the table only
        LookAtTheTable();
        Assert.Equal("Table view", Eye.target!.Name);

        Click(from.Object);
        Click(to.Object);
        Assert.Equal((from, to), (Campaign.selectedLevels.Single(), Campaign.destinationLevel));
        Click(from.Object, KeyCode.Mouse1);                   // takes the battalion out again
        Assert.False(Campaign.HasSelectedAnyLevel());
        Click(from.Object);
        Click(to.Object);
        // The clicks have only prepared the march; Space sends it off, and 0.7 seconds let the
        // piece arrive, since its distance from the place is measured below.
        Input.Push(InputEvent.Down(KeyCode.Space));
        Play(0.7f);
        Assert.Equal((0, 1), (to.owner, to.soldiers.Count));
        Assert.True(Vector3.Distance(to.soldiers[0].Transform.Position, to.Transform.Position) < LevelClickable.RADIUS);

        Click(Scenes.FindObject("Wall map")!, KeyCode.Mouse1);
        Play(0.6f);
        Assert.Equal("Room view", Eye.target!.Name);
        Assert.DoesNotContain(logged, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void An_attack_of_the_opponent_is_answered()
    {
        LookAtTheTable();
        Campaign.EndPlayerTurn();
        // Waits at most 30 seconds of game time and stops as soon as the opponent's attack opens
        // the battle window.
        for (var seconds = 0; seconds < 30 && !StartBattleUi.IsOpen(); seconds++)
            Play(1);
        Assert.True(StartBattleUi.IsOpen() && !StartBattleUi.canCancel);
        var attacked = Campaign.attackDestination;
        StartBattleUi.CancelBattle();
        Assert.True(StartBattleUi.IsOpen(), "nobody calls off the enemy's attack");
        Click(Campaign.levels[0].Object, KeyCode.Mouse1);
        Assert.True(!Eye.hoverTarget && Eye.target!.Name == "Table view", "the room waits behind the battle");

        StartBattleUi.instance!.autoResolveButton!.Click();
        Play(2);
        Assert.True(StartBattleUi.IsOpen() && attacked.HasAnySoldiers(), "the pieces are still fighting");
        Play(3);
        Assert.False(StartBattleUi.IsOpen());
        Assert.All(attacked.Object.GetAllInChildren<Renderer>(), part => Assert.NotEqual(StartBattleUi.FOCUS_LAYER, part.Object.Layer));
    }

    [Fact]
    public void Who_sees_himself_lose_cannot_call_the_battle_off()
    {
        Campaign.MoveSoldiers([.. Campaign.levels[5].soldiers], Campaign.levels[7]);
        Assert.True(StartBattleUi.canCancel);
        StartBattleUi.instance!.autoResolveButton!.Click();
        Play(1);
        Input.Push(InputEvent.Down(KeyCode.Escape));
        Play(0.1f);
        Assert.True(StartBattleUi.IsOpen());
        Play(5);
        Assert.False(StartBattleUi.IsOpen());
        // Holds however the dice fall: an attacker who died or moved on leaves the list empty,
        // which TrueForAll accepts, and one who came back must be tapped.
        Assert.True(Campaign.levels[5].soldiers.TrueForAll(soldier => soldier.isTapped));       // it was fought
    }

    [Fact]
    public void Who_closes_the_window_during_a_fight_has_fought_it()
    {
        Campaign.MoveSoldiers([.. Campaign.levels[5].soldiers], Campaign.levels[7]);
        StartBattleUi.instance!.autoResolveButton!.Click();
        Play(1);
        // The battle window is still open after one second, so closing has to settle the fight and
        // write the autosave within the single frame that follows.
        Window.AskToClose();
        Play(1 / 60f);
        Assert.False(StartBattleUi.IsOpen());
        var source = CampaignState.DeserializeAutoSave()!.levels[5];
        Assert.Equal(source.tappedBattalions, source.battalions);       // dead or tired
    }

    [Fact]
    public void The_enemys_attack_comes_before_what_the_player_reads()
    {
        Campaign.OnLevelClicked(Campaign.levels[2]);
        Campaign.OnLevelClicked(Campaign.levels[4]);
        Scenes.FindObject("Arms")!.Get<TechTreeUi>()!.Show();
        // Both keys belong to the technologies while they are in front: Escape closes them, and
        // neither key may send off or drop the march.
        Press(KeyCode.Space);
        Press(KeyCode.Escape);
        Assert.False(OpenScreens.Front);
        Assert.True(Campaign.destinationLevel, "the march waits behind what he reads");
        Scenes.FindObject("Arms")!.Get<TechTreeUi>()!.Show();
        Campaign.EndPlayerTurn();
        // Moves the opponent's pieces directly, so that the attack does not depend on what he
        // would choose.
        Campaign.MoveSoldiers([.. Campaign.levels[7].soldiers], Campaign.levels[5]);
        Play(0.1f);
        Assert.True(ScreenText.Find("Let them fight"));
        Assert.False(ScreenText.Find("Machines"));
        Press(KeyCode.Escape);
        Assert.True(ScreenText.Find("Let them fight"));
    }

    [Fact]
    public void Who_reads_the_technologies_sees_what_the_new_turn_lets_him_pay()
    {
        var purse = CampaignBase.cachedState!.resources[Campaign.playerTeam].availableResources;
        // 20 research does not pay for this entry but the income of the new turn does, so the
        // button must change while its screen stays open.
        purse[(int)ResourceType.Research] = 20;
        Scenes.FindObject("Arms")!.Get<TechTreeUi>()!.Show();
        var price = Scenes.FindObject("Arms")!.GetInChildren<TechTreeEntryPanel>()!.unlockButton!;
        Assert.Equal("normal", price.Style);
        Campaign.NewPlayerTurn();
        Assert.Equal("primary", price.Style);
    }

    [Fact]
    public void What_cannot_march_says_why()
    {
        var (bridge, ferry) = (Campaign.levels.Find(level => level.displayName == "Mill Bridge")!, Campaign.levels.Find(level => level.displayName == "East Ferry")!);
        // With nothing chosen the ferry is judged as a start, so the owner matters; once Mill
        // Bridge is chosen it is judged as a destination, and the answer is about the way.
        Assert.Equal("East Ferry is not yours", Campaign.GetMarchObstacle(ferry));
        Campaign.OnLevelClicked(bridge);
        Campaign.OnLevelClicked(ferry);
        Play(0.1f);
        Assert.True(ScreenText.Find("No way from Mill Bridge to East Ferry"));
    }

    private static void Press(KeyCode key)
    {
        Input.Push(InputEvent.Down(key));
        Play(0.05f);
        Input.Push(InputEvent.Up(key));
        Play(0.05f);
    }

    [Fact]
    public void A_closed_window_loses_nothing()
    {
        // Nobody holds place 5, so it is taken without a battle, and closing the window must write
        // that to the autosave.
        Campaign.MoveSoldiers([.. Campaign.levels[2].soldiers], Campaign.levels[4]);
        Window.AskToClose();
        Play(1 / 60f);
        Assert.Equal((0, 1), (CampaignState.DeserializeAutoSave()!.levels[4].owner, CampaignState.DeserializeAutoSave()!.levels[4].battalions));
    }

    [Fact]
    public void The_match_page_forgets_the_battles_of_a_campaign()
    {
        // Kept for a comparison by reference: the battle brings its own parameters, and the menu
        // must give back this very object, not an equal one.
        var own = GameManager.GameParameters();
        Campaign.MoveSoldiers([.. Campaign.levels[5].soldiers], Campaign.levels[7]);
        StartBattleUi.StartBattle();
        Play(0.1f);
        Assert.True(GameManager.GameParameters().useConquestRules);
        GameManager.ReturnToMenu();
        Play(0.5f);
        Assert.Same(own, GameManager.GameParameters());
        Assert.False(GameManager.instance.hasNonDefaultGameModeParameters);
    }
}
