/*
 * Builds the "reload" clip for a weapon as a row of postures over time, with sounds as events
 * between them. Load picks the builder by the weapon's loading kind; Moves asks for it, and Clips
 * bakes the result onto the model. Builders start from the hip posture, which the constructor must
 * have set, and find parts by name in the model. Small local functions shift a part and the left
 * hand by the same offset, so that the hand seems to carry it.
 */
namespace Forge.Weapons;

/// <summary>
/// All ways to load a weapon. The movement fits the time that the weapon says: the hands are quicker or slower, nothing is cut off.
/// </summary>
public sealed partial class Handling
{
    /// <summary>
    /// Moves stops before this for None and Blade and plays "detonate" for Charge, so only Magazine
    /// reaches the last arm. Glasses have nothing to load and simply stay at the hip for half a
    /// second.
    /// </summary>
    private ViewMove Load() => gun.Loading switch
    {
        Loading.Shells => PushShell(),
        Loading.Belt => ChangeBelt(),
        Loading.Rocket => PushRocket(),
        Loading.Break => TipDown(),
        Loading.Quarrel => LayQuarrel(),
        Loading.Glasses => new ViewMove("reload", 0.5f).Key(0, hip).Key(0.5f, hip),
        _ => ChangeMagazine(),
    };

    private View Raised => hip with { Gun = hip.Gun + new Vector3(-0.035f, 0.035f, 0.03f), GunTurn = new(-16, -10, -26) };

    private ViewMove ChangeMagazine()
    {
        // The key times below are written for 2.2 seconds and stretched by t: with a ReloadTime of
        // 3.3, t is 1.5 and the magazine comes out at 0.63 instead of 0.42.
        var t = gun.ReloadTime / 2.2f;
        var up = Raised;
        var place = PartPlace("magazine");
        var hold = up with { Support = place + new Vector3(0, -0.055f, 0) };
        // This local hides the field of the same name: it is a short reach down to the belt, not
        // the place two metres below.
        var away = new Vector3(-0.06f, -0.26f, -0.10f);
        // The turn grows with the offset, so the magazine tilts on its way out and is straight
        // again when the offset is zero, as it must be when seated.
        View Out(Vector3 by) => hold with { Magazine = by, Support = hold.Support + by, MagazineTurn = by * 60 };
        var bolt = up with { GunTurn = new(-10, -8, 14), Support = PartPlace("bolt") + new Vector3(0.012f, 0.02f, 0), LeftRoll = 1 };
        // One magazine node plays both the old and the new one: it goes down, lingers at the belt
        // around 0.84 to 1.02, and comes back. The small lift of the weapon at 1.40 answers the
        // push.
        return new ViewMove("reload", gun.ReloadTime)
            .Key(0, hip).Key(0.28f * t, up with { Support = Vector3.Lerp(gun.Support, hold.Support, 0.5f) }).Key(0.42f * t, hold)
            .Key(0.58f * t, Out(new(0, -0.12f, 0))).Key(0.84f * t, Out(away))
            .Key(1.02f * t, Out(away * 1.1f)).Key(1.26f * t, Out(new(0, -0.11f, 0.01f)))
            .Key(1.40f * t, hold with { Gun = up.Gun + new Vector3(0, 0.018f, 0) }).Key(1.50f * t, hold)
            .Key(1.72f * t, bolt).Key(1.82f * t, bolt with { Bolt = Back, Support = bolt.Support + Back }).Key(1.90f * t, bolt).Key(gun.ReloadTime, hip)
            .Event(0.42f * t, "MagazineOut").Event(0.80f * t, "Rustle").Event(1.32f * t, "MagazineIn").Event(1.76f * t, "PullBolt");
    }

