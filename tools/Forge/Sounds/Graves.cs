/*
 * Builds the graveyard sounds from wood, thuds, metal, noise and tones, and gives them to the book
 * by name. Write hands over functions rather than finished tracks, and they take their chance
 * pitches and times from the dice they are called with. Bone is the building block shared by Walk,
 * FallApart and Threat. Sounds named -loop are built to repeat, on round tracks and with steady
 * tones that fit whole waves into the length.
 */
namespace Forge.Sounds;

/// <summary>The walking skeletons, the coffins that they come out of, and the altar that calls them.</summary>
public static class Graves
{
    public static void Write(SoundBook book)
    {
        book.Add("graves/bones-loop", Loudness.Step + 4, Walk);
        book.Add("graves/break", 4, Loudness.Impact - 2, FallApart);
        book.Add("graves/near", 5, Loudness.Cry - 4, Threat);
        book.Add("graves/rise", 3, Loudness.Impact, Rise);
        book.Add("graves/field-loop", Loudness.Nature + 5, Hum);
        book.Add("graves/burst", Loudness.Blast - 1, Burst);
        book.Add("graves/outside-loop", Loudness.Signal, Warning);
        book.Add("graves/altar-loop", Loudness.Nature + 4, Choir);
        book.Add("graves/over", Loudness.Signal + 3, dice => Instruments.Drum(dice, 1).Add(Matter.Metal(dice, 62, 3.4f), 0, 0.5f).In(Room.Hall, 0.8f));
    }

    /// <summary>The sound of a bone: dry, hollow and short.</summary>
    private static Track Bone(Dice dice, float size = 1) => Matter.Wood(dice, dice.Range(620f, 1350f) / size, 0.045f * size).Add(Matter.Tick(dice, dice.Range(2200f, 3400f), 0.006f), gain: 0.5f);

    /// <summary>Two steps of a skeleton: its feet, and the rattle of its other bones.</summary>
    private static Track Walk(Dice dice)
    {
        // Four footfalls lie 0.31 s apart, so the loop comes back to its first one in step. Their
        // bones have size 1.7, which lowers 620 to 1350 Hz to about 365 to 794 and makes them
        // longer than the rattle.
        const float length = 1.24f;
        var walk = new Track(length, round: true);
        for (var step = 0; step < 4; step++)
        {
            var time = step * length / 4;
            walk.Add(Bone(dice, 1.7f), time, 0.9f);
            for (var i = 0; i < 4; i++)
                walk.Add(Bone(dice), time + dice.Range(0.02f, 0.22f), dice.Range(0.15f, 0.5f));
        }
        return walk;
    }

    private static Track FallApart(Dice dice)
    {
        var pile = Bone(dice, 2.2f).Add(Matter.Thud(dice, 150, 0.08f), 0, 0.6f);
        for (var i = 0; i < 16; i++)
        {
            // Squaring crowds the bones towards the start: a draw of 0.5 lands at 0.21 s instead
            // of 0.43. Later bones are quieter as well, by a factor of 0.32 at 0.85 s.
            var time = dice.Value * dice.Value * 0.85f;
            pile.Add(Bone(dice, dice.Range(0.8f, 1.8f)), time, dice.Range(0.25f, 0.9f) * (1 - 0.8f * time));
        }
        return pile.In(Room.Field, 0.2f);
    }

    /// <summary>A skeleton's threat: hissing air instead of a voice, and chattering teeth.</summary>
    private static Track Threat(Dice dice)
    {
        var seconds = dice.Range(0.6f, 1);
        var (from, to) = (dice.Range(380f, 560f), dice.Range(220f, 330f));
        // Glides from one pitch to the other over the whole length, with a wobble of 40 Hz about
        // 6.5 times a second. The bands at 2.7 and 6.1 times the pitch follow the same curve, so
        // the three move as one voice.
        float Pitch(float time) => from + (to - from) * time / seconds + 40 * MathF.Sin(time * 41);
        var voice = Track.Noise(dice, seconds).BandSweep(Pitch, 7).Add(Track.Noise(dice, seconds).BandSweep(time => Pitch(time) * 2.7f, 6), gain: 0.7f).Add(Track.Noise(dice, seconds).BandSweep(time => Pitch(time) * 6.1f, 5), gain: 0.4f)
            .Shape(time => 0.55f + 0.45f * MathF.Sin(time * 74)).Rise(0.12f).End(0.35f).Scale().Drive(1.8f);
        // The teeth are added after Shape and End, so neither the tremor nor the fade touches
        // them.
        for (var time = dice.Range(0.1f, 0.3f); time < seconds; time += dice.Range(0.055f, 0.085f))
            voice.Add(Bone(dice, 0.7f), time, 0.3f);
        return voice.In(Room.Field, 0.3f);
    }

