namespace Engine.Tests.Life;

public sealed class TransformTests
{
    /// <summary>Battles would else go another way whenever somebody has looked at a bone before.</summary>
    [Fact]
    public void APassingLookSeesTheSamePlaceToTheLastBit()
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
}
