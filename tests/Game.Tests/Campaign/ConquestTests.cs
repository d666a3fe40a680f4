/*
 * Checks the rules of the campaign on the bare land: recruiting, marching, battles, victory, and
 * what survives in memory or in the autosave. Tests call Open to build the campaign, mostly lay
 * out the pieces with Set, act through the campaign's methods and compare the result with Land.
 * State is the campaign in memory, so a second Open goes on with whatever a test has put there.
 * Team 0 is the player (B) and team 1 the opponent (R).
 */
namespace Game.Tests;

public sealed class ConquestTests : CampaignStage
{
    [Fact]
    public void A_price_that_cannot_be_paid_says_why()
    {
        Open();
        Assert.Equal(("full", ""), (campaign.GetRecruitObstacle(Place(1)), campaign.GetRecruitObstacle(Place(2))));
        State.resources[0].availableResources[0] = 29;
        Assert.Equal("too dear", campaign.GetRecruitObstacle(Place(2)));
        // Fifteen battalions stand on this land (2+2+3+3+3+2), and that alone stops recruiting
        // although place 2 has room for a third.
        Set("B2 B2 B3 B3 B3 B2 - - - - - R3");
        Assert.Equal("army full", campaign.GetRecruitObstacle(Place(2)));
    }

    [Fact]
    public void A_turn_brings_gold_recruits_and_rest()
    {
        Open();
        Assert.Equal("B3 B2 B1 B1 - B1 - R1 R1 R1 R2 R3", Land());
        Assert.Equal([195, 30], State.resources[0].availableResources[..2]);
        Assert.True(Place(6).moveAgain && !Place(8).moveAgain);
        // Taking a free place changes its owner at once and tires the battalion that marched in.
        campaign.MoveSoldiers([.. Place(3).soldiers], Place(5));
        Assert.Equal((0, 0), (Place(5).owner, Place(5).UntappedSoldierCount()));
        Assert.True(campaign.TryRecruit(Place(6)));
        Assert.False(campaign.TryRecruit(Place(6)), "one a turn");
        Assert.False(campaign.TryRecruit(Place(1)), "it is full");

        // Place 6 holds two after the recruit, so the one from place 4 fills it. Its moveAgain
        // keeps all three untapped and is used up by this march, so the next battalion finds
        // neither room nor that favour.
        campaign.MoveSoldiers([.. Place(4).soldiers], Place(6));
        Assert.Equal((3, 3, false), (Place(6).soldiers.Count, Place(6).UntappedSoldierCount(), Place(6).moveAgain));
        campaign.MoveSoldiers([Place(2).soldiers[0]], Place(6));
        Assert.Equal((2, 1), (Place(2).soldiers.Count, Place(2).UntappedSoldierCount()));      // no room: tapped at home
        Assert.Equal("DAY 1 - MORNING", campaign.GetTurnText());

        campaign.EndPlayerTurn();
        Play(30);
        // The opponent's turn halts at each battle, so every pass settles one and plays on until
        // the player's turn is back.
        for (; !State.isPlayerTurn; Play(30))
            StartBattleUi.AutoBattle();
        Assert.Equal("DAY 1 - NOON", campaign.GetTurnText());
        Assert.All(campaign.levels, level => Assert.Equal(level.soldiers.Count, level.UntappedSoldierCount()));
    }

    /// <summary>
    /// B0 is a place that is owned but empty, and ownership alone decides. The player needs all
    /// twelve places, so one free place leaves the war open (-1). The opponent has won as soon as
    /// the player owns none, even with place 5 free, while a single B0 keeps the player in the war.
    /// </summary>
    [Theory]
    [InlineData("B1 B0 B0 B0 B0 B0 B0 B0 B0 B0 B0 B0", 0)]
    [InlineData("B1 B0 B0 B0 B0 B0 B0 B0 B0 B0 B0 -", -1)]
    [InlineData("R1 R0 R0 R0 R0 B0 R0 R0 R0 R0 R0 R0", -1)]
    [InlineData("R1 R0 R0 R0 - R0 R0 R0 R0 R0 R0 R0", 1)]          // nobody ever went to Weather Station
    public void The_war_is_won_with_every_place_and_lost_with_the_last(string land, int winner)
    {
        Open();
        Set(land);
        Assert.Equal(winner, campaign.GetWinnerOfWar());
    }

