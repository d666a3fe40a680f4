/*
 * Registers recipes for interface sounds, radio noise and musical stings in a SoundBook, and holds
 * the small instruments they are built from. Registering only stores lambdas; audio is made when a
 * recipe's Play runs one with dice seeded from the sound's name, so renaming a sound changes its
 * random numbers, and so can reordering calls that share the dice. Play also levels the finished
 * sound, so gains inside a recipe set the balance between its parts, not the final loudness.
 * Pitches are key numbers as in Score.Key, where D4 is 62, and Hertz turns them into frequencies.
 */
namespace Forge.Sounds;

/// <summary>
/// Sounds of screens, radios and the match itself. They belong together: struck wood and soft bells in D, short, and never shrill.
/// </summary>
public static class Signals
{
    public static void Write(SoundBook book)
    {
        book.Add("screen/hover", Loudness.Screen - 6, dice => Bar(dice, 86, 0.05f));
        // Gain comes before Add and so quietens the tick alone, not the bar that joins it.
        book.Add("screen/click", Loudness.Screen, dice => Matter.Tick(dice, 2300).Gain(0.3f).Add(Bar(dice, 74, 0.09f)));
        // Rises a fifth, from key 74 (587 Hz) to 81 (880 Hz); the sound for going back plays the
        // same two keys in reverse.
        book.Add("screen/confirm", Loudness.Screen + 2, dice => Bar(dice, 74, 0.12f).Add(Bar(dice, 81, 0.3f), 0.075f));
        book.Add("screen/deny", Loudness.Screen + 1, dice => Bar(dice, 63, 0.1f).Add(Bar(dice, 62, 0.16f), 0.09f));
        book.Add("screen/back", Loudness.Screen, dice => Bar(dice, 81, 0.08f).Add(Bar(dice, 74, 0.14f), 0.06f));
        book.Add("screen/open", Loudness.Screen, dice => Sweep(dice, 700, 2600).Add(Bar(dice, 74, 0.2f), 0.08f, 0.5f));
        book.Add("screen/close", Loudness.Screen, dice => Sweep(dice, 2400, 600).Add(Bar(dice, 69, 0.14f), 0.05f, 0.4f));
        book.Add("screen/slider", Loudness.Screen - 7, dice => Bar(dice, 81, 0.03f));
        // The pitch is drawn inside the lambda, so each variant, seeded by its own numbered name,
        // gets its own.
        book.Add("screen/type", 4, Loudness.Screen - 6, dice => Matter.Tick(dice, dice.Range(1700f, 2600f)).Add(Matter.Thud(dice, 260, 0.03f), 0, 0.5f));
        book.Add("screen/shutter", Loudness.Screen + 2, dice =>
            Matter.Tick(dice, 3100).Add(Matter.Metal(dice, 1900, 0.04f), 0.004f, 0.5f).Add(Matter.Tick(dice, 2300), 0.075f, 0.8f)
                .Add(Matter.Thud(dice, 240, 0.04f), 0.075f, 0.5f));
        book.Add("screen/hit", Loudness.Screen + 2, dice => Matter.Tick(dice, 2900, 0.02f).Add(Bar(dice, 98, 0.05f), 0, 0.5f));
        book.Add("screen/kill", Loudness.Screen + 4, dice =>
            Matter.Tick(dice, 1900, 0.03f).Gain(0.5f).Add(Bell(86, 0.5f), 0.01f, 0.7f).Add(Bell(93, 0.6f), 0.07f, 0.7f));
        book.Add("screen/heal", 2, Loudness.Screen + 2, dice => Handling.Cloth(dice, 0.3f).Add(Bell(74, 0.7f), 0.1f, 0.4f).Add(Bell(78, 0.8f), 0.19f, 0.4f));
        book.Add("screen/resupply", 2, Loudness.Screen + 2, dice =>
            Matter.Metal(dice, 1300, 0.07f).Add(Matter.Thud(dice, 200, 0.08f), 0, 0.6f).Add(Matter.Metal(dice, 1700, 0.06f), 0.11f, 0.7f));
        book.Add("screen/countdown", Loudness.Screen + 3, dice => Bar(dice, 62, 0.2f));
        book.Add("screen/countdown-end", Loudness.Screen + 5, dice => Bar(dice, 74, 0.5f).Add(Bar(dice, 69, 0.5f)));
        // Speed stretches the 0.2 s sweep to about 0.57 s and lowers it with it, from 3000 to 1050
        // Hz at its start. The bell is added afterwards and keeps its pitch and its 0.2 s delay.
        book.Add("screen/satellite", Loudness.Screen + 3, dice => Sweep(dice, 3000, 500).Speed(0.35f).Add(Bell(62, 1.4f), 0.2f, 0.5f).In(Room.Hall, 0.4f));
        book.Add("screen/order", Loudness.Screen + 1, dice => Radio(dice, 0.09f).Add(Bar(dice, 78, 0.08f), 0.05f, 0.6f).Add(Bar(dice, 81, 0.12f), 0.13f, 0.6f));
        // A square wave has odd overtones, here 990 Hz, 1650 Hz and so on; the filter at 1300 Hz
        // weakens those from 1650 Hz up.
        book.Add("screen/blip", 3, Loudness.Screen - 3, dice => Track.Tone(0.045f, _ => 330, phase => phase < 0.5f ? 1 : -1).Low(1300).Rise(0.004f).End(0.025f));
        book.Add("radio/on", 2, Loudness.Hands, dice => Matter.Tick(dice, 2000).Gain(0.6f).Add(Radio(dice, 0.14f), 0.015f));
        book.Add("radio/off", 2, Loudness.Hands, dice => Radio(dice, 0.24f).Add(Matter.Tick(dice, 1700), 0.22f, 0.7f));
        // Both layers must be round and equally long, 2 s, to loop together; Play throws if a name
        // ending in "-loop" yields a track that is not round.
        book.Add("radio/noise-loop", Loudness.Hands - 6, dice =>
            Track.Noise(dice, 2, round: true).Band(1500, 0.8f).Add(Matter.Grains(dice, 2, _ => 60, round: true).Band(1900, 2), gain: 0.8f));

        book.Add("stings/capture", Loudness.Signal, dice => Brass((0, 62, 0.22f), (0.2f, 69, 0.22f), (0.4f, 74, 1.1f), (0.4f, 66, 1.1f)));
        book.Add("stings/lost", Loudness.Signal, dice => Brass((0, 65, 0.3f), (0.28f, 62, 0.3f), (0.56f, 57, 1.2f), (0.56f, 53, 1.2f)));
        // Drum times repeat start times of the brass, so a change of rhythm has to be made in both
        // lists.
        book.Add("stings/victory", Loudness.Signal + 2, dice =>
            Brass((0, 62, 0.3f), (0, 57, 0.3f), (0.3f, 62, 0.14f), (0.45f, 66, 0.3f), (0.75f, 69, 0.3f), (1.05f, 74, 0.45f), (1.05f, 66, 0.45f), (1.5f, 71, 0.45f), (1.5f, 67, 0.45f), (1.95f, 74, 2), (1.95f, 69, 2), (1.95f, 66, 2), (1.95f, 50, 2))
            .Add(Drums(dice, 0, 0.3f, 0.45f, 1.05f, 1.5f, 1.95f), gain: 0.6f));
        book.Add("stings/defeat", Loudness.Signal + 1, dice =>
            Brass((0, 62, 0.9f), (0, 53, 0.9f), (0.9f, 60, 0.9f), (0.9f, 52, 0.9f), (1.8f, 58, 0.9f), (1.8f, 50, 0.9f), (2.7f, 57, 2.2f), (2.7f, 50, 2.2f), (2.7f, 53, 2.2f))
            .Add(Drums(dice, 0, 0.9f, 1.8f, 2.7f), gain: 0.5f));
        book.Add("stings/secret", Loudness.Signal, dice =>
            Bell(69, 1.2f).Add(Bell(73, 1.2f), 0.14f).Add(Bell(76, 1.4f), 0.28f).Add(Bell(80, 2), 0.42f).In(Room.Hall, 0.6f));
        // Keys 50 and 51 lie a semitone apart and sound together, which makes the chord rub.
        book.Add("stings/danger", Loudness.Signal, dice => Brass((0, 50, 1.6f), (0, 51, 1.6f), (0.05f, 38, 1.6f)).Add(Drums(dice, 0, 0.22f), gain: 0.6f));
        // Each further hit of a streak sounds a step higher.
        for (var streak = 1; streak <= 7; streak++)
        {
            // Semitones above the first streak: the third adds 4 and plays 66, 73 and 70. The
            // table needs an entry for each pass of the loop, and the variable must stay inside
            // it, because the lambda runs later and would otherwise see only the last value.
            var step = new[] { 0, 2, 4, 5, 7, 9, 12 }[streak - 1];
            book.Add($"stings/streak-{streak}", Loudness.Signal - 1, dice =>
                Drums(dice, 0, 0.12f).Gain(0.5f).Add(Brass((0, 62 + step, 0.14f), (0.12f, 69 + step, 0.5f), (0.12f, 66 + step, 0.5f)), gain: 0.8f));
        }
    }

