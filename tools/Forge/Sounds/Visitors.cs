/*
 * Writes the saucer's recipes: two loops, and three single sounds made mostly of gliding or steady
 * tones. The loops are round tracks, so their filtered noise wraps by itself, but their tones must
 * fit the length in whole cycles. Drive brings the peak to 1, which sets the level for what is
 * added after it.
 */
namespace Forge.Sounds;

/// <summary>The sounds of the flying saucer.</summary>
public static class Visitors
{
    public static void Write(SoundBook book)
    {
        book.Add("visitors/hover-loop", Loudness.Engine + 2, Hover);
        book.Add("visitors/beam-loop", Loudness.Engine + 3, Beam);
        book.Add("visitors/shot", Loudness.Shot - 2, dice => Track.Tone(0.45f, time => 300 + 1900 * MathF.Exp(time * -16)).Add(Track.Tone(0.4f, time => 310 + 1800 * MathF.Exp(time * -14)), gain: 0.7f).Rise(0.003f).Fall(0.5f).Drive(1.8f).In(Room.Field, 0.4f));
        // The tone swells while it falls from 740 Hz to about 79; thud and noise come in over its
        // last 0.3 s. Their gains of 3 and 1.6 count against its driven peak of 1.
        book.Add("visitors/end", Loudness.Blast, dice => Track.Tone(3.2f, time => 700 * MathF.Exp(time * -0.9f) + 40).Shape(time => time / 3.2f).Drive(2).Add(Matter.Thud(dice, 38, 2.5f), 2.9f, 3).Add(Track.Noise(dice, 3).LowSweep(time => 4000 * MathF.Exp(time * -2) + 80).Fall(3), 2.9f, 1.6f).In(Room.Valley, 0.5f));
        book.Add("visitors/call", Loudness.Signal, dice => new Track(0.1f).Add(Track.Tone(0.12f, _ => 660).Rise(0.01f).End(0.02f)).Add(Track.Tone(0.12f, _ => 523).Rise(0.01f).End(0.02f), 0.14f).Add(Track.Tone(0.3f, _ => 784).Rise(0.01f).End(0.1f), 0.28f).Band(1400, 0.7f).Drive(2));
    }

    /// <summary>The humming of the saucer. All waves fit whole times into the loop, so that it has no seam.</summary>
    private static Track Hover(Dice dice) => Track.Of(4, time => (MathF.Sin(MathF.Tau * 74 * time) + 0.6f * MathF.Sin(MathF.Tau * 148.5f * time) + 0.35f * MathF.Sin(MathF.Tau * 223 * time + 2 * MathF.Sin(MathF.Tau * 3 * time)))
        * (0.7f + 0.3f * MathF.Sin(MathF.Tau * 5.5f * time)), round: true).Add(Track.Noise(dice, 4, round: true).Band(900, 5), gain: 0.25f);

    /// <summary>
    /// In 3 s the tones make 1176 and 1764 cycles and their wobbles 21 and 15: all whole, so the
    /// end meets the beginning.
    /// </summary>
    private static Track Beam(Dice dice) => Track.Of(3, time => MathF.Sin(MathF.Tau * 392 * time + 5 * MathF.Sin(MathF.Tau * 7 * time)) + 0.6f * MathF.Sin(MathF.Tau * 588 * time + 4 * MathF.Sin(MathF.Tau * 5 * time)), round: true)
        .Add(Track.Noise(dice, 3, round: true).Band(2400, 8), gain: 0.5f);
}
