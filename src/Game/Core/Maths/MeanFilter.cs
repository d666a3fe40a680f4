namespace Game;

/// <summary>Mean of the last values, to calm what changes from frame to frame. It begins as if all values before had been 0.</summary>
public sealed class MeanFilter(int taps)
{
    private readonly MeanFilterVector3 filter = new(taps);

    public float Tick(float input) => filter.Tick(new Vector3(input, 0, 0)).X;

    public float Value() => filter.Value().X;
}
