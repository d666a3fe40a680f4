namespace Game;

/// <summary>Lowers the player's view for a moment after a landing, as if his knees gave way.</summary>
public sealed class JumpBob
{
    /// <summary>Seconds that the view takes to go down, and again to come up.</summary>
    public float bobDuration = 0.1f;
    /// <summary>How far the view goes down, in metres.</summary>
    public float bobAmount = 0.06f;
    [State] public float time = float.MaxValue;

    public void Begin() => time = 0;
    public void Update(float elapsed) => time = MathF.Min(time + elapsed, 2 * bobDuration);

    public float Offset() => bobDuration <= 0 ? 0 : bobAmount * Math.Clamp(1 - MathF.Abs(time / bobDuration - 1), 0, 1);
}