    /// <summary>Clicks at places, those with the right button below zero.</summary>
    [Theory]
    [InlineData("B2 B2 B0 B2 - B0", new[] { 1, 1, 2, 4 }, "4>2")]               // one finds room there; who comes later takes his place
    [InlineData("B0 B3 B3 B2 - B0", new[] { 2, 3 }, "")]                        // full
    [InlineData("B0 B3 B0 B2 - B0", new[] { 2, 2, 2, 2, 4 }, "2>4")]
    [InlineData("B0 B3 B0 B2 - B0", new[] { 2, 2, 3, -2, -2 }, "")]
    [InlineData("B0 B3 B0 B2 - B0", new[] { 2, 6, 5 }, "2>")]                   // no way leads there
    [InlineData("B3 B1 B2 B0 - B3", new[] { 3, 5, 6, 6, 6 }, "6 6 6>5")]
    public void The_player_puts_a_march_together(string land, int[] clicks, string expected)
    {
        // Take "B2 B2 B0 B2 - B0" with clicks 1, 1, 2, 4: two battalions of place 1 are chosen,
        // place 2 becomes the destination and has room for one, then the battalion of place 4
        // takes that room, which gives "4>2".
        Open();
        Set(land + " - - - - - -");
        foreach (var click in clicks)
            if (click > 0)
                campaign.OnLevelClicked(Place(click));
            else
                campaign.OnLevelRightClicked(Place(-click));
        // Writes the place of each chosen battalion, then ">" if a start is chosen, then the
        // destination if there is one; "2>" is thus a choice without a destination.
        Assert.Equal(expected, string.Join(' ', campaign.selectedSoldiers.Select(soldier => campaign.levels.IndexOf(soldier.level) + 1))
            + (campaign.HasSelectedAnyLevel() ? ">" : "") + (campaign.destinationLevel ? campaign.levels.IndexOf(campaign.destinationLevel!) + 1 : ""));
    }

    /// <summary>The chances on the table, reckoned by hand.</summary>
    [Theory]
    [InlineData(0, 1, 1, 0.13)]
    [InlineData(0, 2, 1, 0.89)]
    [InlineData(0, 3, 2, 0.55)]
    [InlineData(1, 1, 1, 0.44)]
    [InlineData(1, 3, 2, 0.94)]
    [InlineData(1, 2, 3, 0.06)]
    public void Battles_on_the_table_have_their_chances(int attacker, int attackers, int defenders, double chance)
    {
        Open();
        Set(attacker == 0 ? $"- - - - - B{attackers} - R{defenders} - - - -" : $"- - - - - B{defenders} - R{attackers} - - - -");
        var (from, to) = attacker == 0 ? (Place(6), Place(8)) : (Place(8), Place(6));
        campaign.MoveSoldiers([.. from.soldiers], to);
        Assert.True(StartBattleUi.IsOpen());
        const int battles = 3000;
        // Repeats the same open attack without carrying out its result. With 3000 battles the
        // standard deviation of the share is at most about 0.009, so the margin of 0.04 is more
        // than four of them and chance hardly ever fails the test.
        var won = Enumerable.Range(0, battles).Count(_ => campaign.AutoBattle().winningTeam == attacker);
        Assert.InRange(won / (double)battles, chance - 0.04, chance + 0.04);
    }

