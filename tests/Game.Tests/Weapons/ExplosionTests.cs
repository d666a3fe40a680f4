/*
 * Checks blasts: whom they hurt, when grenades go off, how effects are turned and what smoke
 * hides. Some tests call ActorManager.Explode directly with the shared blast settings, others let
 * a projectile fly and burst by itself. Targets stand on or near a wide ground box built anew for
 * each test. Expected losses follow from a damage that falls evenly from the centre to the edge of
 * damageRange.
 */
namespace Game.Tests;

public sealed class ExplosionTests : FiringRange
{
    /// <summary>
    /// Damage falls in a straight line to nothing at 10 metres, so 5 metres cost half of 90, which
    /// is 45. Balance is affected out to 20.
    /// </summary>
    private readonly ExplodingProjectile.ExplosionConfiguration blast = new() { damage = 90, balanceDamage = 100, damageRange = 10, balanceRange = 20 };

    /// <summary>
    /// One metre thick and centred at -0.5, so its surface is y = 0.
    /// </summary>
    public ExplosionTests() => new SceneObject("ground").Add(new BoxCollider { Size = new Vector3(200, 1, 200), Center = new Vector3(0, -0.5f, 0) });

    /// <summary>Near, at the edge, behind a wall, beside friends of who threw it.</summary>
    [Theory]
    [InlineData(5, false, false, 45)]
    [InlineData(11, false, false, 0)]
    [InlineData(5, true, false, 0)]
    [InlineData(5, false, true, 9)]
    public void Who_is_hurt(float distance, bool hasCover, bool isFriendlyAccident, float loss)
    {
        var victim = Soldier(0, new Vector3(0, 0, distance));
        victim.SpawnAt(new Vector3(0, 0, distance), Quaternion.Identity);
        Play(0.2f);
        if (hasCover)
            new SceneObject("wall").Add(new BoxCollider { Size = new Vector3(6, 6, 0.2f), Center = new Vector3(0, 0, 2) });
        var health = victim.health;
        // At the height of the victim's centre, so the distance to him is the plain 5 or 11
        // metres.
        var point = new Vector3(0, victim.CenterPosition().Y, 0);
        // With the reduction for friends a fifth is left: 45 becomes 9.
        var hurt = ActorManager.Explode(isFriendlyAccident ? victim : null, point, blast, Vehicle.ArmorRating.AntiTank, reduceFriendlyDamage: isFriendlyAccident);
        // The answer is true in each row, even where no health is lost; 11 metres, for one, is
        // outside damageRange but inside balanceRange.
        Assert.True(hurt);
        Assert.Equal(loss, health - victim.health, 1.5f);
    }

    /// <summary>A script that brings a man for each who falls, or takes the others away, changes nothing for those who stand there too.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_comes_while_others_fall(bool isFire)
    {
        var men = Enumerable.Range(0, 4).Select(x => Soldier(0, new Vector3(x, 0, 0))).ToArray();
        foreach (var man in men)
            man.SpawnAt(man.Position(), Quaternion.Identity);
        Play(0.1f);
        // Each death adds an actor while the blast or the fire is still going through the men. All
        // four must fall all the same, and four newcomers make eight in the end.
        MatchEvents.Listen<ActorDied>(Audience.Scripts, _ => ActorManager.CreateAIActor(0));
        // Enough to kill the outermost man too: three metres away about 700 is left.
        blast.damage = 1000;
        if (isFire)
        {
            GameManager.instance.ingame = true;
            var fire = new SceneObject("fire");
            fire.Transform.LocalScale = new Vector3(20);
            fire.Add(new DamageZone { damagePerSecond = 10_000 });
            Play(0.3f);
        }
        else
        {
            ActorManager.Explode(null, Vector3.UnitY, blast, Vehicle.ArmorRating.AntiTank, reduceFriendlyDamage: false);
        }
        Assert.All(men, man => Assert.True(man.dead));
        Assert.Equal(8, ActorManager.instance.actors.Count);
    }

    [Theory]
    [InlineData(Vehicle.ArmorRating.HeavyArms, true)]
    [InlineData(Vehicle.ArmorRating.AntiTank, false)]
    public void Armour_against_blasts(Vehicle.ArmorRating armour, bool isHurt)
    {
        var vehicle = new SceneObject("hull").Add(new Vehicle { armorDamagedBy = armour });
        ActorManager.RegisterVehicle(vehicle);
        Assert.Equal(isHurt, ActorManager.Explode(null, new Vector3(0, 0, 5), blast, Vehicle.ArmorRating.HeavyArms, false));
        // A hull is hurt if the blast's rating reaches its armour: heavy arms against heavy arms
        // cost 45 of 1000, against anti-tank armour nothing.
        Assert.Equal(isHurt ? 955 : 1000, vehicle.health);
    }

