namespace Forge.Sounds;

/// <summary>
/// The reports of all guns. Each is made of a wave of pressure, the crack of the gas, a deep part that is felt more than heard, the moving
/// parts of the gun, and the echo of the ground. Echoes from farther away are sounds of their own, which the game plays beside each shot.
/// </summary>
public static class Shots
{
    /// <summary>A firearm, as far as its sound depends on it.</summary>
    /// <param name="Size">Amount of powder; that of a rifle is 1.</param>
    /// <param name="Bright">How sharp it is.</param>
    /// <param name="Action">Loudness of the moving parts.</param>
    /// <param name="Pause">Seconds between the shots of a burst, as the weapon's cooldown; 0 when it fires single shots only.</param>
    /// <param name="HasSingles">Whether it also fires single shots, besides its bursts.</param>
    private sealed record Gun(string Name, float Size, float Bright, float Action, float Pause = 0, bool HasSingles = true);

    private static readonly Gun[] guns =
    [
        new("rifle", 1, 1, 0.16f, 0.1f),
        new("rifle-short", 0.85f, 1.15f, 0.2f, 0.08f, false),
        new("rifle-laser", 0.95f, 1.05f, 0.12f, 0.092f, false),
        new("rifle-battle", 1.5f, 0.95f, 0.2f),
        new("rifle-sharp", 1.35f, 1.1f, 0.14f),
        new("carbine", 0.8f, 0.9f, 0.26f, 0.088f, false),
        new("marksman", 1.7f, 1.1f, 0),
        new("marksman-hunter", 1.3f, 0.85f, 0),
        new("anti-material", 4, 0.95f, 0.25f),
        new("machine-gun", 1.35f, 0.9f, 0.22f, 0.085f),
        new("machine-gun-light", 1.1f, 1, 0.18f, 0.1f, false),
        new("machine-gun-long", 1.5f, 0.85f, 0.2f, 0.078f, false),
        new("water-gun", 1.6f, 0.7f, 0.3f, 0.125f, false),
        new("storm-gun", 1.2f, 0.8f, 0.08f, 0.05f, false),
        new("machine-pistol", 0.42f, 0.9f, 0.22f, 0.07f),
        new("machine-pistol-drum", 0.45f, 0.8f, 0.28f, 0.075f, false),
        new("drum-gun", 0.5f, 0.7f, 0.34f, 0.065f, false),
        new("pistol", 0.5f, 1.05f, 0.15f),
        new("pistol-auto", 0.4f, 1.15f, 0.2f, 0.06f, false),
        new("revolver", 1.25f, 0.8f, 0),
        new("shotgun", 2.1f, 0.6f, 0),
        new("shotgun-double", 2.7f, 0.7f, 0),
        new("heavy-gun", 2.6f, 0.85f, 0.2f, 0.11f),
        new("autocannon", 4.5f, 0.7f, 0.15f, 0.2f),
        new("cannon", 14, 0.6f, 0),
    ];

