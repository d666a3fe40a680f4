/*
 * Makes wind, water, animal calls and far-off fighting from shaped noise, gliding tones and small
 * random hits. Write gives the book a recipe for each sound, and each recipe returns a Track.
 * Drift is the common tool: it gives a slow random curve that steers volume, pitch or density and
 * closes on itself at the end of a loop. Noise, grains and drifts of one loop therefore need the
 * same length. Wind is a sound of its own and also the bed under leaves, birds and night, while
 * Song and Owl serve both as single calls and inside loops.
 */
namespace Forge.Sounds;

/// <summary>The sounds of the land itself, when nobody shoots.</summary>
public static class Nature
{
    /// <summary>
    /// Song, Gull and Owl return their calls without a room. It is added here, so Birds and Night
    /// can set the same calls in another one.
    /// </summary>
    public static void Write(SoundBook book)
    {
        book.Add("nature/wind-loop", Loudness.Nature, dice => Wind(dice, 10, 350));
        book.Add("nature/wind-high-loop", Loudness.Nature, dice => Wind(dice, 8, 620).Add(Whistle(dice, 8), gain: 0.3f));
        book.Add("nature/leaves-loop", Loudness.Nature, Leaves);
        book.Add("nature/sea-loop", Loudness.Nature + 2, Sea);
        book.Add("nature/shore-loop", Loudness.Nature, dice => Ripples(dice, 6));
        book.Add("nature/underwater-loop", Loudness.Nature + 2, dice =>
            Track.Noise(dice, 6, round: true).Low(220).Low(400).Add(Matter.Through(Matter.Grains(dice, 6, _ => 12, round: true), 14, 260, 410, 620), gain: 2));
        book.Add("nature/rain-loop", Loudness.Nature + 3, Rain);
        book.Add("nature/birds-loop", Loudness.Nature - 2, dice => Birds(dice, 10));
        book.Add("nature/night-loop", Loudness.Nature - 2, Night);
        book.Add("nature/thunder", 2, Loudness.Far + 2, Thunder);
        book.Add("nature/bird", 6, Loudness.Nature, dice => Song(dice).In(Room.Field, 0.4f));
        book.Add("nature/gull", 2, Loudness.Nature + 2, dice => Gull(dice).In(Room.Field, 0.4f));
        book.Add("nature/owl", 2, Loudness.Nature, dice => Owl(dice).In(Room.Valley, 0.25f));
        book.Add("nature/battle-far-loop", Loudness.Nature + 2, Battle);
    }

    /// <summary>A value that wanders smoothly between 0 and 1 and comes back to where it began.</summary>
    public static Func<float, float> Drift(Dice dice, float length, int turns)
    {
        // ToArray draws the values once, here. The returned function then gives the same result
        // for the same time and takes nothing more from the dice.
        var values = Enumerable.Range(0, turns).Select(_ => dice.Value).ToArray();
        return time =>
        {
            // With a length of 10 and 7 turns, time 5 gives place 3.5: halfway from value 3 to
            // value 4. Time must not be negative, or the index can fall below zero, and turns must
            // be at least 1.
            var place = time / length * turns;
            var whole = (int)place;
            var part = place - whole;
            // The remainder makes the last value lead back to the first, which closes the loop.
            // The cubic weight is flat at 0 and 1, so the curve has no kinks where it passes a
            // value.
            return Maths.Lerp(values[whole % turns], values[(whole + 1) % turns], part * part * (3 - 2 * part));
        };
    }

    private static Track Wind(Dice dice, float length, float hertz)
    {
        var (gust, turn) = (Drift(dice, length, 7), Drift(dice, length, 19));
        // The weights add up to 1, so the strength stays between 0.25 and 1 and the wind never
        // dies down altogether.
        float Strength(float time) => 0.25f + 0.55f * gust(time) + 0.2f * turn(time);
        // Strength steers filter and volume alike, so a gust gets brighter as it gets louder: at
        // 350 Hz the low pass moves between 315 and 735 Hz. The second layer goes by the square,
        // so half the strength leaves it a quarter, and it stands out only in strong gusts.
        return Track.Noise(dice, length, round: true).LowSweep(time => hertz * (0.5f + 1.6f * Strength(time))).High(70).Shape(Strength)
            .Add(Track.Noise(dice, length, round: true).BandSweep(time => hertz * (1.2f + 1.5f * Strength(time)), 3)
            .Shape(time => Strength(time) * Strength(time)), gain: 0.45f);
    }

    private static Track Whistle(Dice dice, float length)
    {
        var gust = Drift(dice, length, 9);
        // The same gust sets pitch and volume, so the whistle is loudest near 1200 Hz and fades
        // out as it sinks to 700.
        return Track.Noise(dice, length, round: true).BandSweep(time => 700 + 500 * gust(time), 24).Shape(time => gust(time) * gust(time));
    }

