/*
 * Builds the short sounds of hands and gear by laying ticks, scrapes, thuds and metal rings over
 * each other at set offsets in seconds. Write registers them by name; Out, In, Bolt, Shell, Pump
 * and Lid return dry parts, which Write then puts in a room. Cloth and Rattle are layers shared by
 * the looser movements. In a chain, Gain changes only what stands before it, so the Adds that
 * follow keep their own gain.
 */
namespace Forge.Sounds;

/// <summary>Sounds of hands on weapons and gear. The weapons' movements put reloads together from these parts.</summary>
public static class Handling
{
    public static void Write(SoundBook book)
    {
        book.Add("hands/magazine-out", 3, Loudness.Hands, dice => Out(dice).In(Room.Field, 0.1f));
        book.Add("hands/magazine-in", 3, Loudness.Hands, dice => In(dice).In(Room.Field, 0.1f));
        book.Add("hands/bolt", 3, Loudness.Hands, dice => Bolt(dice).In(Room.Field, 0.15f));
        book.Add("hands/shell", 4, Loudness.Hands - 2, dice => Shell(dice).In(Room.Field, 0.1f));
        book.Add("hands/pump", 3, Loudness.Hands + 1, dice => Pump(dice).In(Room.Field, 0.15f));
        book.Add("hands/belt", 2, Loudness.Hands, Belt);
        book.Add("hands/lid", 2, Loudness.Hands, dice => Lid(dice).In(Room.Field, 0.12f));
        book.Add("hands/rustle", 3, Loudness.Hands - 5, dice => Cloth(dice, 0.34f));
        book.Add("hands/dry", 2, Loudness.Hands - 2, dice =>
            Matter.Tick(dice, 2600).Add(Matter.Metal(dice, 2300, 0.04f), 0.002f, 0.7f).Add(Matter.Thud(dice, 300, 0.03f), 0, 0.3f));
        book.Add("hands/fire-mode", 2, Loudness.Hands - 2, dice => Matter.Tick(dice, 3400).Gain(0.5f).Add(Matter.Metal(dice, 3100, 0.03f), 0.028f, 0.9f));
        book.Add("hands/draw", 3, Loudness.Hands - 2, dice =>
            Cloth(dice, 0.32f).Add(Rattle(dice, 0.2f), 0.12f, 0.5f).Add(Matter.Thud(dice, 180, 0.06f), 0.27f, 0.5f));
        book.Add("hands/aim", 3, Loudness.Hands - 6, dice => Cloth(dice, 0.16f).Add(Rattle(dice, 0.08f), 0.05f, 0.3f));
        book.Add("hands/pin", 2, Loudness.Hands, dice =>
            Matter.Scrape(dice, 0.07f, 2500, 4200).Add(Matter.Metal(dice, 4300, 0.22f), 0.06f, 0.8f).Add(Matter.Metal(dice, 2700, 0.1f), 0.2f, 0.5f));
        book.Add("hands/throw", 3, Loudness.Hands - 2, dice => Whoosh(dice, 0.32f, 500, 1300).Add(Cloth(dice, 0.25f), 0, 0.6f));
        book.Add("hands/swing", 4, Loudness.Hands, dice => Whoosh(dice, 0.26f, 350, 1500));
        book.Add("hands/hit", 4, Loudness.Impact, dice =>
            Matter.Thud(dice, 95, 0.16f).Add(Matter.Tick(dice, 900, 0.03f), 0, 0.7f).Add(Cloth(dice, 0.12f), 0.01f, 0.3f).Drive(1.6f));
        book.Add("hands/repair", 4, Loudness.Hands + 2, dice =>
            Matter.Metal(dice, dice.Range(620f, 900f), 0.35f).Add(Matter.Thud(dice, 170, 0.08f), 0, 0.7f).In(Room.Field, 0.15f));
        book.Add("hands/overheat", 2, Loudness.Hands + 2, Overheat);
        book.Add("hands/casing", 5, Loudness.Hands - 7, Casing);
        book.Add("hands/goggles-on", Loudness.Hands - 2, dice => Matter.Tick(dice, 2800).Add(Whine(0.7f, 1800, 7200), 0.03f, 0.12f));
        book.Add("hands/goggles-off", Loudness.Hands - 2, dice => Matter.Tick(dice, 2200).Add(Whine(0.35f, 5200, 900), 0.02f, 0.1f));
        book.Add("hands/bandage", 2, Loudness.Hands, dice =>
            Matter.Scrape(dice, 0.22f, 1900, 4800, 1500).Add(Cloth(dice, 0.4f), 0.25f).Add(Cloth(dice, 0.35f), 0.6f, 0.8f));
        book.Add("hands/ammunition", 2, Loudness.Hands, dice => Rattle(dice, 0.25f).Add(Matter.Thud(dice, 210, 0.09f), 0.2f).Add(Rattle(dice, 0.15f), 0.28f, 0.7f));
    }

