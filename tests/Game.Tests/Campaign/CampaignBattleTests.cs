/*
 * Takes the campaign from its command room into a battle and back, with the real scenes and save
 * files. OpenRoom starts the services, loads the autosave and enters the room; a test then moves
 * soldiers onto an enemy level, starts the battle, and Begin waits until the match runs. Results
 * are read from Campaign and State. They are looked up at each use, because OpenRoom sets up the
 * game anew.
 */
namespace Game.Tests;

/// <summary>The campaign inside the whole game.</summary>
public sealed class CampaignBattleTests : FreshGame
{
    /// <summary>
    /// The one thing that outlasts Statics.ResetAll: each OpenRoom opens the same folder, so the
    /// second one finds the autosave of the first.
    /// </summary>
    private readonly string home = Directory.CreateTempSubdirectory("campaign").FullName;

    public CampaignBattleTests() => OpenRoom();

    private void OpenRoom()
    {
        Log.Lowest = LogLevel.Warning;
        UserFiles.Open(home);
        Content.AddGameFolders();
        Startup.MakeServices();
        CampaignBase.cachedState = CampaignState.DeserializeAutoSave();
        GameManager.ReturnToCampaignLobby();
        Play(0.1f);
    }

    private static ConquestCampaign Campaign => ConquestCampaign.instance;
    private static CampaignState State => CampaignBase.cachedState!;

    [Theory]
    [InlineData("surrender")]
    [InlineData("surrender after the victory")]
    [InlineData("play again")]
    [InlineData("another battle")]
    [InlineData("other picture")]
    public void A_battle_is_fought_elsewhere_and_comes_back(string way)
    {
        State.turnNumber = 3;
        // Hands over a copy of the soldiers, since the move empties the very list they are taken
        // from.
        Campaign.MoveSoldiers([.. Campaign.levels[5].soldiers], Campaign.levels[7]);
        StartBattleUi.StartBattle();
        Begin();
        if (way == "other picture")
        {
            // After the very first match the game may propose another quality of the picture, which begins the match anew.
            GameManager.RestartLevel();
            Play(0.1f);
            Begin();
        }
        var match = GameManager.GameParameters();
        Assert.Equal(("Sence_00", 60, 1, 1), (Scenes.Active.Name, ActorManager.instance.actors.Count, match.conquestBattalions[0], match.conquestBattalions[1]));
        Assert.True(match.nightMode && !match.reverseMode && GameModeBase.instance is SkirmishMode);

        if (way.StartsWith("surrender", StringComparison.Ordinal))
        {
            // A battle that is already won stays won even if the player then surrenders; only the
            // plain surrender gives the level to team 1.
            if (way != "surrender")
                GameModeBase.instance.Win(0);
            IngameMenuUi.instance!.Surrender();
        }
        else
        {
            BattleResult.SetWinner(0, 1, 1);
            if (way == "play again")
                VictoryUi.instance!.StartOver();
            else
                VictoryUi.instance!.AsynScenes();
        }
        Play(1.2f);
        Assert.Equal("CommandRoom", Scenes.Active.Name);
        var isWon = way != "surrender";
        // The turn is still 3 and still the player's, and one battalion is left on the disputed
        // level. The level it came from stays empty even after a defeat.
        Assert.Equal((3, true, isWon ? 0 : 1, 1), (State.turnNumber, State.isPlayerTurn, Campaign.levels[7].owner, Campaign.levels[7].soldiers.Count));
        Assert.False(Campaign.levels[5].HasAnySoldiers());
        Assert.DoesNotContain(logged, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    /// <summary>Whoever leaves before that has lost it; he may have had enough of it.</summary>
    [Theory]
    [InlineData(5, 7, 0, "B1")]
    [InlineData(5, 7, 1, "R1")]
    [InlineData(5, 7, null, "R1")]
    [InlineData(7, 5, 0, "B1")]
    [InlineData(7, 5, 1, "R1")]
    [InlineData(7, 5, null, "R1")]
    public void What_a_battle_has_decided_stays_so_though_the_game_ends_in_that_moment(int from, int to, int? winner, string expected)
    {
        State.turnNumber = 3;
        // Level 5 is the player's and level 7 the enemy's, so the cases from 7 to 5 are attacks by
        // the enemy in his own turn.
        State.isPlayerTurn = from == 5;
        Campaign.MoveSoldiers([.. Campaign.levels[from].soldiers], Campaign.levels[to]);
        StartBattleUi.StartBattle();
        Begin();
        if (winner is { } team)
            GameModeBase.instance!.Win(team);

        // Acts like closing and reopening the game: what was in memory is gone, and the result has
        // to come from the saved files.
        Statics.ResetAll();
        OpenRoom();
        // The owner picks the letter, 0 for B and 1 for R, and the number of battalions follows:
        // team 1 with one battalion gives R1.
        Assert.Equal(expected, $"{"BR"[Campaign.levels[to].owner]}{Campaign.levels[to].soldiers.Count}");
    }

    /// <summary>
    /// Loading takes an unknown number of frames, so it steps up to 600 of them, ten seconds of
    /// game time, until the match runs. If it never does, the checks afterwards fail.
    /// </summary>
    private static void Begin()
    {
        for (var frames = 0; frames < 600 && !GameManager.instance.ingame; frames++)
            Loop.Frame(1 / 60.0);
        Play(2);
    }

    [Fact]
    public void Research_names_what_there_is_and_gives_it()
    {
        var known = Campaign.GetTeamInfo(0);
        var groups = Campaign.playerTeamPrefabs.weaponGroups;
        Assert.All(groups.SelectMany(group => group.weaponEntryNames), name => Assert.NotNull(WeaponManager.GetWeaponEntryByName(name)));
        Assert.All(WeaponManager.instance.allWeapons.Where(weapon => weapon.isAvailableByDefault), weapon => Assert.Contains(groups, group => group.weaponEntryNames.Contains(weapon.name)));
        var (tanks, entries) = (VehicleSpawner.VehicleSpawnType.Tank, Campaign.aiTeamTechTrees[1].entries);
        Assert.True(!known.vehiclePrefab[tanks] && known.vehiclePrefab[VehicleSpawner.VehicleSpawnType.Jeep]);

        // Exactly the price of the first three entries together. The third is refused at first in
        // spite of the money, as the ones before it are not unlocked yet.
        State.resources[0].availableResources[1] = 170;
        Assert.False(Campaign.aiTeamTechTrees[1].IsAvailableForUnlock(0, entries[2]));
        Assert.All([0, 1, 2, 2], entry => Assert.True(Campaign.TryUnlockTechTreeEntry(0, entries[entry])));      // the last one is not paid twice
        Assert.Equal(0, State.resources[0].availableResources[1]);
        Assert.False(Campaign.TryUnlockTechTreeEntry(0, entries[3]));
        Assert.True(Campaign.GetTeamInfo(0).vehiclePrefab[tanks]);
        Assert.False(Campaign.GetTeamInfo(1).vehiclePrefab[tanks]);
    }
}
