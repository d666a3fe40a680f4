/*
 * Checks how fast the view turns under mouse and stick. The mouse tests equip a weapon, aim, and
 * compare Mind.mouseSensitivity before and after one change. The stick test turns a camera for a
 * fixed time and measures the angle, once per camera and frame rate.
 */
namespace Game.Tests;

public sealed class SensitivityTests : PlayerCourse
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_telescope_turns_at_a_speed_of_its_own(bool telescope)
    {
        Spawn();
        // Entries without a prefab are passed over, as they cannot be asked for a scope.
        var weapon = WeaponManager.instance.allWeapons.Find(known =>
            known.slot == WeaponManager.WeaponSlot.Primary && known.prefab && known.prefab.Get<Weapon>()!.HasScopeObject() == telescope);
        Player.EquipNewWeaponEntry(weapon!, 0, autoEquip: true);
        Play(2);
        Press(KestinInput.KeyBinds.Aim);
        Play(0.5f);
        var before = Mind.mouseSensitivity;
        Options.SetSlider(OptionSlider.Id.SniperSensitivity, 1);
        Play(0.1f);
        // Both readings are taken while aiming, so the ratio shows the slider alone: four times as
        // fast with a telescope, unchanged without.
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
        // Without this the equality below would also hold if aiming slowed nothing.
        Assert.True(rifle < atHip);
        Assert.Equal((0, rifle), (Player.activeWeapon!.activeSubWeaponIndex, Mind.mouseSensitivity));
    }

    [Theory]
    [InlineData(false, 30)]
    [InlineData(false, 120)]
    [InlineData(true, 30)]
    [InlineData(true, 120)]
    public void A_stick_turns_the_view_equally_fast_at_every_frame_rate(bool inPhotoMode, int framesPerSecond)
    {
        Spawn();
        KestinInput.LoadPreset(Content.Load<Template>("prefabs/keys/gamepad")!.Get<KestinInputPreset>()!);
        if (inPhotoMode)
            Mind.TogglePhotoMode();
        PlayAt(1, framesPerSecond);
        // Photo mode turns the spectator camera instead of the player's own.
        var view = (inPhotoMode ? SpectatorCamera.instance!.Get<Camera>()! : Mind.fpCamera).Transform;
        var before = view.Angles.Y;
        Input.Push(InputEvent.Pad(PadAxis.RightX, 1));
        PlayAt(0.5f, framesPerSecond);
        // Half a second at full tilt makes 80 degrees, or 160 a second; wrapping keeps the
        // difference right where the angle passes a full turn.
        Assert.Equal(80, Maths.WrapAngle(view.Angles.Y - before), 8f);
    }
}
