namespace Game;

/// <summary>Makes its object float up and down about its parent.</summary>
public sealed class SineHover : Component
{
    public float amplitude, frequency;

    protected override void OnFrame() => Transform.LocalPosition = new Vector3(0, amplitude * MathF.Sin(Clock.Time * frequency), 0);
}
