namespace Forge.Levels;

/// <summary>How things lie on a slope: long ones are tilted with it, and all sink in until no end of them hangs in the air.</summary>
public static class Footing
{
    private const float longest = 0.9f;

    /// <summary>
    /// Half of the size of things, to the side and ahead, in metres. Things that are not listed are thin, or stand on level ground.
    /// </summary>
    private static readonly Dictionary<string, Vector2> halves = new()
    {
        ["wall-low"] = new(0.2f, 2), ["wall-middle"] = new(0.2f, 2), ["wall-high"] = new(0.2f, 2), ["fence"] = new(0.1f, 1.55f), ["fence-wire"] = new(0.1f, 1.55f),
        ["barrier"] = new(0.3f, 1.3f), ["sandbags"] = new(1.7f, 0.2f), ["sandbags-bent"] = new(1.6f, 0.5f), ["wood-pile"] = new(1, 0.55f), ["washing"] = new(2.25f, 0.05f), ["kerb"] = new(0.1f, 1),
        ["container"] = new(1.25f, 3), ["crate"] = new(0.5f), ["crate-large"] = new(0.85f), ["barrel"] = new(0.28f), ["barrel-red"] = new(0.28f), ["hay"] = new(0.6f, 0.2f), ["well"] = new(0.9f),
        ["bush-round"] = new(0.8f), ["bush-wide"] = new(1.1f, 0.7f), ["rock-round"] = new(1), ["rock-flat"] = new(1.4f, 1.2f), ["rock-tall"] = new(1),
    };

    /// <summary>The angles at which a thing lies on the ground there, and how many metres it sinks in.</summary>
    public static (Vector3 Angles, float Sunk) Lay(Landscape land, string asset, Vector2 place, Vector3 angles, float scale)
    {
        if (!halves.TryGetValue(asset, out var half))
            return (angles, 0);
        half *= scale;
        var (right, ahead) = (Site.Turned(new(half.X, 0), angles.Y), Site.Turned(new(0, half.Y), angles.Y));
        var slope = new Vector2(half.X > longest && half.X > half.Y ? Rise(right) : 0, half.Y > longest && half.Y > half.X ? Rise(ahead) : 0);
        var (middle, sunk) = (Height(default), 0f);
        for (var x = -1f; x <= 1; x += 0.5f)
            for (var z = -1f; z <= 1; z += 0.5f)
                sunk = MathF.Max(sunk, middle + x * slope.X + z * slope.Y - Height(x * right + z * ahead));
        return (new(-MathF.Atan2(slope.Y, half.Y) * Maths.RadiansToDegrees, angles.Y, MathF.Atan2(slope.X, half.X) * Maths.RadiansToDegrees), sunk);

        float Height(Vector2 aside) => land.HeightAt(place.X + aside.X, place.Y + aside.Y);
        float Rise(Vector2 way) => (Height(way) - Height(-way)) / 2;
    }
}
