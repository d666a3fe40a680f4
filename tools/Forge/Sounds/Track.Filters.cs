namespace Forge.Sounds;

/// <summary>Filters, which take high or low notes away or bring some out.</summary>
public sealed partial class Track
{
    private const float Flat = 0.7071f;

    /// <summary>Takes away what is above a pitch.</summary>
    public Track Low(float hertz, float sharpness = Flat)
    {
        var (cos, alpha) = Angle(hertz, sharpness);
        return Filter((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Takes away what is below a pitch.</summary>
    public Track High(float hertz, float sharpness = Flat)
    {
        var (cos, alpha) = Angle(hertz, sharpness);
        return Filter((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Leaves only what lies around a pitch.</summary>
    public Track Band(float hertz, float sharpness)
    {
        var (cos, alpha) = Angle(hertz, sharpness);
        return Filter(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Lifts or lowers what lies around a pitch.</summary>
    public Track Bell(float hertz, float sharpness, float decibels)
    {
        var (cos, alpha) = Angle(hertz, sharpness);
        var a = MathF.Pow(10, decibels / 40);
        return Filter(1 + alpha * a, -2 * cos, 1 - alpha * a, 1 + alpha / a, -2 * cos, 1 - alpha / a);
    }

    /// <summary>Like <see cref="Low"/>, with a pitch that changes with time.</summary>
    public Track LowSweep(Func<float, float> hertz, float sharpness = Flat) => Sweep(hertz, sharpness, band: false);

    /// <summary>Like <see cref="Band"/>, with a pitch that changes with time.</summary>
    public Track BandSweep(Func<float, float> hertz, float sharpness) => Sweep(hertz, sharpness, band: true);

    private static (double Cos, double Alpha) Angle(float hertz, float sharpness)
    {
        var (sin, cos) = Math.SinCos(Math.Tau * Math.Clamp(hertz, 5, Rate * 0.47f) / Rate);
        return (cos, sin / (2 * sharpness));
    }

    private Track Filter(double b0, double b1, double b2, double a0, double a1, double a2)
    {
        (b0, b1, b2, a1, a2) = (b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);
        double s1 = 0, s2 = 0;
        for (var i = FirstRun(); i < Samples.Length; i++)
        {
            var sample = Samples[(i + Samples.Length) % Samples.Length];
            var result = b0 * sample + s1;
            s1 = b1 * sample - a1 * result + s2;
            s2 = b2 * sample - a2 * result;
            if (i >= 0)
                Samples[i] = (float)result;
        }
        return this;
    }

    private Track Sweep(Func<float, float> hertz, float sharpness, bool band)
    {
        float low = 0, middle = 0, g = 0;
        var k = 1 / sharpness;
        for (var i = FirstRun(); i < Samples.Length; i++)
        {
            var place = (i + Samples.Length) % Samples.Length;
            if ((i & 15) == 0 || g == 0)
                g = MathF.Tan(MathF.PI * Math.Clamp(hertz(place / (float)Rate), 5, Rate * 0.45f) / Rate);
            // This kind of filter (state variable) stays stable while its pitch moves.
            var high = (Samples[place] - low - (g + k) * middle) / (1 + g * (g + k));
            var step = g * high;
            var now = middle + step;
            middle = now + step;
            var fall = g * now;
            var bottom = low + fall;
            low = bottom + fall;
            if (i >= 0)
                Samples[i] = band ? now * k : bottom;
        }
        return this;
    }

    /// <summary>
    /// Where a filter starts. For a loop it is before the beginning, so that the filter has settled when it reaches that.
    /// </summary>
    private int FirstRun() => IsRound ? -Math.Min(Samples.Length, Rate) : 0;
}
