/*
 * Plays out knife blows and sticking charges among real colliders. The knife tests fire once and
 * compare the victim's health before and after, with a car, a wall or nothing in the way. The
 * charge tests take the charge from the weapon's prefab, either thrown by the weapon or copied
 * straight into the scene, and give it time to settle before it is set off. Blows and remote
 * detonations come with a delay, so the times passed to Play belong to what is checked.
 */
namespace Game.Tests;

/// <summary>Blades: whom they strike and whom they spare.</summary>
public sealed class CloseTests : Yard
{
    /// <summary>A bot swings a knife at whoever stands one metre before him.</summary>
    [Theory]
    [InlineData(1, false, 60)]
    [InlineData(0, false, 0)]       // his own side
    [InlineData(1, true, 0)]        // a car is nearer
    public void A_knife(int team, bool hasCarBetween, float loss)
    {
        var (attacker, victim) = (Soldier(), Soldier(z: 1.5f, team: team));
        attacker.SpawnLoadoutWeapons(new() { primary = WeaponManager.GetWeaponEntryByName("COMBAT KNIFE") });
        Vehicle? car = null;
        if (hasCarBetween)
        {
            // A thin plate from z 0.7 to 0.8, in front of the victim at 1.5. Its layer and its
            // Vehicle component make it count as a car.
            var hull = Block(new Vector3(0, 1.5f, 0.75f), new Vector3(1, 3, 0.1f));
            hull.Layer = Vehicle.LAYER;
            car = hull.Add(new Vehicle());
        }
        Play(0.5f);
        var before = victim.health;
        attacker.activeWeapon!.Fire(Vector3.UnitZ, false);
        Play(0.1f);
        Assert.Equal(before, victim.health);        // the arm is still on its way
        // Together with the 0.1 before, the blow must land between 0.1 and 0.3 seconds after Fire.
        Play(0.2f);
        Assert.Equal(loss, before - victim.health, 1f);
        // The swing must leave the attacker's own hitboxes switched on and himself unhurt.
        Assert.True(attacker.HitboxCollidersAreEnabled());
        Assert.Equal(100, attacker.health);
        // Only the third row has a car; it stops the blade without losing health itself.
        if (car)
            Assert.Equal(car.maxHealth, car.health);
    }

    /// <summary>Through a thin wall, and over one that reaches up to the hips.</summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(0.9f, 60)]
    public void A_knife_and_a_wall(float height, float loss)
    {
        var (attacker, victim) = (Soldier(), Soldier(z: 1.5f, team: 1));
        attacker.SpawnLoadoutWeapons(new() { primary = WeaponManager.GetWeaponEntryByName("COMBAT KNIFE") });
        // The centre is at half the height so that the wall stands on y = 0: 0.9 high means
        // centred at 0.45. At that height the blow passes over for the full 60, at 3 it is
        // stopped.
        Block(new Vector3(0, height / 2, 0.7f), new Vector3(4, height, 0.2f));
        Play(0.5f);
        var before = victim.health;
        attacker.activeWeapon!.Fire(Vector3.UnitZ, false);
        Play(0.3f);
        Assert.Equal(loss, before - victim.health, 1f);
    }

    [Fact]
    public void A_charge_rides_along_and_goes_off_when_told()
    {
        var car = Block(new Vector3(0, 1.5f, 4), new Vector3(4, 3, 1));
        car.Layer = Vehicle.LAYER;
        // Kinematic, so that neither gravity nor the charge moves the hull and only the test
        // shifts it.
        car.Add(new Rigidbody { IsKinematic = true });
        var vehicle = car.Add(new Vehicle { armorDamagedBy = Vehicle.ArmorRating.SmallArms });
        var weapon = WeaponManager.GetWeaponEntryByName("REMOTE CHARGE")!.prefab!.Copy(null, new Vector3(0, 1.5f, 0), Quaternion.Identity).Get<RemoteDetonatorWeapon>()!;
        weapon.Unholster();
        Play(1);
        // The first pull throws the charge; StopFire ends that pull, and two seconds let it reach
        // the hull.
        weapon.Fire(Vector3.UnitZ, false);
        weapon.StopFire();
        Play(2);
        var charge = car.GetInChildren<RemoteDetonatedProjectile>(includeInactive: true)!;
        // The hull is 1 deep around z = 4, so its near face is at 3.5. The charge is looked up
        // among the car's children, which proves that it was attached, and it has done no damage
        // yet.
        Assert.Equal((3.5f, false, vehicle.maxHealth), (MathF.Round(charge.Transform.Position.Z, 1), charge.isDetonated, vehicle.health));
        car.Transform.Position += new Vector3(10, 0, 0);
        Play(0.1f);
        Assert.InRange(charge.Transform.Position.X, 9, 11);

        // While aiming, the trigger sets off the charge instead of throwing another one.
        weapon.SetAiming(true);
        weapon.Fire(Vector3.UnitZ, false);
        weapon.StopFire();
        weapon.Fire(Vector3.UnitZ, false);      // impatient
        Play(0.2f);
        Assert.False(charge.isDetonated);
        // Detonation falls between 0.2 and 0.4 seconds after the pull. The second pull neither
        // hastens it nor throws a further charge, hence the single projectile below.
        Play(0.2f);
        Assert.True(charge.isDetonated);
        Assert.Single(Scenes.FindAll<RemoteDetonatedProjectile>());
        Assert.True(vehicle.health < vehicle.maxHealth - charge.configuration.damage / 2, "the vehicle under it suffers most");
    }

    [Fact]
    public void A_charge_is_heard_although_its_blast_breaks_what_it_sticks_to()
    {
        var fence = Content.Load<Template>("prefabs/map/fence")!.Make(null, new Vector3(0, 0, 3), Maths.FromAngles(0, 90, 0));
        var template = WeaponManager.GetWeaponEntryByName("REMOTE CHARGE")!.prefab!.Get<Weapon>()!.configuration.projectilePrefab!;
        var charge = template.Copy(null, new Vector3(0, 1, 2), Quaternion.Identity).Get<RemoteDetonatedProjectile>()!;
        Play(1);
        // The test only means something if the charge really hangs on the fence, so this is
        // checked before the blast.
        Assert.True(charge.Transform.IsBelow(fence.Transform));
        charge.Detonate();
        // Read right after Detonate: the sound has to survive although the charge's parent breaks.
        Assert.True(charge.Get<AudioSource>()!.IsPlaying);
    }

    [Fact]
    public void A_charge_may_have_a_clock()
    {
        var template = WeaponManager.GetWeaponEntryByName("REMOTE CHARGE")!.prefab!.Get<Weapon>()!.configuration.projectilePrefab!;
        var charge = template.Copy(null, new Vector3(0, 0.5f, 0), Maths.FromAngles(90, 0, 0)).Get<RemoteDetonatedProjectile>()!;
        // The delay runs from the moment the component is added: nothing at 1.9 seconds, detonated
        // by 2.2, and the component is gone afterwards.
        charge.Object.Add(new TimedDetonation { delay = 2 });
        Play(1.9f);
        Assert.False(charge.isDetonated);
        Play(0.3f);
        Assert.True(charge.isDetonated);
        Assert.False(charge.Get<TimedDetonation>());
    }
}
