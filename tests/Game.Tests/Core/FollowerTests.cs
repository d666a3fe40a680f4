/*
 * Checks the components that tie one object to another, and the object pool. The constructor makes
 * a target, a parent and a follower under that parent. A test adds its component to the follower,
 * plays some frames and reads the transforms; the pool test uses the target as its template
 * instead.
 */
namespace Game.Tests;

public sealed class FollowerTests : FreshGame
{
    private readonly SceneObject target, parent, follower;

    public FollowerTests()
    {
        (target, parent) = (new SceneObject("target"), new SceneObject("parent"));
        follower = new SceneObject("follower", parent);
    }

    [Fact]
    public void Inherits_only_the_height()
    {
        target.Transform.Position = new Vector3(5, 1, 5);
        follower.Transform.LocalPosition = new Vector3(1, 2, 3);
        // The target goes from (5, 1, 5) to (9, 4, 9), a change of (4, 3, 4). Times UnitY that
        // leaves (0, 3, 0), so (1, 2, 3) becomes (1, 5, 3).
        follower.Add(new InheritDeltaPosition { target = target.Transform, multiplier = Vector3.UnitY });
        Play(0.1f);
        target.Transform.Position = new Vector3(9, 4, 9);
        Play(0.1f);
        Assert.Equal(new Vector3(1, 5, 3), follower.Transform.LocalPosition);
    }

    [Fact]
    public void Keeps_its_size_and_heading_on_a_vehicle_that_turns()
    {
        parent.Transform.LocalScale = new Vector3(2);
        follower.Add<KeepScale>();
        follower.Add<IndependentRotation>();
        parent.Transform.LocalAngles = new Vector3(0, 90, 0);
        Play(0.1f);
        // Half of the parent's 2 leaves the size in the world at 1.
        Assert.Equal(new Vector3(0.5f), follower.Transform.LocalScale);
        Assert.True(Vector3.Distance(Vector3.UnitZ, follower.Transform.Forward) < 1e-4f);
    }

    [Theory]
    [InlineData(-3, 0)]         // found by the long first ray
    [InlineData(-30, 3)]        // nothing there: stays
    public void Drops_to_the_ground(float ground, float expected)
    {
        // The box is 1 high, so its top lies at ground + 3: at 0 for -3, and at -27 for -30, out
        // of reach from the start height of 3.
        new SceneObject("ground").Add(new BoxCollider { Size = new Vector3(50, 1, 50) }).Transform.Position = new Vector3(0, ground + 2.5f, 0);
        follower.Transform.Position = new Vector3(0, 3, 0);
        var passenger = new SceneObject("passenger");
        follower.Add(new RaycastToGround { offsetChildren = [passenger.Transform] });
        Play(1 / 60f);
        Assert.Equal((expected, expected - 3), (follower.Transform.Position.Y, passenger.Transform.Position.Y));
    }

    [Fact]
    public void A_pool_gives_back_what_it_keeps_and_no_more_than_that()
    {
        var pool = new GameOjbectPoolLite(2);
        // ToList takes four objects out before the first goes back. A lazy query would call Alloc
        // again each time it is read.
        var all = Enumerable.Range(0, 4).Select(_ => pool.Alloc(target)!).ToList();
        all.ForEach(pool.Recycle);
        Assert.Equal([true, true, true, false], all.Select(one => one.IsAlive));
        all[0].DestroyNow();
        // The first object kept is dead by now, so the pool must pass over it and hand out the
        // next.
        Assert.Same(all[1], pool.Alloc(target));
        Assert.True(all[1].IsActive);
    }
}
