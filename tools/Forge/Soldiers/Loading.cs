namespace Forge.Soldiers;

/// <summary>
/// How soldiers load each kind of weapon. All clips are equally long, so that they can be mixed; the game stretches them to the weapon's
/// own time.
/// </summary>
public static class Loading
{
    private const float length = 2.2f;
    private static readonly Posture ready = Stances.Ready;

    public static IEnumerable<Move> All => [LongWeapon(), Pistol(), Launcher(), Heavy()];

    /// <summary>
    /// The muzzle rises. The left hand takes the magazine out, fetches another from the belt, drives it home and pulls the bolt.
    /// </summary>
    private static Move LongWeapon()
    {
        var up = ready with { Weapon = new(0.13f, 0.07f, 0.25f), WeaponTurn = new(-24, -14, -22), Head = new(14, -8, 0) };
        var magazine = new Vector3(0, -0.06f, 0.125f);
        var belt = up with { LeftFree = 1, LeftHand = new(-0.17f, -0.22f, 0.13f), LeftElbow = new(-0.9f, -0.5f, -0.5f), Head = new(22, -12, 0) };
        return new Move("reload", length)
            .Key(0, ready).Key(0.25f, up with { Support = new(0, 0.0f, 0.20f) }).Key(0.42f, up with { Support = magazine })
            .Key(0.60f, up with { Support = magazine + new Vector3(-0.02f, -0.16f, -0.02f) }).Key(0.92f, belt).Key(1.08f, belt)
            .Key(1.36f, up with { Support = magazine + new Vector3(0, -0.13f, 0) })
            .Key(1.48f, up with { Support = magazine, Weapon = up.Weapon + new Vector3(0, 0.02f, 0), WeaponTurn = new(-28, -14, -22) })
            .Key(1.68f, up with { Support = new(-0.03f, 0.10f, 0.08f), WeaponTurn = new(-14, -16, 10) })
            .Key(1.80f, up with { Support = new(-0.03f, 0.10f, -0.01f), WeaponTurn = new(-14, -16, 12) })
            .Key(length, ready);
    }

    /// <summary>
    /// The pistol is held close before the face: the magazine drops out by itself, the next one comes up into the grip, and the slide is
    /// drawn.
    /// </summary>
    private static Move Pistol()
    {
        var held = ready with { Weapon = new(0.07f, 0.17f, 0.33f), WeaponTurn = new(-26, -30, -12), Support = new(-0.012f, -0.02f, 0.012f), Head = new(10, -4, 0), RightElbow = new(0.9f, -1, 0) };
        var belt = held with { LeftFree = 1, LeftHand = new(-0.18f, -0.20f, 0.10f), LeftElbow = new(-0.9f, -0.5f, -0.5f) };
        return new Move("reload-pistol", length)
            .Key(0, ready with { Support = held.Support }).Key(0.25f, held).Key(0.36f, held with { WeaponTurn = new(-34, -30, 24), LeftFree = 0.4f }).Key(0.68f, belt).Key(0.85f, belt)
            .Key(1.18f, held with { Support = new(0, -0.19f, -0.03f) }).Key(1.30f, held with { Support = new(0, -0.09f, -0.01f), Weapon = held.Weapon + new Vector3(0, 0.015f, 0) })
            .Key(1.55f, held with { Support = new(-0.01f, 0.07f, 0.05f), WeaponTurn = new(-10, -34, -8) }).Key(1.68f, held with { Support = new(-0.01f, 0.07f, -0.05f), WeaponTurn = new(-10, -34, -8) })
            .Key(1.86f, held).Key(length, ready with { Support = held.Support });
    }

    /// <summary>The launcher comes down from the shoulder; a rocket is taken from the back and pushed into its mouth.</summary>
    private static Move Launcher()
    {
        var shoulder = ready with { Weapon = new(0.20f, 0.04f, 0.18f), WeaponTurn = new(-22, -8, 0), Support = new(0, -0.01f, 0.19f) };
        var down = ready with { Weapon = new(0.16f, -0.16f, 0.22f), WeaponTurn = new(-38, -28, 0), Chest = new(16, -10, 0), Head = new(24, -10, 0), Hips = ready.Hips + new Vector3(0, -0.06f, -0.03f) };
        var back = down with { LeftFree = 1, LeftHand = new(-0.26f, 0.30f, -0.16f), LeftElbow = new(-1, 0.5f, -0.2f), Chest = new(8, 14, 0) };
        return new Move("reload-launcher", length)
            .Key(0, shoulder).Key(0.35f, down with { Support = new(0, 0, 0.24f) }).Key(0.80f, back).Key(0.95f, back)
            .Key(1.35f, down with { Support = new(0, 0.01f, 0.62f) }).Key(1.60f, down with { Support = new(0, 0.01f, 0.44f) })
            .Key(1.72f, down with { Support = new(0, 0.01f, 0.40f) }).Key(length, shoulder);
    }

    /// <summary>The lid of the machine gun goes up, a belt is laid in, the lid is struck shut.</summary>
    private static Move Heavy()
    {
        var low = ready with { Weapon = new(0.15f, -0.06f, 0.24f), WeaponTurn = new(6, -30, 14), Head = new(26, -10, 0), Chest = new(12, -8, 0) };
        var lid = new Vector3(-0.02f, 0.11f, 0.10f);
        var pouch = low with { LeftFree = 1, LeftHand = new(-0.20f, -0.24f, 0.12f), LeftElbow = new(-0.9f, -0.5f, -0.5f) };
        return new Move("reload-heavy", length)
            .Key(0, ready).Key(0.28f, low with { Support = lid }).Key(0.48f, low with { Support = lid + new Vector3(-0.04f, 0.14f, -0.04f) }).Key(0.80f, pouch).Key(0.98f, pouch)
            .Key(1.30f, low with { Support = lid + new Vector3(-0.10f, 0.02f, 0.02f) }).Key(1.45f, low with { Support = lid }).Key(1.60f, low with { Support = lid + new Vector3(-0.03f, 0.15f, -0.03f) })
            .Key(1.70f, low with { Support = lid, Weapon = low.Weapon + new Vector3(0, -0.025f, 0) }).Key(1.82f, low with { Support = lid }).Key(length, ready);
    }
}
