/*
 * Runs a spawned player through equipment: night glasses, pickups, ammunition, range finders, the
 * skewering sword and the sounds of guns. Tests hand weapons over by loadout or by slot, press
 * keys or call the weapon directly, then read the player's slots, the shared night vision state or
 * the audio sources. Night vision has two layers, a pair's own isToggledOn and the static
 * NightVision.isEnabled, and several tests check where the two agree and where they differ.
 * Cooldowns and delayed loadouts make the order of calls and the time between them matter.
 */
namespace Game.Tests;

/// <summary>Night glasses, range finders, laser sights and what lies in levels to be picked up.</summary>
public sealed class EquipmentTests : PlayerCourse
{
    /// <summary>
    /// The test framework makes a new instance for each test case, so each one begins with a fresh
    /// spawn.
    /// </summary>
    public EquipmentTests() => Spawn();

    [Fact]
    public void Gear_comes_piece_by_piece_but_not_what_was_taken_away_before()
    {
        var (glasses, knife) = (WeaponManager.GetWeaponEntryByName("NIGHT GLASSES"), WeaponManager.GetWeaponEntryByName("COMBAT KNIFE"));
        // The three pairs are meant for slots 2, 3 and 4 and arrive over the following frames.
        // Slot 2 is emptied and slot 3 given a knife before any time passes, so a pair arriving
        // late must not fill or replace either; only slot 4 ends with glasses.
        Player.SpawnLoadoutWeapons(new() { gear1 = glasses, gear2 = glasses, gear3 = glasses });
        Player.DropWeapon(2);
        Player.EquipNewWeaponEntry(knife, 3, autoEquip: false);
        Play(0.2f);
        Assert.Equal([null, knife, glasses], Player.weapons.Skip(2).Select(weapon => weapon ? weapon!.weaponEntry : null));
    }

    [Theory]
    [InlineData("Fragg grenade", "Fragg grenade")]
    [InlineData("NIGHT GLASSES", null)]     // worn, not held
    public void Who_takes_gear_only_has_it_in_his_hands(string gear, string? inHand)
    {
        Player.SpawnLoadoutWeapons(new() { gear2 = WeaponManager.GetWeaponEntryByName(gear) });
        Play(0.2f);
        // The loadout holds nothing else, so with glasses his hands stay empty.
        Assert.Equal(inHand, Player.activeWeapon ? Player.activeWeapon!.Name : null);
    }

    /// <summary>He keeps what he holds, unless they took its place.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    [InlineData(3, 1)]
    public void Glasses_that_he_is_given_leave_him_a_weapon_in_his_hands(int slot, int inHand)
    {
        Player.SpawnLoadoutWeapons(new() { primary = WeaponManager.instance.weapons[0], secondary = WeaponManager.GetWeaponEntryByName("HUSH PISTOL") });
        Player.SwitchWeapon(1);
        // He holds slot 1 at this point. Glasses in slot 0 or 3 leave him that pistol; in slot 1
        // they replace it and he falls back to slot 0. Even autoEquip does not put the glasses in
        // his hands.
        Player.EquipNewWeaponEntry(WeaponManager.GetWeaponEntryByName("NIGHT GLASSES"), slot, autoEquip: true);
        Assert.Same(Player.weapons[inHand], Player.activeWeapon);
    }

    /// <summary>The key for the glasses and that of their slot switch the same pair, if he carries one.</summary>
    [Theory]
    [InlineData(false, new[] { KestinInput.KeyBinds.Goggles, KestinInput.KeyBinds.Goggles })]
    [InlineData(true, new[] { KestinInput.KeyBinds.Goggles, KestinInput.KeyBinds.Goggles })]
    [InlineData(true, new[] { KestinInput.KeyBinds.Weapon3, KestinInput.KeyBinds.Goggles })]
    [InlineData(true, new[] { KestinInput.KeyBinds.Goggles, KestinInput.KeyBinds.Weapon3 })]
    public void Glasses_on_and_off(bool hasOwn, KestinInput.KeyBinds[] keys)
    {
        Player.SpawnLoadoutWeapons(new() { primary = WeaponManager.instance.weapons[0], gear1 = hasOwn ? WeaponManager.GetWeaponEntryByName("NIGHT GLASSES") : null });
        Play(0.2f);
        foreach (var isOn in new[] { true, false })
        {
            // The first key switches on, the second off.
            Tap(keys[isOn ? 0 : 1]);
            Assert.Equal(isOn, NightVision.isEnabled);
            // Without a pair of his own the key still switches the night, but Mind.goggles stays
            // empty.
            Assert.Equal(hasOwn, Mind.goggles);
            // The vignette follows the switch, while the black overlay shows at both changes, on
            // and off.
            if (hasOwn)
                Assert.Equal((isOn, isOn, true), (Mind.goggles!.isToggledOn, Mind.goggles.vignette!.Enabled, Mind.goggles.blackOverlay!.Enabled));
            // Long enough for the cooldown, or the next tap would be ignored.
            Play(0.6f);
        }
    }

