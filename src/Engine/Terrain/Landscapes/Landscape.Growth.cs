namespace Engine;

/// <summary>Places the plants and stones of a landscape.</summary>
public sealed partial class Landscape
{
    /// <summary>A plant or stone on a <see cref="Landscape"/>.</summary>
    /// <param name="Sunk">How deep it stands in the ground, in metres: otherwise the lower side of a stone on a slope would hang in the air.</param>
    public readonly record struct Grown(string Kind, Vector2 Place, float Yaw, float Scale, float Sunk);

    /// <summary>
    /// Spreads plants or stones over dry land, <paramref name="spacing"/> metres apart where the density is 1, and marks their places as
    /// taken.
    /// </summary>
    /// <param name="room">Metres around each thing in which nothing else may stand.</param>
    public IEnumerable<Grown> Sow(Dice dice, float spacing, float room, Func<float, float, float> density, IReadOnlyList<string> kinds)
    {
        const float driest = 0.9f;
        for (var gridZ = -Half + spacing; gridZ < Half - spacing; gridZ += spacing)
            for (var gridX = -Half + spacing; gridX < Half - spacing; gridX += spacing)
            {
                var (x, z) = (gridX + dice.Range(-0.45f, 0.45f) * spacing, gridZ + dice.Range(-0.45f, 0.45f) * spacing);
                var (chance, kind, yaw, scale) = (dice.Value, dice.Pick(kinds), dice.Range(0f, 360f), dice.Range(0.8f, 1.25f));
                if (HeightAt(x, z) < driest || chance > density(x, z) || !IsFree(x, z, room))
                    continue;
                // A cliff is the edge of a layer of rock, which runs along the slope.
                if (kind.Contains("rock-cliff", StringComparison.Ordinal))
                    yaw = MathF.Atan2(HeightAt(x + 2, z) - HeightAt(x - 2, z), HeightAt(x, z + 2) - HeightAt(x, z - 2)) * Maths.RadiansToDegrees + yaw / 12;
                var breadth = kind.Contains("rock-", StringComparison.Ordinal) ? 0.8f : kind.Contains("bush-", StringComparison.Ordinal) ? 1.2f : 0;
                yield return new(kind, new(x, z), yaw, scale, 0.08f * scale + FallAround(x, z, room * breadth * scale));
                Take(x, z, room * 0.8f);
            }
    }

    /// <summary>How many metres the lowest point around a place lies below it.</summary>
    private float FallAround(float x, float z, float radius)
    {
        const int looks = 8;
        var lowest = HeightAt(x, z);
        for (var i = 0; i < looks && radius > 0; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / looks);
            lowest = MathF.Min(lowest, HeightAt(x + sine * radius, z + cosine * radius));
        }
        return HeightAt(x, z) - lowest;
    }
}
