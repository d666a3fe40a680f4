/*
 * Tests the computer opponent, first by single turns on given land and then by whole campaigns
 * against a second ConquestAi. The single turns call NewMove until it returns false or a battle
 * opens, and write each step as short text. The long test lets PlayBlue move for team 0 and the
 * normal turn for team 1, and checks the land, the purses and the autosave on the way. Both rely
 * on the same land or seed giving the same moves.
 */
using System.Text.RegularExpressions;

namespace Game.Tests;

public sealed class OpponentTests : CampaignStage
{
    /// <summary>
    /// "+8" is a recruit at place 8, "10x1&gt;8" one battalion from place 10 to 8, "3v1" the battle
    /// that opens, and "end" a turn without further moves. In the first row place 8 grows from one
    /// to three by the recruit and the march, then attacks place 6 with all three.
    /// </summary>
    [Theory]
    [InlineData("B3 B2 B1 B1 - B1 - R1 R1 R1 R2 R3", 295, "+8 +11 10x1>8 8x3>6 3v1")]
    [InlineData("B3 B2 B1 B1 - B0 - R3 R2 R0 R0 R3", 0, "8x3>6 9x2>7 12x3>11 end")]
    [InlineData("B1 B1 B1 B1 B3 B3 R1 R1 R1 R1 R0 R0", 0, "10x1>8 7x1,8x2>5 3v3")]                                     // one comes over the ferry
    [InlineData("B3 B2 B1 B1 B0 B2 R2 R0 R0 R1 R0 R0", 0, "7x2>8 10x1>8 8x3>6 2v2")]                                  // the ferry closes behind the first
    [InlineData("B3 B0 B0 B0 R2 R0 R2 R2 R1 R0 B3 R2", 0, "12x2>12 5x2>3 8x2>6 7x1>8 8x1>6 6x3>4 7x1>5 9x1>7 end")]   // ahead: he guards his headquarters
    [InlineData("B3 B0 B1 B0 B1 B1 B0 B1 R0 R0 B2 R3", 0, "12x3>11 3v2")]                                             // behind: he attacks from there
    [InlineData("B3 B0 B1 B0 B1 B1 B2 R2 R2 R2 B2 B1", 100, "end")]                                                   // without a headquarters
    [InlineData("R1 B0 B1 B0 B1 B1 B2 R2 R2 R2 B2 B1", 100, "+8 +1 +1 8x3>5 3v1")]                                    // with the player's
    [InlineData("B3 B0 B1 B0 B1 B1 B0 B1 R0 R0 B3 R1", 60, "end")]
    public void The_same_map_gives_the_same_moves(string land, int gold, string expected)
    {
        Open();
        Set(land);
        State.isPlayerTurn = false;
        campaign.OnEndTurn(campaign.playerTeam);
        campaign.OnNewTurn(campaign.aiTeam);
        // Set after OnNewTurn, so that the income of the turn does not change the gold given by
        // the row; the other fifteen resources are zero.
        State.resources[1].availableResources = [gold, .. new int[15]];
        Log.Lowest = LogLevel.Trace;
        var steps = new List<string>();
        while (steps.Count < 20 && !StartBattleUi.IsOpen())
        {
            logged.Clear();
            var before = campaign.levels.ConvertAll(level => level.soldiers.Count);
            if (!campaign.ai.NewMove())
            {
                steps.Add("end");
                break;
            }
            // Moves are known only by their log line, which is why the level was lowered to Trace.
            // A step without one is a recruit, found as the place whose count has risen.
            steps.Add(logged.Find(line => line.Contains("AI Move:")) is { } move ? Numbered(move)
                : "+" + (campaign.levels.FindIndex(level => level.soldiers.Count > before[campaign.levels.IndexOf(level)]) + 1));
        }
        if (StartBattleUi.IsOpen())
            steps.Add($"{campaign.attackingSoldierCount}v{campaign.defendingSoldierCount}");
        Assert.Equal(expected, string.Join(' ', steps));
    }

