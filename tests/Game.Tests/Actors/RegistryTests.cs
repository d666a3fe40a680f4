/*
 * Checks what ActorManager and its neighbours keep account of: team sizes, passing shots, wanted
 * smoke, trigger volumes, damage zones, explosions and who is alive. The tests fill the registry
 * through Soldier or its Register methods, let Play run the updates where time matters, and then
 * query it. Some set ingame by hand, because the yard starts without a match.
 */
namespace Game.Tests;

public sealed class RegistryTests : Yard
{
    /// <summary>
    /// The numbers fit 30 places. A balance of 0.5 gives red 15 and blue 15, one of which stays
    /// free for the player on team 0, hence 14; with playerTeam -1 all 30 are filled, as 8 and 22.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5f, 15, 14)]
    [InlineData(-1, 0.25f, 8, 22)]      // 7.5 goes to the even neighbour
    public void Teams_share_the_places(int playerTeam, float balance, int red, int blue)
    {
        Preferences.Set("QualityLv", 1);
        var match = GameManager.GameParameters();
        (match.playerTeam, match.balance) = (playerTeam, balance);
        ActorManager.CreateDefaultAiActors(ignoreBalance: false);
        Assert.Equal((blue, red), (ActorManager.ActorsOnTeam(0).Count, ActorManager.ActorsOnTeam(1).Count));
        // Two soldiers with the same name would bring the distinct count below the total.
        Assert.Equal(blue + red, ActorManager.instance.actors.Select(actor => actor.name).Distinct().Count());
    }

    [Fact]
    public void Shots_that_pass_close_are_noticed()
    {
        // The shot flies along x = 0, so it passes near at two metres and far at thirty. At 300
        // metres a second it covers the 60 metres to them in 0.2 seconds, well within the second
        // played.
        var (shooter, near, far) = (Soldier(0, -30), Soldier(2, 30, team: 1), Soldier(30, 30, team: 1));
        Play(0.1f);
        var shot = new SceneObject("Shot").Add(new Projectile { source = shooter, velocity = new Vector3(0, 0, 300) });
        shot.Transform.Position = new Vector3(0, 1.5f, -30);
        GameManager.instance.ingame = true;
        ActorManager.RegisterProjectile(shot);
        Play(1);
        Assert.Equal((true, false), (Mind(near).IsTakingFire(), Mind(far).IsTakingFire()));
        // The direction points back to where the shot came from, against its flight.
        Assert.Equal(-Vector3.UnitZ, Mind(near).watching.takingFireDirection);
    }

    [Fact]
    public void Fire_burns_nobody_in_a_pause()
    {
        GameManager.instance.ingame = true;
        GameManager.GameParameters().playerTeam = -1;
        Soldier();
        new SceneObject("Fire").Add(new DamageZone { damagePerSecond = 1 }).Transform.LocalScale = new Vector3(4);
        Play(0.5f);
        var burns = 0;
        // Listening starts after the first half second, so only burns from the next one are
        // counted: 30, or 60 a second.
        MatchEvents.Listen<ActorHurt>(Audience.Watchers, _ => burns++);
        Play(0.5f);
        Assert.Equal(30, burns);
        // Frames still run after this, but the count has to stay where it was.
        GameManager.PauseGame();
        Play(0.5f);
        Assert.Equal(30, burns);
    }

    [Fact]
    public void Smoke_is_wanted_once_for_a_place()
    {
        Assert.True(ActorManager.RegisterSmokeTarget(Vector3.Zero, 0, 10));
        // At 24 metres it still counts as the same place for team 0, while team 1 has its own
        // targets and may ask for that very point.
        Assert.False(ActorManager.RegisterSmokeTarget(new Vector3(24, 0, 0), 0, 10));
        Assert.True(ActorManager.RegisterSmokeTarget(new Vector3(24, 0, 0), 1, 10));
        Assert.True(ActorManager.GetSmokeTargetInRange(0, new Vector3(5, 0, 0), 6, out var index, out _));
        ActorManager.CompleteSmokeTarget(0, index);
        // A range of 50 would also reach the point at 24 metres, so this shows too that the
        // refused target was not stored and that team 1's is not handed to team 0.
        Assert.False(ActorManager.GetSmokeTargetInRange(0, Vector3.Zero, 50, out _, out _));
    }

