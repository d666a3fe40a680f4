/*
 * Builds the sounds of bullets that strike a material or fly past. Nearly every strike starts with
 * Slap, a thud with a short burst of noise, and adds what the material gives off: Rain for crumbs,
 * Splinters, Shards, Splash or ringing metal. Passing bullets rest on Whizz, whose pitch drops as
 * its loudness peaks; Crack puts a shock wave before it. Rain also supplies the falling earth in
 * Graves.
 */
namespace Forge.Sounds;

/// <summary>Bullets that hit something, or just miss the listener.</summary>
public static class Impacts
{
    public static void Write(SoundBook book)
    {
        book.Add("impacts/dirt", 4, Loudness.Impact, dice => Slap(dice, 130, 1400).Add(Rain(dice, 0.4f, 1500, 2600, 4200), 0.02f, 0.35f));
        book.Add("impacts/sand", 4, Loudness.Impact, dice => Slap(dice, 110, 2300).Add(Track.Noise(dice, 0.3f).Fall(0.25f).High(2500).Rise(0.01f), 0.005f, 0.25f));
        book.Add("impacts/stone", 4, Loudness.Impact, dice => Slap(dice, 210, 3800).Add(Matter.Wood(dice, dice.Range(900f, 1500f), 0.05f), 0, 0.8f)
            .Add(Rain(dice, 0.5f, 2400, 3900, 6100), 0.03f, 0.6f).In(Room.Field, 0.25f));
        book.Add("impacts/metal", 4, Loudness.Impact, dice => Slap(dice, 240, 4200).Add(Matter.Metal(dice, dice.Range(480f, 950f), 0.55f), 0, 0.8f)
            .Add(Matter.Metal(dice, dice.Range(1700f, 2600f), 0.3f), 0.001f, 0.5f).In(Room.Field, 0.25f));
        book.Add("impacts/wood", 4, Loudness.Impact, dice => Slap(dice, 180, 1900).Add(Matter.Wood(dice, dice.Range(260f, 430f), 0.12f), 0, 1.1f)
            .Add(Splinters(dice), 0.012f, 0.5f).In(Room.Field, 0.15f));
        book.Add("impacts/glass", 4, Loudness.Impact, dice => Slap(dice, 300, 5200).Add(Shards(dice), 0.004f, 0.9f).In(Room.Field, 0.15f));
        book.Add("impacts/flesh", 4, Loudness.Impact, dice =>
            Slap(dice, 105, 800).Add(Matter.Through(Matter.Grains(dice, 0.09f, _ => 700), 3, 500, 900, 1500).Fall(0.1f), 0.006f, 0.4f));
        book.Add("impacts/water", 4, Loudness.Impact, dice => Slap(dice, 160, 1900).Add(Splash(dice, 0.55f, 1), 0.008f, 0.9f));
        book.Add("impacts/ricochet", 6, Loudness.Impact - 1, Ricochet);
        book.Add("passing/crack", 5, Loudness.Impact + 2, Crack);
        book.Add("passing/whizz", 5, Loudness.Impact - 3, dice => Whizz(dice, dice.Range(0.22f, 0.34f)));
        book.Add("passing/shell", 3, Loudness.Impact + 2, dice => Whizz(dice, 1.1f).Speed(0.55f).Add(Whizz(dice, 1.2f).Speed(0.4f), 0, 0.8f));
        // Drive comes after the room here, so the echo is distorted together with the blow.
        book.Add("impacts/armour", 4, Loudness.Impact + 4, dice =>
            Slap(dice, 75, 2800).Add(Matter.Metal(dice, dice.Range(140f, 210f), 1.3f)).Add(Matter.Metal(dice, 690, 0.6f), 0, 0.5f).In(Room.Chamber, 0.4f)
                .Drive(1.8f));
    }

    /// <summary>Drops that fall back where something was thrown into water.</summary>
    public static Track Splash(Dice dice, float seconds, float size)
    {
        // The size must be above zero, as it divides the pitches. A splash of size 1 sweeps from
        // 3500 down towards 900 Hz with 26 drops, one of size 2 from 1750 towards 450 with 52.
        var splash = Track.Noise(dice, seconds).BandSweep(time => (900 + 2600 * MathF.Exp(time * -14 / seconds)) / size, 0.6f).Rise(0.012f * size)
            .Fall(seconds * 0.9f);
        // A drop that shuts air into the water makes a bubble, which sounds as a short tone that rises.
        for (var i = 0; i < 26 * size; i++)
        {
            var pitch = dice.Range(500f, 2400f) / size;
            var start = dice.Range(0.02f, seconds * 0.8f);
            // The tone rises to 1.54 times its pitch within 0.06 s. Starts end at 0.8 of the
            // length, so the last factor never drops below 0.2.
            splash.Add(Track.Tone(0.06f, time => pitch * (1 + time * 9)).Fall(0.06f).Rise(0.005f), start, dice.Range(0.02f, 0.14f) * (1 - start / seconds));
        }
        return splash;
    }

