/*
 * Plays the hidden things of a level in a running game: a weapon locker, a ufo and a ring on pegs.
 * A test builds its scene, lets Play run the game for some seconds so that the components act, and
 * then reads positions and flags. GameManager and WeaponManager hold static state that reaches
 * beyond a single object, so the stage is set before the ufo is made, and a found weapon still
 * counts for lockers that are made later.
 */
namespace Game.Tests;

/// <summary>What is hidden in the levels.</summary>
public sealed class SecretTests : PlayerCourse
{
    /// <summary>
    /// The locker's child Find must exist; once it is switched off, the locker counts as hidden.
    /// </summary>
    private static bool IsHidden(SceneObject locker) => !locker.Transform.Find("Find")!.Object.IsActive;

    [Fact]
    public void A_found_weapon_is_kept_until_the_game_ends()
    {
        Spawn();
        var locker = Make("secrets/locker", Player.Position() + new Vector3(8, 0, 0));
        Play(0.2f);
        Assert.False(IsHidden(locker));
        // The locker stands 8 m away, so a step of 7 leaves him 1 m from it, near enough to be
        // given the weapon.
        Player.SpawnAt(Player.Position() + new Vector3(7, 0, 0), Quaternion.Identity, Mind.GetLoadout());
        Play(0.2f);
        Assert.True(IsHidden(locker));
        Assert.IsType<AntiUfoProjectile>(Player.activeWeapon!.configuration.projectilePrefab!.Get<Projectile>());
        var found = Player.activeWeapon.weaponEntry!;
        Assert.All([1, 2, 3], soldierClass => Assert.Contains(found, LoadoutRules.Candidates(found.slot, soldierClass)));
        Assert.NotEqual(-1, found.nameHash);        // a choice of his is stored by this number

        // This one is far from the player, so it is hidden because the weapon is already found,
        // not because he is near.
        var later = Make("secrets/locker", new Vector3(50, 0, 0));
        Play(0.1f);
        Assert.True(IsHidden(later));
        WeaponManager.ClearContentModWeapons();     // as the next start does
        later = Make("secrets/locker", new Vector3(60, 0, 0));
        Play(0.1f);
        Assert.False(IsHidden(later));
    }

    /// <summary>Its light lifts who stands below it, but nobody out of an armoured seat, nor the winners of a match.</summary>
    [Theory]
    [InlineData(false, MatchStage.Fighting, true)]
    [InlineData(true, MatchStage.Fighting, false)]
    [InlineData(false, MatchStage.Over, false)]
    public void Who_is_lifted(bool enclosed, MatchStage stage, bool falls)
    {
        GameManager.stage = stage;
        var soldier = ActorManager.CreateAIActor(0);
        soldier.SpawnAt(Vector3.Zero, Quaternion.Identity);
        var tank = Content.Load<Template>("prefabs/vehicles/tank")!.Make().Get<Vehicle>()!;
        Play(0.2f);
        // The seat is closed before the soldier enters, and the ufo comes last, 55 m above the
        // tank.
        tank.seats[0].enclosed = enclosed;
        Assert.True(soldier.EnterSeat(tank.seats[0], kickOutOccupant: false));
        Make("secrets/ufo", tank.Transform.Position + new Vector3(0, 55, 0));
        Play(1.5f);
        Assert.Equal(falls, soldier.fallenOver);
        // The end of the match must also free a soldier who is already in the air; five seconds
        // are enough for his fall.
        GameManager.stage = MatchStage.Over;
        Play(5);
        Assert.InRange(soldier.CenterPosition().Y, -1, 5);      // he was let go
    }

    [Fact]
    public void It_hovers_where_it_is_seen_however_high_the_level_is()
    {
        // Scaled to 600 and centred at 300, the box reaches from 0 to 600. A hovering height taken
        // from its top would carry the ufo far out of the 40 to 70 allowed below.
        var level = new SceneObject("Level").Add<PathfindingBox>();
        (level.Transform.Position, level.Transform.LocalScale) = (new Vector3(0, 300, 0), new Vector3(40, 600, 40));
        var ufo = Make("secrets/ufo", new Vector3(0, 60, 0));
        Play(15);
        Assert.InRange(ufo.Transform.Position.Y, 40, 70);
    }

    [Fact]
    public void One_hit_of_the_right_kind_fells_it()
    {
        var ufo = Make("secrets/ufo", new Vector3(0, 60, 0)).Get<Ufo>()!;
        Play(0.05f);
        var shot = Make("weapons/shots/sky-rocket", ufo.Transform.Position - new Vector3(0, 40, 0)).Get<Projectile>()!;
        // The shot starts 40 m below the ufo and must point upwards before it begins to travel.
        shot.Transform.Forward = Vector3.UnitY;
        shot.StartTravelling();
        Play(0.2f);
        Assert.True(ufo.dead && GameManager.triggeredUfo);
        Play(6.5f);
        // The variable still holds its reference; the comparison is true because a destroyed
        // engine object equals null.
        Assert.True(ufo == null);
    }

    /// <summary>The ring jumps onto a peg that it touches, and back to the beginning from the floor; hand and eye go with it.</summary>
    [Theory]
    [InlineData("", 5)]
    [InlineData(Torus.FLOOR_TAG, 0)]
    public void A_ring_finds_its_place(string tag, float x)
    {
        var eye = new SceneObject("Eye") { Tag = "MainCamera" };
        eye.Add<Camera>();
        var hand = new SceneObject("Hand") { Tag = Torus.CONTROLLER_TAG };
        hand.Add(new Rigidbody { UseGravity = false });
        var ring = new SceneObject("Ring").Add<Torus>();
        var met = Box(new Vector3(5, 20, 0), Vector3.One);
        met.Object.Tag = tag;
        Play(0.05f);
        // Ring and hand have spent the first frames at 0, which is the beginning that the floor
        // sends them back to.
        hand.Transform.Position = ring.Transform.Position = new Vector3(3, 0, 0);
        ring.OnCollisionStarted(new Collision(null!, met.Object.Get<Collider>()!, default, default, default));
        // The eye starts at 0 and moves by as much as the ring: onto the peg from 3 to 5, so the
        // eye goes to 2; from the floor 3 to 0, so it goes to -3.
        Assert.Equal((x, x, x - 3), (ring.Transform.Position.X, hand.Transform.Position.X, eye.Transform.Position.X));
    }
}
