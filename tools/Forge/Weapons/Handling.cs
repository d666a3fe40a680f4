using Forge.Models;

namespace Forge.Weapons;

/// <summary>All that a player's hands do with one weapon, from the drawing to the last cartridge.</summary>
public sealed class Handling
{
    private readonly Gun gun;
    private readonly Piece model;
    private readonly View hip, aim;

    public Handling(Gun gun, Piece model)
    {
        (this.gun, this.model) = (gun, model);
        var isShort = gun.Support.Z < 0.1f;
        hip = new View { Gun = isShort ? new(0.11f, -0.17f, 0.44f) : new(0.145f, -0.215f, 0.28f), GunTurn = new(0, -1.5f, 0), Support = gun.Support };
        aim = hip with { Gun = new(-gun.Sight.X, -gun.Sight.Y, gun.EyeRelief - gun.Sight.Z + 0.03f), GunTurn = default };
        if (gun.Loading == Loading.None)
            hip = hip with { Gun = new(0.17f, -0.17f, 0.38f), GunTurn = new(-10, -6, 0), LeftFree = 1, Left = new(-0.22f, -0.34f, 0.26f) };
    }

    public IEnumerable<AnimationClip> Clips => Moves()
        .Select(move => move.Bake(model, gun.Loading == Loading.Shells ? "shell" : gun.Loading == Loading.Belt ? "cover" : "pin"));

    private IEnumerable<ViewMove> Moves()
    {
        yield return new ViewMove("idle", 4, loops: true).Key(0, hip)
            .Key(1.3f, hip with { Gun = hip.Gun + new Vector3(0.001f, -0.003f, 0), GunTurn = hip.GunTurn + new Vector3(0.5f, 0.2f, 0.3f) })
            .Key(2.8f, hip with { Gun = hip.Gun + new Vector3(-0.001f, 0.002f, 0), GunTurn = hip.GunTurn + new Vector3(-0.3f, -0.3f, 0) })
            .Key(4, hip);
        yield return new ViewMove("draw", 0.5f).Key(0, hip with { Gun = hip.Gun + new Vector3(0.05f, -0.34f, -0.10f), GunTurn = new(58, -16, 12) })
            .Key(0.32f, hip with { Gun = hip.Gun + new Vector3(0, 0.012f, 0.01f), GunTurn = new(-4, 0, -2) }).Key(0.5f, hip);
        yield return new ViewMove("tuck", 1, loops: true).Key(0, hip with { Gun = hip.Gun + new Vector3(-0.03f, 0.01f, 0.07f), GunTurn = new(12, -48, -14) });
        yield return Shake("kick", 0.55f, new(0.03f, -0.07f, -0.03f), new(12, 14, 18));
        yield return Wave();
        yield return gun.Loading == Loading.None ? Throw() : Fire();
        if (gun.Loading == Loading.None)
            yield break;
        yield return new ViewMove("aim", 1, loops: true).Key(0, aim);
        yield return new ViewMove("empty", 1, loops: true).Key(0, hip with { Bolt = Back });
        yield return gun.Loading switch { Loading.Shells => PushShell(), Loading.Belt => ChangeBelt(), Loading.Rocket => PushRocket(), _ => ChangeMagazine() };
        if (gun.IsPumped)
        {
            yield return Cycle("cycle", hip);
            yield return Cycle("aim-cycle", aim);
        }
    }

    private Vector3 Back => new(0, 0, -0.045f);

    private Vector3 PartPlace(string part) => model.Pieces.Find(piece => piece.Name == part)?.Position ?? default;

    private ViewMove Shake(string name, float length, Vector3 way, Vector3 turn) => new ViewMove(name, length)
        .Key(0, hip).Key(length * 0.3f, hip with { Gun = hip.Gun + way, GunTurn = hip.GunTurn + turn })
        .Key(length * 0.55f, hip with { Gun = hip.Gun + way * 0.7f, GunTurn = hip.GunTurn + turn * 0.6f }).Key(length, hip);

    /// <summary>The game's own springs throw the weapon back; here bolt and trigger work, and the weapon jumps a little in the hands.</summary>
    private ViewMove Fire()
    {
        var shot = hip with { Gun = hip.Gun + new Vector3(0, gun.Kick * 0.15f, -gun.Kick), GunTurn = hip.GunTurn + new Vector3(-gun.Kick * 60, 0, 0),
            Trigger = 16, Bolt = gun.IsPumped ? default : Back };
        return new ViewMove("fire", 0.16f).Key(0, hip).Key(0.034f, shot)
            .Key(0.09f, Course<View>.Mix(hip, shot, 0.35f) with { Bolt = default, Trigger = 16 }).Key(0.16f, hip).AsDifference();
    }

