/*
 * Checks two kinds of single component: Bell is created by the first read of Instance and kept in
 * Scenes.Kept, while Tower has to be added, destroys the object of a surplus copy and leaves
 * Instance null once it is gone.
 */
namespace Game.Tests;

public sealed class SingletonTests : FreshGame
{
    public sealed class Bell : SingletonBehavior<Bell>;

    public sealed class Tower : SingletonComponent<Tower>;

    [Fact]
    public void Makes_itself_once_and_is_kept()
    {
        var bell = Bell.Instance;
        Assert.Same(bell, Bell.Instance);
        Assert.Equal(("Bell", Scenes.Kept), (bell.Name, bell.Object.Scene));
    }

    [Fact]
    public void A_surplus_copy_goes_and_leaves_the_first_in_its_place()
    {
        var first = new SceneObject("first").Add<Tower>();
        var second = new SceneObject("second");
        second.Add<Tower>();
        Assert.False(second.IsAlive);
        Assert.Same(first, Tower.Instance);
        first.Object.DestroyNow();
        Assert.Null(Tower.Instance);
    }
}
