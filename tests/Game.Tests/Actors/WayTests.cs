/*
 * Measures how soldiers move under their own mind: speed, steps, falls, parachutes, slopes and
 * ladders. Most tests give a goal through GotoDirect, which needs no path search here, then play a
 * fixed time and compare the position with one worked out from speed and geometry. Heights are
 * counted from the yard's ground at 0, so a Y of 0 means standing on it.
 */
namespace Game.Tests;

public sealed class WayTests : Yard
{
    [Theory]
    [InlineData(Actor.Stance.Stand, false, 31.4f)]
    [InlineData(Actor.Stance.Stand, true, 64.6f)]     // faster after three quiet seconds
    [InlineData(Actor.Stance.Crouch, false, 19.7f)]
    [InlineData(Actor.Stance.Prone, false, 9.4f)]
    public void Ten_seconds_bring_him_as_far_at_every_frame_rate(Actor.Stance stance, bool sprints, float way)
    {
        var ways = new List<float>();
        // Integer division gives each rate its own lane at x = 3, 6 and 14. Earlier soldiers walk
        // on while later ones are timed, but their way is already noted.
        foreach (var fps in new[] { 30, 60, 144 })
        {
            var soldier = Soldier(fps / 10);
            var mind = Mind(soldier);
            (mind.heldStance, mind.isSprinting) = (stance, sprints);
            // The goal at 90 lies beyond even a sprinter's 64.6 metres, so nobody arrives and
            // stops early.
            mind.GotoDirect(new Vector3(fps / 10, 0, 90));
            Play(10, fps);
            ways.Add(soldier.Transform.Position.Z);
            Assert.Equal(stance, soldier.stance);
        }
        Assert.All(ways, got => Assert.InRange(got, way * 0.97f, way * 1.03f));
        // The rates must agree with each other more closely than with the table: for 31.4 metres,
        // within 0.47.
        Assert.InRange(ways.Max() - ways.Min(), 0, way * 0.015f);
    }

    [Theory]
    [InlineData(0.4f)]      // a step
    [InlineData(1.2f)]      // climbed
    public void He_gets_onto_a_block_and_down_again(float height)
    {
        // The block spans z from 7 to 13. The first goal is the middle of its top, the second lies
        // beyond its far edge, so he has to come down again.
        Block(new Vector3(0, height / 2, 10), new Vector3(6, height, 6));
        var soldier = Soldier();
        Mind(soldier).GotoDirect(new Vector3(0, 0, 10));
        Play(4.5f);
        Assert.Equal(height, soldier.Transform.Position.Y, 0.01f);
        Mind(soldier).GotoDirect(new Vector3(0, 0, 20));
        Play(5);
        Assert.Equal((0, false), (MathF.Round(soldier.Transform.Position.Y, 2), soldier.fallenOver));
    }

