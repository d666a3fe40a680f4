/*
 * Hands the sound book recipes for vehicle loops. Add pairs an idle and a driving Motor, and Run
 * builds either by laying single firings on a track, sending copies through the pipe's resonances
 * and adding air, gears and water. Helicopter and Plane start from the rate of the blades and
 * stack noise and hums on it. A loop's length is settled first and handed to the layers that span
 * it, since one of another length would break the seam.
 */
namespace Forge.Sounds;

/// <summary>
/// Motors as loops that can be played faster and slower. A loop holds whole turns of the crank. Each cylinder fires in its turn, a little
/// differently from the others, into an exhaust that rings.
/// </summary>
public static class Engines
{
    /// <summary>An engine at one speed; its sound is made from these values.</summary>
    /// <param name="Turns">Turns of the crank in a minute.</param>
    /// <param name="Load">0 idle to 1 full: more roar of air, harder pulses.</param>
    /// <param name="Pipe">Resonances of exhaust and body.</param>
    /// <param name="Whine">Gear teeth for each turn of the crank.</param>
    private sealed record Motor(int Cylinders, float Turns, float Load, float[] Pipe, float Uneven, float Rattle, float Whine = 0);

    /// <summary>
    /// Resonances in hertz, from low to high. The order matters, because Run gives later entries
    /// more gain.
    /// </summary>
    private static readonly float[] car = [92, 210, 430, 900], diesel = [58, 124, 290, 640], scooter = [160, 370, 820, 1500], outboard = [120, 260, 620, 1300];

    public static void Write(SoundBook book)
    {
        Add(book, "jeep", new(4, 900, 0.1f, car, 0.2f, 0.12f), new(4, 2300, 0.7f, car, 0.12f, 0.1f, 11));
        Add(book, "quad", new(1, 1500, 0.15f, scooter, 0.15f, 0.1f), new(1, 4200, 0.8f, scooter, 0.1f, 0.08f, 9));
        Add(book, "tank", new(12, 700, 0.2f, diesel, 0.28f, 0.25f), new(12, 1500, 0.9f, diesel, 0.2f, 0.22f, 17));
        Add(book, "carrier", new(6, 750, 0.15f, diesel, 0.25f, 0.3f), new(6, 1700, 0.8f, diesel, 0.16f, 0.22f, 13));
        Add(book, "boat-rubber", new(2, 1100, 0.1f, outboard, 0.15f, 0.08f), new(2, 3900, 0.7f, outboard, 0.1f, 0.06f, 7), water: 0.5f);
        Add(book, "boat-patrol", new(8, 700, 0.15f, diesel, 0.22f, 0.1f), new(8, 1900, 0.8f, diesel, 0.14f, 0.08f, 9), water: 0.7f);
        // The sound of an engine that comes through the walls to those who sit inside.
        book.Add("vehicles/cabin-loop", Loudness.Engine - 6, dice => Run(dice, new(12, 900, 0.4f, diesel, 0.25f, 0.3f), 0).Low(240));
        book.Add("vehicles/helicopter-loop", Loudness.Engine + 4, dice => Helicopter(dice, 19.5f, 0.8f));
        book.Add("vehicles/helicopter-transport-loop", Loudness.Engine + 4, dice => Helicopter(dice, 13.5f, 1.2f));
        book.Add("vehicles/helicopter-far-loop", Loudness.Far - 3, dice => Helicopter(dice, 19.5f, 1).Low(500).Low(900));
        book.Add("vehicles/plane-loop", Loudness.Engine + 3, dice => Plane(dice, 82, 0.7f));
        book.Add("vehicles/plane-bomber-loop", Loudness.Engine + 4, dice => Plane(dice, 58, 1));
        book.Add("vehicles/plane-dive-loop", Loudness.Engine, Wind);
    }

    /// <summary>
    /// Water is the level of the wash when driving; at idle 0.4 of it is left. At 0 the wash is
    /// left out.
    /// </summary>
    private static void Add(SoundBook book, string name, Motor idle, Motor drive, float water = 0)
    {
        book.Add($"vehicles/{name}-idle-loop", Loudness.Engine - 3, dice => Run(dice, idle, water * 0.4f));
        book.Add($"vehicles/{name}-drive-loop", Loudness.Engine, dice => Run(dice, drive, water));
    }

