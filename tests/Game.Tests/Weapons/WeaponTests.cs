/*
 * Drives weapons through simulated time and compares their rounds, heat, spread and state with
 * values worked out by hand. Most tests build a bare weapon from a configuration, so that only the
 * settings named in the test matter; the pump gun and the grenade are finished weapons with
 * animations. The usual path is to set the ammunition, call Reload, Fire or Holster, let time pass
 * with Play or Hold, and then read the fields. Waiting times lie just before or just after the
 * expected moment, so a changed duration in a configuration needs new waiting times too.
 */
namespace Game.Tests;

public sealed class WeaponTests : FiringRange
{
    /// <summary>
    /// After the configuration come loaded and spare rounds before, then both after. In the first
    /// case 25 of 30 are missing, so 50 spare become 25. The dropped magazine costs no rounds: 12 +
    /// 40 and 30 + 22 are both 52. Negative counts mean endless and must come out unchanged.
    /// </summary>
    public static TheoryData<string, Weapon.Configuration, int, int, int, int> Reloads => new()
    {
        { "to the full", new() { ammo = 30, spareAmmo = 50 }, 5, 50, 30, 25 },
        { "with what is left", new() { ammo = 30, spareAmmo = 50 }, 5, 10, 15, 0 },
        { "the old magazine is dropped", new() { ammo = 30, spareAmmo = 50, dropAmmoWhenReloading = true, maxRemainingAmmoAfterDrop = 1 }, 12, 40, 30, 22 },
        { "one by one", new() { ammo = 8, spareAmmo = 50, useMaxAmmoPerReload = true, maxAmmoPerReload = 1 }, 3, 10, 4, 9 },
        { "endless supply", new() { ammo = 30, spareAmmo = -2 }, 5, -2, 30, -2 },
        { "full already", new() { ammo = 30, spareAmmo = 50 }, 30, 50, 30, 50 },
        { "nothing left", new() { ammo = 30, spareAmmo = 50 }, 5, 0, 5, 0 },
        { "endless magazine", new() { ammo = -1, spareAmmo = 50 }, -1, 50, -1, 50 },
    };

    [Theory]
    [MemberData(nameof(Reloads))]
    public void Reloading(string how, Weapon.Configuration configuration, int loaded, int spare, int loadedAfter, int spareAfter)
    {
        // One duration for all cases puts the first look at 0.4 s before the end of the reload and
        // the second at 0.6 s behind it.
        configuration.reloadTime = 0.5f;
        var weapon = Plain<Weapon>(configuration);
        (weapon.ammo, weapon.spareAmmo) = (loaded, spare);
        weapon.Reload();
        Play(0.4f);
        // A weapon that drops its magazine may change its counts as soon as the reload starts, so
        // it is left out of this check.
        if (!configuration.dropAmmoWhenReloading)
            Assert.True((loaded, spare) == (weapon.ammo, weapon.spareAmmo), how + ": too early");
        Play(0.2f);
        Assert.True((loadedAfter, spareAfter) == (weapon.ammo, weapon.spareAmmo), $"{how}: {weapon.ammo} and {weapon.spareAmmo}");
        Assert.False(weapon.reloading);
    }

    [Fact]
    public void Putting_it_away_ends_a_reload_without_rounds()
    {
        var weapon = Plain<Weapon>(new() { ammo = 30, spareAmmo = 50, reloadTime = 0.5f });
        weapon.ammo = 0;
        weapon.Reload();
        // Holstering has to cancel the reload and not merely pause it: a full second later, twice
        // the reload time, no round has moved.
        weapon.Holster();
        Play(1);
        Assert.Equal((0, 50, false), (weapon.ammo, weapon.spareAmmo, weapon.reloading));
        weapon.Reload(overrideHolstered: true);
        Assert.False(weapon.reloading);         // it lies inactive: nothing would ever end this one
        weapon.Object.SetActive(true);
        weapon.Unholster();
        // Nothing calls Reload after this point, so the empty weapon has to start loading by
        // itself once it is out again. 30 of the 50 spare rounds go in.
        weapon.OnAmmoChanged();
        Play(0.7f);
        Assert.Equal((30, 20), (weapon.ammo, weapon.spareAmmo));
    }

