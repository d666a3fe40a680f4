namespace Forge.Sounds;

/// <summary>What is heard in nights that are not right.</summary>
public static class Haunting
{
    public static void Write(SoundBook book) => book.Add("haunting/night-loop", Loudness.Nature + 5, Night);

    /// <summary>Two low tones that rub, air that goes through keyholes, and somebody who knocks far away.</summary>
    private static Track Night(Dice dice)
    {
        const float length = 24;
        var (low, high, swell) = (Nature.Drift(dice, length, 9), Nature.Drift(dice, length, 11), Nature.Drift(dice, length, 5));
        var night = new Track(length, round: true);
        // Whole turns in the length of the loop, so that it has no seam.
        foreach (var (hertz, gain) in new[] { (55f, 0.3f), (58.25f, 0.28f), (110.125f, 0.11f), (155.5f, 0.05f) })
            night.Add(Track.Of(length, time => MathF.Sin(MathF.Tau * hertz * time) * (0.4f + 0.6f * swell(time))), gain: gain);
        night.Add(Track.Noise(dice, length, round: true).BandSweep(time => 380 + 190 * low(time), 26).Shape(time => 0.2f + low(time)).Scale(), gain: 0.34f);
        night.Add(Track.Noise(dice, length, round: true).BandSweep(time => 1250 + 420 * high(time), 34).Shape(time => high(time) * high(time)).Scale(), gain: 0.16f);
        foreach (var (time, gain) in new[] { (5.1f, 0.5f), (5.75f, 0.35f), (14.6f, 0.4f), (20.2f, 0.55f), (20.7f, 0.3f), (21.5f, 0.2f) })
            night.Add(Matter.Wood(dice, dice.Range(150f, 210f), 0.5f).Low(900).Scale().In(Room.Hall, 0.9f), time, gain * 0.3f);
        return night;
    }
}
