namespace Game;

/// <summary>A mark in a cockpit that shows the direction in which the aircraft really flies, which is seldom exactly where its nose points.</summary>
[ForAuthors("Vehicles")]
public sealed class HeadingGuide : Component
{
    /// <summary>How fast the mark can turn, in degrees per second.</summary>
    private const float ROTATION_SPEED = 200;
    private const float VELOCITY_THRESHOLD = 0.2f;
    private Rigidbody? m_rigidbody;

    protected override void OnCreated() => m_rigidbody = GetInParents<Rigidbody>(includeInactive: true);

    protected override void OnLateFrame()
    {
        if (!m_rigidbody || Transform.Parent is not { IsAlive: true } parent)
            return;
        var velocity = m_rigidbody.Velocity;
        var target = velocity.Length() > VELOCITY_THRESHOLD ? Maths.Look(velocity, m_rigidbody.Transform.Up) : parent.Rotation;
        Transform.Rotation = Maths.TurnTowards(Transform.Rotation, target, ROTATION_SPEED * Clock.FrameTime);
    }
}
