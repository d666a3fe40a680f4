namespace Engine.Tests;

public class JointTests : PhysicsFixture
{
    /// <summary>The game does not wait for the rehearsal, so an error of the physics library in it would go unnoticed.</summary>
    [Fact]
    public Task A_rehearsal_comes_to_its_end() => PhysicsRehearsal.Run();

    /// <summary>A rod of 1 m and 2 kg that is held at one end and lies along x.</summary>
    private static Rigidbody PutRod<T>(Action<T> setUp, Rigidbody? holder = null) where T : Joint, new()
    {
        var rod = PutCrate(new Vector3(holder == null ? 0.5f : holder.Position.X + 1, 0, 0), new Vector3(1, 0.1f, 0.1f));
        (rod.Mass, rod.AngularDrag) = (2, 0.5f);
        var joint = rod.Object.Add<T>();
        joint.Anchor = new Vector3(-0.5f, 0, 0);
        joint.ConnectedBody = holder;
        setUp(joint);
        return rod;
    }

    [Fact]
    public void A_spring_holds_against_the_weight()
    {
        // The weight pulls with 2 kg * 9.81 * 0.5 m = 9.8 N m, so a spring of 100 N m gives way by 5.6 degrees.
        var rod = PutRod<HingeJoint>(j => (j.Axis, j.Spring, j.Damping) = (Vector3.UnitZ, 100, 10));
        Play(6);
        Assert.Equal(-5.5f, rod.Get<HingeJoint>()!.Angle, 0.25f);
        rod.Get<HingeJoint>()!.TargetAngle = 60;
        rod.WakeUp();
        Play(6);
        Assert.InRange(rod.Get<HingeJoint>()!.Angle, 56, 59.5f);
        Assert.True((rod.Transform.ToWorldPoint(new Vector3(-0.5f, 0, 0))).Length() < 0.01f);
    }

    /// <summary>One mistake in one script must not stop the planes of a whole battle in the air.</summary>
    [Fact]
    public void What_cannot_be_reckoned_with_is_left_out_and_all_others_go_on()
    {
        PutRod<BallJoint>(joint => joint.Anchor = new Vector3(float.NaN, 0, 0));
        PutCrate(new Vector3(0, 5, 0), new Vector3(2e9f));
        var other = PutCrate(new Vector3(20, 50, 0), Vector3.One);
        Play(1);
        Assert.InRange(other.Position.Y, 44, 46);
    }

    [Theory]
    [InlineData(15)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_chain_hangs_within_its_limits(float fps)
    {
        var first = PutRod<HingeJoint>(j => (j.Axis, j.Min, j.Max) = (Vector3.UnitZ, -30, 30));
        var second = PutRod<BallJoint>(j => (j.Axis, j.SwingLimit, j.TwistLimit) = (Vector3.UnitX, 40, 10), first);
        second.AngularVelocity = new Vector3(7, 3, 0);
        for (var i = 0; i < 4 * fps; i++)
        {
            Play(1 / fps, fps);
            Assert.True(Vector3.Distance(first.Transform.ToWorldPoint(new Vector3(0.5f, 0, 0)), second.Transform.ToWorldPoint(new Vector3(-0.5f, 0, 0))) < 0.05f);
        }
        Assert.InRange(first.Get<HingeJoint>()!.Angle, -32, -28);
        Assert.InRange(Maths.AngleBetween(first.Transform.Right, second.Transform.Right), 36, 42);
    }

    [Fact]
    public void A_drive_follows_the_pose_of_a_bone()
    {
        var holder = PutCrate(Vector3.Zero);
        holder.IsKinematic = true;
        holder.Transform.Angles = new Vector3(0, 90, 0);
        var limb = PutRod<BallJoint>(j => (j.Spring, j.Damping) = (700, 3), holder);
        var wanted = Maths.FromAngles(20, 40, 60);
        limb.Get<BallJoint>()!.TargetRotation = wanted;
        Play(3);
        Assert.True(Maths.AngleBetween(Quaternion.Conjugate(holder.Rotation) * limb.Rotation, wanted) < 3);
    }

    [Fact]
    public void Limits_count_from_the_first_pose()
    {
        // Like a ragdoll, the limbs are joined in their rest pose, switched off, and switched on again in another pose.
        var rod = PutRod<HingeJoint>(j => (j.Axis, j.Min, j.Max) = (Vector3.UnitZ, -30, 30));
        rod.Object.SetActive(false);
        rod.Transform.Angles = new Vector3(0, 0, 20);
        rod.Transform.Position = Vector3.Transform(new Vector3(0.5f, 0, 0), rod.Rotation);
        rod.Object.SetActive(true);
        Play(4);
        Assert.InRange(rod.Get<HingeJoint>()!.Angle, -32, -28);
    }

    [Fact]
    public void An_overloaded_joint_breaks()
    {
        var broken = 0;
        var rod = PutRod<BallJoint>(j => j.BreakForce = 100);
        rod.Get<BallJoint>()!.Broken += _ => broken++;
        Play(2);
        Assert.Equal(0, broken);
        rod.AddForce(new Vector3(0, -500, 0), ForceMode.Impulse);
        Play(1);
        Assert.Equal(1, broken);
        Assert.True(rod.Position.Y < -3);
    }

    [Fact]
    public void A_joint_that_is_switched_off_lets_go()
    {
        var rod = PutRod<HingeJoint>(j => (j.Axis, j.Spring, j.Damping) = (Vector3.UnitZ, 100, 10));
        Play(6);
        Assert.True(rod.IsSleeping);
        rod.Get<HingeJoint>()!.Enabled = false;
        Play(0.5f);
        Assert.InRange(rod.Position.Y, -1.5f, -1);
    }
}
