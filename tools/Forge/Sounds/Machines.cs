/*
 * Builds the noises of vehicles, alarms and a siren by layering the rings, thuds and grains of
 * Matter with tones and filtered noise. Write gives the book a name, a level in decibels and a
 * recipe for each sound; a recipe takes a Dice and returns a Track. Short recipes stand in Write
 * itself, longer ones in private methods, and Creak and Crash serve several sounds. Names that end
 * in -loop come from round tracks, so whatever repeats inside them has to fit their length a whole
 * number of times, or the seam is heard.
 */
namespace Forge.Sounds;

/// <summary>The sounds of vehicles except their motors, and of machines in the field.</summary>
public static class Machines
{
    /// <summary>
    /// Levels are offsets from a kind in Loudness, so a change there moves the whole group: a crash
    /// comes to -19 + 5 = -14 and a wreck to -9 - 3 = -12 decibels.
    /// </summary>
    public static void Write(SoundBook book)
    {
        book.Add("vehicles/start", 2, Loudness.Engine - 2, Starter);
        book.Add("vehicles/gear", 3, Loudness.Hands, dice =>
            Matter.Metal(dice, 520, 0.09f).Add(Matter.Thud(dice, 130, 0.1f)).Add(Matter.Metal(dice, 760, 0.07f), 0.09f, 0.7f).In(Room.Chamber, 0.3f));
        book.Add("vehicles/brake", 3, Loudness.Engine - 3, Brake);
        book.Add("vehicles/suspension", 4, Loudness.Impact - 2, dice =>
            Matter.Thud(dice, 68, 0.18f).Add(Matter.Metal(dice, 240, 0.12f), 0.01f, 0.3f).Add(Creak(dice, 0.3f, 420), 0.05f, 0.2f));
        book.Add("vehicles/crash", 4, Loudness.Impact + 5, dice => Crash(dice, 1));
        book.Add("vehicles/wreck", 2, Loudness.Blast - 3, dice =>
            Crash(dice, 2.2f).Add(Creak(dice, 1.4f, 190), 0.6f, 0.4f).Add(Matter.Metal(dice, 210, 0.8f), 1.1f, 0.4f));
        book.Add("vehicles/door", 2, Loudness.Hands + 3, dice =>
            Matter.Tick(dice, 1700).Gain(0.3f).Add(Matter.Thud(dice, 85, 0.16f), 0.05f).Add(Matter.Metal(dice, 310, 0.12f), 0.05f, 0.5f)
                .Add(Matter.Tick(dice, 2300), 0.07f, 0.4f));
        // The creak lasts 0.35 s and the clang starts at 0.36 s, so the lid is heard to move
        // before it lands.
        book.Add("vehicles/hatch", 2, Loudness.Hands + 4, dice =>
            Creak(dice, 0.35f, 340).Gain(0.3f).Add(Matter.Metal(dice, 260, 0.6f), 0.36f).Add(Matter.Thud(dice, 90, 0.2f), 0.36f).In(Room.Chamber, 0.3f));
        book.Add("vehicles/horn-jeep", Loudness.Signal + 3, dice => Horn(0.7f, 392, 494));
        book.Add("vehicles/horn-truck", Loudness.Signal + 4, dice => Horn(1.1f, 185, 233, 277));
        book.Add("vehicles/horn-boat", Loudness.Signal + 5, dice => Horn(1.9f, 98, 147).In(Room.Valley, 0.5f));
        book.Add("vehicles/turret-loop", Loudness.Engine - 6, Turret);
        // The pitch falls from 320 to 122 Hz in 0.22 s. A tone longer than about 0.35 s would take
        // this formula below zero.
        book.Add("vehicles/turret-stop", 2, Loudness.Hands, dice =>
            Track.Tone(0.22f, time => 320 - 900 * time, phase => phase * 2 - 1).Low(1500).End(0.2f).Gain(0.3f).Add(Matter.Thud(dice, 120, 0.08f), 0.14f));
        book.Add("vehicles/tracks-loop", Loudness.Engine - 2, Tracks);
        book.Add("vehicles/tyres-loop", Loudness.Engine - 8, Tyres);
        book.Add("vehicles/skid-loop", Loudness.Engine - 4, Skid);
        book.Add("vehicles/alarm-loop", Loudness.Signal - 2, dice => Pips(1, 0.5f, 0.24f, 880, 1175));
        book.Add("vehicles/locked-loop", Loudness.Signal - 4, dice => Pips(0.8f, 0.2f, 0.09f, 1480));
        book.Add("vehicles/locked-on-loop", Loudness.Signal - 3, dice => Pips(0.64f, 0.08f, 0.05f, 1760));
        book.Add("vehicles/flares", 2, Loudness.Impact, Flares);
        book.Add("vehicles/rocket-loop", Loudness.Engine, Rocket);
        // Tone and noise follow the same line from 1750 down to 658 Hz; change both together, or
        // whistle and hiss drift apart.
        book.Add("vehicles/bomb-fall", 2, Loudness.Engine - 2, dice =>
            Track.Tone(2.8f, time => 1750 - 390 * time).Add(Track.Noise(dice, 2.8f).BandSweep(time => 1750 - 390 * time, 8), gain: 1.2f).Rise(1.2f).End(0.1f));
        book.Add("vehicles/planing", 4, Loudness.Impact, dice => Matter.Thud(dice, 64, 0.25f).Add(Impacts.Splash(dice, 0.7f, 1.9f), 0.01f));
        book.Add("vehicles/water-loop", Loudness.Engine - 5, dice =>
            Track.Noise(dice, 3, round: true).Band(1100, 0.4f).Add(Matter.Through(Matter.Grains(dice, 3, _ => 220, round: true), 9, 480, 800, 1300), gain: 0.6f));
        book.Add("signals/siren-loop", Loudness.Signal + 3, Siren);
    }

