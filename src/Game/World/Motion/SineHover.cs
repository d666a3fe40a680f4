namespace Game;

/// <summary>Makes its object float up and down about its parent.</summary>
[ForAuthors("Looks")]
public sealed class SineHover : Component
{
    /// <summary>How many metres the object goes up and down.</summary>
    public float amplitude;
    /// <summary>How fast it does so; 6.28 is once a second.</summary>
    public float frequency;

    protected override void OnFrame() => Transform.LocalPosition = new Vector3(0, amplitude * MathF.Sin(Clock.Time * frequency), 0);
}
