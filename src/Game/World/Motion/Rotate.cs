namespace Game;

/// <summary>Turns its object for ever: a radar, a mill.</summary>
public sealed class Rotate : Component
{
    /// <summary>Degrees a second around each of the object's own axes, and the most that chance adds to them or takes away.</summary>
    public Vector3 speed, randomSpeedOffset;
    [State] public Vector3 finalSpeed;

    protected override void OnCreated() =>
        finalSpeed = speed + randomSpeedOffset * new Vector3(Dice.Game.Range(-1f, 1f), Dice.Game.Range(-1f, 1f), Dice.Game.Range(-1f, 1f));

    protected override void OnFrame() => Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * Maths.FromAngles(finalSpeed * Clock.FrameTime));
}