    private static Track Creak(Dice dice, float seconds, float hertz)
    {
        // Metal that sticks and slips creaks: a row of small knocks whose pace changes.
        var (creak, pace) = (new Track(seconds), dice.Range(90f, 130f));
        // The sine runs from 0 to 5 radians, so the pace rises from 0.7 to 1.3 times its base and
        // then drops to 0.1. The factor must stay above zero: below it the step would be negative
        // and time would run backwards.
        for (var time = 0f; time < seconds; time += 1 / (pace * (0.7f + 0.6f * MathF.Sin(time * 5 / seconds))))
            creak.Add(Matter.Metal(dice, hertz, 0.03f), time, dice.Range(0.3f, 0.5f));
        return creak.Rise(seconds * 0.3f).End(seconds * 0.4f).Scale();
    }

    private static Track Starter(Dice dice)
    {
        var start = Track.Tone(0.75f, time => 145 + 12 * MathF.Sin(MathF.Tau * 9 * time), phase => phase * 2 - 1).Low(1400).Gain(0.25f);
        // The volume swings between 0.2 and 1 at the same 9 Hz as the pitch, so the motor strains
        // and eases as one.
        start.Shape(time => 0.6f + 0.4f * MathF.Sin(MathF.Tau * 9 * time)).Add(Matter.Metal(dice, 900, 0.08f), 0, 0.6f).End(0.1f);
        // The engine catches while the motor still turns. Pauses shrink by a tenth: thuds come at
        // 0.68, 0.765, 0.842 and so on. The floor of 0.03 s also ends the loop, for without it the
        // pauses would add up to 0.85 s at most and time would never pass 1.53. From about 1.28 s
        // on the thuds weaken.
        for (float time = 0.68f, pause = 0.085f; time < 1.6f; time += pause, pause = Math.Max(0.03f, pause * 0.9f))
            start.Add(Matter.Thud(dice, 82, 0.1f), time, dice.Range(0.6f, 0.9f) * Math.Min(1, (1.9f - time) * 1.6f));
        return start.In(Room.Chamber, 0.3f);
    }

    private static Track Brake(Dice dice)
    {
        var pitch = dice.Range(1500f, 2100f);
        // The squeal and its noise band sink together by 198 Hz in 0.9 s; the tone also trembles
        // by 14 Hz, about 30 times a second.
        return Track.Tone(0.9f, time => pitch - 220 * time + 14 * MathF.Sin(time * 190)).Gain(0.25f)
            .Add(Track.Noise(dice, 0.9f).BandSweep(time => pitch - 220 * time, 14))
            .Add(Track.Noise(dice, 0.9f).Band(600, 0.6f), gain: 0.5f).Rise(0.12f).End(0.5f);
    }

