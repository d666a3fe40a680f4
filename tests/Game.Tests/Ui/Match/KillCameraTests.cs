/*
 * Lets an enemy's rocket set the player's tank on fire and reads which weapon the kill camera
 * names. The constructor picks a launcher that the enemy does not hold, so the name must come from
 * the rocket and not from his hands.
 */
namespace Game.Tests;

/// <summary>What the dead player reads about his killer.</summary>
public sealed class KillCameraTests : MatchSigns
{
    private readonly Actor enemy;
    private readonly Weapon launcher;

    public KillCameraTests()
    {
        Live();
        enemy = ActorManager.CreateAIActor(1 - player.team);
        enemy.SpawnAt(new Vector3(40, 0, 40), Quaternion.Identity, player.controller.GetLoadout());
        // The exact type is compared, which leaves out weapons whose projectile is of a derived
        // class.
        launcher = WeaponManager.instance.allWeapons.Select(entry => entry.prefab?.Get<Weapon>())
            .First(weapon => weapon && weapon.configuration.projectilePrefab is { } shot && shot.Get<ExplodingProjectile>() is { IsAlive: true } rocket && rocket.GetType() == typeof(ExplodingProjectile))!;
        Assert.NotEqual(launcher.Name, enemy.activeWeapon!.Name);
    }

    private static string Told => KillCamera.instance!.infoText!.Value;

    /// <summary>Others may hit the wreck before it bursts: it still counts for whoever set it on fire, and for his weapon.</summary>
    [Fact]
    public void The_weapon_that_set_his_tank_on_fire()
    {
        var tank = Vehicle("tank");
        Assert.True(player.EnterSeat(tank.seats[0], kickOutOccupant: false));
        (tank.health, tank.armorDamagedBy) = (1, Game.Vehicle.ArmorRating.SmallArms);
        // With a health of 1 and armour that small arms can harm, one rocket is enough to start
        // the fire.
        Launch(new Vector3(0, 1, 14));
        Play(2);
        Assert.True(tank.burning && !player.dead);
        // Another soldier of the same team hits the burning tank, and must not take over the kill.
        tank.Damage(Soldier(44, 40, team: enemy.team), 10);
        Play(tank.burnTime + 1);
        Assert.True(player.dead);
        Assert.Equal(launcher.Name, Told);
    }

    private static Vehicle Vehicle(string name)
    {
        var template = Content.Load<Template>("prefabs/vehicles/" + name)!;
        GameManager.SetupVehiclePrefab(template.Root!);
        return template.Make(null, new Vector3(0, 0.3f, 8), Quaternion.Identity).Get<Vehicle>()!;
    }

    private void Launch(Vector3 place)
    {
        // Half a turn sends it from z = 14 back to the tank at z = 8. Its source and weapon are
        // set before it sets off.
        var rocket = ProjectilePoolManager.InstantiateProjectile(launcher.configuration.projectilePrefab!, place, Maths.FromAngles(0, 180, 0));
        (rocket.source, rocket.sourceWeapon) = (enemy, launcher);
        rocket.StartTravelling();
    }
}
