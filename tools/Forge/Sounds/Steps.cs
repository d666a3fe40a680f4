/*
 * Builds the recipes of footsteps and body movements from short layers of thuds, grains, noise,
 * cloth and metal, each laid at its own time and loudness. Write hands the book lambdas that draw
 * pitches and delays from the dice when they run. Steps on dry ground go through Boot, which
 * shapes what a ground lambda gives it. The Track methods used here change their track in place
 * and return it, so order matters: a Gain before Add touches the first layer alone, one after it
 * the whole mix.
 */
namespace Forge.Sounds;

/// <summary>The steps of boots on all grounds, and the noise of a loaded soldier who moves.</summary>
public static class Steps
{
    public static void Write(SoundBook book)
    {
        // After the dice, Boot takes the heel's pitch, the cutoff of its noise and the hardness:
        // sand has 75, 350 and 0.4, stone 125, 2200 and 1.
        book.Add("steps/grass", 6, Loudness.Step, dice => Boot(dice, 85, 420, 0.5f, length =>
            Track.Noise(dice, length).Gain(0.25f).Add(Matter.Grains(dice, length, _ => 520)).Band(2300, 0.6f).Gain(0.9f)));
        book.Add("steps/dirt", 6, Loudness.Step, dice => Boot(dice, 95, 700, 0.75f, length =>
            Matter.Through(Matter.Grains(dice, length, _ => 420), 3, 900, 1700, 2900).Gain(1.1f)));
        book.Add("steps/sand", 6, Loudness.Step, dice => Boot(dice, 75, 350, 0.4f, length =>
            Track.Noise(dice, length).Gain(0.4f).Add(Matter.Grains(dice, length, _ => 1300)).Band(2900, 0.7f).Gain(0.7f)));
        // The tick is added outside the ground lambda, to the finished step, so it sounds once
        // with the heel; inside, Boot would repeat it with the sole.
        book.Add("steps/stone", 6, Loudness.Step, dice => Boot(dice, 125, 2200, 1, length =>
            Matter.Through(Matter.Grains(dice, length, _ => 230), 4, 1500, 2600, 4300).Gain(0.45f)).Add(Matter.Tick(dice, 1700, 0.02f), 0, 0.7f)
                .In(Room.Chamber, 0.12f));
        book.Add("steps/wood", 6, Loudness.Step, dice => Boot(dice, 105, 900, 1, length =>
            Matter.Through(Matter.Grains(dice, length, _ => 160), 4, 1200, 2300).Gain(0.6f)).Add(Matter.Wood(dice, dice.Range(150f, 210f), 0.16f), 0, 0.7f)
                .In(Room.Chamber, 0.3f));
        book.Add("steps/metal", 6, Loudness.Step, dice => Boot(dice, 115, 1500, 0.9f, length =>
            Matter.Through(Matter.Grains(dice, length, _ => 200), 6, 1900, 3300).Gain(0.3f)).Add(Matter.Metal(dice, dice.Range(270f, 390f), 0.3f), 0, 0.5f)
                .In(Room.Chamber, 0.2f));
        book.Add("steps/water", 6, Loudness.Step + 1, dice =>
            Matter.Thud(dice, 90, 0.09f).Gain(0.5f).Add(Impacts.Splash(dice, 0.38f, 1.2f), 0.006f)
                .Add(Impacts.Splash(dice, 0.25f, 0.9f), dice.Range(0.13f, 0.19f), 0.45f));

        book.Add("body/jump", 3, Loudness.Body, dice =>
            Handling.Cloth(dice, 0.25f).Add(Matter.Thud(dice, 100, 0.08f), 0.02f, 0.35f).Add(Gear(dice, 0.14f), 0.05f, 0.3f));
        book.Add("body/land", 4, Loudness.Body + 1, dice => Matter.Thud(dice, 72, 0.2f).Add(Matter.Thud(dice, 88, 0.16f), 0.035f, 0.8f)
            .Add(Matter.Through(Matter.Grains(dice, 0.2f, _ => 900), 3, 800, 1700, 3000).Fall(0.2f), 0.01f, 0.4f).Add(Gear(dice, 0.22f), 0.04f, 0.35f)
            .Add(Handling.Cloth(dice, 0.25f), 0.02f, 0.8f));
        book.Add("body/fall", 4, Loudness.Body + 4, dice =>
            Handling.Cloth(dice, 0.3f).Add(Matter.Thud(dice, 78, 0.2f), 0.07f).Add(Matter.Thud(dice, 64, 0.24f), 0.2f, 0.9f).Add(Gear(dice, 0.3f), 0.12f, 0.4f));
        book.Add("body/cloth", 6, Loudness.Body - 5, dice => Handling.Cloth(dice, dice.Range(0.2f, 0.35f)).Add(Gear(dice, 0.12f), 0.08f, 0.12f));
        book.Add("body/crawl", 4, Loudness.Body - 3, dice =>
            Matter.Scrape(dice, 0.5f, 500, 900, 2500).Gain(0.5f).Add(Handling.Cloth(dice, 0.45f), 0.04f).Add(Matter.Thud(dice, 80, 0.1f), 0.3f, 0.4f));
        book.Add("body/climb", 4, Loudness.Body, dice =>
            Matter.Thud(dice, 150, 0.08f).Gain(0.6f).Add(Matter.Metal(dice, dice.Range(330f, 450f), 0.16f), 0, 0.25f)
                .Add(Matter.Scrape(dice, 0.2f, 900, 1500), 0.06f, 0.2f).Add(Handling.Cloth(dice, 0.3f), 0.05f, 0.8f));
        book.Add("body/swim", 4, Loudness.Body + 1, dice => Impacts.Splash(dice, 0.8f, 1.9f).Rise(0.12f).Add(Impacts.Splash(dice, 0.5f, 1.3f), 0.3f, 0.4f));
        book.Add("body/dive", 2, Loudness.Body + 6, dice => Matter.Thud(dice, 70, 0.2f).Add(Impacts.Splash(dice, 1.3f, 2.2f), 0.01f, 1.3f));
        book.Add("body/parachute-open", 2, Loudness.Body + 8, dice => Matter.Scrape(dice, 0.5f, 500, 1500, 3000).Gain(0.5f)
            .Add(Matter.Thud(dice, 60, 0.3f), 0.45f).Add(Track.Noise(dice, 0.5f).Fall(0.3f).Low(1500), 0.45f, 0.9f).Add(Handling.Cloth(dice, 0.5f), 0.6f, 0.8f));
        book.Add("body/parachute-loop", Loudness.Nature + 4, Canopy);
    }

