/*
 * Fires the game's projectiles at targets, walls, breakable things, vehicles and a soldier, and
 * checks the hits or the damage once the flight is over. Most tests go through Fire, which gets a
 * shot from ProjectilePoolManager, gives it an owner and sends it along z. A soldier as owner
 * brings in the rules for bots and their friends; a null owner leaves them out. Tests of reuse set
 * up pools first, and the others do without.
 */
namespace Game.Tests;

public sealed class ShotTests : FiringRange
{
    /// <summary>
    /// This is the weapon's own template and no copy, so a change to it would reach later shots. A
    /// test that alters the bullet has to copy it first, as the one about aiming ahead does.
    /// </summary>
    private static SceneObject Bullet => Entry("rifle").prefab!.Get<Weapon>()!.configuration.projectilePrefab!;

    /// <summary>
    /// Damage is still whole at 60 m and down to half, 17 of 34, at 499 m. The target is 20 m wide
    /// so that a drop over the long flight does not make the bullet miss.
    /// </summary>
    [Theory]
    [InlineData(10, 34)]
    [InlineData(60, 34)]
    [InlineData(250, 24.5)]
    [InlineData(499, 17)]
    public void Damage_falls_with_the_distance(float distance, float damage)
    {
        var target = Target(new Vector3(0, 0, distance), size: 20);
        Fire(Bullet);
        Play(1.5f);
        Assert.Equal(1, target.hits);
        Assert.Equal(damage, target.damageTaken, 0.5f);
    }

    /// <summary>A bot's shots spare friends near him, and strike who stands behind them.</summary>
    [Theory]
    [InlineData(99, 0, 0, 1)]
    [InlineData(90, 1, 1, 0)]
    [InlineData(101, 0, 1, 0)]
    public void Friends(float distance, int team, int hits, int hitsBehind)
    {
        // The second target stands 1 m behind the first. A friend is spared at 99 m and hit at 101
        // m, so the limit lies between, while an enemy at 90 m stops the bullet himself.
        var (near, behind) = (Target(new Vector3(0, 0, distance), team, size: 5), Target(new Vector3(0, 0, distance + 1), size: 5));
        Fire(Bullet, Soldier(0));
        Play(1);
        Assert.Equal((hits, hitsBehind), (near.hits, behind.hits));
    }

    [Fact]
    public void A_shot_that_a_script_has_made_nobodys_still_hurts()
    {
        var target = Target(new Vector3(0, 0, 20));
        Fire(Bullet, Soldier(0));
        // The owner is taken away after the launch and before the first frame of flight, so the
        // strike has to cope with a source of null.
        Scenes.Find<Projectile>()!.source = null;
        Play(0.5f);
        Assert.Equal(1, target.hits);
    }

    /// <summary>
    /// The pane shatters at once and lets the bullet go on to the target. The board is hurt but
    /// holds, and the steel door, which needs heavier arms, stops the bullet as well.
    /// </summary>
    [Theory]
    [InlineData("a pane", Vehicle.ArmorRating.SmallArms, true, 1, true)]
    [InlineData("a board", Vehicle.ArmorRating.SmallArms, false, 0, false)]
    [InlineData("a steel door", Vehicle.ArmorRating.HeavyArms, true, 0, false)]
    public void Things_that_break(string what, Vehicle.ArmorRating brokenBy, bool atOnce, int hitsBehind, bool isBroken)
    {
        var thing = new SceneObject(what);
        thing.Transform.Position = new Vector3(0, 0, 20);
        thing.Add(new BoxCollider { Size = new Vector3(4, 4, 0.05f) });
        var destructible = thing.Add(new Destructible { armorDamagedBy = brokenBy, canInstantShatter = atOnce, armorInstantShatteredBy = brokenBy, health = 50, disableOnDeath = [thing] });
        var target = Target(new Vector3(0, 0, 30), size: 4);
        Fire(Bullet);
        Play(0.5f);
        Assert.Equal((hitsBehind, isBroken), (target.hits, destructible.isDead));
        Assert.Equal(!isBroken, thing.IsActive);
        // One bullet of 34 leaves 16 of the board's 50.
        if (brokenBy == Vehicle.ArmorRating.SmallArms && !atOnce)
            Assert.Equal(16, destructible.health, 0.1f);
    }