    public static void Write(SoundBook book)
    {
        foreach (var gun in guns)
        {
            if (gun.HasSingles)
            {
                book.Add($"shots/{gun.Name}", 4, Loudness.Shot, dice => Near(dice, gun));
                book.Add($"shots/{gun.Name}-far", 3, Loudness.Far, dice => Far(dice, gun));
            }
            if (gun.Pause <= 0)
                continue;
            book.Add($"shots/{gun.Name}-loop", Loudness.Shot, dice => Burst(gun.Pause, dice, () => Near(dice, gun)));
            book.Add($"shots/{gun.Name}-far-loop", Loudness.Far, dice => Burst(gun.Pause, dice, () => Far(dice, gun)));
        }
        book.Add("shots/machine-pistol-silenced-loop", Loudness.Hands + 5, dice => Burst(0.085f, dice, () => Silenced(dice)));
        book.Add("shots/rifle-silenced-loop", Loudness.Hands + 6, dice => Burst(0.1f, dice, () => Silenced(dice).Speed(0.85f)));
        book.Add("shots/marksman-silenced", 3, Loudness.Hands + 6, dice => Silenced(dice).Speed(0.72f));
        book.Add("shots/crossbow", 3, Loudness.Hands + 1, Twang);
        book.Add("shots/grenade-launcher", 3, Loudness.Shot - 5, Pop);
        book.Add("shots/flame-loop", Loudness.Engine + 1, Flame);
        book.Add("shots/pistol-silenced", 4, Loudness.Hands + 4, Silenced);
        book.Add("shots/launcher", 3, Loudness.Shot, Launcher);
        book.Add("shots/launcher-far", 3, Loudness.Far, dice => Launcher(dice).Low(900).In(Room.Valley, 0.6f).Cut(0, 1.9f).End(0.9f));

        // In the order of the kinds of echo that the game knows.
        foreach (var (name, size, length) in new (string, float, float)[] { ("handgun", 0.45f, 1.8f), ("rifle-small", 1, 2.6f), ("rifle-large", 1.9f, 3.2f), ("launcher", 4, 3), ("tank", 12, 4) })
        {
            var gun = new Gun(name, size, 0.9f, 0);
            book.Add($"echoes/open-{name}", Loudness.Far, dice =>
                Room.Valley.Answer(Report(dice, gun).Low(3200 / MathF.Pow(size, 0.3f))).Cut(0, length).End(length * 0.5f));
            book.Add($"echoes/close-{name}", Loudness.Far + 2, dice =>
                Room.Street.Answer(Report(dice, gun).Low(6000 / MathF.Pow(size, 0.2f))).Cut(0, length * 0.5f).End(length * 0.2f));
        }
    }

    private static Track Near(Dice dice, Gun gun) => Whole(dice, gun).In(Room.Field, 0.14f).Drive(1.3f);

    private static Track Whole(Dice dice, Gun gun)
    {
        var shot = Report(dice, gun);
        if (gun.Action > 0)
        {
            var back = 0.022f + dice.Range(0, 0.004f);
            shot.Add(Matter.Metal(dice, 1500, 0.05f), back, gun.Action);
            shot.Add(Matter.Metal(dice, 1100, 0.07f), back + Math.Min(0.038f, gun.Pause > 0 ? gun.Pause * 0.45f : 1), gun.Action * 0.8f);
        }
        return shot;
    }

    /// <summary>The sound that comes out of the muzzle.</summary>
    private static Track Report(Dice dice, Gun gun)
    {
        var large = MathF.Pow(gun.Size, 0.33f);
        var pitch = dice.Range(0.96f, 1.04f) / large;
        var push = 0.0005f * large;
        var shot = Track.Of(push * 10, time => (1 - time / push) * MathF.Exp(-time / push)).Gain(1.5f);
        shot.Add(Track.Noise(dice, 0.09f * large).Fall(0.06f * large).High(1100 * pitch).Low(6500), gain: 0.85f * gun.Bright);
        shot.Add(Track.Noise(dice, 0.4f * large).Fall(0.15f * large)
            .BandSweep(time => pitch * (430 + 1900 * gun.Bright * MathF.Exp(time * -34 / large)), 0.6f), gain: 1.7f);
        // This part is felt in the chest. It is mostly noise: a clean tone that falls would sound like a toy.
        shot.Add(Track.Noise(dice, 0.4f * large).Band(170 * pitch, 0.9f).Fall(0.2f * large).Rise(0.001f), gain: 3.4f);
        shot.Add(Track.Tone(0.2f * large, time => 98 * pitch * (1 + 0.5f * MathF.Exp(time * -90 / large))).Fall(0.13f * large), gain: 0.5f);
        shot.Drive(2.6f);
        return shot.Add(Track.Tone(0.24f * large, time => 56 * pitch * (1 + 0.9f * MathF.Exp(time * -45 / large))).Fall(0.16f * large).Rise(0.002f).End(0.04f), 0.001f, 0.35f);
    }

