/*
 * Sets an engineer down at 48 places round a damaged gun, twelve bearings at four distances each,
 * and checks that the gun gains health wherever he counts as repairing. Gun and worker are reused,
 * so each round renews his squad, his order, his target and the gun's health before three seconds
 * are played.
 */
namespace Game.Tests;

public sealed class EngineerTests : DrivingGround
{
    /// <summary>
    /// Nobody sends an engineer anew while he counts as at work, so his wrench has to reach the gun from every place where he does.
    /// </summary>
    [Theory]
    [InlineData("machine-gun")]
    [InlineData("anti-air")]
    [InlineData("mortar")]
    public void Whoever_is_at_work_on_a_gun_mends_it(string name)
    {
        GameManager.instance.ingame = true;
        var gun = Put("turrets/" + name, height: 0);
        Play(0.5f);
        var point = new SceneObject("Point").Add(new SpawnPoint());
        var wrench = WeaponManager.instance.allWeapons.Find(static entry => entry.name == "FIELD WRENCH");
        var worker = ActorManager.CreateAIActor(0);
        var worked = 0;
        for (var side = 0; side < 360; side += 30)
            foreach (var distance in (ReadOnlySpan<float>)[1.5f, 2, 2.5f, 3.5f])
            {
                // He looks along +Z at each place, so at bearing 0 he starts with his back to the
                // gun and has to turn.
                worker.SpawnAt(Vector3.Transform(new Vector3(0, 0, distance), Maths.FromAngles(0, side, 0)), Quaternion.Identity, new() { gear1 = wrench });
                _ = new Squad([worker.controller], point, new Order(Order.OrderType.Repair, point, point, enabled: true)) { allowRequestNewOrders = false };
                Mind(worker).targetRepairVehicle = gun;
                gun.health = 100;
                Play(3);
                if (!Mind(worker).IsRepairing())
                    continue;
                worked++;
                Assert.True(gun.health > 100, $"he strikes the air {distance} m to the {side}°");
            }
        // At least half of the places must count as work, or skipping could hide a failure; at
        // least one must not.
        Assert.InRange(worked, 24, 47);
    }
}
