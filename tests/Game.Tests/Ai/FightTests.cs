/*
 * Lets bots fight with rifles and mounted guns to check how fast they kill, when they hold their
 * fire and how they change targets and weapons. Begin has to run first, since it marks the game as
 * running and leaves the player without a team. Line then sets up soldiers who face each other
 * across z = 0, and the tests play until somebody is spotted or time is up.
 */
namespace Game.Tests;

/// <summary>Two lines of soldiers, a rifle shot apart.</summary>
public sealed class FightTests : Yard
{
    private static List<Actor> Line(int team, int men, float z) => [.. Enumerable.Range(0, men).Select(i =>
    {
        var actor = ActorManager.CreateAIActor(team);
        // Men stand 6 m apart: eight reach from x = -24 to 18, and a single one stands at -3.
        // Those at negative z look along +Z, the others are turned round towards them.
        actor.SpawnAt(new Vector3(i * 6 - men * 3, 0, z), Maths.FromAngles(0, z < 0 ? 0 : 180, 0), new() { primary = WeaponManager.instance.weapons[0] });
        return actor;
    })];

    private static void Begin()
    {
        GameManager.instance.ingame = true;
        GameManager.GameParameters().playerTeam = -1;
    }

    /// <summary>Seconds until a quarter of both lines has fallen, in the middle of several fights.</summary>
    private static float Fight(int difficulty)
    {
        AiActorController.LoadParameters(difficulty);
        var times = new float[5];
        for (var seed = 0; seed < times.Length; seed++)
        {
            // Each difficulty gets the same five seeds, so that the results differ by the
            // difficulty and not by other dice.
            Dice.Seed(seed + 1);
            var all = Line(0, 8, -45).Concat(Line(1, 8, 45)).ToArray();
            // Four of sixteen are a quarter. The limit of 120 seconds ends a fight in which too
            // few fall.
            for (; all.Count(actor => actor.dead) < 4 && times[seed] < 120; times[seed] += 0.1f)
                Play(0.1f);
            // Survivors would otherwise join the next fight.
            foreach (var actor in all)
                actor.KillSilently();
        }
        Array.Sort(times);
        // The middle one of five sorted times, so a single odd fight does not decide the
        // comparison.
        return times[times.Length / 2];
    }

    [Fact]
    public void Harder_enemies_kill_sooner()
    {
        Begin();
        var (easy, normal, hard) = (Fight(0), Fight(1), Fight(2));
        Assert.True(easy > normal && normal > hard, $"{easy:0.0} {normal:0.0} {hard:0.0}");
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(8, true)]
    public void Nobody_shoots_through_a_comrade(float aside, bool fires)
    {
        Begin();
        var (shooter, comrade, enemy) = (Line(0, 1, -40)[0], Line(0, 1, -36)[0], Line(1, 1, 40)[0]);
        // The target has to outlive the whole test, or the shooter might stop firing for want of
        // an enemy.
        enemy.isInvulnerable = true;
        enemy.SpawnLoadoutWeapons(new());       // he only stands there
        comrade.SpawnLoadoutWeapons(new());
        (Mind(comrade).heldStance, Mind(shooter).heldStance) = (Actor.Stance.Stand, Actor.Stance.Stand);
        for (var i = 0; i < 100 && !Mind(shooter).HasSpottedTarget(); i++)
            Play(0.1f);
        Play(1);        // now he aims at him
        // Moved only now, so that he cannot hinder the spotting. Measured from the muzzle, 0 puts
        // him right in the line of fire and 8 leaves it clear.
        comrade.Transform.Position = new Vector3(shooter.WeaponMuzzlePosition().X + aside, 0, -36);
        Play(5);
        Assert.Equal((fires, 100), (Mind(shooter).JustFired(), comrade.health));
    }

    /// <summary>Enemies who showed up for a moment made him draw his empty launcher again and again, and never load it.</summary>
    [Fact]
    public void Who_loses_sight_of_his_enemy_finishes_loading()
    {
        Begin();
        var soldier = Soldier();
        // Both slots hold the same kind of weapon, so the assertions tell them apart by instance.
        // The second is drawn and empty.
        soldier.EquipNewWeaponEntry(WeaponManager.instance.weapons[0], 0, autoEquip: false);
        var second = soldier.EquipNewWeaponEntry(WeaponManager.instance.weapons[0], 1, autoEquip: true)!;
        second.ammo = 0;
        second.OnAmmoChanged();
        second.Reload(overrideHolstered: true);
        Mind(soldier).DropTarget();
        // Losing the target must neither switch the weapon nor break off loading; only when the
        // magazine is full does he go back to the first.
        Assert.Equal((second, true), (soldier.activeWeapon!, second.reloading));
        Play(15);
        Assert.Equal((soldier.weapons[0]!, second.configuration.ammo), (soldier.activeWeapon!, second.ammo));
    }

    /// <summary>The gunner sees the enemies over the wall, but his gun is lower than his eyes.</summary>
    [Theory]
    [InlineData(1.7f, false)]
    [InlineData(0.5f, true)]
    public void Nobody_fires_shells_at_a_wall_beside_him(float wall, bool fires)
    {
        Begin();
        var gun = Content.Load<Template>("prefabs/turrets/anti-air")!.Make().Get<Vehicle>()!;
        var gunner = Soldier(z: -3);
        foreach (var actor in Line(1, 3, 45).Append(gunner))
            actor.isInvulnerable = true;
        // Half the height as centre makes the wall stand on the ground. At 30 m wide it covers the
        // lines to all three enemies, who stand between x = -9 and 3.
        Block(new Vector3(0, wall / 2, 10), new Vector3(30, wall, 1));
        Play(0.1f);
        Assert.True(gunner.EnterSeat(gun.seats[0], kickOutOccupant: false));
        // Makes infantry a preferred target for this gun, so that only the wall can decide whether
        // he fires.
        gunner.activeWeapon!.configuration.effInfantry = Weapon.Effectiveness.Preferred;
        Play(8);
        // The enemies are spotted in both cases; just the firing depends on the wall.
        Assert.Equal((true, fires), (Mind(gunner).HasSpottedTarget(), Mind(gunner).JustFired()));
    }

    /// <summary>A gunner keeps to an enemy whom his gun suits best, but not beyond that one's death.</summary>
    [Fact]
    public void Gunners_turn_from_the_fallen_to_the_next_enemy()
    {
        Begin();
        var gun = Content.Load<Template>("prefabs/turrets/machine-gun")!.Make().Get<Vehicle>()!;
        var gunner = Soldier(z: -3);
        foreach (var actor in Line(1, 3, 45).Append(gunner))
            actor.isInvulnerable = true;
        Play(0.1f);
        Assert.True(gunner.EnterSeat(gun.seats[0], kickOutOccupant: false));
        gunner.activeWeapon!.configuration.effInfantry = Weapon.Effectiveness.Preferred;
        Play(4);
        // Two enemies remain in view, so two seconds later he must have one of them as his target.
        Mind(gunner).target!.KillSilently();
        Play(2);
        Assert.True(Mind(gunner).HasSpottedTarget());
    }
}
