namespace Forge.Sounds;

/// <summary>A place that answers sounds: with single echoes first, then with a dense tail whose high tones die sooner than its low ones.</summary>
public sealed class Room
{
    private readonly float[] answer;

    /// <param name="seconds">Seconds until the echo has died away.</param>
    /// <param name="treble">Seconds until its high tones have died away.</param>
    /// <param name="swell">Seconds in which the echo grows before it dies away.</param>
    /// <param name="lowest">Lowest pitch that is thrown back, in hertz: only large, hard walls answer deep tones.</param>
    /// <param name="echoes">Seconds and loudness of single echoes.</param>
    public Room(int seed, float seconds, float treble, float swell, float lowest, params (float Time, float Gain)[] echoes)
    {
        var dice = new Dice(seed);
        var tail = Track.Noise(dice, seconds).LowSweep(time => 750 + 9000 * MathF.Exp(time * -3 / treble), 0.6f).High(lowest).High(lowest)
            .Fall(seconds).Rise(swell).End(seconds * 0.3f);
        var energy = MathF.Sqrt(tail.Samples.Sum(sample => sample * sample));
        var all = new Track(0.01f).Add(tail, 0.003f, 1 / energy);
        foreach (var (time, gain) in echoes)
            // No wall is a mirror: each echo is a little smeared and dull.
            all.Add(Smear(dice, 0.004f + time * 0.16f, 5000 / (1 + time * 4)).High(lowest), time, gain * 0.35f);
        answer = all.Samples;
    }

    public static Room Field { get; } = new(1, 1.1f, 0.4f, 0.03f, 330, (0.0035f, 1), (0.05f, 0.5f), (0.083f, 0.3f), (0.13f, 0.35f), (0.21f, 0.2f));
    public static Room Valley { get; } = new(2, 2.8f, 0.8f, 0.28f, 90, (0.12f, 0.5f), (0.21f, 0.8f), (0.37f, 0.6f), (0.58f, 0.5f), (0.93f, 0.4f), (1.4f, 0.25f));
    public static Room Street { get; } = new(3, 1.5f, 0.6f, 0.02f, 160, (0.028f, 1.4f), (0.051f, 1.2f), (0.083f, 1), (0.109f, 0.8f), (0.164f, 0.6f), (0.22f, 0.4f));
    public static Room Chamber { get; } = new(4, 0.5f, 0.25f, 0.003f, 220, (0.004f, 1.2f), (0.007f, 1), (0.011f, 0.8f), (0.019f, 0.6f));
    public static Room Hall { get; } = new(5, 2.6f, 1.3f, 0.02f, 140, (0.013f, 0.4f), (0.027f, 0.4f), (0.041f, 0.3f));
    /// <summary>The hall as the other ear hears it.</summary>
    public static Room OtherHall { get; } = new(6, 2.6f, 1.3f, 0.022f, 140, (0.011f, 0.4f), (0.031f, 0.4f), (0.047f, 0.3f));

    private static Track Smear(Dice dice, float seconds, float treble)
    {
        var echo = Track.Noise(dice, seconds * 2).Fall(seconds * 2).Rise(seconds * 0.3f).Low(treble);
        return echo.Gain(1 / MathF.Sqrt(echo.Samples.Sum(sample => sample * sample)));
    }

    /// <summary>Only the echo that the place adds to a sound.</summary>
    public Track Answer(Track sound)
    {
        var heard = new Track(Fourier.Convolve(sound.Samples, answer));
        return sound.IsRound ? new Track(sound.Length, round: true).Add(heard) : heard;
    }
}