    [Fact]
    public void A_volume_knows_who_is_inside()
    {
        var volume = new SceneObject("Volume");
        volume.Transform.SetPlace(new Vector3(10, 0, 0), Maths.FromAngles(0, 90, 0));
        // The turn of 90 degrees lays local z along world x and local x against world z. The
        // slanted edge runs from (2, 6) to (-2, 2), so z may reach x + 4. The man at (14.5, -1) is
        // at local (1, 4.5), under the limit of 5; the one at (14.5, 1.5) is at (-1.5, 4.5),
        // beyond 2.5.
        var trigger = volume.Add(new TriggerVolume { data = new() { vertices = [new(-2, -2), new(2, -2), new(2, 6), new(-2, 2)], ceiling = 3, floor = 1 } });
        trigger.RegisterActorTrigger();
        var (inside, outside, above) = (Soldier(14.5f, -1, team: 1), Soldier(14.5f, 1.5f), Soldier(10));
        Block(new Vector3(10, 2, 0), new Vector3(1, 4, 1));
        // He stands on the block's top at 4 metres: within the outline, but over the ceiling of 3.
        above.SetPositionAndRotation(new Vector3(10, 4, 0), Quaternion.Identity);
        GameManager.instance.ingame = true;
        Play(0.1f);
        Assert.Equal((0, 1), (trigger.GetTeamCount(0), trigger.GetTeamCount(1)));
        Assert.Equal((true, false, false), (trigger.ActorIsInside(inside), trigger.ActorIsInside(outside), trigger.ActorIsInside(above)));
    }

    [Theory]
    [InlineData(Vehicle.ArmorRating.SmallArms, false, false)]
    [InlineData(Vehicle.ArmorRating.HeavyArms, false, true)]
    [InlineData(Vehicle.ArmorRating.AntiTank, true, true)]
    public void Walls_give_way_to_what_is_strong_enough(Vehicle.ArmorRating rating, bool shatters, bool breaks)
    {
        var debris = Block(new Vector3(3, 2, 0), Vector3.One);
        debris.Add<Rigidbody>();
        debris.SetActive(false);
        var wall = Block(new Vector3(3, 1, 0), Vector3.One).Add(new Destructible
        {
            canInstantShatter = true, armorInstantShatteredBy = Vehicle.ArmorRating.AntiTank, takeSplashDamage = true, activateOnDeath = [debris],
        });
        Play(0.05f);
        Assert.Equal(shatters, wall.IsShatteredByRating(rating));
        // The blast goes off at the wall's face. HeavyArms does not shatter the wall at once, yet
        // its 400 damage breaks it; SmallArms leaves it whole despite the same damage. The debris
        // has to wake exactly when the wall dies.
        ActorManager.Explode(null, new Vector3(3, 1, 0.5f), new() { damage = 400 }, rating, reduceFriendlyDamage: false);
        Assert.Equal((breaks, breaks), (wall.isDead, debris.IsActive));
    }

    [Fact]
    public void Whoever_is_removed_while_he_takes_his_weapons_does_not_come_to_life()
    {
        // The listener must be there before Soldier spawns him, as it destroys him in the middle
        // of that spawn. The rest of the spawn must then not enter him among the living.
        MatchEvents.Listen<LoadoutChosen>(Audience.Scripts, static it => it.Actor.Object.Destroy());
        Soldier();
        Play(0.1f);
        Assert.Empty(ActorManager.AliveActorsOnTeam(0));
    }
}
