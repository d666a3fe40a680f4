/*
 * Begins an action with the hands, cuts it off in eleven ways, and checks that the weapon then
 * rests, aims, counts, loads and fires as before. The constructor builds the scene and the table
 * of cuts; the one theory walks that table for its weapon in the order Arm, Begin, cut,
 * BackToArms, Faults. Event handlers count shots and blasts, and both counters are zeroed once the
 * action has begun, so they hold only what goes off afterwards. Faults are gathered in a list and
 * asserted once, so a single run names each cut that failed.
 */
using Binds = Game.KestinInput.KeyBinds;

namespace Game.Tests;

/// <summary>Whatever the hands have begun and whatever cuts it off: afterwards the weapon serves as if nothing had been, and nothing goes off by itself.</summary>
public sealed class InterruptedHandsTests : PlayerCourse
{
    /// <summary>
    /// The water object lies at y = -2, so sea is 1 below it and shallows 0.6 below it.
    /// </summary>
    private static readonly Vector3 sea = new(300, -3, 0), shallows = new(-300, -2.6f, 0), yard = new(-30, 0, -30);
    /// <summary>
    /// The key names the cut in the failure message; the action makes the cut and, where needed,
    /// also ends it, such as leaving the seat or the ladder.
    /// </summary>
    private readonly Dictionary<string, Action> cuts;
    private string file = "";
    /// <summary>
    /// Counted by the handlers set in Arm and in the constructor.
    /// </summary>
    private int shots, blasts;

    public InterruptedHandsTests()
    {
        var water = new SceneObject("Sea");
        water.Transform.Position = new Vector3(0, -2, 0);
        water.Add<WaterLevel>();
        // Centred half a metre below shallows and one metre high, so its top is the ground he is
        // put on there.
        Box(shallows - new Vector3(0, 0.5f, 0), new Vector3(40, 1, 40));
        var ladder = new SceneObject("Ladder").Add(new Ladder { height = 6 });
        ladder.Transform.Position = new Vector3(0, 0, 20);
        // CounterIsTrue reads the ammunition from the in-game UI, so a copy of it has to exist.
        GameManager.instance.ingameUiPrefab!.Copy();
        Spawn();
        var jeep = Make("vehicles/jeep-gun", yard).Get<Vehicle>()!;
        Play(0.5f);
        ActorManager.instance.OnExplosion += (_, _, _, _) => blasts++;
        // Cuts that replace or lose the weapon in the first slot end with Arm; otherwise Faults
        // would examine the pistol or nothing.
        cuts = new()
        {
            ["another weapon"] = () => { Tap(Binds.Weapon2); Wait(1); },
            ["another weapon for a moment"] = () => Tap(Binds.Weapon2),
            ["a fall"] = Player.FallOver,
            ["a fall in shallow water"] = () => { Mind.SetPositionAndRotation(shallows, Quaternion.Identity); Player.FallOver(); },
            ["a fall while he gets up"] = () => { Player.FallOver(); Wait(3.5f); Assert.True(Player.isGettingUp); Player.FallOver(); },
            ["the wheel"] = () => Sit(jeep.seats[0]),
            ["a gun"] = () => Sit(jeep.seats.First(seat => seat.HasAnyMountedWeapons())),
            ["water"] = () => { Go(sea); Assert.False(Player.activeWeapon); },
            ["a ladder"] = () => { Player.GetOnLadder(ladder); Wait(1.2f); Assert.True(Player.IsOnLadder()); Player.ExitLadder(); },
            ["another weapon in its place"] = () => { Player.EquipNewWeaponEntry(Entry("pistol"), 0, autoEquip: true); Wait(1); Arm(); },
            ["death"] = () => { Player.KillSilently(); Wait(1); Arm(); },
        };
    }