    /// <summary>
    /// A larger size makes the crash deeper, longer and richer in parts: size 1 gives a thud of 62
    /// Hz for 0.3 s and 9 pieces, size 2.2 about 42 Hz for 0.66 s and 20 pieces.
    /// </summary>
    private static Track Crash(Dice dice, float size)
    {
        var crash = Matter.Thud(dice, 62 / MathF.Sqrt(size), 0.3f * size).Add(Track.Noise(dice, 0.25f).Fall(0.18f).Low(3500), 0, 0.9f);
        // Squaring the draw crowds the pieces towards the first blow: a draw of 0.5 lands at a
        // quarter of the span.
        for (var i = 0; i < 9 * size; i++)
            crash.Add(Matter.Metal(dice, dice.Range(150f, 1300f) / size, dice.Range(0.15f, 0.6f)), dice.Value * dice.Value * 0.35f * size, dice.Range(0.2f, 0.7f));
        // The shards come in after Drive, so they pass through the room but not through Drive.
        return crash.Drive(2.2f).Add(Impacts.Shards(dice), 0.05f, 0.18f).In(Room.Field, 0.3f);
    }

    private static Track Horn(float seconds, params float[] tones)
    {
        var horn = new Track(seconds);
        // The wave is 1 for 35% of a turn and -0.54 for the rest, which nearly cancels out, so
        // there is hardly any constant offset. Each tone starts 3% flat and is all but on pitch
        // after a tenth of a second.
        foreach (var tone in tones)
            horn.Add(Track.Tone(seconds, time => tone * (1 - 0.03f * MathF.Exp(time * -40)), phase => phase < 0.35f ? 1 : -0.54f));
        return horn.Bell(1100, 1, 8).Bell(2600, 1.5f, 5).Low(4800).Drive(1.5f).Rise(0.02f).End(0.06f).In(Room.Field, 0.3f);
    }

    private static Track Turret(Dice dice)
    {
        const float length = 2;
        var turret = new Track(length, round: true);
        for (var overtone = 1; overtone <= 9; overtone++)
        {
            // A multiple of 164 Hz makes whole waves in 2 s, and the 11 Hz wobble makes 22, so the
            // end meets the beginning. A new length or pitch has to keep both products whole.
            var pitch = 164 * overtone;
            turret.Add(Track.Of(length, time => MathF.Sin(MathF.Tau * pitch * time + 0.35f * MathF.Sin(MathF.Tau * 11 * time))), gain: 1 / MathF.Pow(overtone, 0.9f));
        }
        return turret.Band(900, 0.5f).Add(Matter.Through(Matter.Grains(dice, length, _ => 55, round: true), 8, 700, 1500), gain: 0.25f)
            .Add(Track.Noise(dice, length, round: true).Band(1700, 0.6f), gain: 0.08f);
    }

    private static Track Tracks(Dice dice)
    {
        const int links = 44;
        const float pause = 0.062f;
        var tracks = new Track(links * pause, round: true);
        for (var link = 0; link < links; link++)
        {
            // Up to 5 ms early or late keeps the rhythm from being stiff. Link 0 can fall before
            // zero, so this relies on Add taking a negative time on a round track.
            var time = link * pause + dice.Range(-0.005f, 0.005f);
            tracks.Add(Matter.Metal(dice, dice.Range(380f, 560f), 0.11f), time, dice.Range(0.35f, 0.7f))
                .Add(Matter.Thud(dice, dice.Range(75f, 110f), 0.09f), time, dice.Range(0.5f, 0.9f));
            // Links 3, 14, 25 and 36 creak. As 44 is a multiple of 11, the gap across the seam is
            // 11 links too.
            if (link % 11 == 3)
                tracks.Add(Creak(dice, 0.22f, 1250), time, 0.12f);
        }
        return tracks.Add(Track.Noise(dice, tracks.Length, round: true).Low(350), gain: 0.8f).Drive(1.5f);
    }