    /// <summary>A coffin rises: earth gives way in four pushes, somebody knocks, boards fall.</summary>
    private static Track Rise(Dice dice)
    {
        // The groups follow each other within 3.4 s: pushes from 0 to 1.5, knocks from 2.06, a
        // heavy blow at 2.5 and boards from 2.9 to 3.035. If one group moves, those after it must
        // move too.
        var grave = new Track(3.4f);
        for (var push = 0; push < 4; push++)
        {
            grave.Add(Matter.Scrape(dice, 0.42f, 210, 130).Low(1500), push * 0.5f, 0.5f).Add(Matter.Thud(dice, 62, 0.3f), push * 0.5f + 0.25f, 0.5f);
            grave.Add(Impacts.Rain(dice, 0.5f, 900, 1700, 2900), push * 0.5f + 0.1f, 0.2f);
        }
        foreach (var time in new[] { 2.06f, 2.2f, 2.34f })
            grave.Add(Matter.Wood(dice, 190, 0.16f), time, 0.8f);
        grave.Add(Matter.Thud(dice, 85, 0.4f), 2.5f, 1).Add(Matter.Wood(dice, 260, 0.2f), 2.52f, 0.8f);
        for (var board = 0; board < 4; board++)
            grave.Add(Matter.Wood(dice, dice.Range(130f, 230f), 0.25f).Add(Matter.Thud(dice, 100, 0.1f), 0, 0.6f), 2.9f + board * 0.045f, 0.7f);
        return grave.In(Room.Field, 0.25f);
    }

    /// <summary>Tones that beat against each other, with whole waves so that the loop closes.</summary>
    private static Track Hum(Dice dice)
    {
        // Each frequency times 8 s gives a whole number, such as 73.5 * 8 = 588 waves, and the
        // swells make whole turns too. A new length or tone must keep to this, or the seam will
        // click.
        const float length = 8;
        var air = Track.Noise(dice, length, round: true).Band(640, 9).Scale(0.18f);
        foreach (var (hertz, turns, gain) in new[] { (73.5f, 3, 0.5f), (110.25f, 4, 0.35f), (147, 5, 0.22f), (220.5f, 7, 0.12f), (441.5f, 9, 0.05f) })
            air.Add(Track.Of(length, time => MathF.Sin(MathF.Tau * hertz * time) * (0.6f + 0.4f * MathF.Sin(MathF.Tau * turns * time / length))), gain: gain);
        return air;
    }

    /// <summary>The force field swells for a second and a half before it bursts.</summary>
    private static Track Burst(Dice dice)
    {
        const float breath = 1.5f;
        // The noise climbs from 160 to 2560 Hz and the tone from 60 to 540, while the loudness
        // holds back: halfway through it is only about 0.22 of its peak.
        var pull = Track.Noise(dice, breath).BandSweep(time => 160 * MathF.Pow(16, time / breath), 2.5f).Add(Track.Tone(breath, time => 60 * MathF.Pow(9, time / breath)), gain: 0.4f)
            .Shape(time => MathF.Pow(time / breath, 2.2f)).End(0.02f).Scale(0.5f);
        var blast = Track.Tone(2.6f, time => 34 + 90 * MathF.Exp(time * -9)).Fall(2.2f).Add(Track.Noise(dice, 2.4f).LowSweep(time => 300 + 6500 * MathF.Exp(time * -6)).Fall(1.8f), gain: 1.1f).Drive(2.4f);
        foreach (var hertz in new[] { 294, 441, 588.5f })
            blast.Add(Track.Ring(hertz, 2.4f), 0.02f, 0.1f);
        return pull.Add(blast, breath).In(Room.Hall, 0.4f);
    }

    /// <summary>A warning: a beating heart and an unpleasant tone.</summary>
    private static Track Warning(Dice dice)
    {
        const float length = 1.6f;
        var heart = new Track(length, round: true);
        foreach (var (time, gain) in new[] { (0f, 1f), (0.24f, 0.7f), (0.8f, 1), (1.04f, 0.7f) })
            heart.Add(Matter.Thud(dice, 52, 0.22f), time, gain);
        // Both tones fit the loop, with 996 and 1056 waves in 1.6 s. Their swell is zero at 0 and
        // 0.8 s, where a heartbeat starts, and full at 0.4 and 1.2 s.
        foreach (var hertz in new[] { 622.5f, 660 })
            heart.Add(Track.Of(length, time => MathF.Sin(MathF.Tau * hertz * time) * (0.5f - 0.5f * MathF.Cos(MathF.Tau * 2 * time / length))), gain: 0.1f);
        return heart;
    }

    /// <summary>Voices of nobody, made of soft strings.</summary>
    private static Track Choir(Dice dice)
    {
        const float length = 9;
        var choir = new Track(length, round: true);
        // Two minor chords, the second a half tone lower. Strings adds 0.5 s to each note, so the
        // first chord fades under the second, and the second lasts until 9.3 s, beyond the 9 s of
        // the loop; hence the round track.
        foreach (var (key, start, seconds) in new[] { (57, 0f, 4.2f), (60, 0.2f, 4.2f), (64, 0.4f, 3.8f), (56, 4.5f, 4.2f), (59, 4.6f, 4.2f), (63, 4.8f, 3.6f) })
            choir.Add(Instruments.Strings(key, seconds, 0.5f, 1.1f).Low(900).In(Room.Hall, 0.9f), start, 0.3f);
        return choir;
    }
}
