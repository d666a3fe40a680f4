/*
 * Checks when a place makes its next vehicle, and which side's turret is shown where sides share a
 * place. The constructor makes the spawn point and the template that the tests share, and Place
 * enters that template for team 0 only, gives the point to team 0 and then adds the spawner. Tests
 * that need another owner must therefore change it after Place. Results are read by counting the
 * vehicles in the scene and by asking the spawner for its latest one.
 */
using static Game.VehicleSpawner;

namespace Game.Tests;

/// <summary>When a place gets its next vehicle, whose it is, and which side's turret stands there.</summary>
public sealed class SpawnerTests : Yard
{
    private readonly SpawnPoint point;
    private readonly SceneObject template;

    public SpawnerTests()
    {
        point = new SceneObject("Point").Add<SpawnPoint>();
        template = Content.Load<Template>("prefabs/turrets/machine-gun")!.Root;
        // The template is set up before any team gets it, so that what is spawned comes from a
        // prepared one.
        GameManager.SetupVehiclePrefab(template);
    }

    /// <summary>
    /// Team 1 gets null for the same type, which lets a test have an owner who has nothing to
    /// spawn.
    /// </summary>
    private VehicleSpawner Place(RespawnType rule)
    {
        var place = new SceneObject("Place");
        place.Transform.Position = new Vector3(30, 0, 30);
        GameManager.instance.teamInfo.team[0].SetVehicle(VehicleSpawnType.Quad, template);
        GameManager.instance.teamInfo.team[1].SetVehicle(VehicleSpawnType.Quad, null);
        point.owner = 0;
        return place.Add(new VehicleSpawner { respawnType = rule, spawnTime = 4, spawnPoint = point, typeToSpawn = VehicleSpawnType.Quad });
    }

    /// <summary>
    /// Searches the scenes anew at each call and counts the first vehicle too, so 2 means the first
    /// and one successor.
    /// </summary>
    private static int Made => Scenes.FindAll<Vehicle>().Count;

    /// <summary>How many vehicles a place has made in the end; the first one does not stay in the way.</summary>
    [Theory]
    [InlineData(RespawnType.AfterDestroyed, true, false, 1)]
    [InlineData(RespawnType.AfterDestroyed, false, true, 2)]
    [InlineData(RespawnType.AfterDestroyed, true, true, 2)]
    [InlineData(RespawnType.AfterMoved, true, false, 2)]
    [InlineData(RespawnType.AfterMoved, false, true, 2)]
    [InlineData(RespawnType.AfterMoved, true, true, 2)]       // the driven one had its successor already
    [InlineData(RespawnType.Never, true, true, 1)]
    public void Rules_of_respawn(RespawnType rule, bool isDriven, bool isDestroyed, int made)
    {
        var spawner = Place(rule);
        spawner.SpawnVehicleWhenClear();
        var first = spawner.lastSpawnedVehicle!;
        Assert.True(spawner.HasAvailableVehicle());
        if (isDriven)
            spawner.FirstDriverEntered(first);
        Assert.Equal(!isDriven, spawner.HasAvailableVehicle());
        first.Transform.Position = Vector3.Zero;
        // 3.5 s is less than the spawn time of 4, so no rule may have made a second vehicle yet;
        // the 12 s below are ample for every rule that allows one.
        Play(3.5f);
        Assert.Equal(1, Made);
        if (isDestroyed)
            spawner.VehicleDied(first);
        Play(12);
        Assert.Equal((made, made > 1), (Made, spawner.HasAvailableVehicle()));
    }

    [Fact]
    public void It_waits_for_an_owner_and_for_room()
    {
        var spawner = Place(RespawnType.AfterDestroyed);
        point.owner = -1;
        spawner.SpawnVehicleWhenClear();
        Play(2.5f);
        point.owner = 1;            // who has no such vehicle
        Play(2);
        // He stands on the spot of the place, so now the owner is right and only room is lacking.
        var idler = Soldier(30, 30);
        point.owner = 0;
        Play(2);
        Assert.Equal(0, Made);
        idler.SetPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        // Once he is gone, the spawner has to notice it within 1.1 s without being called again.
        Play(1.1f);
        Assert.Equal((1, spawner), (Made, spawner.lastSpawnedVehicle!.spawner));
    }

    [Fact]
    public void The_owners_turret_shows_and_the_others_gunner_gets_up()
    {
        var info = GameManager.instance.teamInfo;
        info.team[0].SetTurret(TurretSpawner.TurretSpawnType.AntiTank, template);
        info.team[1].SetTurret(TurretSpawner.TurretSpawnType.AntiTank, template);
        var spawner = new SceneObject("Place").Add(new TurretSpawner { typeToSpawn = TurretSpawner.TurretSpawnType.AntiTank });
        // Called before any turret exists, which must do no harm; -1 below stands for no owner and
        // must leave no turret active.
        spawner.ActivateTurret(0);
        spawner.SpawnTurrets();
        spawner.ActivateTurret(-1);
        Assert.Null(spawner.GetActiveTurret());
        spawner.ActivateTurret(0);
        Play(0.1f);
        var gunner = Soldier(3);
        Assert.True(gunner.EnterVehicle(spawner.GetActiveTurret()!));
        Play(0.5f);

        spawner.ActivateTurret(1);
        Play(0.1f);
        // He has to be out of the seat before the old turret disappears, otherwise he would be
        // switched off along with it.
        Assert.Equal((false, true, true), (gunner.IsSeated(), gunner.Object.IsActive, spawner.GetActiveTurret() == spawner.spawnedTurret[1]));
        Assert.True(spawner.spawnedTurret[1]!.isTurret);
    }

    /// <summary>A jeep's template is ready for battle before the next one is built on it.</summary>
    [Fact]
    public void Only_transports_wait_for_the_front_also_when_one_vehicle_is_built_on_another()
    {
        var early = new VehicleFilter { allowOnlyFromFrontlineSpawnUsage = false };
        // Select works lazily, so the jeep is loaded and set up before jeep-gun is even loaded.
        // What the setup leaves on the jeep's template must not pass to the one built on it: the
        // first is refused, the second accepted.
        Assert.Equal([false, true], new[] { "jeep", "jeep-gun" }.Select(name =>
        {
            var vehicle = Content.Load<Template>("prefabs/vehicles/" + name)!;
            GameManager.SetupVehiclePrefab(vehicle.Root);
            return early.VehiclePassesFilter(vehicle.Get<Vehicle>());
        }));
    }
}