    /// <summary>
    /// The number given to Drift grows with the length, so that long and short rustles are equally
    /// busy: 0.34 s gives 3 + 7 = 10. The other overload reads the resulting curve for both pitch
    /// and loudness, which makes a fold brighter and louder at once: a value of 0 means 900 Hz at
    /// 0.1, a value of 1 means 2800 Hz at 1.1.
    /// </summary>
    public static Track Cloth(Dice dice, float seconds) =>
        Cloth(dice, seconds, Nature.Drift(dice, seconds, 3 + (int)(seconds * 22)));

    /// <summary>The rustle of cloth, whose folds catch and slip: never an even hiss.</summary>
    private static Track Cloth(Dice dice, float seconds, Func<float, float> folds) =>
        Track.Noise(dice, seconds).Gain(0.5f).Add(Matter.Grains(dice, seconds, _ => 420))
            .BandSweep(time => 900 + 1900 * folds(time), 0.7f).High(450).Shape(time => 0.1f + folds(time) * folds(time)).Rise(seconds * 0.25f).End(seconds * 0.4f)
            .Scale(0.35f);

    private static Track Out(Dice dice) => Matter.Tick(dice, 2700).Gain(0.6f)
        .Add(Matter.Metal(dice, 1700, 0.05f), 0.004f, 0.5f).Add(Matter.Scrape(dice, 0.13f, 1500, 2600), 0.03f, 0.3f).Add(Rattle(dice, 0.06f), 0.14f, 0.3f);

    /// <summary>
    /// The scrape starts at 0.01 s and takes 0.1 s, so the thud at 0.11 s falls just where it ends,
    /// with metal and tick close behind. A longer scrape needs later hits.
    /// </summary>
    private static Track In(Dice dice) => Matter.Tick(dice, 1500).Gain(0.4f)
        .Add(Matter.Scrape(dice, 0.1f, 2400, 1300), 0.01f, 0.3f)
        .Add(Matter.Thud(dice, 190, 0.07f), 0.11f, 0.8f).Add(Matter.Metal(dice, 1250, 0.06f), 0.112f, 0.7f).Add(Matter.Tick(dice, 3000), 0.125f, 0.5f);

    /// <summary>
    /// Two movements: a scrape of 0.09 s runs into the clack at 0.085 s, then one of 0.05 s from
    /// 0.17 s ends in the fuller clack at 0.22 s.
    /// </summary>
    private static Track Bolt(Dice dice) => Matter.Scrape(dice, 0.09f, 1300, 2900).Gain(0.45f)
        .Add(Matter.Metal(dice, 1500, 0.07f), 0.085f, 0.7f).Add(Matter.Thud(dice, 260, 0.05f), 0.085f, 0.4f)
        .Add(Matter.Scrape(dice, 0.05f, 3000, 1600), 0.17f, 0.4f)
        .Add(Matter.Metal(dice, 1150, 0.1f), 0.22f, 1).Add(Matter.Thud(dice, 200, 0.06f), 0.22f, 0.7f).Add(Matter.Tick(dice, 3300), 0.22f, 0.5f);

    private static Track Shell(Dice dice) => Matter.Scrape(dice, 0.07f, 900, 1700).Gain(0.5f)
        .Add(Matter.Tick(dice, 1500), 0.07f, 0.6f).Add(Matter.Thud(dice, 230, 0.05f), 0.075f, 0.7f).Add(Matter.Metal(dice, 1900, 0.05f), 0.08f, 0.45f);

    /// <summary>
    /// Laid out like Bolt, but lower and slower; the second scrape ends at 0.2 + 0.09 = 0.29 s,
    /// where three hits fall together.
    /// </summary>
    private static Track Pump(Dice dice) => Matter.Scrape(dice, 0.1f, 800, 1900).Gain(0.6f)
        .Add(Matter.Metal(dice, 820, 0.09f), 0.09f, 0.9f).Add(Matter.Thud(dice, 170, 0.07f), 0.09f, 0.9f)
        .Add(Matter.Scrape(dice, 0.09f, 2000, 900), 0.2f, 0.6f)
        .Add(Matter.Metal(dice, 980, 0.11f), 0.29f).Add(Matter.Thud(dice, 150, 0.08f), 0.29f).Add(Matter.Tick(dice, 2600), 0.29f, 0.6f);