    /// <summary>The left hand points ahead: an order to the squad.</summary>
    private ViewMove Wave()
    {
        var free = hip with { LeftFree = 1, Gun = hip.Gun + new Vector3(0.03f, -0.03f, 0), GunTurn = hip.GunTurn + new Vector3(6, 10, 8) };
        return new ViewMove("signal", 1.1f).Key(0, hip).Key(0.22f, free with { Left = new(-0.20f, -0.06f, 0.30f) })
            .Key(0.42f, free with { Left = new(-0.08f, -0.07f, 0.56f) }).Key(0.72f, free with { Left = new(-0.07f, -0.08f, 0.57f) }).Key(1.1f, hip);
    }

    private View Raised => hip with { Gun = hip.Gun + new Vector3(-0.035f, 0.035f, 0.03f), GunTurn = new(-16, -10, -26) };

    private ViewMove ChangeMagazine()
    {
        var t = gun.ReloadTime / 2.2f;
        var up = Raised;
        var place = PartPlace("magazine");
        var hold = up with { Support = place + new Vector3(0, -0.055f, 0) };
        var away = new Vector3(-0.06f, -0.26f, -0.10f);
        View Out(Vector3 by) => hold with { Magazine = by, Support = hold.Support + by, MagazineTurn = by * 60 };
        var bolt = up with { GunTurn = new(-10, -8, 14), Support = PartPlace("bolt") + new Vector3(0.012f, 0.02f, 0), LeftRoll = 1 };
        return new ViewMove("reload", gun.ReloadTime)
            .Key(0, hip).Key(0.28f * t, up with { Support = Vector3.Lerp(gun.Support, hold.Support, 0.5f) }).Key(0.42f * t, hold)
            .Key(0.58f * t, Out(new(0, -0.12f, 0))).Key(0.84f * t, Out(away))
            .Key(1.02f * t, Out(away * 1.1f)).Key(1.26f * t, Out(new(0, -0.11f, 0.01f)))
            .Key(1.40f * t, hold with { Gun = up.Gun + new Vector3(0, 0.018f, 0) }).Key(1.50f * t, hold)
            .Key(1.72f * t, bolt).Key(1.82f * t, bolt with { Bolt = Back, Support = bolt.Support + Back }).Key(1.90f * t, bolt).Key(gun.ReloadTime, hip);
    }

    /// <summary>One cartridge from the belt into the tube; repeated until it is full.</summary>
    private ViewMove PushShell()
    {
        var up = Raised with { GunTurn = new(-12, -8, -34) };
        var port = new Vector3(0, 0.025f, 0.09f);
        View Shell(Vector3 by) => up with { Support = port + by, Extra = by, LeftRoll = 0.2f };
        return new ViewMove("reload", gun.ReloadTime, loops: true)
            .Key(0, Shell(new(-0.05f, -0.20f, -0.06f))).Key(0.24f, Shell(new(0, -0.045f, -0.03f))).Key(0.36f, Shell(new(0, 0.004f, 0.05f)))
            .Key(0.42f, Shell(new(0, -0.02f, 0.02f)) with { Extra = new(0, 0.01f, 0.10f) }).Key(gun.ReloadTime, Shell(new(-0.05f, -0.20f, -0.06f)))
            .Event(0.38f, "NewShell");
    }

    private ViewMove ChangeBelt()
    {
        var up = Raised with { GunTurn = new(-6, -14, -18) };
        var cover = up with { Support = new(0, 0.16f, 0.02f), LeftRoll = 1 };
        var open = up with { ExtraTurn = new(-72, 0, 0) };
        var box = PartPlace("magazine") + new Vector3(-0.02f, -0.07f, 0.01f);
        View Out(Vector3 by) => open with { Magazine = by, Support = box + by };
        return new ViewMove("reload", gun.ReloadTime)
            .Key(0, hip).Key(0.45f, cover).Key(0.75f, cover with { ExtraTurn = new(-72, 0, 0), Support = new(-0.06f, 0.20f, 0.20f) })
            .Key(1.05f, Out(default)).Key(1.35f, Out(new(-0.08f, -0.10f, 0))).Key(1.75f, Out(new(-0.12f, -0.34f, -0.10f)))
            .Key(2.10f, Out(new(-0.12f, -0.34f, -0.10f))).Key(2.60f, Out(new(-0.05f, -0.06f, 0))).Key(2.85f, Out(default))
            .Key(3.20f, cover with { ExtraTurn = new(-72, 0, 0), Support = new(-0.06f, 0.20f, 0.20f) }).Key(3.45f, cover)
            .Key(3.55f, cover with { Gun = up.Gun + new Vector3(0, -0.012f, 0) })
            .Key(3.90f, up with { Support = PartPlace("bolt") + new Vector3(0.02f, 0.02f, 0.02f), LeftRoll = 1 })
            .Key(4.02f, up with { Support = PartPlace("bolt") + new Vector3(0.02f, 0.02f, -0.05f), LeftRoll = 1, Bolt = new(0, 0, -0.07f) })
            .Key(4.12f, up).Key(gun.ReloadTime, hip);
    }