    [Fact]
    public void A_shell_loaded_weapon_takes_its_time_for_each_shell()
    {
        var weapon = Plain<ShellLoadedWeapon>(new() { ammo = 8, spareAmmo = 20 });
        weapon.ammo = 2;
        weapon.Reload();
        // Six shells are missing. The count still stands at 2 after 2.3 s and is full at 2.5 s, so
        // the shells are added together at the end of a time that covers them all; 20 - 6 leaves
        // 14.
        Play(2.3f);
        Assert.Equal(2, weapon.ammo);
        Play(0.2f);
        Assert.Equal((8, 14), (weapon.ammo, weapon.spareAmmo));
    }

    [Fact]
    public void The_pump_gun_is_loaded_by_its_animation()
    {
        var weapon = Ready("shotgun");
        weapon.ammo = 4;
        weapon.Reload();
        // Here shells count one by one: the first is in after half a second, while the reload is
        // still going on. Three in all bring 4 up to 7.
        Play(0.5f);
        Assert.Equal(5, weapon.ammo);
        Play(2);
        Assert.Equal((7, 39, false), (weapon.ammo, weapon.spareAmmo, weapon.reloading));
    }

    /// <summary>
    /// The first round leaves at once, so a cooldown of 0.25 s gives shots at 0, 0.25, 0.5 and 0.75
    /// s, which makes 4 within 0.98 s.
    /// </summary>
    [Theory]
    [InlineData(false, 0f, 1)]      // one round for each pull
    [InlineData(true, 0.1f, 10)]
    [InlineData(true, 0.25f, 4)]
    public void Rate_of_fire(bool auto, float cooldown, int shots)
    {
        var weapon = Plain<Weapon>(new() { auto = auto, ammo = 50, cooldown = cooldown });
        Play(0.5f);
        // Stopping short of a full second keeps the shot that is due at 1.0 s out of the count.
        Hold(weapon, 0.98f);
        Assert.Equal(50 - shots, weapon.ammo);
        // A new pull must give the single-shot weapon another round. Automatic ones are let off,
        // because their next shot falls due right at this edge.
        Hold(weapon, 0.02f);
        Assert.True(weapon.ammo < 50 - shots || auto);
    }

    /// <summary>Rounds in three seconds: as many as its cooldown allows, but no more than one a frame.</summary>
    [Theory]
    [InlineData(0.1f, 15, 30)]
    [InlineData(0.1f, 30, 30)]
    [InlineData(0.1f, 60, 30)]
    [InlineData(0.1f, 144, 30)]
    [InlineData(0.05f, 15, 45)]
    [InlineData(0.05f, 30, 60)]
    [InlineData(0.05f, 144, 60)]
    [InlineData(0.065f, 15, 45)]
    [InlineData(0.065f, 60, 46)]
    public void Slow_machines_fire_as_fast(float cooldown, int framesPerSecond, int shots)
    {
        // A cooldown must not be rounded up to whole frames. At 15 frames a second 0.1 s is one
        // and a half frames; waiting two for each shot would give about 23 rounds in three seconds
        // instead of 30, so the time left over has to count towards the next shot. With 0.05 s the
        // frames are the limit: 3 * 15 = 45.
        var weapon = Plain<Weapon>(new() { auto = true, ammo = 100, cooldown = cooldown });
        Play(0.5f);
        for (var frame = 0; frame < 3 * framesPerSecond; frame++)
        {
            weapon.Fire(Vector3.UnitZ, useMuzzleDirection: false);
            Loop.Frame(1.0 / framesPerSecond);
        }
        // One shot either way is allowed for rounding at the first and last frame.
        Assert.InRange(100 - weapon.ammo, shots - 1, shots + 1);
    }

    [Fact]
    public void A_charge_delays_the_first_shot_of_each_pull()
    {
        var weapon = Plain<Weapon>(new() { auto = true, ammo = 50, cooldown = 0.1f, useChargeTime = true, chargeTime = 0.5f });
        // Two pulls of 0.48 s each stay below the charge of 0.5 s. If the charge were kept between
        // them, the second pull would fire.
        for (var pull = 1; pull <= 2; pull++)
        {
            Hold(weapon, 0.48f);
            Assert.Equal(50, weapon.ammo);
        }
        // The charge is needed once for the pull and not for each round: shots fall at 0.5 and 0.6
        // s, which leaves 48.
        Hold(weapon, 0.62f);
        Assert.Equal(48, weapon.ammo);
    }