    /// <summary>
    /// A hull starts with 1000 health, and armour above the weapon's rating keeps all of it. The
    /// rifle takes 34 and leaves 966; the launcher takes 500 directly and 188 by its blast, which
    /// leaves 312.
    /// </summary>
    [Theory]
    [InlineData("rifle", Vehicle.ArmorRating.SmallArms, 966)]
    [InlineData("rifle", Vehicle.ArmorRating.HeavyArms, 1000)]
    [InlineData("marksman", Vehicle.ArmorRating.HeavyArms, 895)]
    [InlineData("marksman", Vehicle.ArmorRating.AntiTank, 1000)]
    [InlineData("launcher", Vehicle.ArmorRating.AntiTank, 312)]       // 500, and its blast
    public void Armour(string weapon, Vehicle.ArmorRating armour, float health)
    {
        var hull = new SceneObject("hull") { Layer = Vehicle.LAYER };
        hull.Transform.Position = new Vector3(0, 0, 20);
        hull.Add(new BoxCollider { Size = new Vector3(4, 4, 4) });
        var vehicle = hull.Add(new Vehicle { armorDamagedBy = armour, smallArmsMultiplier = 1 });
        Fire(Entry(weapon).prefab!.Get<Weapon>()!.configuration.projectilePrefab!);
        Play(0.5f);
        Assert.Equal(health, vehicle.health, 1f);
    }

    /// <summary>Bots must not shoot through walls, though their own cover does not stop them.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 0)]
    public void Walls_before_a_bot(float distance, int hits)
    {
        // The wall is either 1 m or 3 m from the bot's muzzle: the nearer one counts as his cover
        // and is passed, the farther one stops the shot.
        new SceneObject("wall").Add(new BoxCollider { Size = new Vector3(4, 4, 0.2f), Center = new Vector3(0, 0, distance) });
        var target = Target(new Vector3(0, 0, 12), size: 4);
        Fire(Bullet, Soldier(0));
        Play(0.5f);
        Assert.Equal(hits, target.hits);
    }

    /// <summary>The first of a salvo strikes a switch. The gate that comes down stops the others at once, right where they fly in that frame.</summary>
    [Theory]
    [InlineData(false, 60)]
    [InlineData(true, 0)]
    public void Shots_abreast(bool gateFalls, int hits)
    {
        // Distances are counted in the way that a bullet flies in one frame of 1/60 second. So
        // gate and switch keep their place within the frames if the bullet's speed is changed.
        var step = Bullet.Get<Projectile>()!.configuration.speed / 60;
        var gate = new SceneObject("gate");
        gate.Transform.Position = new Vector3(10, 0, 1.5f * step);
        gate.Add(new BoxCollider { Size = new Vector3(4, 4, 0.2f) });
        gate.SetActive(false);
        var button = new SceneObject("switch");
        button.Transform.Position = new Vector3(0, 0, 2.5f * step);
        button.Add(new BoxCollider { Size = Vector3.One });
        // With a health of 1 the switch dies from a single bullet, and its death is what activates
        // the gate.
        button.Add(new Destructible { armorDamagedBy = Vehicle.ArmorRating.SmallArms, health = 1, activateOnDeath = gateFalls ? [gate] : [] });
        var target = Target(new Vector3(10, 0, 6 * step), size: 4);
        // The shot at the switch must be fired before the sixty beside it, so that its strike can
        // come ahead of their movement in the same frame.
        Fire(Bullet);
        for (var i = 0; i < 60; i++)
            Fire(Bullet, position: new Vector3(10, 0, 0));
        Play(0.5f);
        Assert.Equal(hits, target.hits);
    }

