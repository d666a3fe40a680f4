namespace Engine.Tests;

public sealed class TransformTests
{
    /// <summary>Otherwise battles would go another way after somebody has looked at a bone.</summary>
    [Fact]
    public void A_passing_look_sees_the_same_place_to_the_last_bit()
    {
        Statics.ResetAll();
        var body = new SceneObject("body").Transform;
        var muzzle = body;
        for (var i = 1; i < 9; i++)
        {
            muzzle = new SceneObject($"bone {i}", muzzle.Object).Transform;
            (muzzle.LocalPosition, muzzle.LocalRotation, muzzle.LocalScale) = (new Vector3(0.1f, 0.3f, 0.7f) / i, Maths.FromAngles(17 * i, 31, 7), new Vector3(1, 1.1f, 0.9f));
        }
        foreach (var moved in new[] { body, muzzle.Parent!, muzzle, body })
        {
            moved.LocalPosition += new Vector3(100.1f, 3.3f, 7.7f);
            moved.LocalRotation *= Maths.FromAngles(3, 5, 7);
            var seen = muzzle.PassingPosition;
            Assert.Equal(muzzle.Position, seen);
            Assert.Equal(seen, muzzle.PassingPosition);
        }
    }

    /// <summary>Pictures, sounds and sparks ask for places on all cores; a place that came half finished, or was not told of the next move, would jump.</summary>
    [Fact]
    public void Many_may_look_at_one_tree_at_once()
    {
        Statics.ResetAll();
        Workers.Helpers = 3;
        var trunk = new SceneObject("trunk").Transform;
        var bough = new SceneObject("bough", trunk.Object).Transform;
        var leaves = Enumerable.Range(0, 64).Select(i => new SceneObject($"twig {i / 8}", new SceneObject("leaf", bough.Object)).Transform).ToArray();
        var seen = new Vector3[leaves.Length * 4];
        for (var round = 1; round < 3000; round++)
        {
            trunk.Position = new Vector3(round, 0, 0);
            Workers.ForEach(seen.Length, i => seen[i] = leaves[i % leaves.Length].Position);
            Assert.All(seen, place => Assert.Equal(round, place.X));
        }
    }
}