    [Fact]
    public void One_pair_of_glasses_switches_the_night_for_all()
    {
        var own = (NightVision)Player.EquipNewWeaponEntry(WeaponManager.GetWeaponEntryByName("NIGHT GLASSES"), 3, autoEquip: false)!;
        own.Toggle(ignoreCooldown: false);
        Play(0.3f);
        own.Toggle(ignoreCooldown: false);      // too soon
        // The second toggle came 0.3 seconds after the first and was ignored, so all is still on,
        // the overlay included. By 0.7 seconds the overlay is gone.
        Assert.True(own.isToggledOn && NightVision.isEnabled && own.vignette!.Enabled && own.blackOverlay!.Enabled);
        Play(0.4f);
        Assert.False(own.blackOverlay!.Enabled);
        GameManager.ToggleNightVision();        // the game's own pair has not been on yet
        // Switching off must work although two pairs took part: the player's own was on and the
        // game's was toggled after it.
        GameManager.DisableNightVision();
        Assert.False(NightVision.isEnabled);
        own.Toggle(ignoreCooldown: true);
        Assert.True(NightVision.isEnabled);
        // Night vision brightens soldiers by a tint whose red lies above 1. Dropping the pair that
        // is on must end both the mode and the tint.
        Assert.True(Player.skinnedRenderer.Tint.R > 1);
        Player.DropWeapon(3);
        Assert.False(NightVision.isEnabled || Player.skinnedRenderer.Tint.R > 1);
    }

    [Fact]
    public void Who_takes_the_glasses_off_on_foot_sees_no_green_when_he_gets_in_again()
    {
        var seat = Park("jeep", new Vector3(5, 1, 5)).seats[0];
        Player.EnterSeat(seat);
        Tap(KestinInput.KeyBinds.Goggles);
        Play(0.6f);
        Assert.Equal(1, Night);
        // The glasses go on in the seat and come off on foot, so the view in the seat must not
        // keep the value 1 from the first ride.
        Player.LeaveSeat(forcedByFallingOver: false);
        Tap(KestinInput.KeyBinds.Goggles);
        Play(0.6f);
        Player.EnterSeat(seat);
        Play(0.1f);
        Assert.Equal(0, Night);
    }

    /// <summary>
    /// Asks for the active camera at each read, because the view may change when the player enters
    /// or leaves a seat.
    /// </summary>
    private static float Night => Mind.GetActiveCamera()!.Get<PostEffects>()!.NightVision;

    [Fact]
    public void Who_comes_while_the_glasses_are_on_shines_like_all_others()
    {
        GameManager.EnableNightVision();
        // Created after the switch, so he must take on the tint by himself; switching off must
        // then reach him too.
        var late = ActorManager.CreateAIActor(1);
        Assert.Equal(Player.skinnedRenderer.Tint, late.skinnedRenderer.Tint);
        GameManager.DisableNightVision();
        Assert.Equal(Color.White, late.skinnedRenderer.Tint);
    }

    [Fact]
    public void What_bots_wear_changes_only_themselves()
    {
        var bot = ActorManager.CreateAIActor(0);
        bot.SpawnAt(new Vector3(5, 0, 5), Quaternion.Identity);
        var pair = WeaponManager.GetWeaponEntryByName("NIGHT GLASSES")!.prefab!.Copy().Get<NightVision>()!;
        pair.Equip(bot);
        pair.ToggleEnable();
        // A bot's pair changes its own state but not the shared one, which decides what the player
        // sees.
        Assert.Equal((true, false), (pair.isToggledOn, NightVision.isEnabled));
    }