    /// <summary>
    /// Turns names into numbers: "From A(1), B(2) to C" becomes "7x1,8x2&gt;5" if A, B and C are
    /// places 7, 8 and 5. An unknown name gives 0.
    /// </summary>
    private string Numbered(string move)
    {
        string Number(string name) => (campaign.levels.FindIndex(level => level.displayName == name) + 1).ToString();
        return string.Join(',', Regex.Matches(move, @"(?:From |, )([\w ]+)\((\d)\)").Select(source => $"{Number(source.Groups[1].Value)}x{source.Groups[2].Value}"))
            + ">" + Number(Regex.Match(move, "to (.+)$").Groups[1].Value);
    }

    [Fact]
    public void Fifty_campaigns_between_two_opponents_stay_playable()
    {
        var won = new int[2];
        for (var game = 0; game < 50; game++)
        {
            // The game's number is the seed, so a failing campaign can be repeated.
            Dice.Seed(game);
            CampaignBase.cachedState = null;
            Open();
            var (blue, memory) = (new ConquestAi(campaign), new AiState());
            for (var turn = 0; turn < 60; turn++)
            {
                PlayBlue(blue, ref memory);
                if (LostAllHeadquarters(0))
                    break;
                campaign.EndPlayerTurn();
                while (!State.isPlayerTurn)
                {
                    Loop.Frame(0.25);
                    if (StartBattleUi.IsOpen())
                        StartBattleUi.AutoBattle();
                }
                Assert.All(campaign.levels, level => Assert.InRange(level.soldiers.Count, 0, level.owner < 0 ? 0 : 3));
                Assert.All(State.resources, purse => Assert.All(purse.availableResources, amount => Assert.True(amount >= 0)));
                if (LostAllHeadquarters(1))
                    break;
            }
            // The loss of one team counts for the other; a game undecided after 60 turns counts
            // for neither. The lower bounds below thus ask for at least 20 decided games.
            for (var team = 0; team < 2; team++)
                won[1 - team] += LostAllHeadquarters(team) ? 1 : 0;
            CanBeSavedAndRead();
        }
        Assert.Empty(logged);
        Assert.InRange(won[0], 5, 35);
        Assert.InRange(won[1], 15, 45);
    }

    private bool LostAllHeadquarters(int team) => !campaign.levels.Exists(level => level.isHq && level.owner == team);

    /// <summary>The opponent's own code sits in the player's chair. Battles are reckoned with the right sides: his bonus is not for the player.</summary>
    private void PlayBlue(ConquestAi blue, ref AiState memory)
    {
        // NewMove plays for the aiTeam with the memory in State.ai, so both are exchanged before
        // the move and put back before the battle is reckoned. A battle does not end the turn;
        // only a NewMove that returns false does.
        for (var goesOn = true; goesOn;)
        {
            (campaign.playerTeam, campaign.aiTeam, State.ai, memory) = (1, 0, memory, State.ai);
            while (campaign.TryBuyNextAiTech()) { }
            goesOn = blue.NewMove();
            (campaign.playerTeam, campaign.aiTeam, State.ai, memory) = (0, 1, memory, State.ai);
            if (StartBattleUi.IsOpen())
                StartBattleUi.AutoBattle();
        }
    }

    /// <summary>
    /// Land shows only twelve places and no purses, so the second save must also match the first
    /// one letter by letter.
    /// </summary>
    private void CanBeSavedAndRead()
    {
        campaign.AutoSave(startBattle: false);
        var (file, land) = (File.ReadAllText(CampaignState.GetAutoSavePath()), Land());
        CampaignBase.cachedState = CampaignState.DeserializeAutoSave();
        Open();
        Assert.Equal(land, Land());
        campaign.AutoSave(startBattle: false);
        Assert.Equal(file, File.ReadAllText(CampaignState.GetAutoSavePath()));
    }
}
