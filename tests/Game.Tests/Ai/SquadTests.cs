namespace Game.Tests;

public sealed class SquadTests : Yard
{
    private Squad Make(int men) => new([.. Enumerable.Range(0, men).Select(i => Soldier(i, 0).controller)]);

    [Theory]
    [InlineData(Squad.FormationType.Wedge, -4, -3, 4, -3, -8, -6)]
    [InlineData(Squad.FormationType.Vee, -4, 3, 4, 3, -8, 6)]
    [InlineData(Squad.FormationType.Line, 4, 0, -4, 0, 8, 0)]
    [InlineData(Squad.FormationType.File, 0, -4, 0, -8, 0, -12)]
    [InlineData(Squad.FormationType.EchelonRight, 2, -3, -2, 3, 4, -6)]
    [InlineData(Squad.FormationType.EchelonLeft, -2, -3, 2, 3, -4, -6)]
    [InlineData(Squad.FormationType.Diamond, -4, -3, 4, -3, 0, -6)]
    [InlineData(Squad.FormationType.Custom, 0, -3, 0, -3, 0, -3)]
    public void Places_of_the_first_three_followers(Squad.FormationType formation, float x1, float y1, float x2, float y2, float x3, float y3)
    {
        var squad = Make(1);
        squad.SetFormation(formation);
        squad.SetFormationSize(4, 3);
        Assert.Equal([new(x1, y1), new(x2, y2), new(x3, y3)], Enumerable.Range(1, 3).Select(squad.PlaceInFormation));
    }

    [Fact]
    public void Places_turn_with_the_way_that_the_leader_went()
    {
        var squad = Make(2);
        squad.SetFormation(Squad.FormationType.File);
        squad.SetFormationSize(4, 3);
        squad.draggedPosition = squad.leader!.actor.Position() - 6 * Vector3.UnitX;
        Assert.Equal(-4, squad.GetFollowerPosition(squad.aiMembers[1]).X, 0.01f);
    }

    [Fact]
    public void The_next_one_leads_when_the_leader_falls()
    {
        var squad = Make(3);
        var (first, second) = (squad.aiMembers[0], squad.aiMembers[1]);
        Hit(first.actor, 500, 0);
        Assert.Equal(second, squad.leader);
        Assert.Equal((true, 0, false), (second.isSquadLeader, second.squadMemberIndex, first.isSquadLeader));
        Assert.Null(first.squad);
        foreach (var bot in squad.aiMembers.ToArray())
            Hit(bot.actor, 500, 0);
        Assert.True(squad.disbanded);
        Assert.Empty(ActorManager.GetSquadsOnTeam(0));
    }

    [Fact]
    public void A_part_of_a_squad_can_go_its_own_way()
    {
        var squad = Make(5);
        var other = squad.KickMembersFromSquad(2)!;
        Assert.Equal((3, 2), (squad.members.Count, other.members.Count));
        Assert.All(other.aiMembers, bot => Assert.Equal(other, bot.squad));
        other.JoinSquad(squad);
        Assert.Equal((5, true), (squad.members.Count, other.disbanded));
    }

    [Theory]
    [InlineData(60, 4, true)]
    [InlineData(90, 4, false)]      // too far
    [InlineData(60, 6, false)]      // enough of them already
    public void Who_is_left_alone_joins_others_near_by(float distance, int others, bool joins)
    {
        var squad = new Squad([.. Enumerable.Range(0, others).Select(i => Soldier(i, distance).controller)]);
        var alone = Make(1);
        var march = new Order(Order.OrderType.Move, new SceneObject("Flag").Add<SpawnPoint>(), null, enabled: true);
        march.SetOverrideTargetPosition(new Vector3(0, 0, -90));
        alone.AssignOrder(march);
        alone.Update();
        Assert.Equal((joins, joins ? others + 1 : others), (alone.disbanded, squad.members.Count));
    }

    [Theory]
    [InlineData(0.6f, -1)]
    [InlineData(0.3f, 0)]
    [InlineData(0.1f, 1)]
    [InlineData(-0.1f, -1)]
    [InlineData(-0.6f, 1)]
    public void Squads_in_a_convoy_keep_their_distance(float ahead, float bonus) => Assert.Equal(bonus, SquadCluster.BonusSpeed(ahead));
}
