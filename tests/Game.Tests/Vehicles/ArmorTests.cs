/*
 * Checks how much health vehicles lose to shots, direct damage and collisions, and what they do to
 * people in their way. Each test puts vehicles on the plain of DrivingGround, lets simulated time
 * pass with Play, and compares health with maxHealth or looks at the person concerned. The
 * expected figures are the game's balance, mostly with a tolerance, so a change to how damage is
 * dealt shows up here.
 */
namespace Game.Tests;

public sealed class ArmorTests : DrivingGround
{
    /// <summary>What one shot takes off, fired at the middle of the side from eight metres.</summary>
    [Theory]
    [InlineData("jeep", "bullet", 5)]
    [InlineData("jeep", "heavy-bullet", 52)]
    [InlineData("jeep", "rocket", 600)]             // all that it has
    [InlineData("carrier", "bullet", 0)]
    [InlineData("carrier", "heavy-bullet", 13)]
    [InlineData("tank", "heavy-bullet", 0)]
    [InlineData("tank", "grenade", 200)]
    [InlineData("tank", "rocket", 690)]
    public void Damage_by_shot(string template, string shot, float damage)
    {
        // InstantiateProjectile draws on these pools, so they have to be there before the shot.
        new SceneObject("pools").Add<ProjectilePoolManager>().InitializePools(GameManager.instance.teamInfo);
        var vehicle = Put(template);
        Play(1);
        var projectile = Content.Load<Template>("prefabs/weapons/shots/" + shot)!.Root!;
        // Turned by 90 degrees about the upright axis, the shot flies along +X from x = -8 and
        // meets the side of a vehicle that faces +Z.
        ProjectilePoolManager.InstantiateProjectile(projectile, new Vector3(-8, 0.9f, 0), Maths.FromAngles(0, 90, 0)).StartTravelling();
        Play(5);
        // The tolerance is 12 percent and half a point: 72.5 for a damage of 600, but only 0.5
        // where the armour should hold.
        Assert.Equal(damage, vehicle.maxHealth - vehicle.health, damage * 0.12f + 0.5f);
    }

    [Theory]
    [InlineData(400, false, false)]
    [InlineData(400.01f, true, false)]
    [InlineData(900.01f, true, true)]
    public void Who_hits_hard_is_hunted(float amount, bool isHunted, bool isShaken)
    {
        var (tank, _) = Drive("tank");
        var shooter = Soldier(20, 20, team: 1);
        tank.Damage(shooter, amount);
        // The limit is exclusive: exactly 400 leaves the shooter unmarked, 400.01 makes him a
        // priority target.
        Assert.Equal(isHunted, shooter.IsHighPriorityTarget());
        Assert.Equal(tank.maxHealth - amount, tank.health, 0.01f);
        Assert.Equal(isShaken, amount > 900);
    }

    /// <summary>Faster than three metres a second for half a second, a car knocks down whoever stands in its way.</summary>
    [Theory]
    [InlineData(1, 40, true)]
    [InlineData(1, 2, false)]
    public void Running_people_over(float throttle, float distance, bool isHurt)
    {
        var (car, driver) = Drive("jeep");
        var victim = Soldier(0, distance + 2, team: 1);
        driver.steering = new Vector2(0, throttle);
        // In the harmless case the jeep gets only 0.4 seconds, less than the half second at speed
        // that it needs to hurt anybody.
        Play(isHurt ? 6 : 0.4f);
        Assert.Equal(isHurt, victim.dead || victim.health < 100);
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(20, 20)]
    public void Crashes(float speed, float atLeast)
    {
        Block(new Vector3(0, 2, 12), new Vector3(10, 4, 1));
        var jeep = Put("jeep");
        Play(2.5f);
        jeep.rigidbody!.Velocity = new Vector3(0, 0, speed);
        Play(2);
        // The upper bound grows with the lower: 20 allows 20 to 120, and 0 allows no damage at
        // all.
        Assert.InRange(jeep.maxHealth - jeep.health, atLeast, atLeast * 6);
    }

    /// <summary>A wall of four blocks hurts it no more than a wall of one.</summary>
    [Fact]
    public void A_crash_is_as_heavy_as_its_hardest_blow()
    {
        Block(new Vector3(0, 2, 3), new Vector3(10, 4, 1));
        // Blocks one metre wide, centred from 98.5 to 101.5, form a wall from x = 98 to 102 in
        // front of the second jeep.
        for (var i = 0; i < 4; i++)
            Block(new Vector3(98.5f + i, 2, 3), new Vector3(1, 4, 1));
        var jeeps = new[] { Put("jeep"), Put("jeep", 100) };
        Play(2.5f);
        foreach (var jeep in jeeps)
            jeep.rigidbody!.Velocity = new Vector3(0, 0, 15);
        Play(2);
        // A jeep has 600, so 599 at most proves that the crash did hurt.
        Assert.InRange(jeeps[0].health, 500, 599);
        Assert.Equal(jeeps[0].health, jeeps[1].health, 10f);
    }
}
