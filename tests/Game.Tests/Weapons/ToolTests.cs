/*
 * Uses wrenches and the air horn on vehicles, crates and soldiers, and reads the result from
 * health, place, material or balance. A tool is either equipped by a bot through Worker or copied
 * straight from its prefab through Held. Swing then uses it once along z, so whatever is to be
 * struck must be placed ahead.
 */
namespace Game.Tests;

/// <summary>Wrenches and the air horn.</summary>
public sealed class ToolTests : Yard
{
    /// <summary>
    /// Health is set to 500 after the vehicle is added, which leaves room for both outcomes: 50
    /// mended or 50 lost.
    /// </summary>
    private Vehicle Car(float z, bool isLoose = false)
    {
        var hull = Block(new Vector3(0, 1.5f, z), new Vector3(1.5f, 3, 1));
        hull.Layer = Vehicle.LAYER;
        hull.Add(new Rigidbody { IsKinematic = !isLoose, Mass = 20 });
        var car = hull.Add(new Vehicle());
        car.seats = [new SceneObject("Seat", hull).Add(new Seat())];
        car.health = 500;
        return car;
    }

    private Actor Worker(string tool)
    {
        var worker = Soldier();
        // The call can refuse, so it is repeated until it succeeds; the loop has no other way out.
        while (!worker.EquipNewWeaponEntry(WeaponManager.GetWeaponEntryByName(tool), 0, autoEquip: true)) { }      // bots often do without
        Play(1);
        return worker;
    }

    /// <summary>As the player holds it: it looks where he looks.</summary>
    private Weapon Held(string tool)
    {
        var weapon = WeaponManager.GetWeaponEntryByName(tool)!.prefab!.Copy(null, new Vector3(0, 1.2f, 0), Quaternion.Identity).Get<Weapon>()!;
        weapon.user = Soldier(0, -1);
        weapon.Unholster();
        Play(2);
        return weapon;
    }

    private static void Swing(Weapon tool)
    {
        tool.Fire(Vector3.UnitZ, false);
        tool.StopFire();
        Play(0.5f);
    }

    [Theory]
    [InlineData(-1, 550)]       // nobody in it, whoever had it before
    [InlineData(0, 550)]
    [InlineData(1, 450)]
    public void A_wrench_mends_all_but_what_an_enemy_drives(int driver, float health)
    {
        var car = Car(1.6f);
        // The driver appears 20 m to the side, so that he does not stand in the way of the wrench
        // before he gets in.
        if (driver >= 0)
            Assert.True(Soldier(20, team: driver).EnterVehicle(car));
        var worker = Worker("FIELD WRENCH");
        Assert.True(worker.activeWeapon!.CanRepair());
        Swing(worker.activeWeapon);
        Assert.Equal(health, car.health);
    }

    [Fact]
    public void The_golden_one_gilds_what_flies_off_and_nothing_else()
    {
        var crate = Block(new Vector3(0, 1, 2), new Vector3(1, 1, 1));
        var renderer = crate.Add(new ModelRenderer { Model = Content.Load<Model>("models/crate") });
        var body = crate.Add(new Rigidbody { Mass = 10 });
        var wrench = Held("GOLDEN WRENCH");
        // Held plays two seconds, in which the loose crate can settle, so its place is taken only
        // now.
        var before = crate.Transform.Position;
        Swing(wrench);
        Assert.True(crate.Transform.Position.Z > before.Z + 0.5f);
        Assert.All(renderer.SharedMaterials, material => Assert.Equal("gold", material.Name));
        Assert.Equal(0.2f, body.Drag);

        // The wall has no Rigidbody and cannot fly off. It must keep its paint although the same
        // wrench strikes it in the same spot.
        var wall = Block(new Vector3(0, 1, 2), new Vector3(4, 3, 0.5f));
        var paint = wall.Add(new ModelRenderer { Model = Content.Load<Model>("models/crate") });
        Swing(wrench);
        Assert.All(paint.SharedMaterials, material => Assert.NotEqual("gold", material.Name));
    }

    /// <summary>
    /// The other man stands 4 m away. He is caught at 40 degrees and spared at 50, so the edge of
    /// the cone lies between; the negative angle tries the other side.
    /// </summary>
    [Theory]
    [InlineData(40, 1, false, true)]
    [InlineData(50, 1, false, false)]
    [InlineData(-40, 0, false, true)]       // a friend too
    [InlineData(0, 1, true, false)]         // behind a wall
    public void An_air_horn_blows_over_all_in_its_cone(int angle, int team, bool hasWall, bool falls)
    {
        var horn = Held("AIR HORN");
        var place = Vector3.Transform(Vector3.UnitZ * 4, Maths.FromAngles(0, angle, 0));
        var other = Soldier(place.X, place.Z, team: team);
        if (hasWall)
            Block((place / 2) with { Y = 1 }, new Vector3(3, 4, 0.2f));
        Play(0.5f);
        Swing(horn);
        Assert.Equal(falls, other.fallenOver || other.balance < 50);
    }
}
