/*
 * Follows one copy of an object through its first life, its end and its second life. The copy is
 * changed in every way the next owner must not notice, then destroyed, and copies are asked for
 * until the same object comes back. The constructor clears the shared state, and Make takes each
 * copy from the same inactive original.
 */
namespace Engine.Tests;

[UsedAgain]
public sealed class UsedWitness : Witness
{
    public int setting = 1;
    [State] public int seen = 2;
    public readonly List<string> memories = [];
}

/// <summary>Copies that are used again after their end: to their next owner they are new, to the last one they are gone.</summary>
public sealed class UsedObjectsTests
{
    public UsedObjectsTests()
    {
        Statics.ResetAll();
        Witness.Heard.Clear();
    }

    [Fact]
    public void An_object_that_has_ended_begins_again_as_another()
    {
        var original = new SceneObject("shell");
        original.Add<UsedWitness>().setting = 5;
        original.Add<Witness>();
        original.SetActive(false);
        var first = Make();
        // The last is the plain Witness, whose class lacks the UsedAgain mark.
        var (number, kept, other) = (first.InstanceId, first.Get<UsedWitness>()!, first.Components[2]);
        (kept.setting, kept.seen) = (7, 8);
        kept.memories.Add("war");
        first.Layer = 3;
        first.Add<Witness>();
        new SceneObject("stuck in it", first);
        first.Destroy();
        // An ended object is held back for a while: after 14 seconds a new copy is still another
        // object, and after 16 the old one is given out.
        Play(14);
        Assert.NotSame(first, Make());
        Assert.False(first.IsAlive || kept.IsAlive);

        Play(2);
        Witness.Take();
        var second = Make();
        Assert.Same(first, second);
        Assert.Equal("shell(Clone).created shell(Clone).enabled shell(Clone).created shell(Clone).enabled", Witness.Take());
        Assert.Same(kept, second.Get<UsedWitness>());
        // The setting is again that of the original, not the 7 of the last owner; the state field
        // is back at 2 and the list is empty.
        Assert.Equal((5, 2, 0), (kept.setting, kept.seen, kept.memories.Count));
        Assert.Equal((0, 3, 0), (second.Layer, second.Components.Count, second.Transform.Children.Count));
        // The same object in memory, but with a new number, so whoever remembered the old one does
        // not take it for the former.
        Assert.NotEqual(number, second.InstanceId);
        Assert.False(other.IsAlive);        // an object that was not made to be used again never comes back
        Play(0.05f);
        Assert.StartsWith("shell(Clone).started shell(Clone).started ", Witness.Take());

        SceneObject Make()
        {
            var copy = original.Copy(isUsedAgain: true);
            copy.SetActive(true);
            return copy;
        }
    }

    private static void Play(float seconds)
    {
        for (var i = 0; i < seconds * 20; i++)
            Loop.Frame(1 / 20.0);
    }
}
