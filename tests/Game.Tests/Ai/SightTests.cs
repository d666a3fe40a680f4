/*
 * Checks what soldiers and bots can see, and what they make of it. The first tests ask
 * ActorManager directly whether one of two soldiers sees the other past a wall or smoke. The next
 * ones need a running match, so they set ingame and a player team of -1, which is neither side,
 * before they create a bot, and then read his target or his facing after some time. The last one
 * checks only how a weapon is rated by distance.
 */
namespace Game.Tests;

public sealed class SightTests : Yard
{
    [Theory]
    [InlineData(Actor.Stance.Stand, 1.2f, true)]
    [InlineData(Actor.Stance.Stand, 1.9f, false)]
    [InlineData(Actor.Stance.Crouch, 0.5f, true)]
    [InlineData(Actor.Stance.Crouch, 1.2f, false)]
    [InlineData(Actor.Stance.Prone, 0.1f, true)]
    [InlineData(Actor.Stance.Prone, 0.5f, false)]
    public void Walls_hide_those_who_keep_low(Actor.Stance stance, float wall, bool seen)
    {
        // The centre lies at half the height, so the wall stands on the ground and its top is at
        // the given value: 1.2 gives a centre of 0.6. It is midway between the two.
        Block(new Vector3(0, wall / 2, 10), new Vector3(8, wall, 0.3f));
        var (a, b) = (Soldier(), Soldier(z: 20, team: 1));
        (a.stance, b.stance) = (stance, stance);
        Assert.Equal(seen, ActorManager.DoCanSeeCheck(a, b, out var distance));
        Assert.Equal(20, distance, 0.1f);
    }

    /// <summary>A cloud of smoke twelve metres wide hides both sides alike, wherever it lies.</summary>
    [Theory]
    [InlineData(0, 40, 20, false)]
    [InlineData(0, 40, 0, false)]
    [InlineData(0, 40, 40, false)]
    [InlineData(0, 5, 2, true)]     // both stand in it
    [InlineData(0, 12, 20, true)]
    public void Smoke_hides(float a, float b, float cloud, bool seen)
    {
        var smoke = new SceneObject("Smoke") { Layer = 23 };
        smoke.Transform.Position = new Vector3(0, 0, cloud);
        // With a radius of 6 a cloud at 2 reaches from -4 to 8 and holds both men at 0 and 5,
        // while one at 20 begins at 14, behind the man at 12. Clouds at 0 and 40 hold only one of
        // the two.
        smoke.Add(new SphereCollider { Radius = 6 });
        Assert.Equal(seen, ActorManager.DoCanSeeCheck(Soldier(z: a), Soldier(z: b, team: 1), out _));
        Assert.Equal(seen, ActorManager.DoCanSeeCheck(Soldier(z: b), Soldier(z: a, team: 1), out _));
    }

    [Theory]
    [InlineData(0, true)]       // before him
    [InlineData(180, false)]    // behind his back
    public void Enemies_are_noticed_before_the_eyes(float yaw, bool noticed)
    {
        GameManager.instance.ingame = true;
        GameManager.GameParameters().playerTeam = -1;
        var bot = ActorManager.CreateAIActor(0);
        bot.SpawnAt(Vector3.Zero, Maths.FromAngles(0, yaw, 0), new() { primary = WeaponManager.instance.weapons[0] });
        Mind(bot).FreezeFacingDirection();     // he looks about when nothing happens
        var (near, far) = (Soldier(z: 40, team: 1), Soldier(x: 5, z: 60, team: 1));
        Play(0.5f);
        // This holds for both yaws: sight is free even to the farther man, so only the way the bot
        // faces decides whether he takes the nearer one as his target.
        Assert.True(ActorManager.ActorsCanSeeEachOther(far, bot));
        Assert.Equal(noticed ? near : null, ActorManager.GetNextTargetOfActor(bot));
    }

    [Fact]
    public void Bots_shoot_at_a_dummy()
    {
        GameManager.instance.ingame = true;
        GameManager.GameParameters().playerTeam = -1;
        var bot = ActorManager.CreateAIActor(0);
        bot.SpawnAt(Vector3.Zero, Quaternion.Identity, new() { primary = WeaponManager.instance.weapons[0] });
        var dummy = new SceneObject("Dummy").Add(new ForcedAiTarget { team = 1 });
        dummy.Transform.Position = new Vector3(0, 1, 15);
        Play(4);
        Assert.Equal((dummy, true), (Mind(bot).target, Mind(bot).JustFired()));
        Assert.Empty(ActorManager.ActorsOnTeam(1));     // no wave waits for it
    }

    [Fact]
    public void Gunners_watch_where_their_gun_can_turn()
    {
        GameManager.instance.ingame = true;
        GameManager.GameParameters().playerTeam = -1;
        var mount = Content.Load<Template>("prefabs/turrets/machine-gun")!.Make().Get<Vehicle>()!;
        var bot = ActorManager.CreateAIActor(0);
        bot.SpawnAt(new Vector3(0, 0, -3), Quaternion.Identity, new());
        Play(0.1f);
        Assert.True(bot.EnterSeat(mount.seats[0], kickOutOccupant: false));
        Play(2);
        for (var i = 0; i < 20; i++)
        {
            Play(1);
            // For a direction of length 1 this allows about 53 degrees to either side of straight
            // ahead. Twenty looks, one second apart, catch a gunner who turns away only now and
            // then.
            Assert.True(bot.controller.FacingDirection().Z > 0.6f, $"{bot.controller.FacingDirection()}");
        }
    }

    /// <summary>
    /// The ratio 1 still counts as within range, 1.5 costs a penalty, and at 2.5 even a preferred
    /// weapon is worth nothing. A weapon of no effect stays so at a ratio of 0. Where between 1.5
    /// and 2.5 the worth ends is not fixed here.
    /// </summary>
    [Theory]
    [InlineData(Weapon.Effectiveness.Preferred, 0.9f, AiActorController.EvaluatedWeaponEffectiveness.Preferred)]
    [InlineData(Weapon.Effectiveness.Preferred, 1.5f, AiActorController.EvaluatedWeaponEffectiveness.PreferredRangePenalty)]
    [InlineData(Weapon.Effectiveness.Yes, 1.5f, AiActorController.EvaluatedWeaponEffectiveness.StandardRangePenalty)]
    [InlineData(Weapon.Effectiveness.Yes, 1, AiActorController.EvaluatedWeaponEffectiveness.Standard)]
    [InlineData(Weapon.Effectiveness.Preferred, 2.5f, AiActorController.EvaluatedWeaponEffectiveness.No)]
    [InlineData(Weapon.Effectiveness.No, 0, AiActorController.EvaluatedWeaponEffectiveness.No)]
    public void Weapons_lose_worth_with_distance(Weapon.Effectiveness kind, float ratio, AiActorController.EvaluatedWeaponEffectiveness worth) =>
        Assert.Equal(worth, WeaponChoice.BaseToEvaluatedEffectiveness(kind, ratio));
}
