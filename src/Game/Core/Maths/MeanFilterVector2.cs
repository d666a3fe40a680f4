/*
 * Averages points by running them through the three-dimensional filter with Z held at 0, which
 * Flat drops again.
 */
namespace Game;

/// <summary>A <see cref="MeanFilter"/> for two-dimensional points.</summary>
public sealed class MeanFilterVector2(int taps)
{
    private readonly MeanFilterVector3 filter = new(taps);

    public Vector2 Tick(Vector2 input) => Flat(filter.Tick(new Vector3(input, 0)));

    public Vector2 Value() => Flat(filter.Value());

    private static Vector2 Flat(Vector3 v) => new(v.X, v.Y);
}