    /// <summary>
    /// Key 69 is 440 Hz and 12 keys double it, so 81 gives 880. The divisor must be a float:
    /// whole-number division would turn the 5 steps up to key 74 into 0.
    /// </summary>
    public static float Hertz(int key) => 440 * MathF.Pow(2, (key - 69) / 12f);

    /// <summary>
    /// Struck wood: the overtone lies just under two octaves up and gets about a third of the base
    /// tone's time. The tick is added after Rise, so its sharp start is not softened.
    /// </summary>
    private static Track Bar(Dice dice, int key, float seconds) =>
        Track.Ring(Hertz(key), seconds * 2).Add(Track.Ring(Hertz(key) * 3.93f, seconds * 0.7f), gain: 0.25f).Rise(0.0015f).End(seconds * 0.5f)
            .Add(Matter.Tick(dice, 1600, 0.006f), gain: 0.08f);

    /// <summary>
    /// The higher a partial, the shorter its time: 1, 0.6 and 0.25 of the given seconds.
    /// </summary>
    private static Track Bell(int key, float seconds) =>
        Track.Ring(Hertz(key), seconds).Add(Track.Ring(Hertz(key) * 2.005f, seconds * 0.6f), gain: 0.3f)
            .Add(Track.Ring(Hertz(key) * 5.4f, seconds * 0.25f), gain: 0.12f).Rise(0.002f).End(seconds * 0.3f);