    [Theory]
    [InlineData(0, true, 2, 0, "- - - - - B0 - B2 - - - -")]
    [InlineData(0, true, 2, 1, "- - - - - B2 - R1 - - - -")]       // the place is held as long as one stands in it
    [InlineData(1, true, 0, 1, "- - - - - B0 - R1 - - - -")]
    [InlineData(0, false, 0, 0, "- - - - - B0 - B3 - - - -")]      // without a count the winner keeps all
    [InlineData(1, false, 0, 0, "- - - - - B0 - R2 - - - -")]
    [InlineData(null, false, 0, 0, "- - - - - B0 - R2 - - - -")]   // whoever leaves a battle has lost it
    public void A_battle_elsewhere_decides_the_place(int? winner, bool counts, int blue, int red, string expected)
    {
        Open();
        Set("- - - - - B3 - R2 - - - -");
        campaign.MoveSoldiers([.. Place(6).soldiers], Place(8));
        // Source and target must be in the state before it is saved, since the pieces are built
        // anew later and only the state tells who attacked whom.
        State.SaveConquestAttackSource(campaign.attackingSoldiers);
        State.SaveStartLevelClickable(Place(8));
        campaign.AutoSave(startBattle: true);
        // Without a winner no result is stored, and the next Open has to count the unfinished
        // battle as lost by the attacker.
        if (winner is { } team)
            State.battleResult = new BattleResult { winningTeam = team, gameModeSupportsBattalions = counts, remainingBattalions = [blue, red] };
        State.SerializeAutoSave();
        // Replaces the state in memory by what the file gives back, so the result has to survive
        // the writing and reading too.
        CampaignBase.cachedState = CampaignState.DeserializeAutoSave();
        StartBattleUi.HideBattleUi();

        Open();
        Assert.Equal(expected, Land());
        Assert.All(campaign.levels.Where(level => level.owner == 0), level => Assert.Equal(0, level.UntappedSoldierCount()));
        // The result must be gone from the file as well, or the next start would apply it a second
        // time.
        Assert.True(CampaignState.DeserializeAutoSave() is { isInBattle: false, battleResult: null });
    }

    /// <summary>In the same run it goes on from memory, after a new start from the file.</summary>
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, true)]
    [InlineData(false, true, true)]
    public void The_menu_goes_on_with_a_campaign_that_was_left(bool inMemory, bool inFile, bool expected)
    {
        Open();
        if (inFile)
            campaign.AutoSave(startBattle: false);
        if (!inMemory)
            CampaignBase.cachedState = null;
        var button = new SceneObject("Continue").Add<Button>();
        new SceneObject("Label", button.Object).Add<Text>();
        new SceneObject("Campaign").Add(new CampaignMenu { continueButton = button });
        Play(0.1f);
        Assert.Equal((expected, expected), (button.Interactable, CampaignBase.cachedState is not null));
    }

    [Fact]
    public void A_campaign_of_another_map_is_kept_aside()
    {
        Open();
        campaign.AutoSave(startBattle: false);
        // Place 4 now bears a name that the map does not have, so the next Open must begin anew at
        // turn 0 instead of using the state in memory.
        State.levels[3].objectName = "Atlantis";
        State.turnNumber = 8;
        Open();
        Assert.Equal((0, "B3 B2 B1 B1 - B1 - R1 R1 R1 R2 R3"), (State.turnNumber, Land()));
        Assert.True(File.Exists(CampaignState.GetAutoSavePath() + ".backup"));
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("</CampaignState>", "")]
    [InlineData("<owner>1</owner>", "<owner>7</owner>")]
    [InlineData("<int>0</int>", "")]
    [InlineData("<objectName>IronHold</objectName>", "<objectName>Quarry</objectName>")]
    public void A_strange_file_counts_as_none_and_is_kept(string wanted, string instead)
    {
        Open();
        campaign.AutoSave(startBattle: false);
        var path = CampaignState.GetAutoSavePath();
        // The empty row needs its own branch, as Replace throws on an empty search text. The
        // others cut the closing tag, name a team 7 where only 0 and 1 exist, shorten lists of
        // numbers, or rename a place.
        File.WriteAllText(path, wanted.Length == 0 ? "" : File.ReadAllText(path).Replace(wanted, instead));
        Assert.Null(CampaignState.DeserializeAutoSave());
        Assert.False(CampaignState.AutoSaveFileExists());
        Assert.True(File.Exists(path + ".backup"));
    }
}
