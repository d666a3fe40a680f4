/*
 * Examines the registered weapons as a whole: that they can be found, have all their models and
 * sounds, do harm when fired, stay the same in a bot's hands, and are balanced against each other.
 * Many tests walk over All, which is the registry's list with two secret weapons added, and put
 * the weapon's name into the message, because one test covers them all. Tests that fire or alter
 * weapons work on copies and clear them away before the next one. Merits and Table draw on the
 * same WeaponFigures, the one to compare weapons, the other to print them.
 */
using System.Globalization;

namespace Game.Tests;

/// <summary>The whole list of weapons: each is complete, does what it is there for, and is worth its place beside the others.</summary>
public sealed class ArmouryTests : FiringRange
{
    /// <summary>
    /// Assault rifles, submachine guns, sniper rifles, heavy machine guns, limited-time weapons and
    /// the pass. The first tag of a primary weapon must be one of these.
    /// </summary>
    private static readonly string[] primaryGroups = ["突击步枪", "冲锋枪", "狙击枪", "重机枪", "限时武器", "通行证"];
    /// <summary>
    /// Pistols, melee, launchers, two groups of others and the pass, for the first tag of a
    /// secondary weapon.
    /// </summary>
    private static readonly string[] secondaryGroups = ["手枪", "近战", "发射器", "其他1", "其他2", "通行证"];
    /// <summary>
    /// Merits puts the times to kill at these distances first, and the balance test takes its first
    /// four values for them; the heading in Table names them as text. A change here needs both
    /// changed too.
    /// </summary>
    private static readonly float[] distances = [10, 50, 150, 300];

    private static WeaponManager Registry => WeaponManager.instance;
    /// <summary>
    /// The two secret weapons are held apart from the list, so a test that reads Registry.weapons
    /// alone does not see them.
    /// </summary>
    private static IEnumerable<WeaponManager.WeaponEntry> All => Registry.weapons.Concat([Registry.secretMemeWeapon!, Registry.secretHalloweenWeapon!]);

    [Fact]
    public void Others_find_what_they_ask_for_by_place_and_name()
    {
        // Fixed places in the list have to hold these kinds, so a new weapon put in before one of
        // them may shift it and fail here.
        Assert.Equal(["突击步枪", "突击步枪", "手枪", "狙击枪"], new[] { 0, 10, 22, 33 }.Select(place => Registry.weapons[place].tags[0]));
        // Names are compared as written, including the blank after the hyphen in the
        // flamethrower's.
        foreach (var offer in new[] { "M82A1", "Flamethrower- Red", "PPD40-Flames" })
            Assert.Equal(WeaponManager.WeaponSlot.Primary, WeaponManager.GetWeaponEntryByName(offer)!.slot);
        Assert.NotEmpty(WeaponManager.GetWeaponByTag("手雷"));
        // Prizes of the league, as its window names them.
        Assert.Equal(["M240", "Spade", "MG08-Gold", " 98K-Gold", "PPD40-Gold", "MP40-Gold", "AK-47 Gold", "M4A1-Gold", "Gatling", "Flamethrower-Gold"],
            Registry.weapons.Where(entry => entry.IsSuperMacth).Select(entry => entry.name));
        // As many different hashes as weapons: two names with the same hash, or one name used
        // twice, would make this fail.
        Assert.Equal(Registry.weapons.Length, Registry.weapons.Select(entry => entry.nameHash).Distinct().Count());
    }