    /// <summary>A boot lands with its heel first; then the sole rolls off and moves whatever lies there.</summary>
    private static Track Boot(Dice dice, float hertz, float bright, float hard, Func<float, Track> ground)
    {
        // The sole follows the heel by 75 to 115 ms; both of its layers use this one draw, so they
        // stay together.
        var roll = dice.Range(0.075f, 0.115f);
        var step = Matter.Thud(dice, hertz * dice.Range(0.92f, 1.08f), 0.1f).Gain(0.36f * hard);
        // Harder ground is struck faster: the rise lasts 1 ms at hardness 1 and 2.5 ms at 0.4.
        step.Add(Track.Noise(dice, 0.05f).Fall(0.04f).Low(bright * 2).Rise(0.001f / hard), 0, 0.6f * hard);
        // The lambda must give a new track at each call, because Rise and Fall change it in place.
        step.Add(ground(0.13f).Rise(0.012f / hard).Fall(0.16f), 0.002f, 1.5f);
        step.Add(Track.Noise(dice, 0.06f).Fall(0.07f).Low(bright).Rise(0.008f), roll, 0.3f * hard);
        // Fall alone takes off only about 44 dB in 0.16 s (60 × 0.16 / 0.22), so End fades the
        // rest to zero and the cut makes no click.
        step.Add(ground(0.16f).Rise(0.04f).Fall(0.22f).End(0.06f), roll, 1.05f);
        return step.Add(Handling.Cloth(dice, 0.2f), 0.02f, 0.2f);
    }

    private static Track Gear(Dice dice, float seconds)
    {
        var gear = new Track(seconds);
        // The first clink comes at 0, the next ones 20 to 70 ms apart, so 0.14 s holds about two
        // to seven. One that starts near the end may make the track longer.
        for (var time = 0f; time < seconds; time += dice.Range(0.02f, 0.07f))
            gear.Add(Matter.Metal(dice, dice.Range(1300f, 3600f), 0.04f), time, dice.Range(0.1f, 0.6f)).Add(Matter.Thud(dice, 260, 0.04f), time, 0.3f);
        return gear;
    }

    private static Track Canopy(Dice dice)
    {
        var (gust, flap) = (Nature.Drift(dice, 5, 8), Nature.Drift(dice, 5, 55));
        // Both noises last 5 s; a longer second one would wrap and pile up on the beginning. The
        // fourth power keeps just the peaks of the flapping: 0.9 gives 0.66, 0.5 only 0.06.
        return Track.Noise(dice, 5, round: true).Low(900).High(90).Shape(time => 0.4f + 0.6f * gust(time))
            .Add(Track.Noise(dice, 5, round: true).Band(700, 0.8f).Shape(time => MathF.Pow(flap(time), 4)), gain: 1.2f);
    }
}