    [Fact]
    public void A_hot_weapon_rests_until_it_is_cold()
    {
        var weapon = Plain<Weapon>(new() { auto = true, ammo = 50, cooldown = 0.1f, applyHeat = true, heatGainPerShot = 0.5f, heatDrainRate = 1 });
        Play(0.5f);
        // Two shots of 0.5 fill the heat. At a drain of 1 a second it takes about a second to
        // empty, so the trigger is held in vain for the rest of this time.
        Hold(weapon, 1);
        Assert.Equal((48, true), (weapon.ammo, weapon.isOverheating));
        // The weapon gets cold within this quarter of a second and fires again without a new pull.
        Hold(weapon, 0.25f);
        Assert.Equal((47, false), (weapon.ammo, weapon.isOverheating));
    }

    [Fact]
    public void A_hot_weapon_also_cools_down_while_it_is_put_away()
    {
        var weapon = Plain<Weapon>(new() { auto = true, ammo = 50, cooldown = 0.1f, unholsterTime = 0.1f, applyHeat = true, heatGainPerShot = 0.5f, heatDrainRate = 0.25f });
        Play(0.5f);
        Hold(weapon, 0.3f);
        Assert.True(weapon.isOverheating);
        weapon.Holster();
        // Full heat needs 4 s at 0.25 a second, so 5 s are enough. If the time in the holster did
        // not count, the 0.2 s after drawing would take away only 0.05.
        Play(5);
        weapon.Object.SetActive(true);
        weapon.Unholster();
        Play(0.2f);
        Assert.Equal((0, false), (weapon.heat, weapon.isOverheating));
    }

    [Fact]
    public void Rapid_fire_scatters_and_comes_to_rest()
    {
        var weapon = Plain<Weapon>(new()
        {
            auto = true, ammo = 50, cooldown = 0.1f, followupSpreadGain = 0.1f, followupMaxSpreadHip = 0.3f, followupMaxSpreadAim = 0.1f,
            followupSpreadStayTime = 0.2f, followupSpreadDissipateTime = 1,
        });
        Play(0.5f);
        // Five shots at 0.1 each would add up to 0.5, but the limit for fire from the hip holds it
        // at 0.3.
        Hold(weapon, 0.5f);
        Assert.Equal(0.3f, weapon.followupSpreadMagnitude, 0.01f);
        // Aiming brings the lower limit into force for spread that was already gained, not only
        // for new shots.
        weapon.SetAiming(true);
        Hold(weapon, 0.1f);
        Assert.Equal(0.1f, weapon.followupSpreadMagnitude, 0.01f);
        Play(1);
        Assert.Equal(0, weapon.followupSpreadMagnitude);
        // The settings are replaced while the weapon is in use and must take effect at once: with
        // 100 s to dissipate, one second of rest takes away hardly anything.
        weapon.followupSpread = weapon.followupSpread with { spreadDissipateTime = 100 };      // as scripts do
        Hold(weapon, 0.5f);
        Play(1);
        Assert.Equal(0.1f, weapon.followupSpreadMagnitude, 0.01f);
    }