    [Fact]
    public void Every_weapon_is_complete()
    {
        // Holds icons and models in one dictionary; the prefix "icon of " keeps an icon from
        // clashing with a model of the same name.
        var seen = new Dictionary<string, string>();
        foreach (var entry in All)
        {
            var weapon = entry.prefab ? entry.prefab.Get<Weapon>() : null;
            Assert.True(weapon, $"{entry.name}: no weapon");
            Assert.True(weapon!.uiSprite is not null, $"{entry.name}: no icon");
            // TryAdd refuses a key that is already there, so the second weapon with the same icon
            // is the one reported.
            Assert.True(seen.TryAdd("icon of " + weapon.uiSprite!.Texture.Name, entry.name), $"{entry.name}: its icon is that of another");
            if (entry.slot is WeaponManager.WeaponSlot.Primary or WeaponManager.WeaponSlot.Secondary)
                Assert.Contains(entry.tags[0], entry.slot == WeaponManager.WeaponSlot.Primary ? primaryGroups : secondaryGroups);
            Assert.True(entry.tags.Intersect(WeaponGroups.OfArmies).Any(), $"{entry.name}: in no group of the teams' list");
            Assert.InRange(entry.attackValue + entry.shootSpeedValue + entry.reloadTimeValue + entry.spareAmmoValue, 20, 360);
            // Toggleable equipment leaves here, so what follows about model, animation and sound
            // holds only for the rest.
            if (weapon.IsToggleable())
                continue;
            var held = weapon.arms!.Model!;
            var fromOutside = weapon.thirdPersonTransform!.Get<ModelRenderer>();
            // What others see has to be the very model that the player holds, drawn from its node
            // "gun" so that his arms are left out.
            Assert.True(fromOutside && fromOutside.Model == held && fromOutside.Node == "gun", $"{entry.name}: others see something else in the hands");
            Assert.True(seen.TryAdd(held.Name, entry.name), $"{entry.name}: looks like another");
            // The animations carry the name of the model, so a controller taken from another
            // weapon shows by its name.
            Assert.True(weapon.Get<Animator>()!.Controller is { } moves && moves.Name == held.Name, $"{entry.name}: moves like another");
            Assert.True(weapon.configuration.loud || weapon.Reflection == Weapon.ReflectionSound.None, $"{entry.name}: a silent shot echoes");
            CheckSounds(entry.name, weapon);
            // The hands are done when the weapon is.
            if (weapon.configuration.ammo > 0 && weapon is not (ThrowableWeapon or ShellLoadedWeapon))
                Assert.Equal(weapon.configuration.reloadTime, held.FindClip("reload")!.Length, 0.02f);
        }
    }

    /// <summary>Else bots pass by an enemy at arm's length as soon as a comrade walks beside him, or he sits in a jeep. Modes and vehicles bring weapons of their own.</summary>
    [Fact]
    public void What_is_of_use_against_a_man_is_so_among_his_comrades_and_in_an_open_seat()
    {
        // Searches the files rather than the registry, so that weapons which nobody can choose
        // from the list are judged too.
        var files = new[] { "weapons", "modes", "turrets", "vehicles" }.SelectMany(folder =>
            Directory.EnumerateFiles(Path.Combine(Content.Folders[0], "prefabs", folder), "*.xml", SearchOption.AllDirectories));
        // Turns each path into one relative to the content folder and cuts off the four characters
        // of ".xml", as Load expects; OfType leaves out whatever gives no template.
        var weapons = files.Select(file => Content.Load<Template>(Path.GetRelativePath(Content.Folders[0], file)[..^4])).OfType<Template>()
            .SelectMany(template => template.Root.GetAllInChildren<Weapon>(includeInactive: true)).ToList();
        // Proves that the search has found something, since the check of all below would also pass
        // on an empty list.
        Assert.Contains(weapons, weapon => weapon.Name == "Grave spade");
        // A weapon rated as useless against infantry is not examined; any other must have some use
        // against groups and unarmoured vehicles as well.
        Assert.All(weapons.Where(weapon => weapon.configuration.effInfantry > Weapon.Effectiveness.No), weapon =>
            Assert.True(weapon.configuration.effInfantryGroup > Weapon.Effectiveness.No && weapon.configuration.effUnarmored > Weapon.Effectiveness.No, weapon.Name));
    }

    /// <summary>What bots take depends on the order of the list.</summary>
    [Theory]
    [InlineData(WeaponManager.WeaponEntry.Distance.Short, null)]
    [InlineData(WeaponManager.WeaponEntry.Distance.Mid, "KR-30 RIFLE")]
    [InlineData(WeaponManager.WeaponEntry.Distance.Far, null)]
    public void Armies_carry_a_mixture_in_which_the_usual_rifle_is_usual(WeaponManager.WeaponEntry.Distance distance, string? usual)
    {
        // The bots' choice is set up from all weapons first, because the draws below depend on it.
        Registry.SetupAiWeaponEntries(Registry.allWeapons);
        // Draws 2000 times and sorts the names by frequency, the commonest first. It must stay
        // under 1000, which is less than half; where a usual rifle is given, it must be that one.
        var taken = Enumerable.Range(0, 2000).Select(_ => WeaponManager.GetAiWeaponPrimary(new(WeaponManager.WeaponEntry.LoadoutType.Normal, distance), 0)!.name)
            .CountBy(name => name).OrderByDescending(kind => kind.Value).ToList();
        Assert.True(taken[0].Value < 1000, $"{taken[0]} of 2000");
        Assert.True(usual is null || taken[0].Key == usual, $"{taken[0].Key} is more frequent");
    }

