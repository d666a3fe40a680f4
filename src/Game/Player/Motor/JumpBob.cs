namespace Game;

/// <summary>Lets the eyes dip at a landing, as the knees give way, and come up again.</summary>
public sealed class JumpBob
{
    /// <summary>Seconds down, and as many up.</summary>
    public float bobDuration = 0.1f;
    /// <summary>Metres.</summary>
    public float bobAmount = 0.06f;
    [State] public float time = float.MaxValue;

    public void Begin() => time = 0;
    public void Update(float elapsed) => time = MathF.Min(time + elapsed, 2 * bobDuration);

    public float Offset() => bobDuration <= 0 ? 0 : bobAmount * Math.Clamp(1 - MathF.Abs(time / bobDuration - 1), 0, 1);
}
