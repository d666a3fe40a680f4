/*
 * Checks the tickets of BattleMode: which team bleeds for holding too few points, how battalions
 * follow each other up to the result, and how a campaign's counts are fielded. Settings in match
 * are made before Begin, which starts the mode with the given point owners. After that, tests
 * either let time pass with Play or take tickets directly with DrainTicket.
 */
namespace Game.Tests;

public sealed class BattleModeTests : ModeStage
{
    [Theory]
    [InlineData(4, 2, 1, false)]
    [InlineData(3, 2, -1, false)]
    [InlineData(1, 3, 0, false)]
    [InlineData(2, 0, 1, true)]
    [InlineData(0, 0, 1, true)]
    public void Whoever_holds_far_less_bleeds(int blue, int red, int bleeding, bool fast)
    {
        // Four blue and two red points give owners 0, 0, 0, 0, 1, 1, -1; the last point belongs to
        // nobody.
        var mode = Begin<BattleMode>(GameModeType.Battalion, 10, [.. Enumerable.Repeat(0, blue), .. Enumerable.Repeat(1, red), -1]);
        Assert.Equal((bleeding, fast), (mode.bleedTeam, mode.noFlagsBleed));
        // Opens the bleeding now, so that the time played next counts.
        mode.allowTicketBleedTime = Clock.Time;
        Play(8.5f);
        if (bleeding >= 0)
            Assert.InRange(mode.ticketsPerBattalions - mode.tickets[bleeding], fast ? 20 : 1, fast ? 43 : 3);
        Assert.Equal(mode.ticketsPerBattalions, mode.tickets[bleeding == 1 ? 0 : 1]);
    }

    [Fact]
    public void Battalions_follow_each_other_until_none_is_left()
    {
        match.gameLength = 1;
        var wins = 0;
        var mode = Begin<BattleMode>(GameModeType.Battalion, 40, 0, 1);
        MatchEvents.Listen<MatchWon>(Audience.Watchers, _ => wins++);
        foreach (var soldiers in new[] { 20, 16, 12 })
        {
            Assert.Equal((100, soldiers), (mode.tickets[0], mode.maxActiveSoldiersAllowed[0]));
            // Leaves one ticket of 100, which must not end the battalion yet; the drain after the
            // checks does.
            for (var i = 0; i < 99; i++)
                mode.DrainTicket(0);
            Assert.Null(BattleResult.latest);
            if (soldiers == 12)
                Assert.Equal(1, mode.maxActiveSoldiersAllowed[0]);      // no more men than tickets
            mode.DrainTicket(0);
        }
        Assert.Equal(1, BattleResult.latest!.winningTeam);
        Assert.Equal([0, 3], BattleResult.latest.remainingBattalions);
        for (var i = 0; i < 300; i++)
            mode.DrainTicket(1);        // the field is not left at once
        Assert.Equal((1, 1), (BattleResult.latest.winningTeam, wins));
    }

    [Theory]
    [InlineData(0, 9, 1, 3)]
    [InlineData(2, 1, 2, 1)]
    public void A_campaign_sends_its_battalions(int blue, int red, int fieldedBlue, int fieldedRed)
    {
        (match.useConquestRules, match.gameLength, match.conquestBattalions) = (true, 7, [blue, red]);
        var mode = Begin<BattleMode>(GameModeType.Battalion, 10, 0, 1);
        // 0 battalions still field 1, and 9 field only 3, while 2 and 1 stay as they are.
        Assert.Equal([fieldedBlue, fieldedRed], mode.remainingBattalions);
        for (var i = 0; i < 3 * 400; i++)
            mode.DrainTicket(0);
        Assert.Equal([blue, red], match.conquestBattalions);        // the next try begins with as many
    }
}
