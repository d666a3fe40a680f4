namespace Forge.Sounds;

/// <summary>
/// A stretch of sound while it is being made: one channel, 44,100 samples a second. A round track is a loop: whatever is laid over its
/// end, filtered or echoed there goes on at its beginning, so that it has no seam.
/// </summary>
public sealed partial class Track
{
    public const int Rate = 44100;

    public Track(float seconds, bool round = false) : this(new float[Math.Max(1, (int)MathF.Round(seconds * Rate))], round) { }

    public Track(float[] samples, bool round = false) => (Samples, IsRound) = (samples, round);

    public float[] Samples { get; private set; }
    public bool IsRound { get; }
    public float Length => Samples.Length / (float)Rate;
    public float Peak => Samples.Max(MathF.Abs);

    /// <summary>Makes a sound from the formula of its wave, which gives −1 to 1 for each time in seconds.</summary>
    public static Track Of(float seconds, Func<float, float> wave, bool round = false) => new Track(seconds, round).Over((_, time) => wave(time));

    /// <summary>Noise with all pitches alike, as that of steam.</summary>
    public static Track Noise(Dice dice, float seconds, bool round = false) => new Track(seconds, round).Over((_, _) => dice.Range(-1f, 1f));

    /// <summary>A tone whose pitch changes with time.</summary>
    public static Track Tone(float seconds, Func<float, float> hertz, Func<float, float>? form = null, float phase = 0) => new Track(seconds).Over((_, time) =>
    {
        phase += hertz(time) / Rate;
        phase -= MathF.Floor(phase);
        return form is null ? MathF.Sin(phase * MathF.Tau) : form(phase);
    });

    /// <summary>One tone of something that was struck: it dies away by 60 decibels in this many seconds.</summary>
    public static Track Ring(float hertz, float seconds)
    {
        var ring = new Track(seconds);
        var fall = Math.Exp(-6.9 / seconds / Rate);
        var (sin, cos) = Math.SinCos(Math.Tau * hertz / Rate);
        double last = 0, now = sin;
        // The tone is computed like the swings of a spring that loses a little each time: that is far quicker than a sine for each sample.
        for (var i = 1; i < ring.Samples.Length; i++)
        {
            ring.Samples[i] = (float)now;
            (last, now) = (now, fall * (2 * cos * now - fall * last));
        }
        return ring;
    }

    public Track Copy() => new((float[])Samples.Clone(), IsRound);

    /// <summary>Lays another sound over this one. A loop keeps its length; any other track grows as needed.</summary>
    public Track Add(Track other, float at = 0, float gain = 1)
    {
        var start = (int)MathF.Round(at * Rate);
        if (!IsRound && start + other.Samples.Length > Samples.Length)
        {
            var longer = Samples;
            Array.Resize(ref longer, start + other.Samples.Length);
            Samples = longer;
        }
        var (from, to) = (other.Samples, Samples);
        var place = IsRound ? (start % to.Length + to.Length) % to.Length : start;
        for (var i = 0; i < from.Length; i++)
        {
            if (place >= 0)
                to[place] += from[i] * gain;
            if (++place == to.Length && IsRound)
                place = 0;
        }
        return this;
    }

    public Track Gain(float gain)
    {
        foreach (ref var sample in Samples.AsSpan())
            sample *= gain;
        return this;
    }

    /// <summary>Changes the loudness over time.</summary>
    public Track Shape(Func<float, float> gain) => Over((sample, time) => sample * gain(time));

    /// <summary>Lets the sound die away like something that was struck: by 60 decibels in this many seconds.</summary>
    public Track Fall(float seconds)
    {
        double strength = 1, step = Math.Exp(-6.9 / seconds / Rate);
        foreach (ref var sample in Samples.AsSpan())
        {
            sample *= (float)strength;
            strength *= step;
        }
        return this;
    }

    public Track Rise(float seconds)
    {
        var count = Math.Min(Samples.Length, (int)(seconds * Rate));
        for (var i = 0; i < count; i++)
            Samples[i] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / count);
        return this;
    }

    /// <summary>Fades out over the last seconds.</summary>
    public Track End(float seconds)
    {
        var count = Math.Min(Samples.Length, (int)(seconds * Rate));
        for (var i = 0; i < count; i++)
            Samples[^(i + 1)] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / count);
        return this;
    }

    public Track Scale(float peak = 1)
    {
        var now = Peak;
        return now > 0 ? Gain(peak / now) : this;
    }

    /// <summary>Overloads the sound softly, so that it gets denser, like a loud thing on a small loudspeaker.</summary>
    public Track Drive(float amount)
    {
        Scale(amount);
        var most = MathF.Tanh(amount);
        return Over((sample, _) => MathF.Tanh(sample) / most);
    }

    /// <summary>Plays the sound at another speed, and so at another pitch.</summary>
    public Track Speed(float factor)
    {
        var result = new float[(int)MathF.Round(Samples.Length / factor)];
        // A loop must have a whole number of samples: its pitch is changed a little for that, so that it has no seam.
        var step = IsRound ? Samples.Length / (double)result.Length : factor;
        for (var i = 0; i < result.Length; i++)
        {
            var place = i * step;
            var whole = (int)place;
            var part = (float)(place - whole);
            var (a, b, c, d) = (At(whole - 1), At(whole), At(whole + 1), At(whole + 2));
            result[i] = b + 0.5f * part * (c - a + part * (2 * a - 5 * b + 4 * c - d + part * (3 * (b - c) + d - a)));
        }
        return new Track(result, IsRound);
    }

    /// <summary>Adds the echo of a place.</summary>
    /// <param name="share">Peak of the echo as a part of that of the sound.</param>
    public Track In(Room room, float share) => Add(room.Answer(this).Scale(Peak * share));

    /// <summary>Cuts off what nobody can hear at the end.</summary>
    public Track Trim(float below = 0.005f)
    {
        var last = Samples.Length - 1;
        var least = Peak * below;
        while (last > 0 && MathF.Abs(Samples[last]) < least)
            last--;
        return new Track(Samples[..(last + 1)], IsRound).End(Math.Min(0.03f, last / (float)Rate / 3));
    }

    public Track Cut(float from, float seconds)
    {
        var start = (int)(from * Rate);
        return new Track(Samples[start..Math.Min(Samples.Length, start + (int)(seconds * Rate))]);
    }

    private float At(int place) =>
        IsRound ? Samples[(place + Samples.Length) % Samples.Length] : place >= 0 && place < Samples.Length ? Samples[place] : 0;

    private Track Over(Func<float, float, float> change)
    {
        for (var i = 0; i < Samples.Length; i++)
            Samples[i] = change(Samples[i], i / (float)Rate);
        return this;
    }
}
