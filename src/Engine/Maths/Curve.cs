using System.Globalization;

namespace Engine;

/// <summary>A point of a <see cref="Curve"/>.</summary>
/// <param name="In">Slope of the curve just before the point.</param>
/// <param name="Out">Slope of the curve just after the point.</param>
public readonly record struct CurveKey(float Time, float Value, float In, float Out);

/// <summary>
/// A value over time or distance that is drawn by hand: points joined by smooth pieces. Before the first point and after the last it keeps
/// their values. A curve never changes, so that all who use it can share it.
/// </summary>
public sealed class Curve
{
    private readonly CurveKey[] keys;

    public Curve(params CurveKey[] keys) => this.keys = keys.Length < 2 ? keys : [.. keys.OrderBy(key => key.Time)];

    public ReadOnlySpan<CurveKey> Keys => keys;

    /// <summary>Makes a smooth curve through the points. Between two of them it never leaves the range of their values.</summary>
    public static Curve Through(params Vector2[] points)
    {
        points = [.. points.OrderBy(point => point.X)];
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var before = i > 0 ? Slope(points[i - 1], points[i]) : 0;
            var after = i < points.Length - 1 ? Slope(points[i], points[i + 1]) : 0;
            // The harmonic mean of both slopes is flat at peaks and cannot overshoot.
            var slope = i == 0 ? after : i == points.Length - 1 ? before : before * after <= 0 ? 0 : 2 * before * after / (before + after);
            keys[i] = new CurveKey(points[i].X, points[i].Y, slope, slope);
        }
        return new Curve(keys);
    }

    /// <summary>Joins the points by straight lines.</summary>
    public static Curve Linear(params Vector2[] points)
    {
        points = [.. points.OrderBy(point => point.X)];
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < points.Length; i++)
            keys[i] = new CurveKey(points[i].X, points[i].Y, i > 0 ? Slope(points[i - 1], points[i]) : 0, i < points.Length - 1 ? Slope(points[i], points[i + 1]) : 0);
        return new Curve(keys);
    }

    private static float Slope(Vector2 a, Vector2 b) => b.X == a.X ? 0 : (b.Y - a.Y) / (b.X - a.X);

    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time >= keys[i].Time)
                continue;
            ref readonly var a = ref keys[i - 1];
            ref readonly var b = ref keys[i];
            var length = b.Time - a.Time;
            var t = (time - a.Time) / length;
            var (t2, t3) = (t * t, t * t * t);
            return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * length * a.Out
                + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * length * b.In;
        }
        return keys[^1].Value;
    }

    /// <summary>Reads "0:1, 50:0.8, 200:0.3"; with "linear " before it the pieces are straight.</summary>
    public static bool TryParse(string text, out Curve curve)
    {
        curve = new Curve();
        var isLinear = text.StartsWith("linear ", StringComparison.Ordinal);
        var parts = (isLinear ? text[7..] : text).Split(',');
        var points = new Vector2[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (parts[i].Split(':') is not [var time, var value]
                || !float.TryParse(time, NumberStyles.Float, CultureInfo.InvariantCulture, out points[i].X)
                || !float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out points[i].Y))
                return false;
        curve = isLinear ? Linear(points) : Through(points);
        return true;
    }
}
