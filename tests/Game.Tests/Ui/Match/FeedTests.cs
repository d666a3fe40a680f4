/*
 * Checks the messages about kills and the order of the scoreboard's rows. Messages are sent
 * straight to the indicator or raised by the player's kill of a vehicle, then read back from the
 * slots that are active.
 */
namespace Game.Tests;

public sealed class FeedTests : MatchSigns
{
    /// <summary>
    /// Inactive slots are left out here but counted by Slots, so a message that has run out is
    /// missing from this list.
    /// </summary>
    private static string[] Messages => [.. KillIndicatorUi.instance!.Object.GetAllInChildren<KillIndicator>().Select(slot => slot.text!.Value)];
    private static int Slots => KillIndicatorUi.instance!.Object.GetAllInChildren<KillIndicator>(includeInactive: true).Count;

    [Fact]
    public void The_newest_message_stands_on_top_and_the_oldest_makes_room()
    {
        // Sends one message more than there are slots: with four slots, 0 to 4 are sent and 4, 3,
        // 2, 1 remain.
        for (var i = 0; i <= Slots; i++)
            KillIndicatorUi.ShowMessage($"{i}");
        Assert.Equal(Enumerable.Range(1, Slots).Reverse().Select(i => $"{i}"), Messages);
        Play(2.5f);
        Assert.Empty(Messages);
    }

    [Theory]
    [InlineData("en", false, "destroy TANK")]
    [InlineData("cn", false, "摧毀 坦克")]
    [InlineData("cn", true, "重創 坦克")]
    public void A_beaten_vehicle_is_named_in_the_players_language(string language, bool isOnlyDisabled, string message)
    {
        GameManager.SetupLanguage(language);
        player.OnGotVehicleKill(isOnlyDisabled, new SceneObject("Tank").Add(new Vehicle { name = "TANK" }));
        Assert.Equal([message], Messages);
    }

    [Fact]
    public void Nothing_is_told_to_who_does_not_want_it_or_after_the_end()
    {
        Options.toggles[OptionToggle.Id.KillIndicator] = false;
        KillIndicatorUi.ShowMessage("unwanted");
        // Switched on again, so that the silence below comes from the end of the match alone.
        Options.toggles[OptionToggle.Id.KillIndicator] = true;
        GameManager.stage = MatchStage.Over;
        KillIndicatorUi.ShowMessage("too late");
        Assert.Empty(Messages);
    }

    [Fact]
    public void Rows_of_the_scoreboard_find_their_places()
    {
        // The expected order differs from the order of creation, so the rows must really have
        // moved.
        Actor[] bots = [ActorManager.CreateAIActor(1), ActorManager.CreateAIActor(1), ActorManager.CreateAIActor(1)];
        ScoreboardUi.EntryOf(bots[2])!.AddKill();
        ScoreboardUi.EntryOf(bots[1])!.AddFlag();
        ScoreboardUi.EntryOf(bots[1])!.AddVehicle();
        ScoreboardUi.EntryOf(bots[0])!.AddDeath();
        Assert.Equal([bots[1], bots[2], bots[0]], ScoreboardUi.instance!.team1Panel!.Object.GetAllInChildren<ScoreboardActorEntry>().Select(row => row.actor));
    }
}
