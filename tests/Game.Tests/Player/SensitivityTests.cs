namespace Game.Tests;

public sealed class SensitivityTests : PlayerCourse
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_telescope_turns_at_a_speed_of_its_own(bool telescope)
    {
        Spawn();
        var weapon = WeaponManager.instance.allWeapons.Find(known =>
            known.slot == WeaponManager.WeaponSlot.Primary && known.prefab && known.prefab.Get<Weapon>()!.HasScopeObject() == telescope);
        Player.EquipNewWeaponEntry(weapon!, 0, autoEquip: true);
        Play(2);
        Press(KestinInput.KeyBinds.Aim);
        Play(0.5f);
        var before = Mind.mouseSensitivity;
        Options.SetSlider(OptionSlider.Id.SniperSensitivity, 1);
        Play(0.1f);
        Assert.Equal(telescope ? 4 : 1, Mind.mouseSensitivity / before, 0.01f);
    }

    [Fact]
    public void A_second_mode_at_the_eye_turns_as_slowly_as_the_first()
    {
        Spawn();
        Player.EquipNewWeaponEntry(Array.Find(WeaponManager.instance.weapons, entry => entry.template == "prefabs/weapons/rifle-launcher"), 0, autoEquip: true);
        Play(1);
        var atHip = Mind.mouseSensitivity;
        Press(KestinInput.KeyBinds.Aim);
        Play(0.5f);
        var rifle = Mind.mouseSensitivity;
        Tap(KestinInput.KeyBinds.FireMode);
        Play(1);
        Assert.True(rifle < atHip);
        Assert.Equal((0, rifle), (Player.activeWeapon!.activeSubWeaponIndex, Mind.mouseSensitivity));
    }
}