    [Theory]
    [InlineData(1, 150)]
    [InlineData(2, 300)]
    [InlineData(0.1f, 0)]       // half a magazine is none
    [InlineData(0.3f, 60)]
    public void A_weapon_that_lies_there_is_the_players_when_he_comes(float multiplier, int spare)
    {
        var place = new SceneObject("pickup");
        // Three metres is out of reach, so the pickup stays and shows the weapon's model without a
        // working Weapon in it. Half a metre is near enough to take it.
        place.Transform.Position = Player.Position() + new Vector3(3, 0, 0);
        var pickup = place.Add(new WeaponPickup { entry = WeaponManager.instance.weapons[0], slot = 1, autoEquip = true, spareAmmoMultiplier = multiplier, modelParent = place.Transform });
        Play(0.2f);
        Assert.True(place.IsActive);
        Assert.NotEmpty(place.GetAllInChildren<ModelRenderer>());
        Assert.False(place.GetInChildren<Weapon>());
        place.Transform.Position = Player.Position() + new Vector3(0.5f, 0, 0);
        Play(0.1f);
        Assert.False(place.IsActive);
        Assert.Same(pickup.entry, Player.activeWeapon!.weaponEntry);
        // The multiplier acts on the configured spare ammunition, rounded to whole magazines of
        // 30, halves going to the even count: 0.3 of 150 is 45, or 1.5 magazines, and becomes 60;
        // 0.1 gives 15, or half a magazine, and becomes 0. The rounds carried at this moment are
        // 150 in each row.
        Assert.Equal((30, spare, 150), (Player.activeWeapon.ammo, Player.activeWeapon.configuration.spareAmmo, Player.activeWeapon.spareAmmo));
    }

    [Fact]
    public void Shaken_out_rounds_wait_for_who_needs_them()
    {
        Player.EquipNewWeaponEntry(WeaponManager.instance.weapons[0], 0, autoEquip: true);
        var reserve = ActorManager.instance.ammoReservePrefab!.Copy(null, Player.Position() + new Vector3(0, 0.2f, 0), Quaternion.Identity);
        // No random throw, so that the box stays at the player's feet.
        reserve.Get<AmmoBoxReserve>()!.velocityRandom = 0;
        Play(1.5f);
        Assert.True(reserve.IsAlive);
        // The box was left alone for 1.5 seconds because the rifle had its full reserve. Once that
        // is empty, the box is used up and gives 30 rounds.
        Player.weapons[0]!.spareAmmo = 0;
        Play(0.2f);
        Assert.False(reserve.IsAlive);
        Assert.Equal(30, Player.weapons[0]!.spareAmmo);
    }

    [Theory]
    [InlineData(25.9f, "25")]
    [InlineData(0, "-")]
    public void Range_finders(float distance, string reading)
    {
        if (distance > 0)
            new SceneObject("wall").Add(new BoxCollider { Size = new Vector3(4, 4, 2), Center = new Vector3(0, 300, distance + 1) });
        var text = new SceneObject("text").Add<Text>();
        var finder = new SceneObject("sight");
        // Placed before the finder is added, since the reading is checked right after Add with no
        // time played. The wall's near face is at 25.9, and the reading drops the fraction instead
        // of rounding to 26.
        finder.Transform.Position = new Vector3(0, 300, 0);
        finder.Add(new Rangefinder { rangeText = text });
        Assert.Equal(reading, text.Value);
    }

    /// <summary>He is carried as long as the player runs, and nobody else sees him meanwhile.</summary>
    [Fact]
    public void The_old_sword_carries_its_victim_away()
    {
        var sword = (TolvanSword)Player.EquipNewWeaponEntry(WeaponManager.instance.secretMemeWeapon, 0, autoEquip: true)!;
        var victim = ActorManager.CreateAIActor(1);
        victim.SpawnAt(new Vector3(0, 0, 9), Quaternion.Identity);
        Play(1);
        Press(KestinInput.KeyBinds.Sprint);
        Press(KestinInput.KeyBinds.Vertical);
        Play(0.6f);
        Assert.False(sword.HasSkeweredActor());
        // Goes frame by frame for at most two seconds and stops at the first frame with a victim,
        // so the checks below see the moment of the hit.
        for (var frames = 0; frames < 120 && !sword.HasSkeweredActor(); frames++)
            Play(1 / 60f);
        Assert.Same(victim, sword.skeweredActor);
        // The real soldier is deactivated and the sword shows a figure in his place; he also no
        // longer counts among the living of his team.
        Assert.True(victim.isDeactivated && sword.skeweredSoldier!.IsActive);
        Assert.DoesNotContain(victim, ActorManager.AliveActorsOnTeam(1));
        Play(0.5f);
        var ahead = Player.Position().Z;
        Release(KestinInput.KeyBinds.Vertical);
        Release(KestinInput.KeyBinds.Sprint);
        Play(0.5f);
        // Once the player stops running, the figure disappears and the real soldier returns, dead
        // and at most six metres ahead of where the run ended.
        Assert.False(sword.HasSkeweredActor() || victim.isDeactivated || sword.skeweredSoldier.IsActive);
        Assert.True(victim.dead);
        Assert.InRange(victim.Position().Z, ahead, ahead + 6);
    }

