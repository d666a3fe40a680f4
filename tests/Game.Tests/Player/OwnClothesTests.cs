/*
 * Checks which materials and shapes the player's body, arms and kicking leg take on from his
 * side's outfit and from his sleeves.
 */
namespace Game.Tests;

public sealed class OwnClothesTests : PlayerCourse
{
    /// <summary>He sees of himself only his arms, and his leg when he kicks; all others see the rest.</summary>
    [Fact]
    public void The_player_wears_the_outfit_of_his_side()
    {
        Material cloth = new(), sleeve = new(), boot = new();
        // Set before he spawns, with a different material for each part, so a mix-up would show.
        ActorManager.SetGlobalTeamSkin(0, new ActorSkin { characterSkin = new(null, [cloth]), armSkin = new(null, [sleeve]), kickLegSkin = new(null, [boot]) });
        Spawn();
        Tap(KestinInput.KeyBinds.Kick);
        var leg = Mind.kickAnimation!.GetInChildren<SkinnedRenderer>()!;
        Assert.Equal([cloth, sleeve, boot], [Player.skinnedRenderer.SharedMaterial, Player.activeWeapon!.arms!.SharedMaterial, leg.SharedMaterial]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Arms_keep_their_own_shape_where_a_weapon_needs_it(bool allowsOthers)
    {
        Spawn();
        Mind.sleeves = Content.Load<Model>("models/arms-red");
        var weapon = Player.activeWeapon!;
        weapon.allowArmMeshReplacement = allowsOthers;
        // Sleeves were set while the weapon was already out, so it is put away and drawn again.
        Player.HolsterActiveWeapon();
        Player.SwitchWeapon(0);
        // The mesh stays null where the arms keep their own shape.
        Assert.Equal(allowsOthers, weapon.arms!.Mesh is not null);
    }
}