    /// <summary>
    /// The noise is cut at 2.2 times the bright pitch and lifted around it, for 1400 Hz at 3080.
    /// Drive then acts on thud and noise together, which binds them into one blow.
    /// </summary>
    private static Track Slap(Dice dice, float hertz, float bright) =>
        Matter.Thud(dice, hertz, 0.09f).Gain(0.7f).Add(Track.Noise(dice, 0.07f).Fall(0.05f).Low(bright * 2.2f).Bell(bright, 0.8f, 8), gain: 1.2f).Drive(1.8f);

    /// <summary>Crumbs that fall down after a hit.</summary>
    public static Track Rain(Dice dice, float seconds, params float[] hertz) =>
        Matter.Through(Matter.Grains(dice, seconds, time => 260 * MathF.Exp(time * -5 / seconds)), 4, hertz).Fall(seconds * 1.3f).Scale();

    private static Track Splinters(Dice dice)
    {
        var splinters = new Track(0.18f);
        for (var i = 0; i < 9; i++)
            splinters.Add(Matter.Wood(dice, dice.Range(700f, 2300f), 0.03f), dice.Range(0f, 0.13f), dice.Range(0.1f, 0.7f));
        return splinters;
    }

    public static Track Shards(Dice dice)
    {
        var shards = Track.Noise(dice, 0.1f).Fall(0.06f).High(3500);
        for (var i = 0; i < 34; i++)
        {
            // Squared so that most shards fall early: a draw of 0.5 gives 0.19 s, not 0.375.
            var time = dice.Value * dice.Value * 0.75f;
            shards.Add(Matter.Metal(dice, dice.Range(2300f, 7200f), dice.Range(0.05f, 0.18f)), time, dice.Range(0.08f, 0.5f) * (1 - time));
        }
        return shards;
    }

    /// <summary>A bullet that is thrown off: it tumbles away and sings in time with its turns.</summary>
    private static Track Ricochet(Dice dice)
    {
        var (start, end, spin, seconds) = (dice.Range(2600f, 4300f), dice.Range(900f, 1500f), dice.Range(38f, 75f), dice.Range(0.45f, 0.8f));
        // Falls fast, then levels out, and comes within about 4 % of the way to its end: from 3000
        // towards 1000 Hz it stops near 1082.
        float Pitch(float time) => end + (start - end) * MathF.Exp(time * -3.2f / seconds);
        var song = Track.Tone(seconds, time => Pitch(time) * (1 + 0.035f * MathF.Sin(MathF.Tau * spin * time)));
        // These statements change song in place and drop what they return. Gain therefore lowers
        // only the two tones; the noise joins afterwards at its full 1.6, and Shape then makes
        // everything pulse at the same spin that bends the pitch.
        song.Add(Track.Tone(seconds, time => Pitch(time) * 2.02f), gain: 0.25f).Gain(0.45f);
        song.Add(Track.Noise(dice, seconds).BandSweep(Pitch, 9), gain: 1.6f);
        song.Shape(time => 0.65f + 0.35f * MathF.Sin(MathF.Tau * spin * time)).Rise(0.03f).Fall(seconds * 1.5f).End(seconds * 0.4f);
        return Slap(dice, 230, 3600).Gain(0.8f).Add(song, 0.004f, 0.8f).In(Room.Field, 0.35f);
    }

    /// <summary>A bullet faster than sound: first the crack of its wave, then the air that closes behind it.</summary>
    private static Track Crack(Dice dice)
    {
        const float wave = 0.00035f;
        // The wave jumps to 1, falls in a straight line through 0 at 0.175 ms to -1 at 0.35 ms,
        // and is silent from there on.
        var crack = Track.Of(0.002f, time => time < wave ? 1 - 2 * time / wave : 0).Gain(1.4f);
        crack.Add(Track.Noise(dice, 0.06f).Fall(0.03f).High(1200), 0, 0.8f);
        // Low works in place, so without Copy it would dull the crack itself and not just its
        // echo.
        crack.Add(crack.Copy().Low(4000), dice.Range(0.004f, 0.009f), 0.5f);     // echo from the ground
        return crack.Drive(1.8f).Add(Whizz(dice, 0.24f), 0.004f, 0.3f).In(Room.Field, 0.16f);
    }

    private static Track Whizz(Dice dice, float seconds)
    {
        var (near, far) = (dice.Range(3800f, 5200f), dice.Range(1100f, 1700f));
        var turn = seconds * 0.35f;
        // A smooth step that models the passing: close to near at first, halfway between the two
        // at turn, then close to far. With 0.3 s, 4500 and 1400 Hz, it passes 2950 Hz at 0.105 s.
        float Pitch(float time) => far + (near - far) / (1 + MathF.Exp((time - turn) * 26 / seconds));
        // The loudness peaks at the same turn and is down to half 0.16 of the length to either
        // side, so the pitch drops just when the bullet is nearest.
        return Track.Noise(dice, seconds).BandSweep(Pitch, 5).Add(Track.Noise(dice, seconds).BandSweep(time => Pitch(time) * 0.45f, 2), gain: 0.5f)
            .Shape(time => 1 / (1 + MathF.Pow((time - turn) / (seconds * 0.16f), 2))).Rise(0.01f).End(seconds * 0.4f).Scale();
    }
}
