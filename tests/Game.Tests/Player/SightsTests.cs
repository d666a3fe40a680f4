/*
 * Checks with four weapons that aiming enlarges the picture, for several window widths and view
 * options. Each weapon is measured from the hip and then at the eye, and the aim key is released
 * before the next, whose first reading must be unaimed.
 */
namespace Game.Tests;

public sealed class SightsTests : PlayerCourse
{
    /// <summary>At least as much as on the usual screen with the usual option, whatever one sees from the hip.</summary>
    [Theory]
    [InlineData(1280, 90)]
    [InlineData(1280, 60)]
    [InlineData(1280, 110)]
    [InlineData(1680, 90)]
    [InlineData(2560, 60)]
    [InlineData(960, 90)]
    public void Aiming_brings_everything_nearer(int width, float option)
    {
        Window.Pretend(width, 720);
        Options.SetSlider(OptionSlider.Id.Fov, option);
        Spawn();
        foreach (var file in (ReadOnlySpan<string>)["rifle", "pistol", "marksman", "charge"])
        {
            Player.EquipNewWeaponEntry(Array.Find(WeaponManager.instance.weapons, entry => entry.template == "prefabs/weapons/" + file), 0, autoEquip: true);
            Play(1);
            var fromHip = HalfHeight(Mind.fpCamera.FieldOfView);
            Press(KestinInput.KeyBinds.Aim);
            Play(0.5f);
            var enlarged = fromHip / HalfHeight(Mind.fpCamera.FieldOfView);
            // 9/16 is the half height of a 90 degree wide view on a 16:9 screen. An aim view of 45
            // degrees has 0.414, so it must enlarge at least 0.5625 / 0.414 = 1.36 times.
            Assert.True(enlarged > MathF.Max(1, 9 / 16f / HalfHeight(Player.activeWeapon!.GetAimFov())) - 0.001f, $"{file}: {enlarged}");
            Release(KestinInput.KeyBinds.Aim);
            Play(0.5f);
        }
    }

    private static float HalfHeight(float fieldOfView) => MathF.Tan(fieldOfView / 2 * Maths.DegreesToRadians);
}