    [Fact]
    public void A_soldier_falls_to_a_burst()
    {
        new SceneObject("ground").Add(new BoxCollider { Size = new Vector3(100, 1, 100), Center = new Vector3(0, -0.5f, 0) });
        var victim = Soldier(1);
        victim.SpawnAt(new Vector3(0, 0, 15), Maths.FromAngles(0, 180, 0));
        Play(0.2f);
        var weapon = Ready("rifle");
        // Without spread the hits depend on the aim alone.
        weapon.configuration.spread = weapon.configuration.followupSpreadGain = 0;
        var chest = victim.CenterPosition() + Vector3.UnitY * 0.25f;
        weapon.Transform.Position = new Vector3(0, chest.Y, 0);
        Hold(weapon, 0.2f, (chest - weapon.CurrentMuzzle().Position).Normalized());
        Play(0.1f);
        // The first burst must hurt him, by at least 30 if he began with 100, but not kill him.
        // Only the second, longer one may do that.
        Assert.InRange(victim.health, 1, 70);
        Hold(weapon, 0.5f, (chest - weapon.CurrentMuzzle().Position).Normalized());
        Play(0.1f);
        Assert.True(victim.dead);
    }

    /// <summary>
    /// The wide target catches the burst, and three more seconds let the last shots end. A shot
    /// that is still active then has not gone back to its pool.
    /// </summary>
    [Fact]
    public void Every_shot_comes_back()
    {
        UsePools();
        var weapon = Ready("rifle");
        Target(new Vector3(0, 0, 30), size: 20);
        Hold(weapon, 2.5f);
        Play(3);
        Assert.DoesNotContain(Scenes.FindAll<Projectile>(), shot => shot.Object.IsActive);
        Assert.DoesNotContain(logged, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    /// <summary>
    /// The target stands at the same depth as the hut, so a hit means that the shot went through
    /// the boards in front of it.
    /// </summary>
    [Theory]
    [InlineData("bullet", 0)]
    [InlineData("great-bullet", 1)]
    public void Great_bullets_go_through_boards(string name, int hits)
    {
        Content.Load<Template>("prefabs/map/house-hut")!.Make(null, new Vector3(0, 0, 20));
        var target = Target(new Vector3(-1.2f, 0.5f, 20));
        Fire(Content.Load<Template>("prefabs/weapons/shots/" + name)!.Root, position: new Vector3(-1.2f, 0.5f, 0));
        Play(0.5f);
        Assert.Equal(hits, target.hits);
    }

    /// <summary>A bot's great bullet spares his friend behind the boards, and flies on to whoever stands there, near or far.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(40)]
    public void Friends_behind_boards(float behind)
    {
        // The tag is what lets the great bullet through. The friend stands 2 m behind the boards
        // and the enemy at 24 or 62 m, so the flight has to go on after both the boards and the
        // friend.
        new SceneObject("boards") { Tag = "Piercable" }.Add(new BoxCollider { Size = new Vector3(4, 4, 0.2f), Center = new Vector3(0, 0, 20) });
        var (friend, enemy) = (Target(new Vector3(0, 0, 22), team: 0, size: 4), Target(new Vector3(0, 0, 22 + behind), size: 4));
        Fire(Content.Load<Template>("prefabs/weapons/shots/great-bullet")!.Root, Soldier(0));
        Play(0.5f);
        Assert.Equal((0, 1), (friend.hits, enemy.hits));
        Assert.DoesNotContain(logged, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    /// <summary>Its author counts on a new start, and an end, for each shot.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Scripted_shots_are_not_used_again(bool isScripted)
    {
        var shot = new SceneObject("shot");
        shot.Add<Projectile>();
        if (isScripted)
            new SceneObject("glow", shot).Add(new ScriptedBehaviour { source = new TextAsset("Glow", "behaviour('Glow')") });
        var gun = new SceneObject("gun");
        gun.Add(new Weapon { configuration = new() { projectilePrefab = shot } });
        var teams = GameManager.instance.teamInfo;
        // The gun must be on a team's list before InitializePools is called, because the pools are
        // built from those lists. A script anywhere below the shot, here in a child, keeps it out
        // of them.
        teams.team[0].availableWeapons.Add(new() { prefab = gun });
        var pools = new SceneObject("pools").Add<ProjectilePoolManager>();
        pools.InitializePools(teams);
        Assert.Equal(!isScripted, pools.IsPooledPrefab(shot.InstanceId));
    }

    /// <summary>A shot without a flight strikes what the same shot would strike if it flew.</summary>
    [Theory]
    [InlineData("nothing", 0)]
    [InlineData("the player's capsule", FpsActorController.PLAYER_LAYER)]
    [InlineData("smoke", Masks.SIGHT_BLOCKER_LAYER)]
    [InlineData("a friend", Hitbox.LAYER)]
    [InlineData("his own cover", Projectile.LEVEL_LAYER)]
    public void Shots_that_hit_at_once(string between, int layer)
    {
        if (between == "a friend")
            Target(new Vector3(0, 0, 5), team: 0);
        else if (between != "nothing")
            new SceneObject(between) { Layer = layer }.Add(new BoxCollider { Size = new Vector3(4, 4, 0.2f), Center = new Vector3(0, 0, 1) });
        var target = Target(new Vector3(0, 0, 250), size: 4);
        Fire(Bullet, Soldier(0));
        // The flag is changed after the launch but before the next frame, in which the shot has to
        // act on it.
        Scenes.Find<Projectile>()!.ballistSimulation = false;
        Play(1);
        // The damage is the 24.5 that a flying bullet does at 250 m, so a strike without flight
        // must weaken with distance too.
        Assert.Equal((1, 24.5f), (target.hits, MathF.Round(target.damageTaken, 1)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Bots_aim_ahead_of_who_runs_only_if_the_shot_takes_time(bool flies)
    {
        var weapon = Ready("rifle");
        // The copy keeps the change away from the shared bullet, and is switched off so that it
        // does not act as a shot itself. The weapon has to be told of the new prefab before it is
        // asked for a lead.
        var shot = (weapon.configuration.projectilePrefab = Bullet.Copy()).Get<Projectile>()!;
        shot.Object.SetActive(false);
        shot.ballistSimulation = flies;
        weapon.OnProjectilePrefabChanged();
        // The lead is the runner's speed times the flight time: 20 m a second over 100 m gives
        // 2000 / speed, which would be 4 m for a shot of 500 m a second.
        var ahead = flies ? 20 * 100 / shot.configuration.speed : 0;
        Assert.Equal(ahead, weapon.GetLead(Vector3.Zero, new Vector3(0, 0, 100), new Vector3(20, 0, 0)).X, 0.5f);
    }

    /// <summary>A script may clear away a shot whose flight is over, and which waits to be fired again.</summary>
    [Fact]
    public void A_shot_that_a_script_has_destroyed_is_not_fired_again()
    {
        UsePools();
        var target = Target(new Vector3(0, 0, 20), size: 4);
        Fire(Bullet);
        // Pools also hold shots that wait, so the one in flight is picked by its being active.
        var shot = Scenes.FindAll<Projectile>().First(shot => shot.Object.IsActive);
        Play(0.5f);
        shot.Object.Destroy();
        Play(0.1f);
        Fire(Bullet);
        Play(0.5f);
        Assert.Equal(2, target.hits);
    }

    /// <summary>
    /// The owner is set before StartTravelling, so that it is known from the start of the flight.
    /// </summary>
    private static void Fire(SceneObject template, Actor? source = null, Vector3 position = default)
    {
        var shot = ProjectilePoolManager.InstantiateProjectile(template, position, Quaternion.Identity);
        shot.source = source;
        shot.StartTravelling();
    }
}