    [Theory]
    [InlineData(20, "rifle-loop")]
    [InlineData(300, "rifle-far-loop")]
    public void Shots_from_afar_are_other_sounds(float distance, string clip)
    {
        var bot = ActorManager.CreateAIActor(1);
        bot.SpawnAt(new Vector3(0, 0, distance), Quaternion.Identity, new() { primary = WeaponManager.instance.weapons[0] });
        Play(2);
        bot.activeWeapon!.Fire(Vector3.UnitZ, false);
        // The clip is already chosen when Fire returns: the near one at 20 metres, the far one at
        // 300.
        Assert.Equal(clip, bot.activeWeapon.Get<AudioSource>()!.Clip!.Name);
    }

    /// <summary>There are recordings of its single shots only: whoever builds on a pistol does not end with a silent one.</summary>
    [Theory]
    [InlineData("HUSH PISTOL", true)]
    [InlineData("HUSH PISTOL", false)]
    [InlineData("KR-30 RIFLE", true)]
    public void Each_gun_is_heard_also_when_it_becomes_automatic(string name, bool isAutomatic)
    {
        var weapon = Player.EquipNewWeaponEntry(WeaponManager.GetWeaponEntryByName(name), 0, autoEquip: true)!;
        Play(1);
        if (isAutomatic)
            weapon.SetAutoFire();
        else
            weapon.SetSingleFire();
        var heard = new List<string>();
        // The event tells of sounds from all sources, so only those on this weapon's object are
        // kept.
        AudioOutput.Began += (source, clip) => heard.AddRange(source.Object == weapon.Object ? [clip.Name] : []);
        for (var shot = 0; shot < 3; shot++)
        {
            // The trigger is never released between shots, so a single-fire weapon fires just
            // once.
            weapon.Fire(Vector3.UnitZ, false);
            Play(weapon.configuration.cooldown + 0.05f);
        }
        // The automatic rifle starts one loop that covers all three shots; the automatic pistol
        // must start its single sound three times.
        Assert.Equal(name == "KR-30 RIFLE" || !isAutomatic ? 1 : 3, heard.Count);
        Assert.All(heard, clip => Assert.Contains(name == "KR-30 RIFLE" ? "rifle-loop" : "pistol", clip));
    }

    /// <summary>An empty weapon clicks once for each pull; a magazine is heard when it goes and when it comes.</summary>
    [Fact]
    public void Hands_are_heard()
    {
        AudioOutput.OpenInMemory();
        var weapon = Player.EquipNewWeaponEntry(WeaponManager.GetWeaponEntryByName("ANVIL REVOLVER"), 0, autoEquip: true)!;
        Play(1);
        (weapon.ammo, weapon.spareAmmo) = (0, 0);
        Assert.Equal([true, false, true], new[] { true, false, true }.Select(isNewPull =>
        {
            // Without StopFire the next Fire counts as the same pull, and the empty weapon stays
            // silent.
            if (isNewPull)
                weapon.StopFire();
            weapon.Fire(Vector3.UnitZ, false);
            var clicks = weapon.reloadAudio!.IsPlaying;
            // Stopped so that the next round does not mistake this click for its own.
            weapon.reloadAudio.Stop();
            return clicks;
        }));
        weapon.spareAmmo = 6;
        weapon.StopFire();
        weapon.Reload();
        var heard = 0;
        // 160 frames are about 2.7 seconds, enough for the whole reload. Each sound is stopped as
        // soon as it is counted, so a long one is not counted twice.
        for (var frame = 0; frame < 160; frame++)
        {
            Play(1 / 60f);
            if (!weapon.reloadAudio!.IsPlaying)
                continue;
            heard++;
            weapon.reloadAudio.Stop();
        }
        Assert.Equal(4, heard);
        Assert.Equal(6, weapon.ammo);
    }
}
