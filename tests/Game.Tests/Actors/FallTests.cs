/*
 * Soldiers are knocked down or killed here, and the tests check how they lie, get up and come
 * back. Each test places a soldier in the yard, strikes him through Hit, whose two numbers are
 * damage and loss of balance, and lets Play run the frames in which he falls and recovers. A loss
 * of 200 is more than the full balance of 100, so it fells him while 5 damage leaves him alive.
 */
namespace Game.Tests;

public sealed class FallTests : Yard
{
    [Fact]
    public void A_fallen_soldier_gets_up_where_he_lies()
    {
        var soldier = Soldier();
        // The head's height is measured at the end, so he has to get up into the standing pose.
        Mind(soldier).heldStance = Actor.Stance.Stand;
        Mind(soldier).GotoDirect(new Vector3(0, 0, 50));
        Play(1);
        Hit(soldier, 5, 200);
        // With no path left he does not walk on once he is up, so the distance from started comes
        // from the fall alone.
        Mind(soldier).CancelPath();
        var started = soldier.Position();
        Play(1.9f);
        Assert.True(soldier.ragdoll.IsRagdoll());
        Play(5);
        Assert.False(soldier.fallenOver);
        Assert.True(soldier.HitboxCollidersAreEnabled());
        Assert.Equal(ActiveRaggy.State.Animate, soldier.ragdoll.state);
        Assert.InRange(Vector3.Distance(started, soldier.Position()), 0.1f, 10);
        Assert.Equal(0, soldier.Transform.Position.Y, 0.01f);
        // This asks the animated skeleton, not the ragdoll: a head 1.3 to 1.7 metres up means that
        // the standing pose has really returned.
        var up = soldier.ragdoll.HumanBoneTransformAnimated(HumanBone.Head).Position.Y;
        Assert.InRange(up, 1.3f, 1.7f);
    }

    /// <summary>The sea bears him up at once, but only where it is deep enough does he hang below its surface.</summary>
    [Fact]
    public void Who_falls_in_shallow_water_never_sinks_into_its_bed()
    {
        var sea = new SceneObject("Sea");
        sea.Transform.Position = new Vector3(0, 0.45f, 0);
        sea.Add<WaterLevel>();
        var soldier = Soldier();
        Play(1);
        Hit(soldier, 5, 200);
        Assert.True(soldier.fallenOver);
        var lowest = 0f;
        for (var i = 0; i < 240; i++)
        {
            Play(1 / 60f);
            // A dip may last a few frames only, so each of the 240 frames (four seconds) is
            // sampled, but only while he is on his feet.
            if (!soldier.fallenOver)
                lowest = MathF.Min(lowest, soldier.Transform.Position.Y);
        }
        // Had he never got up, lowest would still be 0 and pass the range check below.
        Assert.False(soldier.fallenOver);
        Assert.InRange(lowest, -0.1f, 0);
    }

    [Fact]
    public void Who_died_on_a_step_stands_on_the_ground_in_his_next_life()
    {
        var soldier = Soldier();
        Play(0.5f);
        // The block's top is at 0.4, right where he already stands, and he dies a moment later
        // while he is being raised onto it. That lift must not follow him to x = 20.
        Block(new Vector3(0, 0.2f, 0), new Vector3(8, 0.4f, 8));
        Play(0.03f);
        Hit(soldier, 200, 0);
        soldier.SpawnAt(new Vector3(20, 0, 0), Quaternion.Identity);
        Play(1);
        Assert.Equal(0, soldier.animator.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void The_dead_stay_down_and_come_back_whole()
    {
        var soldier = Soldier();
        Hit(soldier, 500, 500);
        Play(12);
        Assert.True(soldier.ragdoll.IsRagdoll());
        Assert.True(soldier.hipRigidbody.IsSleeping);
        Assert.InRange(soldier.Position().Y, 0, 0.5f);
        Assert.False(soldier.hipRigidbody.Interpolates, "nobody sees him");
        soldier.SpawnAt(new Vector3(20, 0, 0), Maths.FromAngles(40, 90, 30));
        // Of the tilted rotation only the turn of 90 degrees may remain: up is Y again and forward
        // is X.
        Play(0.5f);
        Assert.Equal((false, 100, 100), (soldier.dead, soldier.health, soldier.balance));
        Assert.Equal(new Vector3(20, 0, 0), soldier.Transform.Position);
        Assert.Equal(1, soldier.Transform.Up.Y, 0.001f);
        Assert.Equal(1, soldier.Transform.Forward.X, 0.001f);
        Hit(soldier, 5, 200);
        Play(0.5f);
        Assert.True(soldier.hipRigidbody.Interpolates);
    }
}
