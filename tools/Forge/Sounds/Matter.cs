namespace Forge.Sounds;

/// <summary>How things sound when they touch: rings, thuds, scrapes and grains of many small hits.</summary>
public static class Matter
{
    /// <summary>Overtones of a plate or bar: unlike those of a string they are no whole multiples.</summary>
    private static readonly float[] plate = [1, 1.59f, 2.14f, 2.65f, 3.16f, 4.15f, 5.43f, 6.79f, 8.21f];
    private static readonly float[] board = [1, 2.57f, 4.08f, 6.2f];

    public static Track Metal(Dice dice, float hertz, float seconds) => Ring(dice, plate, hertz, seconds, 0.82f);

    public static Track Wood(Dice dice, float hertz, float seconds) => Ring(dice, board, hertz, seconds, 0.45f);

    /// <summary>The thud of something soft and heavy.</summary>
    public static Track Thud(Dice dice, float hertz, float seconds) =>
        Track.Tone(seconds, time => hertz * (1 + 0.3f * MathF.Exp(time * -90))).Fall(seconds * 0.7f).Rise(0.0015f)
            .Add(Track.Noise(dice, seconds).Fall(seconds * 0.5f).Low(hertz * 6).High(hertz * 0.7f), gain: 1.6f);

    /// <summary>The short noise of two hard things that meet.</summary>
    public static Track Tick(Dice dice, float hertz, float seconds = 0.012f) =>
        Track.Noise(dice, seconds).Fall(seconds).High(hertz * 0.5f).Bell(hertz, 1, 9).Low(hertz * 3.5f).Scale();

    /// <summary>Small hits at random. <paramref name="density"/> says how many there are in a second; most are weak, few strong.</summary>
    public static Track Grains(Dice dice, float seconds, Func<float, float> density, bool round = false)
    {
        var result = new Track(seconds, round);
        for (var i = 0; i < result.Samples.Length; i++)
            if (dice.Chance(density(i / (float)Track.Rate) / Track.Rate))
                result.Samples[i] = -MathF.Log(dice.Value + 0.02f) * (dice.Chance(0.5f) ? 1 : -1);
        return result;
    }

    /// <summary>Lets the same hits ring in bodies of several sizes.</summary>
    public static Track Through(Track grains, float sharpness, params float[] hertz)
    {
        var result = new Track(grains.Length, grains.IsRound);
        foreach (var pitch in hertz)
            result.Add(grains.Copy().Band(pitch, sharpness));
        return result;
    }

    /// <summary>The noise of one thing that is drawn along another: rough, with a pitch that moves.</summary>
    public static Track Scrape(Dice dice, float seconds, float from, float to, float roughness = 900)
    {
        var rough = Track.Noise(dice, seconds).Gain(0.35f).Add(Grains(dice, seconds, _ => roughness));
        return rough.BandSweep(time => from + (to - from) * time / seconds, 1.3f).Rise(seconds * 0.25f).End(seconds * 0.35f).Scale();
    }

    private static Track Ring(Dice dice, float[] overtones, float hertz, float seconds, float brightness)
    {
        var result = new Track(seconds);
        var gain = 1f;
        foreach (var overtone in overtones)
        {
            var pitch = hertz * overtone * dice.Range(0.97f, 1.03f);
            if (pitch > 15000)
                break;
            var length = seconds / MathF.Sqrt(overtone) * dice.Range(0.7f, 1.1f);
            result.Add(Track.Ring(pitch, length), gain: gain * dice.Range(0.5f, 1));
            gain *= brightness;
        }
        return result.Rise(0.0004f).Add(Tick(dice, hertz * 3), gain: 0.5f).Scale();
    }
}
