/*
 * Hands the sound book a recipe for each explosion, rubble and fire sound, as a function from dice
 * to track. Report makes the bang itself; Near, Far and the water blast add surroundings to it,
 * and Debris serves both alone and inside Near and Collapse. Calls on a track change it in place,
 * so the order of filters, drive and additions is part of the sound.
 */
namespace Forge.Sounds;

/// <summary>Explosions, the dirt and rubble that fall down after them, and fire.</summary>
public static class Blasts
{
    public static void Write(SoundBook book)
    {
        // Size does not scale loudness directly. Its roots stretch times and lower pitches further
        // down, so a large blast is longer and deeper.
        foreach (var (name, size) in new[] { ("small", 1f), ("middle", 1.7f), ("large", 3f) })
        {
            book.Add($"blasts/{name}", 3, Loudness.Blast, dice => Near(dice, size));
            book.Add($"blasts/{name}-far", 2, Loudness.Far + 2, dice => Far(dice, size));
        }
        book.Add("blasts/water", 2, Loudness.Blast - 2, dice =>
            Report(dice, 1.5f).Low(1600).Add(Impacts.Splash(dice, 2.2f, 2.2f), 0.05f, 1.2f).In(Room.Field, 0.3f));
        book.Add("blasts/debris", 4, Loudness.Impact, dice => Debris(dice, 1.8f));
        book.Add("blasts/collapse", 2, Loudness.Impact + 5, Collapse);
        book.Add("blasts/smoke", 2, Loudness.Impact - 2, dice =>
            Matter.Thud(dice, 140, 0.1f).Add(Track.Noise(dice, 2.4f).BandSweep(time => 2600 - 500 * time, 0.5f).Rise(0.04f).Fall(3.4f).End(1), 0.02f, 0.5f));
        book.Add("blasts/fire-loop", Loudness.Engine - 5, Fire);
        book.Add("blasts/ringing", Loudness.Signal - 8, Ringing);
    }

    /// <summary>
    /// Debris starts later and lasts longer with size: after 0.45 s for 1.3 s at size 1, after 0.65
    /// s for 2.3 s at size 3. Ground comes after Scale, so its share of 1.2 is measured against a
    /// levelled mix and it stays free of echo and drive.
    /// </summary>
    private static Track Near(Dice dice, float size) =>
        Report(dice, size).In(Room.Field, 0.7f).Drive(1.5f).Add(Debris(dice, 0.8f + size * 0.5f), 0.35f + size * 0.1f, 0.1f).In(Room.Valley, 0.25f)
            .Scale().Add(Ground(dice, size), 0.003f, 1.2f);

    /// <summary>The deep push of an explosion, which is felt more than heard. It lies below all tones of a gun.</summary>
    private static Track Ground(Dice dice, float size)
    {
        // At size 3 this is about 1.44: the push lasts 1.58 s and its tone sinks from 50 to 26 Hz.
        var large = MathF.Pow(size, 0.33f);
        var length = 1.1f * large;
        var push = Track.Tone(length, time => 38 / large * (1 + 0.9f * MathF.Exp(time * -14 / large))).Fall(length * 0.9f);
        push.Add(Track.Noise(dice, length).Low(70 / large).Low(70 / large).Scale().Fall(length), 0, 0.8f);
        return push.Rise(0.006f).High(24).Scale();
    }

    private static Track Report(Dice dice, float size)
    {
        // At size 3 this is 1.73, which gives a pressure wave of 2.8 ms and a roar of 2.25 s.
        var large = MathF.Sqrt(size);
        var push = 0.0016f * large;
        var length = 1.3f * large;
        var wobble = dice.Range(0f, 6f);
        // The wave starts at full pressure, crosses zero at push and swings below it. Both parts
        // have the same area, so no constant offset remains; after ten times push it has all but
        // died away.
        var blast = Track.Of(push * 10, time => (1 - time / push) * MathF.Exp(-time / push)).Gain(1.2f);
        blast.Add(Track.Noise(dice, 0.15f * large).Fall(0.11f * large).High(700).Low(6500), 0, 0.6f);
        // The cutoff sinks from 3230 to 330 Hz at size 1, as the crack turns into rumble. The
        // random phase in wobble makes the flutter differ from take to take, between 0.7 and 1.3
        // of the level.
        blast.Add(Track.Noise(dice, length).Fall(length * 0.85f).LowSweep(time => 330 / large + 2900 * MathF.Exp(time * -11 / large))
            .Shape(time => 1 + 0.3f * MathF.Sin(time * 47 + wobble) * MathF.Sin(time * 31)), 0, 1.5f);
        // The ground shakes, too. It does so unevenly, for a clean deep tone would sound like a drum.
        blast.Add(Track.Noise(dice, length).Band(95 / large, 0.7f).Fall(length * 0.9f).Rise(0.002f), 0, 4);
        blast.Add(Track.Tone(0.4f * large, time => 58 / large * (1 + 0.8f * MathF.Exp(time * -30 / large))).Fall(0.35f * large), 0, 0.5f);
        return blast.High(38).Drive(2.4f);
    }