    [Fact]
    public void A_thrown_grenade_bounces_and_goes_off_in_time()
    {
        var target = Target(new Vector3(0, 0, 30));
        var shot = Entry("grenade").prefab!.Get<Weapon>()!.configuration.projectilePrefab!;
        // A negative pitch throws upwards, from about the height of a head.
        var grenade = (GrenadeProjectile)ProjectilePoolManager.InstantiateProjectile(shot, new Vector3(0, 1.6f, 0), Maths.FromAngles(-35, 0, 0));
        grenade.StartTravelling();
        Play(3.9f);
        Assert.InRange(grenade.Transform.Position.Y, 0, 0.4f);
        Assert.InRange(grenade.Transform.Position.Z, 24, 36);
        // Lying there after its bounces it has hurt nobody; the hit comes between 3.9 and 4.1
        // seconds.
        Assert.Equal(0, target.hits);
        Play(0.2f);
        Assert.Equal(1, target.hits);
        Play(12);
        Assert.False(grenade);
    }

    /// <summary>Frames per second, seconds of the fuse, and after how many it goes off: a short fuse ends in the air or while it still rolls.</summary>
    [Theory]
    [InlineData(20, 5, 5)]
    [InlineData(60, 5, 5)]
    [InlineData(144, 5, 5)]
    [InlineData(60, 0.5f, 1.9f)]
    public void A_grenade_can_wait_until_it_lies(int framesPerSecond, float fuse, float until)
    {
        var thing = new SceneObject("grenade");
        thing.Transform.Position = new Vector3(0, 1.6f, 0);
        var grenade = thing.Add(new GrenadeProjectile { onlyDetonateOnGround = true, configuration = new() { speed = 8, lifetime = fuse } });
        var seconds = 0f;
        // Steps frames itself to try different frame rates. The grenade counts as gone off once it
        // is no longer enabled, and ten seconds bound the loop if that never happens.
        for (; grenade.Enabled && seconds < 10; seconds += 1f / framesPerSecond)
            Loop.Frame(1.0 / framesPerSecond);
        // A fuse of 0.5 runs out in the air, so the burst waits for the ground, at about 1.9
        // seconds. With 5 seconds it already lies there, and the fuse alone decides.
        Assert.Equal(until, seconds, 0.2f);
    }

    [Fact]
    public void A_rocket_bursts_where_it_strikes()
    {
        UsePools();
        var weapon = Ready("launcher");
        weapon.Transform.Position = new Vector3(0, 1, 0);
        new SceneObject("wall").Add(new BoxCollider { Size = new Vector3(6, 6, 0.2f), Center = new Vector3(0, 0, 40) });
        // The rocket bursts at the wall's near face, z = 39.9. One target is some 3.6 metres from
        // there, the other about 12.
        var (beside, far) = (Target(new Vector3(3.5f, 1, 39)), Target(new Vector3(12, 1, 39)));
        Hold(weapon, 0.1f);
        Assert.True(weapon.reloading || weapon.ammo == 0);
        Play(1);
        Assert.Equal((1, 0), (beside.hits, far.hits));
        Assert.InRange(beside.damageTaken, 20, 200);
        Play(13);
        // Rockets may stay in the scene for reuse, so only active ones count as left over.
        Assert.DoesNotContain(Scenes.FindAll<Rocket>(), rocket => rocket.Object.IsActive);
    }

    /// <summary>What hits the ground looks away from it: there go fire, earth and column, and the ring lies around it.</summary>
    [Theory]
    [InlineData("explosion-small")]
    [InlineData("explosion-medium")]
    [InlineData("explosion-large")]
    [InlineData("splash")]
    public void Everything_in_a_blast_goes_up(string effect)
    {
        // Forward points up, as for an effect turned along the normal of flat ground.
        var blast = Content.Load<Template>("effects/" + effect)!.Make(null, Vector3.Zero, Maths.Look(Vector3.UnitY));
        // Point sources have no direction to check. Cones throw along their forward axis, the
        // other shapes are judged by their up axis; a Y of 1 means straight up.
        foreach (var part in blast.GetAllInChildren<ParticleSystem>().Where(part => part.Source != ParticleSource.Point))
            Assert.Equal(1, (part.Source == ParticleSource.Cone ? part.Transform.Forward : part.Transform.Up).Y, 0.001f);
    }

    [Fact]
    public void Smoke_stops_eyes_but_no_bullets()
    {
        var shot = WeaponManager.GetWeaponEntryByName("RDG1")!.prefab!.Get<Weapon>()!.configuration.projectilePrefab!;
        ProjectilePoolManager.InstantiateProjectile(shot, new Vector3(0, 1, 0), Maths.FromAngles(90, 0, 0)).StartTravelling();
        // The line passes over the spot where the grenade lands, 1.7 metres up.
        var (from, to) = (new Vector3(1, 1.7f, -15), new Vector3(-1, 1.7f, 15));
        // After one second the view is still open, after three it is blocked, and after 34 it is
        // open again. The mask for projectiles lets the same line through even in the thick of it.
        Play(1);
        Assert.False(Physics.Linecast(from, to, Masks.Sight));
        Play(2);
        Assert.True(Physics.Linecast(from, to, Masks.Sight));
        Assert.False(Physics.Linecast(from, to, Projectile.HIT_MASK));
        Play(31);
        Assert.False(Physics.Linecast(from, to, Masks.Sight));
    }
}
