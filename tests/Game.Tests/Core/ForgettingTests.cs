/*
 * Lets a crate rest on the ground inside a trigger, so that physics have contacts to remember, and
 * then checks through Leftovers that no static still holds the destroyed boxes.
 */
namespace Game.Tests;

public sealed class ForgettingTests : FreshGame
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Physics_forget_who_touched_whom(bool newGame)
    {
        var ground = Box(new Vector3(0, -0.5f, 0), new Vector3(10, 1, 10));
        var gate = Box(Vector3.Zero, new Vector3(3));
        gate.IsTrigger = true;
        // Its bottom is at 0, the top of the ground, and it lies within the gate, which reaches
        // from -1.5 to 1.5.
        var crate = Box(new Vector3(0, 0.5f, 0), Vector3.One);
        crate.Object.Add<Rigidbody>();
        Play(0.2f);
        // After a reset no frame follows the destruction; otherwise six frames give physics time
        // to let go.
        if (newGame)
            Statics.ResetAll();
        foreach (var box in new[] { ground, gate, crate })
            box.Object.Destroy();
        if (!newGame)
            Play(0.1f);
        Assert.Empty(Leftovers.Find());

        static BoxCollider Box(Vector3 place, Vector3 size)
        {
            var box = new SceneObject("box").Add(new BoxCollider { Size = size });
            box.Transform.Position = place;
            return box;
        }
    }
}