    private static Track Lid(Dice dice) => Matter.Tick(dice, 2200).Gain(0.5f).Add(Matter.Metal(dice, 700, 0.16f), 0.05f)
        .Add(Matter.Thud(dice, 150, 0.08f), 0.05f, 0.8f);

    private static Track Belt(Dice dice)
    {
        // Links start before 0.45 s and ring for 0.05 s, which fills the track. Steps of 0.03 to
        // 0.055 s make about 9 to 15 of them.
        var belt = new Track(0.5f);
        for (var time = 0f; time < 0.45f; time += dice.Range(0.03f, 0.055f))
            belt.Add(Matter.Metal(dice, dice.Range(1900f, 3300f), 0.05f), time, dice.Range(0.3f, 1));
        return belt;
    }

    /// <summary>The rattle of loose parts that knock against each other.</summary>
    private static Track Rattle(Dice dice, float seconds)
    {
        var rattle = new Track(seconds);
        // The first knock falls at zero and the second at most 0.045 s later, so even the shortest
        // rattle used here, 0.06 s, has two.
        for (var time = 0f; time < seconds; time += dice.Range(0.012f, 0.045f))
            rattle.Add(Matter.Metal(dice, dice.Range(1600f, 4200f), 0.035f), time, dice.Range(0.15f, 0.7f));
        return rattle;
    }

    /// <summary>A hot barrel that hisses and ticks until it is cool enough.</summary>
    private static Track Overheat(Dice dice)
    {
        // Drift must span the same 2.6 s as the noise, because the loudness below reads it at the
        // noise's own times.
        var drift = Nature.Drift(dice, 2.6f, 14);
        var barrel = Track.Noise(dice, 2.6f).BandSweep(time => 4200 - 700 * time, 0.8f).High(1800).Shape(time => MathF.Exp(-1.3f * time) * (0.6f + 0.4f * drift(time))).Rise(0.05f).End(0.8f).Scale(0.5f);
        for (var time = 0.2f; time < 2.3f; time += dice.Range(0.09f, 0.3f))
            barrel.Add(Matter.Metal(dice, dice.Range(2600f, 4400f), 0.04f), time, dice.Range(0.15f, 0.5f));
        return barrel;
    }

    private static Track Casing(Dice dice)
    {
        // The bounces begin after the track's own 0.1 s, so they are heard only because Add makes
        // room for them.
        var casing = new Track(0.1f);
        var pitch = dice.Range(3600f, 5200f);
        var (time, pause, gain) = (0f, dice.Range(0.13f, 0.19f), 1f);
        // Each pause is 0.62 of the last, as with a thing that bounces lower and lower. A first
        // pause of 0.16 s puts the hits at 0, 0.16, 0.26, 0.32, 0.36 and 0.38 s. The pitch is
        // drawn once and varied by 6 % at most, so that it stays the same casing.
        for (var bounce = 0; bounce < 6; bounce++, time += pause, pause *= 0.62f, gain *= 0.55f)
            casing.Add(Matter.Metal(dice, pitch * dice.Range(0.94f, 1.06f), 0.16f), time, gain);
        return casing;
    }

    /// <summary>
    /// The band rises from low to high and back along half a sine, with its peak at about 0.45 of
    /// the length. The factor 1.1 brings it back to low shortly before the end, and Min holds it
    /// there; without Min the sine would turn negative and pull the band below low.
    /// </summary>
    private static Track Whoosh(Dice dice, float seconds, float low, float high) =>
        Track.Noise(dice, seconds).BandSweep(time => low + (high - low) * MathF.Sin(MathF.PI * Math.Min(1, time / seconds * 1.1f)), 1.6f).Rise(seconds * 0.55f)
            .End(seconds * 0.4f).Scale();

    /// <summary>
    /// Moves quickly at first and then settles, in either direction. From 1800 to 7200 Hz it has
    /// reached about 6930 halfway and 7187 at the end, whatever the length, since the curve is
    /// measured in parts of seconds.
    /// </summary>
    private static Track Whine(float seconds, float from, float to) =>
        Track.Tone(seconds, time => from + (to - from) * (1 - MathF.Exp(time * -6 / seconds))).Rise(0.05f).End(seconds * 0.6f);
}