    private static Track Far(Dice dice, Gun gun)
    {
        var large = MathF.Pow(gun.Size, 0.33f);
        var far = Report(dice, gun).Low(2400 / large).Low(3500);
        // A far shot arrives several times, by different ways through moving air.
        var heard = far.Copy().Add(far, dice.Range(0.011f, 0.02f), 0.55f).Add(far, dice.Range(0.03f, 0.05f), 0.35f);
        return heard.Rise(0.002f).In(Room.Valley, 0.45f).Cut(0, 1.9f).End(0.9f);
    }

    /// <summary>A loop of shots at the weapon's own pace: one sound runs as long as the trigger is held.</summary>
    private static Track Burst(float pause, Dice dice, Func<Track> shoot)
    {
        const int shots = 10;
        var burst = new Track(pause * shots, round: true);
        for (var i = 0; i < shots; i++)
            burst.Add(shoot(), i * pause, dice.Range(0.92f, 1));
        return burst;
    }

    /// <summary>A crossbow: the string is let go, and the bow shivers after it.</summary>
    private static Track Twang(Dice dice)
    {
        var twang = Track.Tone(0.22f, time => 210 * (1 + 0.5f * MathF.Exp(time * -60))).Fall(0.14f);
        return Matter.Thud(dice, 140, 0.09f).Add(twang, 0.002f, 0.5f).Add(Matter.Tick(dice, 1800), 0, 0.8f).Add(Track.Noise(dice, 0.12f).Band(2600, 1.2f).Fall(0.09f), 0.004f, 0.25f).In(Room.Field, 0.2f);
    }

    /// <summary>A grenade launcher: little powder in a wide tube.</summary>
    private static Track Pop(Dice dice)
    {
        var pop = Track.Tone(0.2f, time => 115 * (1 + 1.4f * MathF.Exp(time * -55))).Fall(0.12f).Rise(0.002f);
        return pop.Add(Track.Noise(dice, 0.2f).LowSweep(time => 500 + 1500 * MathF.Exp(time * -40)).Fall(0.12f), gain: 0.9f).Drive(1.8f).In(Room.Field, 0.3f);
    }

    private static Track Flame(Dice dice)
    {
        const float length = 2;
        var gusts = Nature.Drift(dice, length, 36);
        var roar = Track.Noise(dice, length, round: true).Low(900).High(60).Shape(time => 0.7f + 0.4f * gusts(time)).Gain(1.6f);
        return roar.Add(Track.Noise(dice, length, round: true).Band(2600, 0.6f).Shape(time => 0.3f + 0.5f * gusts(time)), gain: 0.45f);
    }

    private static Track Silenced(Dice dice)
    {
        var shot = Track.Noise(dice, 0.16f).Fall(0.09f).LowSweep(time => 900 + 3200 * MathF.Exp(time * -70)).Rise(0.0008f);
        shot.Add(Track.Tone(0.1f, time => 170 * (1 + MathF.Exp(time * -70))).Fall(0.08f), gain: 0.7f);
        shot.Add(Track.Noise(dice, 0.2f).Fall(0.14f).High(2500).Rise(0.004f), gain: 0.08f);
        shot.Drive(1.6f);
        shot.Add(Matter.Metal(dice, 1900, 0.05f), 0.019f, 0.3f).Add(Matter.Metal(dice, 1400, 0.06f), 0.052f, 0.35f);
        return shot.In(Room.Field, 0.25f);
    }

    private static Track Launcher(Dice dice)
    {
        var shot = Report(dice, new Gun("", 5, 0.55f, 0));
        // The motor of a rocket: a roar that flutters and quickly moves away.
        var flutter = Nature.Drift(dice, 1.6f, 110);
        var motor = Track.Noise(dice, 1.6f).BandSweep(time => 300 + 900 * MathF.Exp(time * -2.2f), 0.7f).Shape(time => 0.45f + 0.55f * flutter(time)).Rise(0.05f)
            .Fall(1.7f);
        motor.Add(Track.Noise(dice, 1).Band(3300, 0.8f).Rise(0.03f).Fall(0.8f), gain: 0.35f);
        return shot.Add(motor, 0.03f, 0.9f).In(Room.Field, 0.15f).Drive(1.4f);
    }
}
