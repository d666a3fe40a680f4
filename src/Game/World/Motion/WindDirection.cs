namespace Game;

/// <summary>Makes a vane or a flag sway around its original direction, as gusts of wind would.</summary>
[ForAuthors("Looks")]
public sealed class WindDirection : Component
{
    /// <summary>The greatest angles by which the object turns away, in degrees of pitch and yaw.</summary>
    public Vector2 maxOffset = new(20, 50);
    public float acceleration = 100, drag = 5, minChangeTime = 0.5f, maxChangeTime = 5;
    private Quaternion origin;
    private Vector2 offset, turnSpeed, turnAcceleration;
    private float nextChangeTimestamp;

    protected override void OnCreated() => origin = Transform.Rotation;

    protected override void OnFrame()
    {
        if (Clock.Time >= nextChangeTimestamp)
        {
            turnAcceleration = new Vector2(Dice.Show.Range(-acceleration, acceleration), Dice.Show.Range(-acceleration, acceleration));
            nextChangeTimestamp = Clock.Time + Dice.Show.Range(minChangeTime, maxChangeTime);
        }
        turnSpeed += (turnAcceleration - turnSpeed * drag) * Clock.FrameTime;
        offset = Vector2.Clamp(offset + turnSpeed * Clock.FrameTime, -maxOffset, maxOffset);
        Transform.Rotation = origin * Maths.FromAngles(offset.X, offset.Y, 0);
    }
}
