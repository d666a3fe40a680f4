namespace Game;

/// <summary>The rhythm of the player's steps, and how they move his view.</summary>
public sealed partial class FirstPersonController
{
    private const float VIEW_SETTLING = 14;

    /// <summary>How many steps per second the player takes.</summary>
    [State] public float m_StepSpeed;
    private float m_StepCycle, m_NextStep;
    private Vector3 wantedViewOffset, bob;

    /// <summary>The offset of the player's eyes from their usual position, caused by steps and landings.</summary>
    public Vector3 ViewOffset { get; private set; }

    /// <summary>The number of steps taken so far, including fractions.</summary>
    public float StepCycle() => m_StepCycle / m_StepInterval;
    public float StepSpeed() => m_StepSpeed;

    private float StrideSpeed(float speed) => Velocity().Length() + speed * (m_IsWalking ? 1 : m_RunstepLenghten);

    private void ProgressStepCycle(float speed)
    {
        var before = m_StepCycle;
        if (Velocity() != Vector3.Zero && m_Input != Vector2.Zero)
            m_StepCycle += StrideSpeed(speed) * Clock.FrameTime;
        m_StepSpeed = (m_StepCycle - before) / (Clock.FrameTime * m_StepInterval);
        if (m_StepCycle <= m_NextStep)
            return;
        m_NextStep = m_StepCycle + m_StepInterval;
        PlayFootStepAudio();
    }

    private void PlayFootStepAudio()
    {
        if (OnGround() && m_CharacterController.Enabled)
            playFootStepAudio = true;
    }

    private void UpdateCameraPosition(float speed)
    {
        if (!m_UseHeadBob)
            return;
        var isWalking = OnGround() && m_Input != Vector2.Zero && Velocity().ToGround().LengthSquared() > 0.1f;
        wantedViewOffset = isWalking ? m_HeadBob.DoHeadBob(StrideSpeed(speed), m_StepInterval) : Vector3.Zero;
    }

    /// <summary>Moves the player's eyes towards their new offset in each frame, so that the view is smooth at every frame rate.</summary>
    private void SettleView()
    {
        m_JumpBob.Update(Clock.FrameTime);
        var share = 1 - MathF.Exp(-VIEW_SETTLING * Clock.FrameTime);
        bob += (wantedViewOffset - bob) * share;
        ViewOffset = bob - new Vector3(0, m_JumpBob.Offset(), 0);
    }
}
