/*
 * Checks that dropped bandages heal and that ammunition boxes and crates refill an empty weapon,
 * by counting health or rounds after a set time.
 */
namespace Game.Tests;

public sealed class SupplyTests : Yard
{
    private static SceneObject Throw(string name) => Content.Load<Template>($"prefabs/weapons/shots/{name}")!.Make(null, new Vector3(1, 1, 0), Quaternion.Identity);

    /// <summary>
    /// Ten seconds hold three healings of 10, which bring 40 to 70. At 8 the soldier is 7 m from
    /// the pack and gets nothing.
    /// </summary>
    [Theory]
    [InlineData(1, 70)]     // heals every three seconds, and each time ends five seconds sooner
    [InlineData(8, 40)]
    public void Bandages_heal_those_who_are_near(float x, float health)
    {
        var soldier = Soldier(x);
        soldier.health = 40;
        Throw("medipack");
        Play(10);
        Assert.Equal(health, soldier.health);
    }

    [Fact]
    public void Healthy_men_leave_the_bandages_for_others()
    {
        Soldier();
        var pack = Throw("medipack");
        // Each healing would shorten the pack's life, so lasting past 50 seconds shows that none
        // was spent.
        Play(50);
        Assert.True(pack.IsAlive);
        Play(11);
        Assert.False(pack.IsAlive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Rounds_come_from_boxes_and_crates(bool isCrate)
    {
        var soldier = Soldier();
        soldier.SpawnLoadoutWeapons(new() { primary = WeaponManager.instance.weapons[0] });
        var weapon = soldier.weapons[0]!;
        weapon.ammo = weapon.spareAmmo = 0;
        weapon.OnAmmoChanged();
        Assert.False(weapon.HasAnyAmmo());
        if (isCrate)
            new SceneObject("crate").Add<ResupplyCrate>();
        else
            Throw("ammo-box");
        // Time for exactly one resupply; the sum counts rounds already loaded too.
        Play(3.5f);
        Assert.Equal((weapon.configuration.resupplyNumber, true), (weapon.ammo + weapon.spareAmmo, weapon.HasAnyAmmo()));
    }
}
