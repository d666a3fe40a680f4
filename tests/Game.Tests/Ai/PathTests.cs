/*
 * Checks how a bot follows, changes and forgets his way when scripts, grenades, blasts, comrades
 * or death interfere. Most tests give a command, let some time pass and look where he is; those
 * with walls or longer ways scan the ground first. A search for a way takes frames, so a command
 * given directly after another meets one that is still open, and several tests depend on that.
 * Once a script has taken over his movement, only commands marked as its own may move him.
 */
namespace Game.Tests;

public sealed class PathTests : Yard
{
    [Theory]
    [InlineData(4, 3, 1, 0)]        // nearly through: on to the next point
    [InlineData(4, 1, 0, 3)]
    [InlineData(10, 0, 0, 2)]
    [InlineData(10, -1, 0, 0)]      // before the leg: it begins where it begins
    public void Nobody_turns_back_for_the_first_point(float length, float along, int waypoint, float start)
    {
        // He stands 1 m beside the leg, and the way is to begin 2 m ahead of him. At 1 m along a
        // leg of 4 that is Z 3. At 3 m it would be 5, beyond the end, so he heads for the next
        // point and the start stays at 0.
        var (at, first) = Walking.TrimFirstLeg(Vector3.Zero, new Vector3(0, 0, length), length, new Vector3(1, 0, along));
        Assert.Equal((waypoint, start), (at, first.Z));
    }

    [Fact]
    public void Only_marked_commands_move_a_bot_that_a_script_leads()
    {
        var mind = Mind(Soldier());
        mind.OverrideDefaultMovement();
        mind.GotoDirect(new Vector3(0, 0, 9));
        Assert.False(mind.HasPath());
        mind.GotoDirect(new Vector3(0, 0, 9), isMovementOverride: true);
        // This command isn't marked either, so it must not take away the way the script gave him.
        mind.CancelPath();
        Assert.True(mind.HasPath());
        Hit(mind.actor, 500, 0);
        Assert.False(mind.isDefaultMovementOverridden);     // his next life is his own
    }

    [Fact]
    public void The_first_command_of_a_script_counts_also_while_he_looks_for_a_way()
    {
        var mind = Mind(Soldier());
        // No frame runs before the script takes over, so this search is still open and must give
        // way to the marked command.
        mind.Goto(new Vector3(0, 0, -50));
        mind.OverrideDefaultMovement();
        mind.Goto(new Vector3(0, 0, 50), isMovementOverride: true);
        Assert.Equal(50, mind.PathEndPoint().Z);
    }

    /// <summary>He is still looking for the way to another place, and must not go there once it is found.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_script_has_the_last_word(bool goesOn)
    {
        GameManager.instance.ingame = true;
        DrivingGround.Scan();
        var mind = Mind(Soldier());
        mind.OverrideDefaultMovement();
        mind.Goto(new Vector3(0, 0, -50), isMovementOverride: true);
        if (goesOn)
            mind.GotoDirect(new Vector3(0, 0, 50), isMovementOverride: true);
        else
            mind.CancelPath(isMovementOverride: true);
        Play(2);
        // Had he followed the old search to Z -50, he would also be short of 2. The question for a
        // path below tells that apart from standing still.
        Assert.Equal(goesOn, mind.actor.Position().Z > 2);
        Assert.Equal(goesOn, mind.HasPath());
    }

    [Theory]
    [InlineData(0, 0.2f)]
    [InlineData(0.2f, 0)]
    [InlineData(0, 0)]
    public void Comrades_who_run_the_same_way_do_not_run_in_each_other(float x, float z)
    {
        // In the last row both stand on the same spot, where no direction leads from one to the
        // other. They must get apart all the same.
        Actor[] men = [Soldier(), Soldier(x, z)];
        _ = new Squad([.. men.Select(man => man.controller)]);
        foreach (var man in men)
        {
            // Led by a script, they keep to the same goal and aren't given places of their own by
            // the squad.
            Mind(man).OverrideDefaultMovement();
            Mind(man).GotoDirect(new Vector3(0, 0, 40), isMovementOverride: true);
        }
        Play(3);
        Assert.True(men.All(man => man.Position().Z > 3));
        Assert.True(ActorManager.ActorsDistance(men[0], men[1]) > 0.55f);
    }

    /// <summary>Round corners he goes slowly. If he calms down there, he must not go on like that, or he loses his squad.</summary>
    [Fact]
    public void Who_calms_down_at_a_corner_runs_on()
    {
        GameManager.instance.ingame = true;
        var mind = Mind(Soldier());
        // Set by hand, as if he were just rounding a corner. Calming down has to clear it, or he
        // would not be sprinting two seconds later.
        mind.walking.isTraversingCorner = true;
        mind.SetNotAlert(limitSpeed: false);
        mind.GotoDirect(new Vector3(0, 0, 60));
        Play(2);
        Assert.True(mind.isSprinting);
    }

    [Fact]
    public void A_way_that_was_asked_for_before_death_is_forgotten()
    {
        var soldier = Soldier();
        // The search is still open when he dies. Its answer belongs to his former life and must
        // not set him walking after he has come back.
        Mind(soldier).Goto(new Vector3(0, 0, 50));
        Hit(soldier, 500, 0);
        soldier.SpawnAt(new Vector3(5, 0, 0), Quaternion.Identity);
        Play(0.2f);
        Assert.False(Mind(soldier).HasPath() || Mind(soldier).calculatingPath);
    }