    private static Track Leaves(Dice dice)
    {
        var (gust, turn) = (Drift(dice, 8, 5), Drift(dice, 8, 20));
        // The quick flutter is multiplied by the gust, so leaves tremble only while the wind
        // blows; 0.12 remains in a lull.
        return Track.Noise(dice, 8, round: true).Add(Matter.Grains(dice, 8, _ => 3000, round: true), gain: 0.8f).BandSweep(time => 2400 + 1800 * gust(time), 0.5f)
            .Shape(time => 0.12f + gust(time) * (0.5f + 0.5f * turn(time))).Add(Wind(dice, 8, 300), gain: 0.8f);
    }

    private static Track Sea(Dice dice)
    {
        const float length = 13;
        var sea = Track.Noise(dice, length, round: true).Low(260).High(40).Gain(0.9f);
        // Two waves, 6.5 s apart give or take the draw. One may start before zero or run past 13
        // s, so this relies on the round track carrying it over the seam.
        for (var wave = 0; wave < 2; wave++)
        {
            // A wave rises, breaks, and runs back over the pebbles.
            var (time, size) = (wave * length / 2 + dice.Range(-0.8f, 0.8f), dice.Range(0.75f, 1));
            // The filter opens to 3160 Hz at 2.6 s, just before the volume peaks at 2.8 s. The
            // wave swells with a width of 1.1 s and dies away with 1.7 s, so it falls more slowly
            // than it rises.
            sea.Add(Track.Noise(dice, 7).LowSweep(t => 260 + 2900 * MathF.Exp(-MathF.Pow((t - 2.6f) / 1.1f, 2)))
                .Shape(t => MathF.Exp(-MathF.Pow((t - 2.8f) / (t < 2.8f ? 1.1f : 1.7f), 2))).End(1), time, size * 1.3f);
            // The hiss of the pebbles peaks at 1.3 + 2.6 = 3.9 s, about a second after the wave
            // breaks.
            sea.Add(Track.Noise(dice, 6).Add(Matter.Grains(dice, 6, _ => 4000)).Band(4300, 0.5f).Shape(t => MathF.Exp(-MathF.Pow((t - 2.6f) / 1.5f, 2)))
                .End(1), time + 1.3f, size * 0.28f);
        }
        return sea;
    }

    private static Track Ripples(Dice dice, float length)
    {
        var lap = Drift(dice, length, 11);
        // One curve drives both layers, so the drops thicken from 5 to 50 a second just when the
        // wash gets louder.
        return Track.Noise(dice, length, round: true).Band(900, 0.5f).Shape(time => 0.1f + 0.5f * lap(time) * lap(time))
            .Add(Matter.Through(Matter.Grains(dice, length, time => 5 + 45 * lap(time), round: true), 16, 420, 640, 930, 1350), gain: 1.3f);
    }

    private static Track Rain(Dice dice)
    {
        var drops = Matter.Grains(dice, 8, _ => 900, round: true);
        // Dense fine drops, 900 a second, make the hiss; 35 a second in deeper bodies stand out as
        // single heavy drops.
        return Track.Noise(dice, 8, round: true).Band(5200, 0.4f).Gain(0.35f).Add(Matter.Through(drops, 3, 1500, 2900, 4700, 7400), gain: 0.5f)
            .Add(Matter.Through(Matter.Grains(dice, 8, _ => 35, round: true), 7, 600, 950, 1700), gain: 1.1f)
            .Add(Track.Noise(dice, 8, round: true).Low(350), gain: 0.25f);
    }

    private static Track Birds(Dice dice, float length)
    {
        var birds = new Track(length, round: true);
        for (var singer = 0; singer < 5; singer++)
        {
            // Each bird has one song and repeats it.
            var song = Song(dice);
            var (near, pause) = (dice.Range(0.15f, 0.8f), dice.Range(5f, 8f));
            // The first song starts anywhere within one pause, so the birds do not begin together.
            // The last must start at least a second before the end. Each bird keeps its own
            // distance, while the small change of speed keeps repeats from being identical.
            for (var time = dice.Range(0, pause); time < length - 1; time += pause * dice.Range(0.75f, 1.3f))
                birds.Add(song.Speed(dice.Range(0.98f, 1.02f)), time, near);
        }
        return birds.In(Room.Valley, 0.5f).Add(Wind(dice, length, 260), gain: 0.05f);
    }

    private static Track Song(Dice dice)
    {
        // The track begins shorter than the song, so this relies on Add making it longer; Gull and
        // Owl do the same.
        var song = new Track(0.1f);
        var (home, notes, time) = (dice.Range(2300f, 4600f), dice.Range(2, 5), 0f);
        for (var motif = 0; motif < notes; motif++)
        {
            var (from, to, length, repeats) = (home * dice.Range(0.8f, 1.3f), home * dice.Range(0.75f, 1.35f), dice.Range(0.05f, 0.19f), dice.Range(1, 5));
            // In about six of ten motifs the depth is 0, which leaves a plain glide without a
            // trill.
            var (trill, depth) = (dice.Range(18f, 45f), dice.Chance(0.4f) ? dice.Range(0.02f, 0.06f) : 0);
            // Time runs on through all motifs. A step is 1.2 to 1.35 times the length of a note,
            // so there is a short gap between notes.
            for (var i = 0; i < repeats; i++, time += length * dice.Range(1.2f, 1.35f))
                song.Add(Track.Tone(length, t => Maths.Lerp(from, to, t / length) * (1 + depth * MathF.Sin(MathF.Tau * trill * t))).Rise(length * 0.25f)
                    .End(length * 0.5f), time, dice.Range(0.7f, 1));
            time += dice.Range(0.03f, 0.14f);
        }
        return song;
    }

