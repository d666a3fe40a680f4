namespace Forge.Sounds;

/// <summary>
/// How loud each kind of sound is at its source, in decibels below full. So all of them can be played with a volume of 1, and distance does
/// the rest.
/// </summary>
public static class Loudness
{
    public const float Blast = -9, Shot = -11, Far = -16, Cry = -17, Engine = -18, Impact = -19, Signal = -19, Music = -15,
        Hands = -23, Body = -25, Screen = -25, Step = -26, Nature = -27;

    private const float Window = 0.2f;

    /// <summary>Loudness of a sound to the ear: that of its loudest fifth of a second.</summary>
    public static float Of(Track sound)
    {
        // Deep tones must be stronger to be heard; those of speech are heard best.
        var heard = sound.Copy().High(90, 0.6f).Bell(3200, 0.6f, 4).Samples;
        var span = Math.Min(heard.Length, (int)(Window * Track.Rate));
        double sum = 0, most = 0;
        for (var i = 0; i < heard.Length; i++)
        {
            sum += heard[i] * heard[i];
            if (i >= span)
                sum -= heard[i - span] * heard[i - span];
            most = Math.Max(most, sum);
        }
        return 10 * MathF.Log10((float)(most / (Window * Track.Rate)) + 1e-9f);
    }

    /// <summary>Brings a sound to a loudness. Peaks that have no room are rounded instead of cut off.</summary>
    public static Track Level(Track sound, float decibels)
    {
        const float knee = 0.6f, room = 0.97f - knee;
        for (var round = 0; round < 3; round++)
        {
            sound.Gain(MathF.Pow(10, (decibels - Of(sound)) / 20));
            for (var i = 0; i < sound.Samples.Length; i++)
                if (MathF.Abs(sound.Samples[i]) is var size && size > knee)
                    sound.Samples[i] = MathF.CopySign(knee + room * MathF.Tanh((size - knee) / room), sound.Samples[i]);
        }
        return sound;
    }
}