    private ViewMove PushRocket()
    {
        var down = hip with { Gun = hip.Gun + new Vector3(0.02f, -0.04f, -0.12f), GunTurn = new(-20, -24, -8) };
        View Rocket(Vector3 by) => down with { Magazine = by, Support = new Vector3(0, 0.04f, 0.46f) + by };
        return new ViewMove("reload", gun.ReloadTime)
            .Key(0, hip with { Magazine = new(0, -0.9f, -0.3f) })
            .Key(0.5f, down with { Magazine = new(0, -0.9f, -0.3f), Support = new(0, -0.2f, 0.3f) }).Key(0.9f, Rocket(new(-0.12f, -0.42f, 0.1f)))
            .Key(1.5f, Rocket(new(0, 0, 0.24f))).Key(2.0f, Rocket(new(0, 0, 0.02f))).Key(2.15f, Rocket(default)).Key(2.3f, Rocket(default))
            .Key(gun.ReloadTime, hip);
    }

    /// <summary>Pump or bolt, by the hand that holds it.</summary>
    private ViewMove Cycle(string name, View held)
    {
        if (gun.Loading == Loading.Shells)
        {
            var back = new Vector3(0, 0, -0.085f);
            var slid = held with { Bolt = back, Support = held.Support + back, GunTurn = held.GunTurn + new Vector3(-3, 0, 3) };
            return new ViewMove(name, 0.55f).Key(0, held).Key(0.12f, held).Key(0.27f, slid).Key(0.32f, slid).Key(0.46f, held).Key(0.55f, held);
        }
        // The bolt is turned up, drawn back, pushed home and turned down; the weapon rolls a little towards the hand.
        var tilt = held with { GunTurn = held.GunTurn + new Vector3(-1.5f, 0, -7) };
        var grasp = tilt with { Right = new(0.062f, 0.036f, -0.035f) };
        var open = grasp with { BoltTurn = new(0, 0, 55), Right = new(0.052f, 0.092f, -0.035f) };
        var drawn = open with { Bolt = new(0, 0, -0.085f), Right = open.Right + new Vector3(0, 0, -0.085f) };
        return new ViewMove(name, 1.05f).Key(0, held).Key(0.20f, grasp).Key(0.32f, open).Key(0.46f, drawn).Key(0.54f, drawn).Key(0.68f, open)
            .Key(0.78f, grasp).Key(1.05f, held);
    }

    private ViewMove Throw()
    {
        var back = hip with { Gun = new(0.30f, 0.02f, 0.10f), GunTurn = new(-70, 10, 20), Left = new(-0.16f, -0.14f, 0.44f) };
        return new ViewMove("throw", 0.95f).Key(0, hip)
            .Key(0.14f, hip with { Left = hip.Gun + new Vector3(-0.10f, 0.02f, 0.01f), Gun = hip.Gun + new Vector3(-0.04f, 0.02f, 0) })
            .Key(0.24f, hip with { Left = hip.Gun + new Vector3(-0.22f, 0, 0), Extra = new(-0.16f, 0, 0) })
            .Key(0.42f, back with { Extra = new(0, -2, 0) })
            .Key(0.58f, back with { Gun = new(0.12f, 0.06f, 0.60f), GunTurn = new(30, -10, 0), Left = new(-0.26f, -0.26f, 0.28f), Extra = new(0, -2, 0) })
            .Key(0.70f, back with { Gun = new(0.00f, -0.32f, 0.46f), GunTurn = new(80, -30, 0), Left = new(-0.26f, -0.34f, 0.24f), Extra = new(0, -2, 0) })
            .Key(0.72f, hip with { Gun = hip.Gun + new Vector3(0, -0.35f, 0) }).Key(0.95f, hip).Event(0.56f, "SpawnThrowable");
    }
}