    /// <summary>What a bot's copy lacks from the beginning must be just what would be taken off the whole weapon, also when a fallen one's model is used again.</summary>
    [Fact]
    public void Bots_hold_the_same_as_if_the_whole_weapon_had_been_made()
    {
        foreach (var entry in All)
        {
            var template = entry.prefab!.Get<Weapon>()!;
            // A full copy serves as the measure. Its casings are removed because the bot's copy
            // does not have them.
            var whole = template.Object.Copy().Get<Weapon>()!;
            foreach (var casings in whole.configuration.casingParticles)
                casings.Object.DestroyNow();        // they fly for the player alone
            var wanted = InHand(whole);
            // Two bot copies follow one another: the first is dropped so that the second can take
            // over its model, and both must match the full weapon.
            var fallen = template.CopyForBot().Get<Weapon>()!;
            Assert.Equal(wanted, InHand(fallen));
            var seen = fallen.thirdPersonTransform;
            if (seen)
                WearOut(seen);
            fallen.Drop();
            var next = template.CopyForBot().Get<Weapon>()!;
            Assert.Equal(wanted, InHand(next));
            // It must be the same object again, not merely an equal one.
            Assert.True(!seen || seen == next.thirdPersonTransform, $"{entry.name}: the model of the fallen one's was thrown away");
            // On a reused model these parts could still point to the fallen weapon and would then
            // watch the wrong one fire.
            Assert.All(next.Object.GetAllInChildren<HideOnFire>(includeInactive: true), hiding => Assert.Same(next, hiding.weapon));
            whole.Object.DestroyNow();
            next.Object.DestroyNow();
        }

        // Upsets everything that reuse has to put right: it disables all components except the
        // first, moves and turns each child and flips whether it is active, and then goes down
        // into it. The topmost part keeps its own pose.
        static void WearOut(Transform part)
        {
            foreach (var component in part.Object.Components.Skip(1))
                component.Enabled = false;
            foreach (var below in part.Children)
            {
                (below.LocalAngles, below.LocalPosition) = (new Vector3(10, 20, 30), Vector3.One);
                below.Object.SetActive(!below.Object.ActiveSelf);
                WearOut(below);
            }
        }

        // Brings a weapon into the state in which a bot holds it, first stripping what only the
        // player sees and then placing the grip, and returns it as text. It changes the weapon it
        // is given.
        static string InHand(Weapon weapon)
        {
            weapon.CullFpsObjects();
            if (weapon.thirdPersonTransform is { IsAlive: true } grip)
                weapon.PutInHand(grip);
            return Parts(weapon.Transform, weapon.configuration.muzzles);
        }

        // Writes name, activity, pose and living components of a part and then, in brackets, the
        // same for its visible children. Equal texts mean equal trees, and a failed comparison
        // shows where they part.
        static string Parts(Transform at, Transform[] muzzles) =>
            $"{at.Name} {at.Object.ActiveSelf} {at.LocalPosition} {at.LocalRotation} {string.Join(" ", at.Object.Components.Where(part => part.IsAlive).Select(part => (part, part.Enabled)))}({string.Join(", ", at.Children.Where(child => IsSeen(child, muzzles)).Select(child => Parts(child, muzzles)))})";

        // Grips and the like that show nothing matter to the hands of the player only.
        static bool IsSeen(Transform part, Transform[] muzzles) =>
            part.Object.Components.Count > 1 || muzzles.Contains(part) || part.Children.Any(child => IsSeen(child, muzzles));
    }

    /// <summary>Little of a weapon is left in the hands of a bot, but he cannot aim a guided one by himself.</summary>
    [Fact]
    public void Bots_can_lock_on_to_a_target_with_every_weapon_that_needs_it()
    {
        var guided = All.Select(entry => entry.prefab!.Get<Weapon>()!).Where(weapon => weapon.GetInChildren<TargetTracker>(includeInactive: true)).ToList();
        // Without any guided weapon the loop would check nothing and still pass.
        Assert.NotEmpty(guided);
        foreach (var template in guided)
        {
            var weapon = template.CopyForBot().Get<Weapon>()!;
            // The tracker must outlast this stripping, so it is looked for only afterwards.
            weapon.CullFpsObjects();
            Assert.True(weapon.targetTracker, $"{template.Name}: nothing finds a target for a bot");
        }
    }

