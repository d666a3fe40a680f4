namespace Game;

/// <summary>A moving average, which smooths a value that changes from frame to frame. It begins as if all values before had been 0.</summary>
public sealed class MeanFilter(int taps)
{
    private readonly MeanFilterVector3 filter = new(taps);

    public float Tick(float input) => filter.Tick(new Vector3(input, 0, 0)).X;

    public float Value() => filter.Value().X;
}