    [Fact]
    public void Modes_are_weapons_of_their_own()
    {
        var weapon = Plain<Weapon>(new() { ammo = 30 });
        // Naming the parent is enough to enter a mode in its list. Modes count from 0, and -1
        // stands for the weapon itself.
        var second = new SceneObject("second", weapon.Object).Add(new Weapon { parentWeapon = weapon, configuration = new() { ammo = 1, spareAmmo = 3, reloadTime = 1 } });
        weapon.EquipSubWeapon(0);           // also in the frame that brings it
        Assert.Same(second, weapon.GetActiveSubWeapon());
        weapon.EquipSubWeapon(-1);
        // With one mode the valid numbers are -1 and 0, so these are the nearest wrong ones on
        // both sides. A refused call must leave the choice as it was, which is checked below.
        foreach (var wrong in new[] { 1, -2 })
            Assert.Throws<ArgumentException>(() => weapon.EquipSubWeapon(wrong));
        Assert.Throws<ArgumentException>(() => weapon.RemoveSubWeapon(weapon));
        Assert.Equal((-1, weapon), (weapon.activeSubWeaponIndex, weapon.GetActiveSubWeapon()));
        Play(0.05f);
        weapon.SetAiming(true);
        weapon.SwitchFireMode();
        Assert.False(weapon.aiming);        // nobody would tell it when he looks up again
        Play(0.4f);
        Hold(weapon, 0.1f);
        // The trigger of the parent fires the active mode, so the only round of the second one is
        // gone and the 30 are untouched.
        Assert.Equal((30, 0), (weapon.ammo, second.ammo));
        weapon.Reload();
        weapon.SwitchFireMode();
        Assert.Same(second, weapon.GetActiveSubWeapon());       // busy
        // The second mode needs 1 s to load. Until then a switch is refused; afterwards it works,
        // and one of the three spare rounds has moved.
        Play(1.1f);
        weapon.SwitchFireMode();
        Assert.Same(weapon, weapon.GetActiveSubWeapon());
        Assert.Equal((1, 2), (second.ammo, second.spareAmmo));
        weapon.RemoveSubWeapon(second);
        Assert.Empty(weapon.alternativeWeapons);
    }

    [Fact]
    public void An_empty_rifle_does_not_make_the_tube_below_it_load()
    {
        var weapon = Plain<Weapon>(new() { ammo = 30, forceAutoReload = true });
        var tube = new SceneObject("tube", weapon.Object).Add(new Weapon { parentWeapon = weapon, configuration = new() { ammo = 6 } });
        // The parent is empty and wants to reload by force, while the active mode is full enough
        // to fire. A reload passed on to the tube would block the shot that is expected below.
        weapon.ammo = 0;
        weapon.EquipSubWeapon(0);
        Play(0.4f);
        Hold(weapon, 0.1f);
        Assert.Equal((5, false), (tube.ammo, tube.reloading));
    }

    [Fact]
    public void A_script_may_take_a_shot()
    {
        var weapon = Plain<Weapon>(new() { ammo = 30, cooldown = 0.1f });
        Play(0.5f);
        // The expression is true only while all 30 rounds are there, so the listener must be asked
        // before the round is taken. Its answer stops the shot, and then neither a round nor a
        // cooldown may be spent.
        Scripts.Listen(weapon.onFireScriptable, "(...).ammo == 30");
        Assert.False(weapon.Shoot(Vector3.UnitZ, false));
        Assert.Equal((30, false), (weapon.ammo, weapon.CoolingDown()));
    }

    [Fact]
    public void A_grenade_leaves_the_hand_in_the_throw()
    {
        var weapon = (ThrowableWeapon)Ready("grenade");
        weapon.Fire(Vector3.UnitZ, false);
        // Fire only begins the throw. While it lasts the weapon must refuse another, or one
        // grenade could be thrown twice.
        Assert.True(weapon.isPreparingToThrowProjectile && !weapon.CanFire());
        Play(0.3f);
        Assert.Null(Scenes.Find<GrenadeProjectile>());
        Play(0.5f);
        Assert.NotNull(Scenes.Find<GrenadeProjectile>());
        // One grenade is in hand again and one is left over, so the next was taken from the spare
        // ones after the throw.
        Assert.Equal((1, 1), (weapon.ammo, weapon.spareAmmo));
    }

    [Fact]
    public void The_last_grenade_is_seen_until_it_flies_and_again_when_there_are_new_ones()
    {
        var weapon = (ThrowableWeapon)Ready("grenade");
        var inHand = weapon.thirdPersonTransform!.Object;
        // With no spare one there is nothing to follow the grenade in hand, so the hand has to end
        // up empty.
        weapon.spareAmmo = 0;
        weapon.Fire(Vector3.UnitZ, false);
        // Letting go early must not break off a throw that has begun.
        weapon.StopFire();
        Play(0.3f);
        Assert.True(inHand.IsActive);
        Play(1);
        Assert.Equal((0, false), (weapon.ammo, inHand.IsActive));
        weapon.Resupply();
        Assert.Equal((1, true), (weapon.ammo, inHand.IsActive));
    }
}