    /// <summary>
    /// Checks the sound of drawing for everything it is given and the overheating sound where heat
    /// applies. The sound of the shot is checked only for weapons that fire a projectile and are
    /// not thrown.
    /// </summary>
    private static void CheckSounds(string name, Weapon weapon)
    {
        Assert.True(weapon.unholsterAudio && weapon.unholsterAudio.Clip is not null, $"{name}: nothing is heard when it is drawn");
        Assert.True(!weapon.configuration.applyHeat || weapon.configuration.overheatSound, $"{name}: nothing tells why it stops when it is hot");
        if (!weapon.configuration.projectilePrefab || weapon is ThrowableWeapon)
            return;
        // An automatic weapon needs a loop, and its length is taken as ten shots: 1 s at pitch 1
        // gives 0.1 s between them, which must agree with the cooldown to 0.002 s. Flames are
        // excepted, having no single shots to hear.
        var shot = SoundTakes.Of(weapon.report, weapon.configuration.auto ? "-loop" : "").Next();
        Assert.True(shot is not null, $"{name}: no sound \"{weapon.report}\"");
        // A burst is recorded in the weapon's own time.
        if (weapon.configuration.auto && !weapon.report.EndsWith("flame", StringComparison.Ordinal))
            Assert.True(MathF.Abs(shot!.Length / 10 / weapon.Get<AudioSource>()!.Pitch - weapon.configuration.cooldown) < 0.002f, $"{name}: one hears {shot.Length / 10} s between its shots");
    }

    [Fact]
    public void Every_weapon_hurts_whom_it_is_fired_at()
    {
        // One unit thick and centred at -0.5, so its surface lies at exactly 0 and thrown things
        // have something to land on.
        new SceneObject("ground").Add(new BoxCollider { Size = new Vector3(300, 1, 300), Center = new Vector3(0, -0.5f, 0) });
        foreach (var entry in All)
        {
            var settings = entry.prefab!.Get<Weapon>()!.configuration;
            // Leaves out what fires no projectile, such as a blade, and what is not meant to do
            // damage.
            if (!settings.projectilePrefab || new WeaponFigures(entry.prefab.Get<Weapon>()!).Damage <= 0)
                continue;
            var weapon = entry.prefab.Copy().Get<Weapon>()!;
            weapon.Transform.Position = new Vector3(0, 1.5f, 0);
            weapon.Unholster();
            if (weapon.targetTracker)
                weapon.targetTracker.requireLockToFire = false;     // nobody looks for a target with it
            // The weapon must be fully drawn before the trigger is held, or the shot would be
            // missed for the wrong reason.
            Play(settings.unholsterTime + 0.1f);
            // Something thrown gets its target where it should come down, 1.1 s of its speed away:
            // at 10 units a second that is 11. Everything else fires at 12.
            var target = Target(new Vector3(0, 1.2f, weapon is ThrowableWeapon ? weapon.projectileSpeed * 1.1f : 12), size: 2.4f);
            // Rounds are counted together with the spare ones, because a reload only moves them
            // from one to the other and must not hide that a shot was used.
            var loaded = weapon.ammo + weapon.spareAmmo;
            // Held for longer than the charge takes, so that weapons which must charge first also
            // get their shot off.
            Hold(weapon, settings.chargeTime + 0.3f);
            // Time for the flight. A remote charge then has to be set off by hand, while other
            // thrown weapons get four more seconds to explode.
            Play(weapon is ThrowableWeapon ? 1 : 0.8f);
            if (weapon is RemoteDetonatorWeapon detonator)
                detonator.Detonate();
            else if (weapon is ThrowableWeapon)
                Play(4);
            Assert.True(target.hits > 0, $"{entry.name} does no harm");
            Assert.True(weapon.ammo + weapon.spareAmmo < loaded, $"{entry.name} never gets empty");
            weapon.Drop();
            target.Object.DestroyNow();
            // A short step lets the dropped weapon and the removed target go before the next one
            // is tried in the same spot.
            Play(0.05f);
        }
    }