    /// <summary>Pushes one cartridge from the belt into the tube; repeated until it is full.</summary>
    private ViewMove PushShell()
    {
        var up = Raised with { GunTurn = new(-12, -8, -34) };
        var port = new Vector3(0, 0.025f, 0.09f);
        View Shell(Vector3 by) => up with { Support = port + by, Extra = by, LeftRoll = 0.2f };
        // First and last postures are equal, so the loop has no jump. The inner times are plain
        // seconds, not scaled; ReloadTime must therefore stay above 0.42, and a longer one only
        // slows the way back to the belt. At 0.42 the cartridge goes on into the tube while the
        // hand already draws back.
        return new ViewMove("reload", gun.ReloadTime, loops: true)
            .Key(0, Shell(new(-0.05f, -0.20f, -0.06f))).Key(0.24f, Shell(new(0, -0.045f, -0.03f))).Key(0.36f, Shell(new(0, 0.004f, 0.05f)))
            .Key(0.42f, Shell(new(0, -0.02f, 0.02f)) with { Extra = new(0, 0.01f, 0.10f) }).Key(gun.ReloadTime, Shell(new(-0.05f, -0.20f, -0.06f)))
            .Event(0.30f, "PushShell").Event(0.38f, "NewShell");
    }

    private ViewMove ChangeBelt()
    {
        var t = gun.ReloadTime / 4.5f;
        var up = Raised with { GunTurn = new(-6, -14, -18) };
        var lid = PartPlace("cover");
        var cover = up with { Support = lid + new Vector3(-0.02f, 0.03f, -0.12f), LeftRoll = 1 };
        var lifted = cover with { ExtraTurn = new(-72, 0, 0), Support = lid + new Vector3(-0.05f, 0.07f, 0.02f) };
        // Has the same lid angle as the lifted posture, so the lid stays up while the hand leaves
        // it for the box.
        var open = up with { ExtraTurn = new(-72, 0, 0) };
        var box = PartPlace("magazine") + new Vector3(-0.02f, -0.07f, 0.01f);
        View Out(Vector3 by) => open with { Magazine = by, Support = box + by };
        var bolt = PartPlace("bolt") + new Vector3(0.02f, 0.02f, 0.02f);
        // Order matters: the lid is up before the box moves and down again before the bolt is
        // pulled. The equal postures at 1.75 and 2.10 give time to change boxes below.
        return new ViewMove("reload", gun.ReloadTime)
            .Key(0, hip).Key(0.45f * t, cover).Key(0.75f * t, lifted)
            .Key(1.05f * t, Out(default)).Key(1.35f * t, Out(new(-0.08f, -0.10f, 0))).Key(1.75f * t, Out(new(-0.12f, -0.34f, -0.10f)))
            .Key(2.10f * t, Out(new(-0.12f, -0.34f, -0.10f))).Key(2.60f * t, Out(new(-0.05f, -0.06f, 0))).Key(2.85f * t, Out(default))
            .Key(3.20f * t, lifted).Key(3.45f * t, cover)
            .Key(3.55f * t, cover with { Gun = up.Gun + new Vector3(0, -0.012f, 0) })
            .Key(3.90f * t, up with { Support = bolt, LeftRoll = 1 })
            .Key(4.02f * t, up with { Support = bolt - new Vector3(0, 0, 0.07f), LeftRoll = 1, Bolt = new(0, 0, -0.07f) })
            .Key(4.12f * t, up).Key(gun.ReloadTime, hip)
            .Event(0.55f * t, "Lid").Event(1.15f * t, "MagazineOut").Event(2.62f * t, "MagazineIn").Event(2.90f * t, "LayBelt").Event(3.38f * t, "Lid").Event(3.94f * t, "PullBolt");
    }

    private ViewMove PushRocket()
    {
        var t = gun.ReloadTime / 3.2f;
        var down = hip with { Gun = hip.Gun + new Vector3(0.02f, -0.03f, -0.27f), GunTurn = new(-14, -20, -8) };
        var grip = PartPlace("magazine") + new Vector3(0, -0.065f, 0.06f);
        View Rocket(Vector3 by) => down with { Magazine = by, Support = grip + by };
        // The clip starts with the rocket already gone, held at the far place below. Between 0.50
        // and 0.52 it jumps to the hand, too briefly to be seen rising; then it is brought ahead
        // of the muzzle and pushed back along z from 0.24 to 0.
        return new ViewMove("reload", gun.ReloadTime)
            .Key(0, hip with { Magazine = away })
            .Key(0.5f * t, down with { Magazine = away, Support = new(0, -0.2f, 0.3f) }).Key(0.52f * t, Rocket(new(-0.10f, -0.60f, 0.1f))).Key(0.9f * t, Rocket(new(-0.12f, -0.42f, 0.1f)))
            .Key(1.5f * t, Rocket(new(0, 0, 0.24f))).Key(2.0f * t, Rocket(new(0, 0, 0.02f))).Key(2.15f * t, Rocket(default)).Key(2.3f * t, Rocket(default))
            .Key(gun.ReloadTime, hip)
            .Event(0.4f * t, "Rustle").Event(1.55f * t, "PushShell").Event(2.05f * t, "MagazineIn");
    }

