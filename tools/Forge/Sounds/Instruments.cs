namespace Forge.Sounds;

/// <summary>Single notes of instruments. Keys count half tones; 60 is the middle C.</summary>
public static class Instruments
{
    private const int TableSize = 2048;

    /// <summary>A section of strings: several players, none of them quite in tune, who swell into the note.</summary>
    public static Track Strings(int key, float seconds, float force, float swell = 0.35f)
    {
        var length = seconds + 0.5f;
        var form = Wave(key, overtone => 1 / MathF.Pow(overtone, 1.15f), 7000);
        var notes = new Track(length);
        for (var player = 0; player < 4; player++)
        {
            var (detune, sway, speed) = ((player - 1.5f) * 0.0021f, player * 1.7f, 4.9f + player * 0.23f);
            notes.Add(Track.Tone(length, time => Signals.Hertz(key) * (1 + detune + 0.0035f * Math.Min(1, time * 1.5f) * MathF.Sin(MathF.Tau * speed * time + sway)), form, player * 0.27f), gain: 0.25f);
        }
        return notes.LowSweep(time => 500 + 2900 * force * Math.Min(1, time / (swell + 0.1f))).Bell(480, 1, 2).Rise(Math.Min(swell, seconds * 0.6f)).End(0.5f)
            .Gain(force);
    }

    /// <summary>Short strokes of the bows.</summary>
    public static Track Staccato(int key, float force) =>
        Strings(key, 0.02f, 1, 0.008f).LowSweep(time => 350 + 3600 * force * MathF.Exp(time * -9)).Fall(0.55f).Gain(force * 1.5f);

    /// <summary>A horn from afar: louder notes are brighter, and a note is brightest just after it begins.</summary>
    public static Track Horn(int key, float seconds, float force)
    {
        var length = seconds + 0.18f;
        var form = Wave(key, overtone => 1 / MathF.Pow(overtone, 0.9f), 6500);
        var vibrato = (float time) => 0.0028f * Math.Clamp(time - 0.35f, 0, 1) * MathF.Sin(MathF.Tau * 4.8f * time);
        return Track.Tone(length, time => Signals.Hertz(key) * (1 - 0.012f * MathF.Exp(time * -35) + vibrato(time)), form)
            .LowSweep(time => Signals.Hertz(key) * (1.2f + force * (2.4f + 1.6f * MathF.Exp(time * -5)) * Math.Min(1, time * 16)), 0.8f)
            .Rise(0.045f).Shape(time => 0.82f + 0.18f * MathF.Exp(time * -4)).End(0.2f).Gain(force);
    }

    /// <summary>A soft piano, with felt before its strings.</summary>
    public static Track Piano(Dice dice, int key, float force)
    {
        var hertz = Signals.Hertz(key);
        var length = Math.Clamp(5.5f - (key - 40) * 0.06f, 1.6f, 5);
        var note = new Track(length);
        for (var overtone = 1; overtone <= 10 && hertz * overtone < 6500; overtone++)
        {
            // The strings are stiff: overtones lie a little too high, and each dies sooner than the one below.
            var pitch = hertz * overtone * MathF.Sqrt(1 + 0.0004f * overtone * overtone);
            var gain = MathF.Exp(overtone * (-0.95f + 0.45f * force)) * (overtone % 7 == 0 ? 0.3f : 1);
            var life = length / (1 + 0.35f * (overtone - 1));
            note.Add(Track.Ring(pitch, life), gain: gain).Add(Track.Ring(pitch * 1.0007f, life * 0.7f), gain: gain * 0.6f);
        }
        return note.Rise(0.004f).Add(Matter.Thud(dice, 170, 0.05f).Low(700), gain: 0.12f).End(0.2f).Gain(force);
    }

    /// <summary>A low voice below all others.</summary>
    public static Track Bass(int key, float seconds, float force) =>
        Track.Tone(seconds + 0.15f, _ => Signals.Hertz(key), Wave(key, overtone => overtone == 1 ? 1 : 0.5f / (overtone * overtone), 900)).Rise(0.03f).End(0.2f)
            .Gain(force);

    /// <summary>A large drum, struck with soft mallets.</summary>
    public static Track Drum(Dice dice, float force) =>
        Track.Tone(1.1f, time => 62 * (1 + 0.5f * MathF.Exp(time * -28))).Fall(0.95f).Add(Track.Ring(99, 0.4f), gain: 0.4f)
            .Add(Track.Noise(dice, 0.09f).Fall(0.07f).Low(500 + 1500 * force), gain: 0.7f * force).Rise(0.002f).Gain(force);

    /// <summary>A side drum, loose and far back.</summary>
    public static Track Snare(Dice dice, float force) =>
        Track.Noise(dice, 0.16f).Fall(0.14f).High(900).Low(6500).Add(Track.Tone(0.1f, time => 190 + 90 * MathF.Exp(time * -70)).Fall(0.09f), gain: 0.8f).Rise(0.001f)
            .Gain(force);

    /// <summary>
    /// One wave of a note, made of its overtones. Those that are too high for the file are left out, for they would come back as wrong low
    /// tones.
    /// </summary>
    private static Func<float, float> Wave(int key, Func<int, float> overtones, float highest)
    {
        var table = new float[TableSize + 1];
        for (var overtone = 1; overtone * Signals.Hertz(key) < highest; overtone++)
            for (var i = 0; i <= TableSize; i++)
                table[i] += overtones(overtone) * MathF.Sin(MathF.Tau * overtone * i / TableSize);
        return phase =>
        {
            var place = phase * TableSize;
            var whole = Math.Min((int)place, TableSize - 1);
            return table[whole] + (table[whole + 1] - table[whole]) * (place - whole);
        };
    }
}
