/*
 * Covers how squads are made up, led, split and joined, and where their members walk. Make founds
 * a squad of soldiers in a row, the first of whom leads; other tests go through SquadProxy, the
 * way scripts do. Most checks compare the member count and the squad that a man refers to, since
 * both sides of that link must change together. The tests of movement also let time run, with
 * requests for new orders switched off so that the order under test stays.
 */
namespace Game.Tests;

public sealed class SquadTests : Yard
{
    private Squad Make(int men) => new([.. Enumerable.Range(0, men).Select(i => Soldier(i, 0).controller)]);

    /// <summary>
    /// Each pair is sideways and forwards from the leader, for spacings of 4 and 3. In a wedge the
    /// third man opens the second row on the left, at twice the first man's offset: (-8, -6). A
    /// file uses the 4 for its depth, and the echelons halve it to 2 sideways. Custom puts all
    /// three at (0, -3) here, where no places of its own were set.
    /// </summary>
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
        // The leader stands at x = 0 and the dragged point 6 m to his -X side, so he counts as
        // going along +X. The follower's place 4 m behind him is then x = -4; without the turn x
        // would stay 0.
        squad.draggedPosition = squad.leader!.actor.Position() - 6 * Vector3.UnitX;
        Assert.Equal(-4, squad.GetFollowerPosition(squad.aiMembers[1]).X, 0.01f);
    }

    /// <summary>A script brings a fallen man back, high up and under a parachute.</summary>
    [Fact]
    public void Who_comes_back_no_longer_follows_his_old_leader()
    {
        var squad = Make(2);
        squad.shouldFollow = true;
        var man = squad.aiMembers[1];
        Play(0.1f);
        man.actor.KillSilently();
        man.actor.SpawnAt(new Vector3(0, 100, 0), Quaternion.Identity);
        man.actor.DeployParachute();
        Play(0.1f);
        Assert.DoesNotContain(logged, static line => line.StartsWith("Error", StringComparison.Ordinal));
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
        // Runs over a copy, because whoever falls is taken out of aiMembers, and a list must not
        // change while foreach walks through it.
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

    [Fact]
    public void Who_was_sent_off_alone_stays_so()
    {
        var squad = Make(4);
        squad.aiMembers[3].CreateRougeSquad();
        var alone = ActorManager.GetSquadsOnTeam(0)[1];
        Assert.False(alone.Ready());
        // Long enough for the lone man to be gathered in by the others, which must not happen.
        Play(10);
        Assert.Equal((1, 3, false), (alone.members.Count, squad.members.Count, alone.disbanded));
        var loner = Soldier(9);
        Mind(loner).CreateRougeSquad();     // he has no squad to leave
        // Still the squad of three and the lone man's own: for somebody without a squad the call
        // founds none.
        Assert.Equal(2, ActorManager.GetSquadsOnTeam(0).Count);
    }

    [Fact]
    public void A_squad_claims_the_vehicle_that_it_comes_with()
    {
        var truck = new SceneObject("truck").Add<Vehicle>();
        // Arguments are evaluated from left to right, so the squad is founded before claimingSquad
        // is read. Swapping them would read the claim too early.
        Assert.Equal(new Squad([Soldier().controller], squadVehicle: truck), truck.claimingSquad);
    }

    /// <summary>
    /// The bonus jumps at zero: a little ahead gives 1, a little behind -1. Farther out on either
    /// side the sign is the opposite one, with 0 in between at 0.3.
    /// </summary>
    [Theory]
    [InlineData(0.6f, -1)]
    [InlineData(0.3f, 0)]
    [InlineData(0.1f, 1)]
    [InlineData(-0.1f, -1)]
    [InlineData(-0.6f, 1)]
    public void Squads_in_a_convoy_keep_their_distance(float ahead, float bonus) => Assert.Equal(bonus, SquadCluster.BonusSpeed(ahead));

    /// <summary>Whom a script takes out of a squad is not lost: he has one of his own, and may come back.</summary>
    [Fact]
    public void Scripts_take_men_out_of_a_squad_and_put_them_back()
    {
        Actor[] men = [Soldier(), Soldier(2), Soldier(4)];
        var squad = SquadProxy.Create([.. men]);
        squad.RemoveMember(men[1]);
        // The man taken out leads a new squad at once; putting him back must release him from that
        // one.
        Assert.Equal((2, men[1]), (squad.members.Count, men[1].controller.GetSquad()!.Leader()!.actor));
        squad.AddMember(men[1]);
        Assert.Equal((3, squad), (squad.members.Count, men[1].controller.GetSquad()));
    }

    [Fact]
    public void Nobody_is_in_two_squads()
    {
        Actor[] men = [Soldier(), Soldier(2), Soldier(4), Soldier(6)];
        var (one, two) = (SquadProxy.Create([men[0], men[1], men[0]]), SquadProxy.Create([men[2], men[3]]));
        Assert.Equal(2, one.members.Count);
        // Takes one man from each squad, also from the one that is not asked to split: two and two
        // become one, one and two. The first squad had two men only, as the one named twice counts
        // once.
        var three = one.SplitSquad([men[1], men[2]]);
        Assert.Equal((1, 1, 2), (one.members.Count, two.members.Count, three!.members.Count));
        Assert.Null(one.SplitSquad([]));
    }

    /// <summary>A skirmish on the way draws him aside, and the patrol goes on.</summary>
    [Fact]
    public void A_leader_goes_on_after_a_skirmish()
    {
        GameManager.instance.ingame = true;
        DrivingGround.Scan();
        var squad = Make(1);
        squad.allowRequestNewOrders = false;
        var (leader, goal) = (squad.aiMembers[0], new Vector3(0, 0, 60));
        squad.MoveTo(goal);
        Play(0.5f);
        leader.Goto(new Vector3(3, 0, 3));
        // Set by hand in place of a real fight: it marks the path to (3, 0, 3) as a detour, after
        // which the leader must find his way back to the goal of the squad.
        leader.combatMovementHasOverridenLeaderPath = true;
        Play(3);
        Assert.True(leader.HasPath() && Vector3.Distance(goal, leader.PathEndPoint()) < 1);
    }

    /// <summary>The crew has not got in yet when it is sent on a patrol with fewer points than the last one had.</summary>
    [Fact]
    public void A_patrol_begins_when_all_are_there()
    {
        GameManager.instance.ingame = true;
        var squad = Make(1);
        squad.allowRequestNewOrders = false;
        Patrol(new(0, 0, 50), new(0, 0, 40), new(0, 0, 15));
        Play(1);
        squad.OwnVehicle(Content.Load<Template>("prefabs/vehicles/jeep")!.Make(null, new Vector3(0, 0.3f, 30), Quaternion.Identity).Get<Vehicle>()!);
        // One point after three: a position in the patrol kept from the longer one could lie
        // outside this array.
        Patrol(new Vector3(0, 0, 50));
        Play(1);
        Assert.Null(logged.Find(line => line.Contains("Thoughts")));

        void Patrol(params Vector3[] points) =>
            squad.AssignOrder(new Order(Order.OrderType.PatrolWaypoints, null!, null, enabled: true) { waypoints = points });
    }
}
