/*
 * Checks when trees block a view and when they make way for a film; both tests use blocks with a
 * LooseThing as trees and play a moment before they ask.
 */
namespace Game.Tests;

public sealed class TreeTests : Yard
{
    [Theory]
    [InlineData(2, 4, 0, false)]
    [InlineData(4, 4, 0, true)]
    [InlineData(4, 4, 5, false)]        // beside the way
    [InlineData(4, 1, 0, false)]        // crates
    public void A_wood_hides_what_is_behind_it(int count, float height, float aside, bool hides)
    {
        // The trees stand at z = 10, 18, 26 and 34, while the view falls from 1.5 to 1.2 m and so
        // passes over blocks of 1 m.
        for (var i = 0; i < count; i++)
            Tree(new Vector3(aside, 0, 10 + 8 * i), height);
        Play(0.1f);
        Assert.Equal(hides, Trees.Hide(new Vector3(0, 1.5f, 0), new Vector3(0, 1.2f, 60)));
    }

    [Fact]
    public void Trees_before_the_camera_are_gone_until_the_film_ends()
    {
        var before = Tree(new Vector3(20, 0, 10), 4);
        var behind = Tree(new Vector3(20, 0, -10), 4);
        Play(0.1f);
        var film = new SceneObject("Film");
        // Turned by 90 degrees, the box's depth runs along x: its centre comes to (18, 2, 10) and
        // it covers x from 12 to 24 and z from 7 to 13.
        film.Transform.SetPlace(new Vector3(10, 0, 10), Maths.FromAngles(0, 90, 0));
        film.Add(new FilmClearing { center = new Vector3(0, 2, 8), halfSize = new Vector3(3, 3, 6) });
        Play(0.1f);
        Assert.Equal((false, true), (before.ActiveSelf, behind.ActiveSelf));
        film.Destroy();
        Play(0.1f);
        Assert.True(before.ActiveSelf);
    }

    private static SceneObject Tree(Vector3 place, float height)
    {
        // The given place is the foot, so the block's centre is raised by half its height.
        var tree = Block(place + height / 2 * Vector3.UnitY, new Vector3(0.5f, height, 0.5f));
        tree.Add<LooseThing>();
        return tree;
    }
}
