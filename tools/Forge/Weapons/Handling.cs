using Forge.Models;

namespace Forge.Weapons;

/// <summary>
/// All that a player's hands do with one weapon, from drawing it to putting it away. The sounds of it are events in the clips.
/// </summary>
public sealed partial class Handling
{
    private readonly Gun gun;
    private readonly Piece model;
    private readonly View hip, aim;

    public Handling(Gun gun, Piece model)
    {
        (this.gun, this.model) = (gun, model);
        var isShort = gun.Support.Z < 0.1f;
        hip = new View { Gun = isShort ? new(0.12f, -0.185f, 0.52f) : new(0.165f, -0.225f, 0.42f), GunTurn = new(0, -1.5f, 0), Support = gun.Support };
        aim = hip with { Gun = new(-gun.Sight.X, -gun.Sight.Y, gun.EyeRelief - gun.Sight.Z + 0.03f), GunTurn = default };
        var idle = new Vector3(-0.22f, -0.34f, 0.26f);
        if (gun.Loading is Loading.None or Loading.Charge)
            hip = hip with { Gun = new(0.17f, -0.17f, 0.38f), GunTurn = new(-10, -6, 0), LeftFree = 1, Left = idle, Extra = gun.Loading == Loading.Charge ? away : default };
        else if (gun.Loading == Loading.Blade)
            hip = hip with { Gun = new(0.19f, -0.20f, 0.40f), GunTurn = new(24, -14, -16), LeftFree = 1, Left = idle };
        else if (gun.Loading == Loading.Rocket)
            // Its high sight must stay below the middle of the picture.
            hip = hip with { Gun = hip.Gun - new Vector3(0, 0.04f, 0) };
        else if (gun.Loading == Loading.Glasses)
            hip = hip with { Gun = new(0.11f, -0.165f, 0.40f), GunTurn = new(10, -6, 0) };
    }

    /// <summary>Place far enough below the view to be out of sight.</summary>
    private static readonly Vector3 away = new(0, -2, 0);

    public IEnumerable<AnimationClip> Clips => Moves().Select(move => move.Bake(model, gun.Loading switch
    {
        Loading.Shells => "shell", Loading.Belt => "cover", Loading.Break => "barrels", _ => "pin",
    }));

    private IEnumerable<ViewMove> Moves()
    {
        yield return new ViewMove("idle", 4, loops: true).Key(0, hip)
            .Key(1.3f, hip with { Gun = hip.Gun + new Vector3(0.001f, -0.003f, 0), GunTurn = hip.GunTurn + new Vector3(0.5f, 0.2f, 0.3f) })
            .Key(2.8f, hip with { Gun = hip.Gun + new Vector3(-0.001f, 0.002f, 0), GunTurn = hip.GunTurn + new Vector3(-0.3f, -0.3f, 0) })
            .Key(4, hip);
        yield return new ViewMove("draw", 0.5f).Key(0, hip with { Gun = hip.Gun + new Vector3(0.05f, -0.34f, -0.10f), GunTurn = new(58, -16, 12) })
            .Key(0.32f, hip with { Gun = hip.Gun + new Vector3(0, 0.012f, 0.01f), GunTurn = hip.GunTurn + new Vector3(-4, 0, -2) }).Key(0.5f, hip);
        // A running player holds a blade low and ahead, and any other weapon across his body.
        yield return new ViewMove("tuck", 1, loops: true).Key(0, gun.Loading == Loading.Blade ? hip with { Gun = new(0.17f, -0.33f, 0.40f), GunTurn = new(80, -8, 0) }
            : hip with { Gun = hip.Gun + new Vector3(-0.01f, -0.065f, 0.10f), GunTurn = new(15, -40, -16) });
        yield return Shake("kick", 0.55f, new(0.03f, -0.07f, -0.03f), new(12, 14, 18));
        yield return Wave();
        if (gun.Loading is Loading.None or Loading.Charge)
            yield return Throw();
        else if (gun.Loading == Loading.Blade)
            yield return Swing();
        else
            yield return Fire();
        if (gun.Loading is Loading.None or Loading.Blade)
            yield break;
        yield return new ViewMove("aim", 1, loops: true).Key(0, gun.Loading == Loading.Charge ? Ready : aim);
        yield return new ViewMove("empty", 1, loops: true).Key(0, hip with { Bolt = Back });
        if (gun.Loading == Loading.Charge)
            yield return new ViewMove("detonate", 0.4f).Key(0, Ready).Key(0.08f, Ready with { Left = Ready.Left + new Vector3(0.006f, 0.012f, 0.01f), Extra = Ready.Extra + new Vector3(0.006f, 0.012f, 0.01f) })
                .Key(0.4f, Ready).Event(0.05f, "FireMode");
        else
            yield return Load();
        if (!gun.IsPumped)
            yield break;
        yield return Cycle("cycle", hip);
        yield return Cycle("aim-cycle", aim);
    }

    private Vector3 Back => new(0, 0, -0.045f);

    /// <summary>The posture with a charge: the left hand holds the switch that sets it off, the thumb on it.</summary>
    private View Ready
    {
        get
        {
            var gunAt = new Vector3(0.22f, -0.26f, 0.34f);
            var left = new Vector3(-0.13f, -0.17f, 0.38f);
            return hip with { Gun = gunAt, GunTurn = default, Left = left, Extra = left - gunAt + new Vector3(0.012f, 0.035f, 0.075f) };
        }
    }

    private Vector3 PartPlace(string part) => model.Pieces.Find(piece => piece.Name == part)?.Position ?? default;