    [Theory]
    [InlineData("aiming", "rifle")]
    [InlineData("aiming", "rifle-launcher")]
    [InlineData("aiming", "marksman")]
    [InlineData("loading", "rifle")]
    [InlineData("loading", "shotgun")]
    [InlineData("loading", "launcher")]
    [InlineData("loading the tube", "rifle-launcher")]
    [InlineData("changing the mode", "rifle-launcher")]
    [InlineData("a burst", "machine-gun")]
    [InlineData("a throw", "grenade")]
    [InlineData("a pressed switch", "charge")]
    public void They_begin_anew(string begun, string file)
    {
        // Kept in a field because two of the cuts call Arm again and need the same weapon.
        this.file = file;
        Arm();
        // Measured once before any cut, as the standard that each later measurement is held
        // against.
        var (hip, eye) = (Muzzle(), MuzzleInAim());
        // Pressing the switch rightly sets off one charge; anywhere else a blast is a fault.
        var blastsDue = begun == "a pressed switch" ? 1 : 0;
        var wrong = new List<string>();
        foreach (var (cut, end) in cuts)
        {
            // Shots left over from the previous cut could explode now and be counted against this
            // one.
            foreach (var shot in Scenes.FindAll<Projectile>())
                shot.Object.Destroy();
            Arm();
            Begin(begun);
            (shots, blasts, var mode) = (0, 0, Player.activeWeapon!.activeSubWeaponIndex);
            // A burst and a throw leave Fire pressed. It is let go just before the cut, so later
            // shots cannot come from a held button.
            Release(Binds.Fire);
            end();
            Wait(0.3f);
            // Aim, where Begin left it pressed, is held through the cut and 0.3 seconds beyond, so
            // the release falls into the interruption.
            Release(Binds.Aim);
            // Checked before BackToArms, to tell a blast at the cut from a later one, which Faults
            // finds.
            if (blasts != blastsDue)
                wrong.Add($"{cut}: {blasts} blasts at once");
            BackToArms();
            // Indices from 0 up are second modes. Cut off at 0 he may end at -1, but from -1 he
            // must not end at 0.
            if (Player.activeWeapon!.activeSubWeaponIndex > mode)
                wrong.Add($"{cut}: it is in its other mode");
            foreach (var fault in Faults(hip, eye, blastsDue))
                wrong.Add($"{cut}: {fault}");
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    private static void Wait(float seconds) => PlayAt(seconds, 30);

    private static void Go(Vector3 place)
    {
        Mind.SetPositionAndRotation(place, Quaternion.Identity);
        Wait(1);
    }

    /// <summary>
    /// Spawns him afresh at the origin with the tested weapon in slot 0 and a pistol in slot 1. The
    /// shot counter is hooked to the weapon and to each of its alternative modes, since each raises
    /// its own onFire.
    /// </summary>
    private void Arm()
    {
        Player.SpawnAt(Vector3.Zero, Quaternion.Identity, new());
        Player.isInvulnerable = true;
        Player.EquipNewWeaponEntry(Entry(file), 0, autoEquip: true)!.onFire += () => shots++;
        Player.weapons[0]!.alternativeWeapons.ForEach(mode => mode.onFire += () => shots++);
        Player.EquipNewWeaponEntry(Entry("pistol"), 1, autoEquip: false);
        Wait(1.2f);
    }

    private static WeaponManager.WeaponEntry Entry(string file) => Array.Find(WeaponManager.instance.weapons, entry => entry.template == "prefabs/weapons/" + file)!;

    /// <summary>
    /// Returns while the action is still under way. Buttons may stay pressed; the caller releases
    /// them.
    /// </summary>
    private static void Begin(string what)
    {
        switch (what)
        {
            case "aiming":
                Press(Binds.Aim);
                Wait(0.6f);
                break;
            case "loading":
                // Whole-number division: 30 rounds become 10 and a single one becomes 0, so there
                // is always something to load.
                Player.activeWeapon!.ammo /= 3;
                // The field was written directly, so the weapon has to be told that its count
                // changed.
                Player.activeWeapon.OnAmmoChanged();
                Tap(Binds.Reload);
                Wait(0.8f);
                break;
            case "loading the tube":
                Tap(Binds.FireMode);
                Wait(1);
                // This shot comes before the counters are zeroed and is not held against the
                // weapon.
                Tap(Binds.Fire);
                Wait(1);
                break;
            case "changing the mode":
                Tap(Binds.FireMode);
                break;
            case "a pressed switch":
                Tap(Binds.Fire);
                Wait(2);
                Press(Binds.Aim);
                Wait(0.5f);
                // The first tap puts the charge out, this one sets it off while he aims. The blast
                // falls after the counters are zeroed, hence the one that is due.
                Tap(Binds.Fire);
                break;
            default:
                Press(Binds.Fire);
                Wait(0.2f);
                break;
        }
    }

    private static void Sit(Seat seat)
    {
        Assert.True(Player.EnterSeat(seat, kickOutOccupant: false));
        Wait(0.5f);
        // Aim is let go while he still sits, not on foot.
        Release(Binds.Aim);
        Wait(0.5f);
        Player.LeaveSeat(forcedByFallingOver: false);
        Wait(1);
    }

    /// <summary>On his feet again, on dry land, with the weapon in his hands.</summary>
    private static void BackToArms()
    {
        // Waits ten seconds at most; if he still lies then, the checks that follow report it.
        for (var i = 0; i < 100 && Player.fallenOver; i++)
            Wait(0.1f);
        Go(Vector3.Zero);
        if (Player.activeWeapon != Player.weapons[0])
            Tap(Binds.Weapon1);
        Wait(1.2f);
    }

    /// <summary>
    /// The checks build on each other: each leaves the weapon ready for the next, and the unwanted
    /// shots must be judged before the deliberate one is fired. As an iterator it advances only
    /// while the caller enumerates it.
    /// </summary>
    private IEnumerable<string> Faults(Vector3 hip, Vector3 eye, int blastsDue)
    {
        var weapon = Player.activeWeapon!;
        if (weapon.activeSubWeaponIndex >= 0)
            Tap(Binds.FireMode);
        Wait(1);
        if (weapon != Player.weapons[0] || !weapon.GetActiveSubWeapon().unholstered)
            yield return "it is not in his hands";
        if (weapon.activeSubWeaponIndex >= 0)
            yield return "it stays in its second mode";
        if (shots > 0 || blasts != blastsDue)
            yield return $"{shots} shots and {blasts} blasts by themselves";
        if (Vector3.Distance(hip, Muzzle()) > 0.05f)
            yield return "it does not come to rest";
        if (Vector3.Distance(eye, MuzzleInAim()) > 0.05f)
            yield return "it does not come to the eye";
        if (!CounterIsTrue(weapon))
            yield return "its counter is wrong";
        if (!Loads(weapon))
            yield return "it does not load";
        // From here on only the deliberate shot counts.
        shots = 0;
        Tap(Binds.Fire);
        Wait(0.8f);
        if (shots == 0)
            yield return "it does not fire";
        if (!Loads(weapon) || !CounterIsTrue(weapon))
            yield return "it does not load again";
    }

    /// <summary>
    /// True also if the weapon was full already; gives up waiting after eight seconds.
    /// </summary>
    private static bool Loads(Weapon weapon)
    {
        Tap(Binds.Reload);
        for (var i = 0; i < 80 && weapon.reloading; i++)
            Wait(0.1f);
        return weapon.AmmoFull();
    }

    private static bool CounterIsTrue(Weapon weapon) => IngameUi.instance!.currentAmmo!.Value == $"{weapon.ammo}";

    private static Vector3 MuzzleInAim()
    {
        Press(Binds.Aim);
        Wait(0.7f);
        var place = Muzzle();
        Release(Binds.Aim);
        // Gives the weapon time to return to the hip before the next check.
        Wait(0.5f);
        return place;
    }

    /// <summary>As he sees it.</summary>
    private static Vector3 Muzzle() => Mind.fpCamera.Transform.ToLocalPoint(Player.activeWeapon!.CurrentMuzzle().Position);
}