    private static Track Run(Dice dice, Motor motor, float water)
    {
        var cycle = 120 / motor.Turns;      // two turns, in which each cylinder fires once
        // Rounded up, so the loop lasts at least about 2.6 s: at 900 turns a cycle takes 0.133 s,
        // which makes 20 cycles and 2.67 s.
        var cycles = (int)MathF.Ceiling(2.6f / cycle);
        var length = cycle * cycles;
        // Drawn once for each cylinder and used again in every cycle. This gives the engine a
        // steady limp; fresh values at each firing would only sound like noise.
        var habits = Enumerable.Range(0, motor.Cylinders).Select(_ => (Late: dice.Range(-0.08f, 0.08f), Strong: dice.Range(1 - motor.Uneven * 1.6f, 1), Voice: dice.Range(0.85f, 1.15f))).ToArray();
        var run = new Track(length, round: true);
        var air = Track.Noise(dice, length, round: true).Band(700, 0.5f);
        // More load shortens the pulse, from 4.2 ms at none to 2 ms at full, which makes it harder
        // and brighter.
        var push = 0.0042f - 0.0022f * motor.Load;
        for (var fire = 0; fire < cycles * motor.Cylinders; fire++)
        {
            var (late, strong, voice) = habits[fire % motor.Cylinders];
            // Counted in gaps between firings. With the tank's 0.28 the habit shifts a firing by
            // at most 0.067 and the dice by 0.02, so the cylinders stay in order.
            var time = (fire + late * motor.Uneven * 3 + dice.Range(-0.02f, 0.02f)) * cycle / motor.Cylinders;
            var gain = strong * dice.Range(1 - motor.Uneven * 0.5f, 1);
            var wave = push * voice;
            // The pulse rises from zero, crosses it again at twice wave and swings below. Both
            // parts have equal area, so many pulses in a row build up no offset.
            run.Add(Track.Of(wave * 7, t => t / wave * (2 - t / wave) * MathF.Exp(-t / wave)), time, gain);
            run.Add(Track.Noise(dice, 0.02f).Fall(0.03f).Rise(0.001f), time, gain * (0.14f + 0.22f * motor.Load));
            // The valve-like tick trails its firing by 3 % of a cycle, 4 ms at 900 turns.
            run.Add(Matter.Tick(dice, 2600 * voice, 0.008f), time + cycle * 0.03f, motor.Rattle * dice.Range(0.1f, 0.35f));
        }
        run.High(65);
        var body = new Track(length, round: true).Add(run, gain: 0.35f);
        // Each resonance filters its own copy, as Band changes the track it is called on and the
        // next one needs the full run. Gains go 1.2, 1.9, 2.6, 3.3 to make up for weaker highs.
        for (var i = 0; i < motor.Pipe.Length; i++)
            body.Add(run.Copy().Band(motor.Pipe[i], 2.2f), gain: 1.2f + i * 0.7f);
        body.Add(air, gain: 0.05f + 0.2f * motor.Load).Drive(1.2f + motor.Load);
        if (motor.Whine > 0)
        {
            // The whine of the gears has whole waves, so that the loop closes.
            var waves = MathF.Round(motor.Whine * motor.Turns / 60 * length);
            // The driving jeep has 50 cycles, thus 100 turns, and with 11 teeth 1100 waves. The
            // overtone has twice as many, so it closes as well.
            body.Add(Track.Of(length, time => MathF.Sin(MathF.Tau * waves / length * time) + 0.4f * MathF.Sin(MathF.Tau * waves * 2 / length * time)), gain: 0.02f * motor.Load);
        }
        if (water > 0)
            body.Add(Wash(dice, length), gain: water * 0.5f);
        return body.Bell(1300, 0.35f, 11).Low(5200 + 3000 * motor.Load).In(Room.Chamber, 0.25f);
    }

    private static Track Wash(Dice dice, float length)
    {
        var swell = Nature.Drift(dice, length, 14);
        return Track.Noise(dice, length, round: true).Band(900, 0.4f).Shape(time => 0.4f + 0.6f * swell(time))
            .Add(Matter.Through(Matter.Grains(dice, length, _ => 160, round: true), 9, 420, 700, 1100), gain: 0.6f);
    }