    private static Track Far(Dice dice, float size)
    {
        // Distance swallows the highs, and more so for a big blast: the first cutoff is 913 Hz for
        // size 1.2 × 1 is not counted here, since it uses the plain size: 1000 Hz at size 1, 577
        // Hz at size 3.
        var blast = Report(dice, size * 1.2f).High(55).Low(1000 / MathF.Sqrt(size)).Low(1600);
        // The copy takes the echoes while blast stays as it was; otherwise the second echo would
        // contain the first.
        return blast.Copy().Add(blast, dice.Range(0.03f, 0.05f), 0.6f).Add(blast, dice.Range(0.08f, 0.12f), 0.4f).Rise(0.006f).In(Room.Valley, 1)
            .Scale().Add(Ground(dice, size * 1.5f).Rise(0.03f), 0.02f, 1.1f);
    }

    private static Track Debris(Dice dice, float seconds)
    {
        var debris = Impacts.Rain(dice, seconds, 1200, 2100, 3300, 5200).Gain(0.5f);
        // A length of 1.8 s gives 26 hits. They start within the first 85 % of the time and weaken
        // towards the end, so the last ones have time to ring out.
        for (var i = 0; i < 14 * seconds; i++)
        {
            var time = dice.Range(0f, seconds * 0.85f);
            var gain = dice.Range(0.1f, 0.6f) * (1 - time / seconds);
            debris.Add(Matter.Thud(dice, dice.Range(110f, 260f), 0.08f), time, gain).Add(Matter.Wood(dice, dice.Range(500f, 1800f), 0.05f), time, gain * 0.7f);
        }
        return debris;
    }

    private static Track Collapse(Dice dice)
    {
        // The cutoff climbs from 250 to 1550 Hz at one second and is back at two. Math.Min holds
        // it there; without it the sine would turn negative and push the cutoff below zero before
        // the track ends at 2.6 s.
        var fall = Track.Noise(dice, 2.6f).LowSweep(time => 250 + 1300 * MathF.Sin(MathF.PI * Math.Min(1, time / 2))).Rise(0.25f).Fall(4).End(1.2f).Gain(0.8f);
        for (var i = 0; i < 40; i++)
            fall.Add(Matter.Thud(dice, dice.Range(55f, 160f), 0.2f), dice.Value * 1.9f, dice.Range(0.2f, 0.9f));
        return fall.Add(Debris(dice, 2.6f), 0.1f, 0.8f).Drive(2).In(Room.Field, 0.3f);
    }

    private static Track Fire(Dice dice)
    {
        const float length = 4;
        // One drift steers rumble, hiss and crackle, so the flames flare up as a whole. The rumble
        // keeps half its level when the drift is at zero.
        var breath = Nature.Drift(dice, length, 9);
        var fire = Track.Noise(dice, length, round: true).Low(420).High(50).Shape(time => 0.5f + 0.5f * breath(time)).Gain(2.2f);
        fire.Add(Track.Noise(dice, length, round: true).Band(1400, 0.5f).Shape(breath), gain: 0.22f);
        return fire.Add(Matter.Through(Matter.Grains(dice, length, time => 9 + 22 * breath(time), round: true), 5, 900, 1700, 3100, 4700), gain: 1.1f);
    }

    /// <summary>The ringing in the ears after a blast too near: a high tone with its neighbours, without any noise.</summary>
    private static Track Ringing(Dice dice) =>
        Track.Tone(4.5f, time => 4150 - 20 * time).Add(Track.Tone(4.5f, _ => 4171), gain: 0.5f).Add(Track.Tone(4.5f, _ => 6290), gain: 0.2f)
            .Add(Track.Noise(dice, 4.5f).Band(4150, 30), gain: 0.8f).Rise(0.25f).Fall(9).End(3);
}
