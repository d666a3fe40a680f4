/*
 * Builds the sounds of haunted nights: long loops of tones, filtered noise and chimes, and single
 * cries. Write registers them and mixes the cries on the spot from Howl, a sawtooth that slides
 * between two pitches with a layer of noise around their middle. Whisper serves both as a round
 * loop and as a plain layer under the last cry. In the loops, tones and swells must fit a whole
 * number of times into the length.
 */
namespace Forge.Sounds;

/// <summary>Sounds of haunted nights.</summary>
public static class Haunting
{
    public static void Write(SoundBook book)
    {
        book.Add("haunting/night-loop", Loudness.Nature + 5, Night);
        book.Add("haunting/wisp-loop", Loudness.Nature + 8, Wisp);
        book.Add("haunting/whisper-loop", Loudness.Nature + 6, dice => Whisper(dice, 7, round: true));
        book.Add("haunting/gather-loop", Loudness.Engine, Gather);
        // The noise falls from 2600 to 920 Hz within its 0.4 s. The line would reach zero at about
        // 0.62 s, so a longer noise needs a flatter slope.
        book.Add("haunting/throw", Loudness.Shot - 3, dice => Howl(dice, 0.7f, 520, 210).Add(Track.Noise(dice, 0.4f).BandSweep(time => 2600 - 4200 * time, 3).Fall(0.4f), gain: 0.5f).In(Room.Field, 0.4f));
        book.Add("haunting/strike", Loudness.Shot, dice => Howl(dice, 1.2f, 260, 70).Drive(2).Add(Matter.Thud(dice, 60, 0.6f), gain: 1.4f).In(Room.Valley, 0.5f));
        // The two voices start only 15 Hz apart and drift away from each other, towards 820 and
        // 610 Hz.
        book.Add("haunting/pain", Loudness.Cry + 2, dice => Howl(dice, 1.5f, 340, 820).Add(Howl(dice, 1.3f, 355, 610), 0.08f, 0.7f).In(Room.Valley, 0.6f));
        book.Add("haunting/gone", Loudness.Blast, dice => Howl(dice, 2.6f, 900, 60).Add(Whisper(dice, 2.5f).Fall(2), gain: 0.5f).Add(Matter.Thud(dice, 45, 1.2f), gain: 2).Drive(1.6f).In(Room.Valley, 0.8f));
    }

    /// <summary>A haunted night: two low tones that rub, wind in keyholes, and somebody who knocks far away.</summary>
    private static Track Night(Dice dice)
    {
        const float length = 24;
        // Three separate curves over the whole loop, so that tones and winds swell independently.
        // Each wind uses its own curve for pitch and loudness alike, and squaring the high one
        // leaves it nearly silent at low values: 0.3 becomes 0.09.
        var (low, high, swell) = (Nature.Drift(dice, length, 9), Nature.Drift(dice, length, 11), Nature.Drift(dice, length, 5));
        var night = new Track(length, round: true);
        // The tones have whole waves in the length of the loop, so that it has no seam.
        foreach (var (hertz, gain) in new[] { (55f, 0.3f), (58.25f, 0.28f), (110.125f, 0.11f), (155.5f, 0.05f) })
            night.Add(Track.Of(length, time => MathF.Sin(MathF.Tau * hertz * time) * (0.4f + 0.6f * swell(time))), gain: gain);
        night.Add(Track.Noise(dice, length, round: true).BandSweep(time => 380 + 190 * low(time), 26).Shape(time => 0.2f + low(time)).Scale(), gain: 0.34f);
        night.Add(Track.Noise(dice, length, round: true).BandSweep(time => 1250 + 420 * high(time), 34).Shape(time => high(time) * high(time)).Scale(), gain: 0.16f);
        foreach (var (time, gain) in new[] { (5.1f, 0.5f), (5.75f, 0.35f), (14.6f, 0.4f), (20.2f, 0.55f), (20.7f, 0.3f), (21.5f, 0.2f) })
            night.Add(Matter.Wood(dice, dice.Range(150f, 210f), 0.5f).Low(900).Scale().In(Room.Hall, 0.9f), time, gain * 0.3f);
        return night;
    }

    /// <summary>The ringing of small glasses.</summary>
    private static Track Wisp(Dice dice)
    {
        const float length = 8;
        var wisp = new Track(length, round: true);
        // Notes of one pentatonic scale on D, so that chimes which overlap by chance still sound
        // well together. They may start anywhere in the loop and ring for up to 2.4 s, past its
        // end, which is why the track is round.
        float[] notes = [1174.7f, 1396.9f, 1568, 1760, 2093, 2349.3f];
        for (var i = 0; i < 22; i++)
            wisp.Add(Track.Ring(dice.Pick(notes), dice.Range(1.2f, 2.4f)).Rise(0.02f), dice.Range(0, length), dice.Range(0.1f, 0.5f));
        return wisp.In(Room.Hall, 0.8f);
    }

    /// <summary>Somebody reads aloud, too softly to be understood.</summary>
    private static Track Whisper(Dice dice, float length, bool round = false)
    {
        var whisper = new Track(length, round);
        // The last syllable starts more than 0.4 s before the end and lasts 0.22 s at most, so no
        // syllable is cut at the seam. A length of 0.4 s or less would give silence.
        for (var time = 0f; time < length - 0.4f; time += dice.Range(0.1f, 0.34f))
        {
            var (vowel, seconds) = (dice.Range(500f, 1500f), dice.Range(0.08f, 0.22f));
            whisper.Add(Track.Noise(dice, seconds).Band(vowel, 5).Add(Track.Noise(dice, seconds).Band(vowel * 2.3f, 7), gain: 0.7f).Rise(seconds * 0.3f).End(seconds * 0.5f), time, dice.Range(0.3f, 1));
        }
        return whisper.In(Room.Chamber, 0.5f);
    }

    /// <summary>Fire that gathers in one place.</summary>
    private static Track Gather(Dice dice)
    {
        // With 2 s, any whole number of hertz closes the loop, for example 82 * 2 = 164 waves. The
        // last layer multiplies 329 Hz by a plain 5 Hz sine, which is heard as two tones, 324 and
        // 334 Hz, that beat against each other.
        const float length = 2;
        return Track.Noise(dice, length, round: true).BandSweep(time => 900 + 500 * MathF.Sin(MathF.Tau * 4 * time), 4).Scale()
            .Add(Track.Of(length, time => MathF.Sin(MathF.Tau * 82 * time) * (0.6f + 0.4f * MathF.Sin(MathF.Tau * 8 * time))), gain: 0.7f)
            .Add(Track.Of(length, time => MathF.Sin(MathF.Tau * 329 * time) * MathF.Sin(MathF.Tau * 5 * time)), gain: 0.35f);
    }

    /// <summary>A ghostly voice that slides from one pitch to another.</summary>
    private static Track Howl(Dice dice, float length, float from, float to) =>
        Track.Tone(length, time => (from + (to - from) * MathF.Pow(time / length, 0.7f)) * (1 + 0.03f * MathF.Sin(time * 47)), phase => 2 * phase - 1)
            .Bell(700, 2, 9).Bell(1250, 3, 8).Low(3200).Add(Track.Noise(dice, length).Band((from + to) / 2, 3), gain: 0.8f).Rise(0.05f).Fall(length * 1.6f).End(length * 0.3f);
}
