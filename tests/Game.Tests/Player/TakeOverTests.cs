namespace Game.Tests;

/// <summary>The player goes on in the body of another.</summary>
public sealed class TakeOverTests : PlayerCourse
{
    /// <summary>He lies, crouches or stands as that man did, with his rounds, and holds what he held.</summary>
    [Theory]
    [InlineData(Actor.Stance.Prone, 0)]
    [InlineData(Actor.Stance.Crouch, 2)]
    [InlineData(Actor.Stance.Stand, 3)]
    public void He_goes_on_as_the_other_was(Actor.Stance stance, int slot)
    {
        Spawn();
        var comrade = ActorManager.CreateAIActor(Player.team);
        comrade.SpawnAt(new Vector3(20, 0, 0), Quaternion.Identity);
        foreach (var (place, name) in new[] { "KR-30 RIFLE", "HUSH PISTOL", "AMMO BOX", "Fragg grenade" }.Index())
            while (!comrade.EquipNewWeaponEntry(WeaponManager.GetWeaponEntryByName(name), place, autoEquip: place == slot)) { }      // bots often do without
        comrade.weapons[0]!.ammo = 7;
        comrade.weapons[2]!.spareAmmo = comrade.weapons[3]!.spareAmmo = 0;
        comrade.ForceStance(stance);
        ActorManager.PlayerTakeOverBot(comrade);
        Play(1);
        Assert.Equal((stance, slot, true), (Player.stance, Player.activeWeaponSlot, Player.weapons[slot] == Player.activeWeapon));
        Assert.Equal((7, 0, 0), (Player.weapons[0]!.ammo, Player.weapons[2]!.spareAmmo, Player.weapons[3]!.spareAmmo));
        Assert.True(comrade.dead);
    }

    /// <summary>Crouched by another's will, he stands up with his own key, held or not.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void He_gets_up_with_his_own_key(bool toggles)
    {
        Options.toggles[OptionToggle.Id.ToggleCrouch] = toggles;
        Spawn();
        Player.ForceStance(Actor.Stance.Crouch);
        Play(0.5f);
        Assert.Equal(Actor.Stance.Crouch, Player.stance);
        Tap(KestinInput.KeyBinds.Crouch);
        Assert.Equal(Actor.Stance.Stand, Player.stance);
    }
}
