/*
 * Follows what a hit does to a soldier, from lost health and balance to falling, dying and leaving
 * the count of the living. Soldiers begin with 100 health and 100 balance, and the expected
 * numbers are worked out from that. Hits are dealt directly, by an explosion, or by a script that
 * listens to onTakeDamage and may swallow them. Dead, fallen, frozen and deactivated are separate
 * states, and many tests put them together in an unusual order to see that none undoes another.
 * Rays against the hitbox layers show where a body can be struck.
 */
using MoonSharp.Interpreter;

namespace Game.Tests;

public sealed class DamageTests : Yard
{
    [Theory]
    [InlineData(30, 40, 70, 60, "stands")]
    [InlineData(0, 120, 100, -20, "lies")]              // knocked over without a scratch
    [InlineData(10, 5000, 90, -100, "lies")]            // balance has a floor
    [InlineData(100, 0, 0, 100, "dead")]
    [InlineData(-5, 50, 100, 100, "stands")]            // refused
    public void A_hit_takes_health_and_balance(float damage, float balanceDamage, float health, float balance, string then)
    {
        var soldier = Soldier();
        Hit(soldier, damage, balanceDamage);
        // A balance below zero knocks him over, and it stops at -100 however hard the blow. Death
        // is asked first, as a dead man may be lying too. Negative damage refuses the whole hit,
        // so the 50 of balance sent along with it are not taken either.
        Assert.Equal((health, balance, then), (soldier.health, soldier.balance, soldier.dead ? "dead" : soldier.fallenOver ? "lies" : "stands"));
    }