    private static Track Tyres(Dice dice)
    {
        // The drift spans the same 3 s as the noise; with another length it would not be back at
        // its first value when the loop starts again.
        var drift = Nature.Drift(dice, 3, 12);
        return Track.Noise(dice, 3, round: true).Low(500).High(60).Shape(time => 0.6f + 0.4f * drift(time))
            .Add(Matter.Through(Matter.Grains(dice, 3, _ => 420, round: true), 3, 1100, 2300, 3900), gain: 0.3f);
    }

    private static Track Skid(Dice dice)
    {
        // One drift moves both bands, 950 to 1110 and 1320 to 1520 Hz, so the two squeals rise and
        // fall together.
        var drift = Nature.Drift(dice, 3, 20);
        return Track.Noise(dice, 3, round: true).BandSweep(time => 950 + 160 * drift(time), 7)
            .Add(Track.Noise(dice, 3, round: true).BandSweep(time => 1320 + 200 * drift(time), 9), gain: 0.6f)
            .Add(Track.Noise(dice, 3, round: true).Band(2600, 0.5f), gain: 0.25f);
    }

    /// <summary>
    /// The pattern closes only if seconds is a multiple of pause and the number of pips a multiple
    /// of the number of tones: 1 s with a pause of 0.5 s gives two pips, 880 and then 1175 Hz.
    /// </summary>
    private static Track Pips(float seconds, float pause, float length, params float[] tones)
    {
        var pips = new Track(seconds, round: true);
        // Rounding absorbs float error: were 0.64 / 0.08 a hair above 8, the bare quotient would
        // let in a ninth pip.
        for (var i = 0; i < MathF.Round(seconds / pause); i++)
        {
            var tone = tones[i % tones.Length];
            pips.Add(Track.Of(length, time => MathF.Sin(MathF.Tau * tone * time) + 0.25f * MathF.Sin(MathF.Tau * tone * 3 * time)).Rise(0.006f)
                .End(0.02f), i * pause);
        }
        return pips;
    }

    private static Track Flares(Dice dice)
    {
        var flares = new Track(1);
        // The shots come 0.13 s apart but each hiss lasts 0.7 s, sinking from 3400 to 1650 Hz, so
        // the hisses overlap.
        for (var i = 0; i < 6; i++)
            flares.Add(Matter.Thud(dice, 190, 0.07f).Add(Track.Noise(dice, 0.7f).BandSweep(time => 3400 - 2500 * time, 0.8f).Rise(0.02f)
                .Fall(0.7f), 0.01f, 0.5f), i * 0.13f, dice.Range(0.7f, 1));
        return flares.In(Room.Field, 0.3f);
    }

    private static Track Rocket(Dice dice)
    {
        // 130 turns in 2.5 s are 52 a second, a rough flutter where the tyres, with 4 a second,
        // only sway.
        var tear = Nature.Drift(dice, 2.5f, 130);
        return Track.Noise(dice, 2.5f, round: true).Low(1300).Shape(time => 0.35f + 0.65f * tear(time))
            .Add(Track.Noise(dice, 2.5f, round: true).Band(3200, 0.5f), gain: 0.25f).Drive(1.8f);
    }

    /// <summary>A siren: a turning drum with holes, which takes time to speed up and to slow down.</summary>
    private static Track Siren(Dice dice)
    {
        const float length = 6;
        var siren = new Track(length, round: true);
        float phase = 0;
        // The mean pitch is chosen so that one round holds whole waves.
        for (var i = 0; i < siren.Samples.Length; i++)
        {
            siren.Samples[i] = MathF.Tanh(2.2f * MathF.Sin(MathF.Tau * phase)) + 0.5f * MathF.Sin(MathF.Tau * phase * 1.5f);
            // The pitch goes from 320 Hz at the ends to 540 Hz in the middle; the mean of 430
            // makes 2580 waves in 6 s. The phase wraps at 2 because the second tone runs 1.5 times
            // as fast: it ends 3 whole waves there, but at 1 it would jump by half a wave.
            phase = (phase + (430 - 110 * MathF.Cos(MathF.Tau * i / siren.Samples.Length)) / Track.Rate) % 2;
        }
        return siren.Low(2600).In(Room.Valley, 0.9f);
    }
}
