namespace Game;

/// <summary>Turns its object continuously, for example a radar dish or a windmill.</summary>
[ForAuthors("Looks")]
public sealed class Rotate : Component
{
    /// <summary>
    /// The speed of rotation around each of the object's own axes, in degrees per second, and the greatest random deviation from it.
    /// </summary>
    public Vector3 speed, randomSpeedOffset;
    [State] public Vector3 finalSpeed;

    protected override void OnCreated() =>
        finalSpeed = speed + randomSpeedOffset * new Vector3(Dice.Game.Range(-1f, 1f), Dice.Game.Range(-1f, 1f), Dice.Game.Range(-1f, 1f));

    protected override void OnFrame() => Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * Maths.FromAngles(finalSpeed * Clock.FrameTime));
}
