namespace Forge.Sounds;

/// <summary>
/// Cries of pain and effort, and the syllables of the radio. Pulses of the vocal cords and breath make a rough voice, which goes through
/// the resonances of a mouth that opens and closes again. Cries are short, strained and full of breath, or they would sound like singing.
/// </summary>
public static class Voices
{
    /// <summary>Resonances of the vowels that people cry with, for a grown man.</summary>
    private static readonly Dictionary<char, float[]> vowels = new()
    {
        ['a'] = [760, 1210, 2520, 3500],
        ['u'] = [620, 1130, 2400, 3400],
        ['o'] = [540, 880, 2420, 3350],
        ['e'] = [520, 1500, 2480, 3500],
        ['m'] = [280, 1000, 2200, 3300],
    };

    /// <summary>How the voice moves in one cry.</summary>
    /// <param name="From">Pitch at the beginning; it passes <paramref name="Top"/> and ends at <paramref name="To"/>.</param>
    /// <param name="Mouth">Vowels that the mouth goes through.</param>
    private sealed record Cry(string Mouth, float Seconds, float From, float Top, float To, float Strain, float Breath);

    public static void Write(SoundBook book)
    {
        // Soldiers die with one of the first three cries.
        Cry[] deaths = [new("uaau", 0.75f, 190, 285, 115, 0.8f, 0.4f), new("eaum", 0.55f, 210, 250, 120, 0.7f, 0.5f), new("oau", 0.95f, 160, 235, 88, 0.9f, 0.55f),
            new("uam", 0.42f, 175, 205, 105, 0.7f, 0.6f), new("aau", 0.85f, 230, 330, 130, 0.85f, 0.4f), new("oum", 0.6f, 140, 165, 80, 0.6f, 0.7f)];
        for (var i = 0; i < deaths.Length; i++)
        {
            var cry = deaths[i];
            book.Add($"voices/death-{i + 1}", Loudness.Cry, dice => Speak(dice, cry).Add(Exhale(dice, 0.5f), cry.Seconds * 0.85f, 0.22f).In(Room.Field, 0.25f));
        }
        book.Add("voices/pain", 6, Loudness.Cry - 3, dice =>
            Speak(dice, new(dice.Pick(["ua", "uam", "eu", "oum"]), dice.Range(0.2f, 0.36f), dice.Range(150f, 190f), dice.Range(185f, 230f), dice.Range(105f, 130f), 0.65f, 0.5f)).In(Room.Field, 0.18f));
        book.Add("voices/effort", 4, Loudness.Cry - 8, dice =>
            Speak(dice, new(dice.Pick(["mu", "um", "eu"]), dice.Range(0.14f, 0.24f), 120, dice.Range(130f, 150f), 95, 0.4f, 0.9f)));
        book.Add("voices/breath", 4, Loudness.Cry - 12, dice => Exhale(dice, 0.45f).Speed(1.25f).Rise(0.15f).Add(Exhale(dice, 0.6f), 0.55f, 0.8f));
        book.Add("voices/cough", 2, Loudness.Cry - 6, dice =>
            Speak(dice, new("ue", 0.16f, 150, 165, 110, 0.9f, 1.6f)).Add(Speak(dice, new("um", 0.2f, 140, 150, 95, 0.9f, 1.6f)), 0.3f, 0.8f));
        // One syllable for each speaker; the radio plays it at another pitch each time.
        foreach (var (name, pitch, size) in new[] { ("deep", 118, 1.16f), ("man", 150, 1.05f), ("bright", 185, 1), ("woman", 235, 0.94f) })
            book.Add($"radio/voice-{name}", Loudness.Screen, dice =>
                Speak(dice, new("ae", 0.075f, pitch, pitch * 1.06f, pitch * 0.94f, 0.1f, 0.15f), size).High(420).High(420).Low(2900).Low(2900).Drive(2.2f));
    }

    private static Track Exhale(Dice dice, float seconds) =>
        Mouth(Track.Noise(dice, seconds), "eu", seconds, 0.97f).High(350).Rise(seconds * 0.2f).End(seconds * 0.7f).Scale();

    /// <param name="mouth">Size of the mouth: 1 is that of a grown man, 0 gives each voice another one.</param>
    private static Track Speak(Dice dice, Cry cry, float mouth = 0)
    {
        var (seconds, size) = (cry.Seconds, mouth > 0 ? mouth : dice.Range(0.93f, 1.05f));
        float Pitch(float time)
        {
            var part = time / seconds;
            return part < 0.22f ? Maths.Lerp(cry.From, cry.Top, MathF.Sin(part / 0.22f * MathF.PI / 2)) : Maths.Lerp(cry.Top, cry.To, MathF.Pow((part - 0.22f) / 0.78f, 1.3f));
        }

        // Under strain the vocal cords swing unevenly: each period differs, and every second one is weaker.
        var cords = new Track(seconds);
        var breath = Track.Noise(dice, seconds).High(900);
        float phase = 0, shake = 1, strength = 1;
        var odd = false;
        for (var i = 0; i < cords.Samples.Length; i++)
        {
            var time = i / (float)Track.Rate;
            phase += Pitch(time) * shake / Track.Rate;
            if (phase >= 1)
            {
                phase -= 1;
                odd = !odd;
                shake = 1 + dice.Range(-0.045f, 0.045f) * (0.4f + cry.Strain);
                strength = dice.Range(0.8f, 1) * (odd ? 1 - 0.3f * cry.Strain : 1);
            }
            // The vocal cords are open for the first part of a period; they shut much faster than they open.
            var open = phase < 0.6f ? phase / 0.6f : 0;
            cords.Samples[i] = strength * (open * open * (3 - 4 * open)) + breath.Samples[i] * cry.Breath * (0.1f + 0.24f * open);
        }
        var voice = Mouth(cords, cry.Mouth, seconds, size);
        voice.Drive(1 + cry.Strain * 1.2f).High(140);
        return voice.Rise(0.018f).Shape(time => 1 - 0.55f * MathF.Pow(time / seconds, 2)).End(seconds * 0.4f);
    }

    private static Track Mouth(Track cords, string vowelsOnTheWay, float seconds, float size)
    {
        var voice = new Track(seconds);
        float[] gains = [1, 0.85f, 0.6f, 0.36f];
        for (var i = 0; i < gains.Length; i++)
        {
            var resonance = i;
            float Pitch(float time)
            {
                var place = Math.Clamp(time / seconds, 0, 0.9999f) * (vowelsOnTheWay.Length - 1);
                var (here, next) = (vowels[vowelsOnTheWay[(int)place]], vowels[vowelsOnTheWay[(int)place + 1]]);
                return Maths.Lerp(here[resonance], next[resonance], place - (int)place) / size;
            }
            voice.Add(cords.Copy().BandSweep(Pitch, 6 + i * 2), gain: gains[i]);
        }
        return voice;
    }
}