    /// <summary>The weapon is opened, emptied, filled, and shut by a flick of the wrist.</summary>
    private ViewMove TipDown()
    {
        var t = gun.ReloadTime / 2.3f;
        var up = Raised with { GunTurn = new(-8, -14, -22), Gun = hip.Gun + new Vector3(-0.05f, 0.02f, 0.02f) };
        var open = up with { ExtraTurn = new(34, 0, 0), Support = gun.Support + new Vector3(0, -0.10f, -0.02f) };
        var breech = PartPlace("magazine") + new Vector3(-0.01f, 0.035f, -0.05f);
        View Shells(Vector3 by) => open with { Magazine = by, Support = breech + by, LeftRoll = 1 };
        // The spent shells rise from the breech and tumble aside by 0.74; at 0.76 the same node is
        // in the left hand as the fresh ones. The barrels stay tipped until 1.62, after the shells
        // are seated at 1.45.
        return new ViewMove("reload", gun.ReloadTime)
            .Key(0, hip).Key(0.30f * t, up).Key(0.50f * t, open).Key(0.62f * t, open with { Magazine = new(0, 0.05f, -0.07f) })
            .Key(0.74f * t, open with { Magazine = new(0.10f, -0.05f, -0.25f), MagazineTurn = new(200, 40, 0) }).Key(0.76f * t, Shells(new(-0.10f, -0.30f, -0.10f)))
            .Key(1.25f * t, Shells(new(0, 0.035f, -0.075f))).Key(1.45f * t, Shells(default)).Key(1.62f * t, open)
            .Key(1.80f * t, up with { Gun = up.Gun + new Vector3(0, 0.02f, 0) }).Key(1.95f * t, up).Key(gun.ReloadTime, hip)
            .Event(0.40f * t, "Lid").Event(0.64f * t, "Rustle").Event(1.35f * t, "PushShell").Event(1.74f * t, "Lid");
    }

    /// <summary>The crossbow's nose goes down, both hands draw the string, and a new bolt is laid before it.</summary>
    private ViewMove LayQuarrel()
    {
        var t = gun.ReloadTime / 2.6f;
        // Keeps the quarrel out of sight while the string is drawn; the Quarrel postures below
        // replace that offset and bring it in with the hand.
        var down = hip with { Gun = hip.Gun + new Vector3(-0.10f, -0.10f, 0.06f), GunTurn = new(38, -8, 0), Magazine = away };
        var nut = new Vector3(-0.02f, 0.11f, 0.05f);
        var place = PartPlace("magazine") + new Vector3(0, 0.03f, -0.02f);
        View Quarrel(Vector3 by) => Raised with { GunTurn = new(-6, -16, -12), Magazine = by, Support = place + by, LeftRoll = 1 };
        // The hand draws 0.26 back along z to the nut between 0.50 and 0.95. The quarrel then
        // arrives slightly above its place and is lowered onto it.
        return new ViewMove("reload", gun.ReloadTime)
            .Key(0, hip with { Magazine = away }).Key(0.35f * t, down with { Support = nut + new Vector3(0, 0, 0.26f), LeftRoll = 1 }).Key(0.50f * t, down with { Support = nut + new Vector3(0, 0, 0.26f), LeftRoll = 1 })
            .Key(0.95f * t, down with { Support = nut, LeftRoll = 1, Gun = down.Gun + new Vector3(0, 0.02f, 0) }).Key(1.05f * t, down with { Support = nut, LeftRoll = 1 })
            .Key(1.35f * t, Quarrel(new(-0.10f, -0.32f, -0.05f))).Key(1.85f * t, Quarrel(new(0, 0.05f, 0.02f))).Key(2.05f * t, Quarrel(default)).Key(2.2f * t, Quarrel(default))
            .Key(gun.ReloadTime, hip)
            .Event(0.55f * t, "Rustle").Event(0.95f * t, "Lid").Event(1.95f * t, "PushShell");
    }
}