    private static Track Helicopter(Dice dice, float blades, float heavy)
    {
        // Cut to whole beats, and the length follows from them: 19.5 blades a second give 58 beats
        // in 2.97 s.
        var beats = (int)(blades * 3);
        var length = beats / blades;
        var slap = new Track(length, round: true);
        for (var beat = 0; beat < beats; beat++)
        {
            // The blades differ a little, so one of each three beats is stronger.
            var gain = beat % 3 == 0 ? 1 : dice.Range(0.78f, 0.88f);
            // Half a sine opens and closes the chop within 0.05 s, so it does not click, while its
            // band sinks from 900 to 450 Hz.
            var chop = Track.Noise(dice, 0.05f).Shape(time => MathF.Sin(MathF.PI * Math.Min(1, time / 0.05f))).BandSweep(time => 900 - 9000 * time, 0.6f);
            chop.Add(Track.Tone(0.05f, time => 74 / heavy * (1.5f - 10 * time)).Shape(time => MathF.Sin(MathF.PI * Math.Min(1, time / 0.05f))), gain: 1.4f * heavy);
            slap.Add(chop, beat / blades, gain);
        }
        // Driven before the noise and hums join, so only the chops are roughened.
        slap.Drive(2);
        // Swings between 0.2 and 1 once for each blade and peaks as a chop begins. It closes with
        // the loop because the length holds whole beats.
        var rise = (float time) => 0.6f + 0.4f * MathF.Cos(MathF.Tau * blades * time);
        slap.Add(Track.Noise(dice, length, round: true).Band(450, 0.4f).Shape(rise), gain: 0.5f);
        slap.Add(Track.Noise(dice, length, round: true).High(2600).Low(9000).Shape(rise), gain: 0.05f);
        foreach (var (pitch, gain) in new[] { (94f, 0.12f), (188, 0.08f), (282, 0.05f), (1320, 0.015f), (2910, 0.022f), (4370, 0.016f) })
            slap.Add(Hum(length, pitch), gain: gain);
        return slap;
    }

    private static Track Plane(Dice dice, float blades, float heavy)
    {
        const float length = 2;
        var buzz = new Track(length, round: true);
        for (var overtone = 1; overtone <= 18; overtone++)
        {
            // Drawn anew for each overtone, so they swell apart from each other and the tone keeps
            // moving.
            var slow = Nature.Drift(dice, length, 5);
            buzz.Add(Hum(length, blades * overtone).Shape(time => 0.6f + 0.4f * slow(time)), gain: 0.5f / MathF.Pow(overtone, 0.75f));
            // A second row at half the pitch, a little sharp. At 82 blades its second hum lands on
            // 83.5 Hz beside the 82 Hz of the first row, and the two beat slowly.
            buzz.Add(Hum(length, blades * overtone * 0.5f + 1.3f).Shape(time => slow(time)), gain: 0.2f * heavy / MathF.Pow(overtone, 0.8f));
        }
        buzz.Drive(1.8f);
        var roar = Nature.Drift(dice, length, 40);
        return buzz.Add(Track.Noise(dice, length, round: true).Band(520, 0.4f).Shape(time => 0.5f + 0.5f * roar(time)), gain: 0.7f)
            .Add(Track.Noise(dice, length, round: true).Band(2400, 0.5f), gain: 0.1f).Low(6500);
    }

    private static Track Wind(Dice dice)
    {
        // The gusts move the pitch of the whistle, not its level; the low noise beneath stays
        // even.
        var gust = Nature.Drift(dice, 2.5f, 6);
        return Track.Noise(dice, 2.5f, round: true).BandSweep(time => 900 + 500 * gust(time), 1.2f).Add(Track.Noise(dice, 2.5f, round: true).Low(300), gain: 1.5f);
    }

    /// <summary>A steady hum that closes with the loop.</summary>
    private static Track Hum(float length, float hertz)
    {
        // The pitch gives way to the seam: 94 Hz over 2.97 s would be 279.6 waves and becomes 280,
        // or 94.1 Hz. The error is at most half a wave over the whole length.
        var waves = MathF.Round(hertz * length);
        return Track.Of(length, time => MathF.Sin(MathF.Tau * waves * time / length), round: true);
    }
}