    private static Track Gull(Dice dice)
    {
        var gull = new Track(0.1f);
        for (int cry = 0, count = dice.Range(2, 5); cry < count; cry++)
        {
            var (top, length) = (dice.Range(1150f, 1400f), dice.Range(0.3f, 0.5f));
            // The power of 0.6 brings the top of the cry forward to about a third of its length;
            // from there it sinks back to 72% of the top pitch. Cries last 0.5 s at most and come
            // 0.55 s apart, so they do not overlap.
            gull.Add(Track.Tone(length, t => top * (0.72f + 0.28f * MathF.Sin(MathF.PI * MathF.Pow(t / length, 0.6f))), phase => MathF.Sin(phase * MathF.Tau) + 0.6f * MathF.Sin(phase * 2 * MathF.Tau) + 0.4f * MathF.Sin(phase * 3 * MathF.Tau))
                .Bell(2600, 1, 6).Rise(0.05f).End(0.15f), cry * 0.55f, dice.Range(0.7f, 1));
        }
        return gull;
    }

    private static Track Owl(Dice dice)
    {
        var owl = new Track(0.1f);
        var pitch = dice.Range(340f, 400f);
        // All three calls share one pitch, so they come from the same bird. In the shortest, of
        // 0.12 s, a rise of 0.07 and an end of 0.048 only just fit.
        foreach (var (time, length) in new[] { (0f, 0.45f), (1.1f, 0.12f), (1.32f, 0.7f) })
            owl.Add(Track.Tone(length, t => pitch * (1 + 0.05f * MathF.Sin(MathF.PI * t / length) + 0.008f * MathF.Sin(t * 38)))
                .Add(Track.Noise(dice, length).Band(pitch, 8), gain: 0.25f).Rise(0.07f).End(length * 0.4f), time);
        return owl;
    }

    private static Track Night(Dice dice)
    {
        const float length = 9;
        var night = new Track(length, round: true);
        for (var cricket = 0; cricket < 5; cricket++)
        {
            var (pitch, pause, gain) = (dice.Range(3900f, 4900f), dice.Range(0.42f, 0.75f), dice.Range(0.15f, 0.7f));
            // Rounding to whole calls and then spacing them by length / calls keeps the beat even
            // across the seam: a pause of 0.42 s gives 21 calls, 0.429 s apart.
            var calls = (int)MathF.Round(length / pause);
            // About one call in eight is left out. A chirp is three pulses of 16 ms that start 21
            // ms apart, so 5 ms of silence part them.
            for (var call = 0; call < calls; call++)
                if (!dice.Chance(0.12f))
                    for (var pulse = 0; pulse < 3; pulse++)
                        night.Add(Track.Tone(0.016f, _ => pitch).Rise(0.005f).End(0.008f), call * length / calls + pulse * 0.021f, gain);
        }
        // The owl calls for about 2 s from 5.4 s on, so its calls end before the loop does.
        return night.In(Room.Field, 0.5f).Add(Wind(dice, length, 230), gain: 0.35f).Add(Owl(dice).In(Room.Valley, 1), 5.4f, 0.16f);
    }

    private static Track Thunder(Dice dice)
    {
        var thunder = new Track(5);
        // Squared draws put about half of the claps into the first 0.65 s, and the rest trail off.
        // The latest ends by 4 s, within the 5 s of the track.
        for (var i = 0; i < 12; i++)
            thunder.Add(Track.Noise(dice, 1.4f).LowSweep(time => 90 + 600 * MathF.Exp(time * -5)).Rise(0.03f)
                .Fall(1.6f), dice.Value * dice.Value * 2.6f, dice.Range(0.25f, 1));
        return thunder.Drive(2).In(Room.Valley, 0.8f);
    }

    /// <summary>The noise of a battle behind the hills.</summary>
    private static Track Battle(Dice dice)
    {
        const float length = 10;
        var battle = new Track(length, round: true);
        // The low pass and the slow rise take the sharp start off the thunder, so it passes for
        // guns far away.
        for (var i = 0; i < 5; i++)
            battle.Add(Thunder(dice).Low(260).Rise(0.2f), dice.Range(0, length), dice.Range(0.15f, 0.5f));
        // Starts are whole seconds, as Range gets whole numbers here. The shift of 0.11 s for each
        // burst keeps bursts that drew the same second from falling on the same moments, since
        // their shots are 0.1 s apart.
        for (var burst = 0; burst < 9; burst++)
            for (int shot = 0, start = dice.Range(0, 10), count = dice.Range(2, 9); shot < count; shot++)
                battle.Add(Matter.Thud(dice, 230, 0.07f).Low(1200), start + burst * 0.11f + shot * 0.1f, 0.9f);
        return battle.In(Room.Valley, 1);
    }
}
