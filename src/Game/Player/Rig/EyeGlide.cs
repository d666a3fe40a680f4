namespace Game;

/// <summary>
/// Moves the eyes smoothly, although the feet move in physics steps and jump up stairs. Between two steps the eyes go on at the feet's speed,
/// and they catch up quickly with jumps. Even so the eyes move in the same frame in which a key is pressed.
/// </summary>
public sealed class EyeGlide
{
    private const float SETTLING = 16, LARGEST_JUMP = 1.2f, DEEPEST_LAG = 0.5f;
    private Vector3 last, lastVelocity, lag;
    private bool isKnown;

    /// <summary>Forgets the feet's last place: the eyes jump to the next one instead of gliding there.</summary>
    public void Forget() => isKnown = false;

    /// <summary>Follows the feet for one frame. Returns how far the eyes have to be moved away from their place above the feet.</summary>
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
        // A player who stops or bumps into something moves back by less than the length of one step.
        if (Vector3.Dot(jump.ToGround(), lastVelocity) < 0)
            lag -= jump.ToGround();
        if (isGrounded)
            lag.Y = Math.Clamp(lag.Y - jump.Y, -DEEPEST_LAG, DEEPEST_LAG);
    }
}