    /// <summary>
    /// The band moves in a straight line, so 700 to 2600 passes 1650 Hz at 0.1 s. The divisor 0.2
    /// has to match the length of the noise, or the sweep misses its target.
    /// </summary>
    private static Track Sweep(Dice dice, float from, float to) =>
        Track.Noise(dice, 0.2f).BandSweep(time => from + (to - from) * time / 0.2f, 1.5f).Rise(0.07f).End(0.12f).Scale(0.5f);

    /// <summary>
    /// Each filter runs twice for steeper edges, leaving a narrow band of about 500 to 2900 Hz.
    /// </summary>
    private static Track Radio(Dice dice, float seconds) =>
        Track.Noise(dice, seconds).High(500).High(500).Low(2900).Low(2900).Drive(2).Rise(0.003f).End(0.01f).Scale(0.7f);

    /// <summary>
    /// Times are start times in seconds, so notes with equal times form a chord.
    /// </summary>
    private static Track Brass(params (float Time, int Key, float Length)[] notes)
    {
        // Only a short beginning: Add lengthens the track as later notes arrive.
        var brass = new Track(0.1f);
        foreach (var (time, key, length) in notes)
            brass.Add(Instruments.Horn(key, length, 0.9f), time);
        // The hall is applied once to the sum, so callers that add Drums mix two parts that
        // already carry their own echo.
        return brass.In(Room.Hall, 0.5f);
    }

    private static Track Drums(Dice dice, params float[] times)
    {
        var drums = new Track(0.1f);
        foreach (var time in times)
            drums.Add(Instruments.Drum(dice, 1), time);
        return drums.In(Room.Hall, 0.4f);
    }
}