    [Fact]
    public void Hero_armour_lets_little_through_at_once_and_recovers_in_a_second()
    {
        var soldier = Soldier();
        soldier.hasHeroArmor = true;
        Hit(soldier, 100, 500);
        Hit(soldier, 100, 0);
        // Both hits come at the same moment and together cost 40 health and 45 balance. The 30
        // dealt after 1.1 seconds go through in full, so the armour sets a limit that refills and
        // does not take off a share.
        Assert.Equal((60, 55), (soldier.health, soldier.balance));
        Play(1.1f);
        Hit(soldier, 30, 0);
        Assert.Equal(30, soldier.health);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void Who_wants_more_blood_sees_it(bool isWanted, int drops)
    {
        Preferences.Set("QualityLv", 1);
        GameManager.GameParameters().bloodExplosions = isWanted;
        var drop = new SceneObject("drop");
        // The pattern is switched off so that it is not counted itself: without blood the search
        // must find 0, although this object exists.
        drop.SetActive(false);
        drop.Add<BloodParticle>();
        new SceneObject("marks").Add(new DecalManager { bloodDropPrefab = drop });
        Hit(Soldier(), 25, 0);
        Assert.Equal(drops, Scenes.FindAll<BloodParticle>().Count);
    }

    [Fact]
    public void Who_is_frozen_stands_like_a_statue()
    {
        var soldier = Soldier();
        soldier.OnJoinPlayerSquad();        // his limbs move although nobody sees them
        Play(0.5f);
        // The greeting keeps the hand moving. Only so does its standing still say something about
        // Freeze, and the last check shows that the movement was not over yet.
        soldier.EmoteHail();
        Play(0.2f);
        soldier.Freeze();
        var hand = soldier.ragdoll.HumanBoneTransformAnimated(HumanBone.LeftHand);
        var place = hand.Position;
        Play(0.3f);
        Assert.InRange(Vector3.Distance(place, hand.Position), 0, 0.001f);
        soldier.Unfreeze();
        Play(0.3f);
        Assert.True(Vector3.Distance(place, hand.Position) > 0.05f);
    }

    [Fact]
    public void Who_lies_is_only_pushed_and_a_death_counts_once()
    {
        var (killer, soldier) = (Soldier(5, team: 1), Soldier());
        var deaths = 0;
        MatchEvents.Listen<ActorDied>(Audience.Watchers, _ => deaths++);
        Hit(soldier, 10, 200);
        // Balance is above zero again and the next hit leaves it there, yet he must stay on the
        // ground: a hit does not put anybody back on his feet.
        soldier.balance = 50;
        Hit(soldier, 10, 10);
        Assert.True(soldier.fallenOver);
        // The first of these three kills him; the second hit and the direct call to Die meet a
        // dead man and must not raise ActorDied again.
        Hit(soldier, 200, 0, source: killer);
        Hit(soldier, 200, 0, source: killer);
        soldier.Die(Vector3.Zero, killer, isSilentKill: false);
        Assert.Equal((1, true), (deaths, soldier.IsReadyToSpawn()));
        Assert.DoesNotContain(soldier, ActorManager.AliveActorsOnTeam(0));
    }

    [Fact]
    public void Who_was_taken_out_of_the_battle_and_brought_back_comes_back_after_his_death_too()
    {
        var soldier = Soldier();
        soldier.Deactivate();
        // Taken out alive, he waits for no new life; SpawnAt has to end that state, or his later
        // death would not make him ready either.
        Assert.False(soldier.IsReadyToSpawn());
        soldier.SpawnAt(Vector3.Zero, Quaternion.Identity);
        Hit(soldier, 200, 0);
        Assert.True(soldier.IsReadyToSpawn());
    }

    [Fact]
    public void A_soldier_can_be_moved_while_he_is_out_of_the_battle()
    {
        var (soldier, place) = (Soldier(), new Vector3(5, 0, 5));
        soldier.Deactivate();
        soldier.TeleportTo(place, Quaternion.Identity);
        // The move must not switch his hitboxes on again, or he could be struck while he is out of
        // the battle.
        Assert.Equal((place, false), (soldier.Position(), soldier.HitboxCollidersAreEnabled()));
    }

    [Fact]
    public void A_script_cannot_copy_soldiers_not_even_with_their_car()
    {
        var (soldier, jeep) = (Soldier(), Content.Load<Template>("prefabs/vehicles/jeep")!.Make(null, new Vector3(10, 0, 0)));
        // He sits down first, so that a copy of the jeep would bring a copy of him with it.
        soldier.EnterSeat(jeep.Get<Vehicle>()!.seats[0], kickOutOccupant: false);
        Assert.All([soldier.Object, jeep], thing => Assert.Throws<ScriptRuntimeException>(() => SceneObjectProxy.Instantiate(thing)));
    }

    [Fact]
    public void A_script_cannot_make_the_dead_walk()
    {
        var soldier = Soldier();
        Hit(soldier, 200, 0);
        // For a living soldier this ends being ready to spawn, while one who is dead must stay
        // ready. From here on each call would give a living man a new state, and none of them may
        // take hold.
        soldier.Deactivate();
        soldier.Activate();
        soldier.DeployParachute();
        soldier.FallOver();
        soldier.GetOnLadder(new SceneObject("Ladder").Add(new Ladder { height = 6 }));
        var jeep = Content.Load<Template>("prefabs/vehicles/jeep")!.Make(null, new Vector3(10, 0, 0)).Get<Vehicle>()!;
        soldier.EnterSeat(jeep.seats[0], kickOutOccupant: false);
        Assert.Equal((true, false, false, false), (soldier.IsReadyToSpawn(), soldier.parachuteDeployed, soldier.fallenOver, soldier.IsOnLadder()));
        Assert.False(jeep.seats[0].IsOccupied());
        Assert.DoesNotContain(soldier, ActorManager.AliveActorsOnTeam(0));
    }

    /// <summary>Else an enemy whom nobody sees any more would hold his flag for ever.</summary>
    [Theory]
    [InlineData("is taken out of the battle")]
    [InlineData("dies while he is frozen")]
    [InlineData("is removed by a script")]
    public void A_soldier_counts_no_more_when_he(string end)
    {
        var (soldier, dummy) = (Soldier(), new SceneObject("Dummy").Add(new ForcedAiTarget()));
        Play(0.5f);
        // Makes sure that he counted before, or the checks at the end would prove nothing.
        Assert.True(ActorManager.GetActorData(soldier).canCaptureFlag);
        if (end == "is taken out of the battle")
        {
            soldier.Deactivate();
        }
        else if (end == "dies while he is frozen")
        {
            soldier.Freeze();
            Hit(soldier, 200, 0);
        }
        else
        {
            var engine = Scripts.Begin();
            // Both names must be known to the engine before the script is put in, as its Start
            // uses them.
            engine.Set("soldier", soldier);
            engine.Set("dummy", dummy);
            Scripts.Put("Broom", "function Broom:Start() SceneObject.Destroy(soldier.sceneObject) SceneObject.Destroy(dummy) end");
        }
        Play(0.1f);
        Assert.Equal((false, true), (ActorManager.GetActorData(soldier).canCaptureFlag, ActorManager.GetActorData(soldier).dead));
        Assert.DoesNotContain(soldier, ActorManager.AliveActorsOnTeam(0));
        // The dummy beside him disappears only when the script destroys it, and must go on
        // counting otherwise. Only the one who died waits for a new life; who was taken out or
        // destroyed does not.
        Assert.Equal((end == "is removed by a script", end == "dies while he is frozen"), (!ActorManager.AliveActorsOnTeam(0).Contains(dummy), soldier.IsReadyToSpawn()));
    }

    [Fact]
    public void A_script_may_take_a_hit_upon_itself()
    {
        var soldier = Soldier();
        // The third argument describes the hit, and a listener that yields true swallows it. The
        // 60 are above 50 and vanish, the 40 pass, which leaves 60 health.
        Scripts.Listen(soldier.onTakeDamage, "select(3, ...).healthDamage > 50");
        Hit(soldier, 60, 0);
        Hit(soldier, 40, 0);
        Assert.Equal(60, soldier.health);
    }

    /// <summary>Otherwise a script that answers each hit with another one would never end.</summary>
    [Fact]
    public void A_script_tells_its_own_hits_from_others()
    {
        var soldier = Soldier();
        // The hit of 10 is not scripted, so the listener deals 20 more. That hit calls the
        // listener again, now as a scripted one, and the expression ends at its first half.
        // Neither is swallowed: 100 - 20 - 10 = 70.
        Scripts.Listen(soldier.onTakeDamage, "not select(3, ...).isScripted and not (...):Damage(20)");
        Hit(soldier, 10, 0);
        Assert.Equal(70, soldier.health);
    }

    [Fact]
    public void Who_has_more_health_than_usual_keeps_it_at_a_medical_box()
    {
        var soldier = Soldier();
        soldier.health = soldier.maxHealth * 1.5f;
        // Must neither add to the 150 nor cut them down to the usual 100, and answers false as
        // nothing was given.
        Assert.False(soldier.ResupplyHealth(10));
        Assert.Equal(soldier.maxHealth * 1.5f, soldier.health);
    }

    [Fact]
    public void Bullets_meet_the_limbs_where_they_are_seen()
    {
        var soldier = Soldier();
        Play(0.5f);
        var head = soldier.ragdoll.HumanBoneTransformAnimated(HumanBone.Head).Position + new Vector3(0, 0.08f, 0);
        Assert.True(Physics.Raycast(head + new Vector3(0, 0, 5), -Vector3.UnitZ, out var hit, 10, 1 << Hitbox.LAYER));
        Assert.Equal("Head", hit.Object.Name);
        Assert.Same(soldier, hit.Object.Get<Hitbox>()!.parent);

        soldier.FallOver();
        Play(1.5f);
        // The same ray as before now finds nothing, because the hitboxes of the standing body are
        // off while he lies. Those of the ragdoll are on another layer and are met from above.
        Assert.False(Physics.Raycast(head + new Vector3(0, 0, 5), -Vector3.UnitZ, out _, 10, 1 << Hitbox.LAYER));
        Assert.True(Physics.Raycast(soldier.CenterPosition() + new Vector3(0, 3, 0), -Vector3.UnitY, out hit, 10, 1 << Hitbox.RAGDOLL_LAYER));
        Assert.Same(soldier, hit.Object.Get<Hitbox>()!.parent);
    }

    /// <summary>Shots at growing heights from ahead: the lowest that passes over him.</summary>
    [Theory]
    [InlineData(Actor.Stance.Stand, 1.6f, 1.95f)]
    [InlineData(Actor.Stance.Crouch, 1, 1.45f)]
    [InlineData(Actor.Stance.Prone, 0.3f, 0.75f)]
    public void A_wall_that_high_hides_him(Actor.Stance stance, float least, float most)
    {
        var soldier = Soldier();
        Mind(soldier).heldStance = stance;
        // Gives him the time to get into the stance before he is measured.
        Play(1.5f);
        var height = 0.1f;
        // Each height gets 41 rays from -1 to 1 metre, 0.05 apart, and the first height without a
        // hit is the answer. If he were missed altogether the loop would end at 0.1, which the
        // lower bound rejects.
        while (Enumerable.Range(-20, 41).Any(x => Physics.Raycast(new Vector3(x * 0.05f, height, 9), -Vector3.UnitZ, out _, 20, 1 << Hitbox.LAYER)))
            height += 0.05f;
        Assert.InRange(height, least, most);
    }

    [Theory]
    [InlineData(4, 0, false, false, true)]      // in the open
    [InlineData(4, 0, true, false, false)]      // behind a wall
    [InlineData(4, 0, false, true, true)]       // a friend's grenade
    [InlineData(30, 0, false, false, false)]    // only heard
    public void A_blast(float distance, int team, bool hasWall, bool reducesFriendly, bool isHurt)
    {
        var (thrower, soldier) = (Soldier(-40), Soldier(distance, team: team));
        if (hasWall)
            Block(new Vector3(distance / 2, 2, 0), new Vector3(0.3f, 4, 6));
        Play(0.1f);
        // At 4 metres he is halfway through the damage range and loses about half of the 100; at
        // 30 he is beyond both ranges.
        var blast = new ExplodingProjectile.ExplosionConfiguration { damage = 100, damageRange = 8, balanceRange = 12, balanceDamage = 400 };
        ActorManager.Explode(thrower, new Vector3(0, 0.3f, 0), blast, Vehicle.ArmorRating.HeavyArms, reducesFriendly);
        var lost = 100 - soldier.health;
        Assert.Equal(isHurt, lost > 0);
        Assert.Equal(isHurt, soldier.fallenOver);
        // With the reduction about 10 is lost in place of 50, a fifth. It has to be asked for: the
        // first row has the same team and full damage.
        if (isHurt)
            Assert.InRange(lost, reducesFriendly ? 8 : 40, reducesFriendly ? 12 : 60);
        // The wall keeps all the damage off, but a little of the push still reaches his balance.
        if (hasWall)
            Assert.InRange(soldier.balance, 80, 99);
    }
}