    private ViewMove Shake(string name, float length, Vector3 way, Vector3 turn) => new ViewMove(name, length)
        .Key(0, hip).Key(length * 0.3f, hip with { Gun = hip.Gun + way, GunTurn = hip.GunTurn + turn })
        .Key(length * 0.55f, hip with { Gun = hip.Gun + way * 0.7f, GunTurn = hip.GunTurn + turn * 0.6f }).Key(length, hip);

    /// <summary>Bolt and trigger work, and the weapon jumps a little in the hands. The game itself throws it back.</summary>
    private ViewMove Fire()
    {
        var shot = hip with { Gun = hip.Gun + new Vector3(0, gun.Kick * 0.15f, -gun.Kick), GunTurn = hip.GunTurn + new Vector3(-gun.Kick * 60, 0, 0),
            Trigger = 16, Bolt = gun.IsPumped ? default : Back };
        return new ViewMove("fire", 0.16f).Key(0, hip).Key(0.034f, shot)
            .Key(0.09f, Course<View>.Mix(hip, shot, 0.35f) with { Bolt = default, Trigger = 16 }).Key(0.16f, hip).AsDifference();
    }

    /// <summary>A blow from the right shoulder across to the left hip; it strikes at 0.15 seconds.</summary>
    private ViewMove Swing() => new ViewMove("swing", 0.55f).Key(0, hip)
        .Key(0.07f, hip with { Gun = new(0.30f, 0.00f, 0.34f), GunTurn = new(-22, 18, -34) })
        .Key(0.16f, hip with { Gun = new(0.04f, -0.06f, 0.60f), GunTurn = new(70, -12, 34) })
        .Key(0.23f, hip with { Gun = new(-0.16f, -0.20f, 0.50f), GunTurn = new(92, -58, 62) })
        .Key(0.33f, hip with { Gun = new(-0.12f, -0.34f, 0.40f), GunTurn = new(80, -60, 50) }).Key(0.55f, hip).Event(0.06f, "Swoosh");

    /// <summary>The left hand points ahead, to give the squad an order.</summary>
    private ViewMove Wave()
    {
        var free = hip with { LeftFree = 1, Gun = hip.Gun + new Vector3(0.03f, -0.03f, 0), GunTurn = hip.GunTurn + new Vector3(6, 10, 8) };
        return new ViewMove("signal", 1.1f).Key(0, hip).Key(0.22f, free with { Left = new(-0.20f, -0.06f, 0.30f) })
            .Key(0.42f, free with { Left = new(-0.08f, -0.07f, 0.56f) }).Key(0.72f, free with { Left = new(-0.07f, -0.08f, 0.57f) }).Key(1.1f, hip);
    }

    /// <summary>Works the pump or bolt, with the hand that holds it.</summary>
    private ViewMove Cycle(string name, View held)
    {
        if (gun.Loading == Loading.Shells)
        {
            var back = new Vector3(0, 0, -0.085f);
            var slid = held with { Bolt = back, Support = held.Support + back, GunTurn = held.GunTurn + new Vector3(-3, 0, 3) };
            return new ViewMove(name, 0.55f).Key(0, held).Key(0.12f, held).Key(0.27f, slid).Key(0.32f, slid).Key(0.46f, held).Key(0.55f, held).Event(0.16f, "Pump");
        }
        // The hand turns the bolt up, draws it back, pushes it home and turns it down; the weapon rolls a little towards the hand.
        var tilt = held with { GunTurn = held.GunTurn + new Vector3(-1.5f, 0, -7) };
        var grasp = tilt with { Right = new(0.062f, 0.036f, -0.035f) };
        var open = grasp with { BoltTurn = new(0, 0, 55), Right = new(0.052f, 0.092f, -0.035f) };
        var drawn = open with { Bolt = new(0, 0, -0.085f), Right = open.Right + new Vector3(0, 0, -0.085f) };
        return new ViewMove(name, 1.05f).Key(0, held).Key(0.20f, grasp).Key(0.32f, open).Key(0.46f, drawn).Key(0.54f, drawn).Key(0.68f, open)
            .Key(0.78f, grasp).Key(1.05f, held).Event(0.34f, "PullBolt");
    }

    private ViewMove Throw()
    {
        var back = hip with { Gun = new(0.30f, 0.02f, 0.10f), GunTurn = new(-70, 10, 20), Left = new(-0.16f, -0.14f, 0.44f) };
        // For a moment the hand points where the thrown thing shall go: ahead and a little up.
        var release = back with { Gun = new(0.12f, 0.06f, 0.58f), GunTurn = new(-14, 0, 0), Left = new(-0.26f, -0.26f, 0.28f), Extra = away };
        var pull = gun.Loading == Loading.Charge ? away : new Vector3(-0.16f, 0, 0);
        return new ViewMove("throw", 0.95f).Key(0, hip)
            .Key(0.14f, hip with { Left = hip.Gun + new Vector3(-0.10f, 0.02f, 0.01f), Gun = hip.Gun + new Vector3(-0.04f, 0.02f, 0) })
            .Key(0.24f, hip with { Left = hip.Gun + new Vector3(-0.22f, 0, 0), Extra = pull })
            .Key(0.42f, back with { Extra = away })
            .Key(0.52f, release).Key(0.58f, release)
            .Key(0.70f, back with { Gun = new(0.00f, -0.32f, 0.46f), GunTurn = new(80, -30, 0), Left = new(-0.26f, -0.34f, 0.24f), Extra = away })
            .Key(0.72f, hip with { Gun = hip.Gun + new Vector3(0, -0.35f, 0) }).Key(0.95f, hip)
            .Event(0.16f, HasPin ? "PullPin" : "Rustle").Event(0.44f, "Fling").Event(0.53f, "SpawnThrowable");
    }

    private bool HasPin => gun.Loading == Loading.None && model.Pieces.Exists(piece => piece.Name == "pin");
}
