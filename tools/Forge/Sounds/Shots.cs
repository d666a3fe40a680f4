namespace Forge.Sounds;

/// <summary>
/// The reports of all guns. Each is a wave of pressure, the crack of the gas, the body that is felt more than heard, the moving parts,
/// and the ground that throws it back. What lies farther away answers in the echoes, which the game plays beside each shot.
/// </summary>
public static class Shots
{
    /// <param name="Size">Powder behind the shot; a rifle is 1.</param>
    /// <param name="Bright">How sharp it is.</param>
    /// <param name="Action">Loudness of the moving parts.</param>
    /// <param name="Pause">Seconds between the shots of a burst, as the weapon's cooldown; 0 when it fires single shots only.</param>
    private sealed record Gun(string Name, float Size, float Bright, float Action, float Pause = 0);

    private static readonly Gun[] guns =
    [
        new("rifle", 1, 1, 0.16f, 0.1f),
        new("marksman", 1.7f, 1.1f, 0),
        new("machine-gun", 1.35f, 0.9f, 0.22f, 0.085f),
        new("machine-pistol", 0.42f, 0.9f, 0.22f, 0.07f),
        new("pistol", 0.5f, 1.05f, 0.15f),
        new("shotgun", 2.1f, 0.6f, 0),
        new("heavy-gun", 2.6f, 0.85f, 0.2f, 0.11f),
        new("autocannon", 4.5f, 0.7f, 0.15f, 0.2f),
        new("cannon", 14, 0.6f, 0),
    ];

    public static void Write(SoundBook book)
    {
        foreach (var gun in guns)
        {
            book.Add($"shots/{gun.Name}", 4, Loudness.Shot, dice => Near(dice, gun));
            book.Add($"shots/{gun.Name}-far", 3, Loudness.Far, dice => Far(dice, gun));
            if (gun.Pause > 0)
                book.Add($"shots/{gun.Name}-loop", Loudness.Shot, dice => Burst(dice, gun));
        }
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

    /// <summary>What comes out of the muzzle.</summary>
    private static Track Report(Dice dice, Gun gun)
    {
        var large = MathF.Pow(gun.Size, 0.33f);
        var pitch = dice.Range(0.96f, 1.04f) / large;
        var push = 0.0005f * large;
        var shot = Track.Of(push * 10, time => (1 - time / push) * MathF.Exp(-time / push)).Gain(1.5f);
        shot.Add(Track.Noise(dice, 0.09f * large).Fall(0.06f * large).High(1100 * pitch).Low(6500), gain: 0.85f * gun.Bright);
        shot.Add(Track.Noise(dice, 0.4f * large).Fall(0.15f * large)
            .BandSweep(time => pitch * (430 + 1900 * gun.Bright * MathF.Exp(time * -34 / large)), 0.6f), gain: 1.7f);
        // The chest feels this one. Mostly noise: a clean tone that falls would sound like a toy.
        shot.Add(Track.Noise(dice, 0.4f * large).Band(170 * pitch, 0.9f).Fall(0.2f * large).Rise(0.001f), gain: 3.4f);
        shot.Add(Track.Tone(0.2f * large, time => 98 * pitch * (1 + 0.5f * MathF.Exp(time * -90 / large))).Fall(0.13f * large), gain: 0.5f);
        return shot.Drive(2.6f);
    }

    private static Track Far(Dice dice, Gun gun)
    {
        var large = MathF.Pow(gun.Size, 0.33f);
        var far = Report(dice, gun).Low(2400 / large).Low(3500);
        // The wave comes over several ways, through air that is never still.
        var heard = far.Copy().Add(far, dice.Range(0.011f, 0.02f), 0.55f).Add(far, dice.Range(0.03f, 0.05f), 0.35f);
        return heard.Rise(0.002f).In(Room.Valley, 0.45f).Cut(0, 1.9f).End(0.9f);
    }

    /// <summary>Shots in the weapon's own time, as a loop: one sound runs as long as the trigger is held.</summary>
    private static Track Burst(Dice dice, Gun gun)
    {
        const int shots = 10;
        var burst = new Track(gun.Pause * shots, round: true);
        for (var i = 0; i < shots; i++)
            burst.Add(Near(dice, gun), i * gun.Pause, dice.Range(0.92f, 1));
        return burst;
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
        // The motor tears the air: a roar that flutters, and leaves quickly.
        var flutter = Nature.Drift(dice, 1.6f, 110);
        var motor = Track.Noise(dice, 1.6f).BandSweep(time => 300 + 900 * MathF.Exp(time * -2.2f), 0.7f).Shape(time => 0.45f + 0.55f * flutter(time)).Rise(0.05f)
            .Fall(1.7f);
        motor.Add(Track.Noise(dice, 1).Band(3300, 0.8f).Rise(0.03f).Fall(0.8f), gain: 0.35f);
        return shot.Add(motor, 0.03f, 0.9f).In(Room.Field, 0.15f).Drive(1.4f);
    }
}