    /// <summary>Who beats another at every distance has to pay for it somewhere.</summary>
    [Fact]
    public void No_weapon_is_better_than_another_in_everything()
    {
        var known = All.Where(entry => entry.slot == WeaponManager.WeaponSlot.Primary).Select(entry => (entry.name, Merits: Merits(entry.prefab!.Get<Weapon>()!))).ToArray();
        foreach (var (name, merits) in known)
        {
            // The first four merits are the times to kill: at one of the distances at least it
            // must take less than 4 s.
            Assert.True(merits[..4].Min() < 4, $"{name} is useless everywhere");
            // Each is compared with all others. Equal values count as no worse, so two weapons
            // with the same merits fail as well; one single value in which a weapon is ahead is
            // enough to save it.
            foreach (var (other, better) in known)
                Assert.False(name != other && better.Zip(merits).All(pair => pair.First <= pair.Second), $"{other} is better than {name} in everything");
        }
    }

    /// <summary>By day a guard sees a hundred metres far: whom the first shot leaves alive calls the others.</summary>
    [Fact]
    public void The_beginners_silent_rifle_needs_one_shot_where_no_guard_sees_him()
    {
        var flight = WeaponManager.GetWeaponEntryByName(SpecOpsMode.PATRIOT_SPEC_OPS_NAME)!.prefab!.Get<Weapon>()!.configuration.projectilePrefab!.Get<Projectile>()!.configuration;
        // The highest multiplier among the hitboxes of a soldier is taken as that of the head.
        var head = Content.Load<Template>("prefabs/soldiers/ragdoll-blue")!.Make().GetAllInChildren<Hitbox>(includeInactive: true).Max(part => part.multiplier);
        // Damage at 1.3 times the distance at which guards see by day. The drop-off curve is read
        // at the share of its end distance: 130 of 260 would be read at 0.5. At least 100 is
        // needed for the single shot, and more than 200 would be too much.
        Assert.InRange(head * flight.damage * flight.damageDropOff.At(1.3f * SpecOpsMode.DETECTION_DISTANCE_DAY / flight.dropoffEnd), 100, 200);
    }

    /// <summary>What speaks for a weapon; less is better in all.</summary>
    private static float[] Merits(Weapon weapon)
    {
        var figures = new WeaponFigures(weapon);
        var settings = weapon.configuration;
        // Where more is better the sign is turned: 30 rounds become -30 and so beat 20, which
        // become -20. The times to kill must stay at the front, because the balance test reads
        // them by position. Weapons attached to this one count in its favour.
        return [.. distances.Select(figures.TimeToKill), figures.ReloadTime, settings.kickback + settings.randomKick, settings.unholsterTime, -settings.ammo, -settings.ammo - settings.spareAmmo,
            settings.loud ? 1 : 0, settings.aimFov, settings.followupMaxSpreadHip + settings.spread, -weapon.Object.GetAllInChildren<Weapon>(includeInactive: true).Count()];
    }

    /// <summary>For eyes that weigh one against the other: shots/armoury.txt.</summary>
    [Fact, Trait("Category", "Demo")]
    public void Table()
    {
        // The widths here must match those of the rows below, or the columns no longer stand under
        // their headings.
        var lines = new List<string> { $"{"",-24}{"damage",7}{"cycle",7}{"load",6}{"rounds",12}{"kick",6}{"draw",6}   seconds to kill at 10, 50, 150, 300 m          bars" };
        foreach (var entry in All)
        {
            var weapon = entry.prefab!.Get<Weapon>()!;
            var (figures, settings) = (new WeaponFigures(weapon), weapon.configuration);
            // Thirty seconds or more is printed as a dash, as the weapon is then of no practical
            // use at that distance.
            var times = string.Concat(distances.Select(distance => figures.TimeToKill(distance) is var time and < 30 ? $"{time,9:F2}" : $"{"–",9}"));
            lines.Add(string.Create(CultureInfo.InvariantCulture,
                $"{entry.name,-24}{figures.Damage,7:F0}{figures.Cycle,7:F2}{figures.ReloadTime,6:F1}{settings.ammo + "+" + settings.spareAmmo,12}{settings.kickback + settings.randomKick,6:F2}{settings.unholsterTime,6:F2}{times}   {entry.attackValue,4}{entry.shootSpeedValue,4}{entry.reloadTimeValue,4}{entry.spareAmmoValue,4}"));
        }
        // The folder is made beside the first content folder; if it is there already, it is simply
        // used, and the file in it is written over.
        var folder = Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(Content.Folders[0])!, "shots"));
        File.WriteAllLines(Path.Combine(folder.FullName, "armoury.txt"), lines);
        // One line is the heading, so at least 34 weapons must have been listed.
        Assert.True(lines.Count > 34);
    }
}