    /// <summary>Seven metres cost nothing, thirty the life.</summary>
    [Theory]
    [InlineData(4, 100, 100)]
    [InlineData(6, 100, 100)]
    [InlineData(15, 50, 75)]
    [InlineData(35, 0, 0)]
    public void Who_walks_over_an_edge_falls(float height, float least, float most)
    {
        Block(new Vector3(0, height / 2, 0), new Vector3(4, height, 4));
        var soldier = Soldier(height: height);
        // With a parachute the deep falls would not hurt him, and the table is about the fall
        // alone.
        soldier.canDeployParachute = false;
        Mind(soldier).GotoDirect(new Vector3(0, 0, 30));
        Play(6);
        // Health can drop below zero after a deadly fall, so it is cut off at 0 to fit the row for
        // 35 metres.
        Assert.InRange(MathF.Max(soldier.health, 0), least, most);
        if (soldier.dead)
            return;
        Play(6);
        Assert.False(soldier.fallenOver);
        Assert.Equal(0, soldier.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void A_long_fall_opens_the_parachute()
    {
        var soldier = Soldier(height: 120);
        Play(5);
        Assert.True(soldier.parachuteDeployed);
        // Five seconds of free fall would take about 122 metres and bring him to the ground; being
        // at 20 or more shows that the canopy brakes him.
        Assert.InRange(soldier.Transform.Position.Y, 20, 110);
        Play(10);
        Assert.Equal((false, false, 100), (soldier.parachuteDeployed, soldier.dead, soldier.health));
    }

    [Fact]
    public void Under_a_parachute_nobody_walks()
    {
        var soldier = Soldier(height: 100);
        soldier.DeployParachute();
        Mind(soldier).GotoDirect(new Vector3(0, 0, 300));
        Play(3);
        // Walking covers only about 9.4 metres in three seconds, so at least 14 shows that he
        // glides; 7 metres a second is the most allowed.
        Assert.InRange(soldier.Transform.Position.Z, 14, 7 * 3);
    }

    /// <summary>The soldier gets up with the canopy still open, and his feet may be a little below the ground.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-0.6f)]
    public void An_open_parachute_carries_nobody_into_the_ground(float height)
    {
        var soldier = Soldier();
        soldier.DeployParachute();
        soldier.Transform.Position = new Vector3(0, height, 0);
        Play(2);
        Assert.Equal((false, 0), (soldier.parachuteDeployed, MathF.Round(soldier.Transform.Position.Y, 2)));
    }

    [Fact]
    public void Who_slides_down_a_slope_opens_no_parachute()
    {
        // Fifty metres from its centre the tilted slab's surface is about 61 metres high (50 * tan
        // 50 + 1 / cos 50), so he starts some nine metres above it.
        var slope = Block(new Vector3(0, 0, 60), new Vector3(20, 2, 200));
        slope.Transform.Rotation = Maths.FromAngles(50, 0, 0);
        var soldier = Soldier(z: 10, height: 70);
        for (var frame = 0; frame < 240; frame++)
        {
            // Each frame adds 0.1 metres a second downwards whatever his mass, which keeps him
            // sliding. The canopy is checked in each frame, as one that opened and closed again
            // would escape a check at the end.
            soldier.ragdoll.MainRigidbody().AddForce(new Vector3(0, -0.1f, 0), ForceMode.VelocityChange);
            Play(1 / 60f);
            Assert.False(soldier.parachuteDeployed);
        }
    }

    [Fact]
    public void A_ladder_leads_up()
    {
        Block(new Vector3(0, 3, 2), new Vector3(4, 6, 3));
        var ladder = new SceneObject("Ladder").Add(new Ladder { height = 6, topExitDirection = new Vector3(0, 0.1f, 1) });
        ladder.Transform.Position = new Vector3(0, 0, 0.4f);
        var soldier = Soldier();
        soldier.GetOnLadder(ladder);
        // GetOnLadder only puts him on it; this entry in his path is what says that he is to go
        // up.
        Mind(soldier).walking.laddersInPath.Add(new(ladder, goUp: true, enterWaypoint: 0));
        Play(1);
        // Three metres in the first second puts him at the top after two; the third second leaves
        // time to step onto the roof.
        Assert.Equal(3, soldier.Transform.Position.Y, 0.1f);
        Play(2);
        Assert.Equal((6, false), (MathF.Round(soldier.Transform.Position.Y, 2), soldier.fallenOver));
    }

    /// <summary>
    /// The place that he walks to is right above him, or right below: he would stand there for ever. From the roof over a tower's platform he climbs down.
    /// </summary>
    [Theory]
    [InlineData(6, false)]
    [InlineData(-3, true)]
    public void Who_stands_over_or_under_a_ladders_beginning_gets_away(float rise, bool climbs)
    {
        Block(new Vector3(0, 3, 2), new Vector3(4, 6, 3));
        var ladder = new SceneObject("Ladder").Add(new Ladder { height = 6 });
        // For a rise of 6 the ladder starts at his feet and ends at the goal above him. For -3 it
        // starts at -9, so its top is at -3, the goal below him.
        ladder.Transform.Position = MathF.Min(rise - 6, 0) * Vector3.UnitY;
        var soldier = Soldier();
        var mind = Mind(soldier);
        mind.GotoDirect(new Vector3(0, rise, 0.1f));
        mind.walking.vectorPath.Add(new Vector3(0, 0, 30));
        mind.walking.laddersInPath.Add(new(ladder, goUp: false, enterWaypoint: 0));
        Play(1);
        // Below, he must have taken the ladder. Above, he cannot reach the entry, so he must have
        // dropped the path or be having a new one worked out.
        Assert.True(climbs ? soldier.IsOnLadder() : !mind.hasPath || mind.calculatingPath);
    }
}