    [Fact]
    public void A_grenade_makes_him_run_and_throw_himself_down()
    {
        var soldier = Soldier();
        Mind(soldier).FleeAndDiveFrom(new Vector3(0, 0, 2), 1, 10);
        // He is to dive after one second, so at 1.4 he already lies on the ground.
        Play(1.4f);
        Assert.True(soldier.fallenOver);
    }

    /// <summary>Whoever throws himself down does so, too; and a guard comes back to where he stood.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(true, 20)]
    [InlineData(false, 2)]
    [InlineData(false, 20)]
    public void After_a_grenade_he_goes_on(bool isOnHisWay, float diveRange)
    {
        GameManager.instance.ingame = true;
        DrivingGround.Scan();
        var mind = Mind(Soldier(-25));
        // The guard's place is noted before any time passes, so it is the spot he was put on and
        // not one he drifted to.
        var goal = isOnHisWay ? new Vector3(-25, 0, 30) : mind.actor.Position();
        if (isOnHisWay)
            mind.Goto(goal);
        Play(1);
        // The grenade lies 5 m off. With a range of 2 he only runs from it, with 20 he throws
        // himself down as well, and in both cases he has to find back to his goal.
        mind.FleeAndDiveFrom(mind.actor.Position() + 5 * Vector3.UnitZ, 1, diveRange);
        Play(20);
        Assert.True(Vector3.Distance(goal, mind.actor.Position()) < 3, $"{mind.actor.Position()}");
    }

    /// <summary>So does the mate who plants the explosive in a mission.</summary>
    [Fact]
    public void Whom_a_script_leads_goes_on_in_spite_of_a_grenade()
    {
        GameManager.instance.ingame = true;
        DrivingGround.Scan();
        var mind = Mind(Soldier());
        mind.OverrideDefaultMovement();
        mind.Goto(new Vector3(0, 0, 30), isMovementOverride: true);
        Play(1);
        // It lies on his way, between him and the goal at 30, so he has to interrupt the script's
        // command and take it up again afterwards.
        mind.FleeAndDiveFrom(new Vector3(0, 0, 12), 1, 2);
        Play(12);
        Assert.Equal(30, mind.actor.Position().Z, 1f);
    }

    /// <summary>A blast throws him before a wall, or a script puts him there. His old way would lead him straight through it.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Who_finds_himself_elsewhere_looks_for_a_new_way(bool isLed, bool isTeleported)
    {
        GameManager.instance.ingame = true;
        // The wall spans X -15 to 15 and Z 19.5 to 20.5. From X -25 the way to the goal passes
        // beside it. From (10, 15) the straight line to (-25, 40) reaches it at X 3.7, so the old
        // way would lead through.
        Block(new Vector3(0, 1.5f, 20), new Vector3(30, 3, 1));
        DrivingGround.Scan();
        var mind = Mind(Soldier(-25));
        if (isLed)
            mind.OverrideDefaultMovement();
        mind.Goto(new Vector3(-25, 0, 40), isLed);
        Play(1);
        if (isTeleported)
        {
            mind.actor.TeleportTo(new Vector3(10, 0, 15), Quaternion.Identity);
        }
        else
        {
            mind.actor.SetPositionAndRotation(new Vector3(10, 0, 15), Quaternion.Identity);
            mind.EndRagdoll();
        }
        // Ends as soon as he is behind the wall. It fails after 20 seconds, or if he gets past Z
        // 19.5 within the width of the wall, which he could only do by going through it.
        for (var tenths = 0; mind.actor.Position() is { Z: < 21 } place; tenths++)
        {
            Assert.False(tenths > 200 || MathF.Abs(place.X) < 15 && place.Z > 19.5f);
            Play(0.1f);
        }
    }

    /// <summary>He stood right below his leader for ever, and both pushed each other aside through the ceiling.</summary>
    [Fact]
    public void Men_follow_their_leader_upstairs()
    {
        GameManager.instance.ingame = true;
        Block(new Vector3(0, 3.8f, 20), new Vector3(16, 0.4f, 16));
        // Each step is 0.4 m higher than the last. The first has its top at 0.4 m near X 16, the
        // tenth at 4 m near X 8.8, level with the floor above.
        for (var step = 1; step <= 10; step++)
            Block(new Vector3(16.8f - 0.8f * step, 0.2f * step, 20), new Vector3(0.8f, 0.4f * step, 4));
        DrivingGround.Scan();
        var (leader, follower) = (Soldier(0, 8), Soldier());
        var squad = new Squad([leader.controller, follower.controller]) { allowRequestNewOrders = false };
        // The one place in the formation is the leader's own spot, so the follower's goal lies
        // exactly where the leader stands.
        squad.SetCustomFormation([Vector2.Zero]);
        Mind(leader).Goto(new Vector3(0, 0, 20));
        Play(15);
        // The same X and Z as the follower, one floor higher: seen from above, he has already
        // arrived.
        var above = follower.Position() with { Y = 4 };
        leader.TeleportTo(above, Quaternion.Identity);
        Play(1);
        // After a second the leader must still be there, so the man below has not pushed him aside
        // through the floor.
        Assert.Equal(0, Vector3.Distance(above, leader.Position()), 0.1f);
        Play(15);
        Assert.True(follower.Position().Y > 3);
    }
}
