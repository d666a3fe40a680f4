using Forge.Sounds;

namespace Game.Tests;

/// <summary>What can be said about a sound without listening.</summary>
public sealed class SoundMeasures
{
    private const int Span = 2048;

    public SoundMeasures(AudioClip clip)
    {
        Samples = new float[clip.Samples.Length / clip.Channels];
        for (var i = 0; i < Samples.Length; i++)
            Samples[i] = clip.Samples[i * clip.Channels] / 32768f;
        Rate = clip.Rate;
        Peak = Samples.Max(MathF.Abs);
        Crest = 20 * MathF.Log10(Peak / MathF.Sqrt(Samples.Sum(sample => sample * sample) / Samples.Length));
        var strength = Strengths(0.001f);
        var loudest = Array.IndexOf(strength, strength.Max());
        Attack = (Array.FindIndex(strength, value => value > strength[loudest] * 0.5f) - Array.FindIndex(strength, value => value > strength[loudest] * 0.1f)) * 0.001f;
        Fall = (Array.FindLastIndex(strength, value => value > strength[loudest] * 0.1f) - loudest) * 0.001f;
        Tail = (Array.FindLastIndex(strength, value => value > strength[loudest] * 0.01f) - loudest) * 0.001f;
        Brightness = FindBrightness();
    }

    public float[] Samples { get; }
    public int Rate { get; }
    public float Peak { get; }
    /// <summary>Decibels between the peak and the mean.</summary>
    public float Crest { get; }
    /// <summary>Seconds from a tenth of the greatest strength to half of it.</summary>
    public float Attack { get; }
    /// <summary>Seconds from the greatest strength down by 20 decibels, for good.</summary>
    public float Fall { get; }
    /// <summary>The same for 40 decibels.</summary>
    public float Tail { get; }
    /// <summary>The middle of all pitches, each with its weight, in hertz.</summary>
    public float Brightness { get; }

    /// <summary>How much further the sound jumps from its end to its beginning than it usually moves at the most; above 1 one hears a click.</summary>
    public float Seam
    {
        get
        {
            var most = 0f;
            for (var i = 1; i < Samples.Length; i++)
                most = Math.Max(most, Math.Abs(Samples[i] - Samples[i - 1]));
            return Math.Abs(Samples[0] - Samples[^1]) / most;
        }
    }

    public override string ToString() =>
        $"attack {Attack * 1000,5:F0} ms  fall {Fall,5:F2} s  tail {Tail,5:F2} s  {Brightness,5:F0} Hz  crest {Crest,4:F1} dB  peak {Peak:F2}";

    /// <summary>Strength of the pitches around a moment, weakest pitch first.</summary>
    public float[] Pitches(int middle)
    {
        var values = new Complex32[Span];
        for (var i = 0; i < Span; i++)
            if (middle + i - Span / 2 is var place && place >= 0 && place < Samples.Length)
                values[i] = new Complex32(Samples[place] * (0.5f - 0.5f * MathF.Cos(MathF.Tau * i / Span)), 0);
        Fourier.Transform(values);
        return [.. values.Take(Span / 2).Select(value => value.Length)];
    }

    private float FindBrightness()
    {
        double sum = 0, weight = 0;
        for (var middle = 0; middle < Samples.Length; middle += Math.Max(Span / 2, Samples.Length / 60))
        {
            var pitches = Pitches(middle);
            for (var i = 1; i < pitches.Length; i++)
            {
                sum += (double)pitches[i] * pitches[i] * i;
                weight += (double)pitches[i] * pitches[i];
            }
        }
        return (float)(sum / weight * Rate / Span);
    }

    private float[] Strengths(float seconds)
    {
        var step = (int)(seconds * Rate);
        return [.. Samples.Chunk(step).Select(part => MathF.Sqrt(part.Sum(sample => sample * sample) / step))];
    }
}
