namespace Game;

/// <summary>
/// Carries the eyes smoothly over the feet, which move in physics steps and jump up stairs. Between steps the eyes go on at the feet's speed,
/// and what the feet did all at once they make up for in a moment. A key that is pressed moves them at once.
/// </summary>
public sealed class EyeGlide
{
    private const float SETTLING = 16, LARGEST_JUMP = 1.2f, DEEPEST_LAG = 0.5f;
    private Vector3 last, lastVelocity, lag;
    private bool isKnown;

    /// <summary>Forgets the way so far: the next place is taken as it is.</summary>
    public void Forget() => isKnown = false;

    /// <returns>How far the eyes are from where the feet would have them.</returns>
    public Vector3 Follow(Vector3 feet, Vector3 velocity, bool isGrounded)
    {
        if (isGrounded)
            velocity.Y = 0;
        var ideal = feet + velocity * Clock.SinceStep;
        var jump = ideal - last - lastVelocity * Clock.FrameTime;
        if (!isKnown || jump.Length() > LARGEST_JUMP)
            lag = Vector3.Zero;
        else
            Lag(jump, isGrounded);
        (last, lastVelocity, isKnown) = (ideal, velocity, true);
        lag *= MathF.Exp(-SETTLING * Clock.FrameTime);
        return ideal + lag - feet;
    }

    private void Lag(Vector3 jump, bool isGrounded)
    {
        // Whoever stops or bumps into something is drawn back by less than a step's way.
        if (Vector3.Dot(jump.ToGround(), lastVelocity) < 0)
            lag -= jump.ToGround();
        if (isGrounded)
            lag.Y = Math.Clamp(lag.Y - jump.Y, -DEEPEST_LAG, DEEPEST_LAG);
    }
}
