/*
 * Checks which orders the manager makes for a level, what they are worth, and how squads take
 * them, carry them out and give them back. The constructor sets up a front line in which only the
 * neighbouring points blue and front have different owners. Men who take an order lower its
 * priority, so the squads made earlier in a test decide what the next one is given. Owners, links
 * and parameters live in shared managers, and a change to the links needs a new start of the
 * neighbours before orders are refreshed.
 */
namespace Game.Tests;

/// <summary>Three points in a row: blue, red and red again.</summary>
public sealed class OrderTests : Yard
{
    private readonly SpawnPoint blue, front, rear;

    public OrderTests()
    {
        (blue, front, rear) = (Point("blue", 0, 0), Point("front", 200, 1), Point("rear", 400, 1));
        // The links have to be known before the orders are made, as attacks run along them. Blue
        // and rear have no link of their own, so blue has only front to attack.
        var neighbours = new SceneObject("neighbours").Add(new SpawnPointNeighborManager { neighbors = [new() { a = blue, b = front }, new() { a = front, b = rear }] });
        ActorManager.instance.StartGame();
        neighbours.StartGame();
        new SceneObject("orders").Add<OrderManager>().StartGame();
        OrderManager.SetupDefaultOrders(true, true, true, true);
        OrderManager.RefreshAllOrders();
    }

    private static SpawnPoint Point(string name, float x, int owner)
    {
        var point = new SceneObject(name).Add(new SpawnPoint { shortName = name, owner = owner });
        point.Transform.Position = new Vector3(x, 0, 0);
        return point;
    }

    /// <summary>
    /// The soldiers are made first, then the order is looked up and handed to the squad. The squad
    /// counts towards it at once, so calling this twice can give two different orders.
    /// </summary>
    private Squad Take(int team, int men) => new([.. Enumerable.Range(0, men).Select(_ => Soldier(team: team).controller)], order: OrderManager.GetHighestPriorityOrder(team));

    [Fact]
    public void Attacks_go_to_the_neighbour_and_then_men_stay_to_defend()
    {
        // The attack starts at a priority of 4 and loses one for each man, as the next test shows.
        // Two men leave 2, the third leaves 1, and then defending comes first.
        Assert.Equal(front, Take(0, 2).order!.target);
        Assert.Equal(front, Take(0, 1).order!.target);
        Assert.Equal(Order.OrderType.Defend, Take(0, 1).order!.type);     // three men are on their way: what is left to do is worth more
    }

    [Fact]
    public void Who_drops_an_order_makes_it_pressing_again()
    {
        var squad = Take(0, 4);
        var order = squad.order!;
        // Four men bring it down to 0. One who leaves gives back 1, and dropping the order gives
        // back the other 3.
        Assert.Equal(0, order.GetPriority());
        squad.DropMember(squad.members[3]);
        Assert.Equal(1, order.GetPriority());
        squad.DropOrder();
        Assert.Equal(4, order.GetPriority());
    }

    [Fact]
    public void Captures_turn_attacks_round()
    {
        // One order leads from blue to front, the other from front to rear. An attack is enabled
        // while its source and target have different owners and the source belongs to the
        // attacker, so the capture below swaps the two.
        var attack = OrderManager.GetOrdersOfSpawnPoint(blue).Find(order => order.type == Order.OrderType.Attack)!;
        var further = OrderManager.GetOrdersOfSpawnPoint(front).Find(order => order.target == rear)!;
        Assert.Equal((true, false), (attack.IsEnabled(), further.IsEnabled()));
        front.SetOwner(0, initialOwner: false);
        Assert.Equal((false, true), (attack.IsEnabled(), further.IsEnabled()));
        Assert.Equal(rear, OrderManager.GetHighestPriorityOrder(0)!.target);
    }

    /// <summary>On patrol they stroll. The first one is killed and comes back, the second goes to another squad, the others are sent to attack.</summary>
    [Fact]
    public void Nobody_strolls_into_an_attack_after_a_patrol()
    {
        GameManager.instance.ingame = true;
        var squad = Take(0, 4);
        // Copied, because the squad loses members below while the four men are still to be
        // checked.
        var men = squad.aiMembers.ToArray();
        squad.AssignOrder(new Order(Order.OrderType.PatrolBase, blue, null, enabled: true));
        Play(1);
        Assert.All(men, man => Assert.False(man.isAlert));
        // Death and a change of squad both take a man out of reach of the order given below. He
        // has to become alert by himself, or he would go on strolling.
        men[0].actor.KillSilently();
        men[0].actor.SpawnAt(Vector3.Zero, Quaternion.Identity);
        men[1].ChangeToSquad(Take(0, 1));
        squad.AssignOrder(new Order(Order.OrderType.Attack, blue, front, enabled: true));
        Assert.All(men, man => Assert.True(man.isAlert));
    }

    [Theory]
    [InlineData(Order.OrderType.Attack, false, true)]
    [InlineData(Order.OrderType.Defend, false, true)]
    [InlineData(Order.OrderType.Move, false, true)]
    [InlineData(Order.OrderType.Roam, false, false)]
    [InlineData(Order.OrderType.Repair, true, false)]
    [InlineData(Order.OrderType.PatrolBase, true, false)]
    [InlineData(Order.OrderType.PatrolWaypoints, false, false, false)]
    public void A_script_hears_which_orders_cannot_be_carried_out(Order.OrderType type, bool needsSource, bool needsTarget, bool isPossible = true)
    {
        // Tries the four combinations of given and missing points, with a new squad for each. An
        // attack needs only its target: it is refused for the first two pairs and accepted for the
        // last two, even without a source.
        foreach (var (source, target) in new (SpawnPoint?, SpawnPoint?)[] { (null, null), (blue, null), (null, front), (blue, front) })
        {
            var squad = new Squad([Soldier().controller]);
            var refusal = Record.Exception(() => SquadProxy.AssignOrder(squad, OrderProxy.Create(type, source, target)));
            Assert.Equal(isPossible && (source || !needsSource) && (target || !needsTarget), refusal is null);
        }
        // An order that was accepted must also work without the point it lacks, so the squads act
        // on it for five seconds and no error may be logged.
        Play(5);
        Assert.DoesNotContain(logged, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    /// <summary>He may stand beside it, or hide elsewhere when his order comes.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_man_mends_a_gun_that_was_shot_to_pieces(bool hides)
    {
        GameManager.instance.ingame = true;
        // Neither team 0 nor team 1 belongs to the player here, so the bot's team chooses among
        // its orders without him.
        GameManager.GameParameters().playerTeam = -1;
        var spawner = new SceneObject("gun").Add(new TurretSpawner { prefab = Content.Load<Template>("prefabs/turrets/machine-gun")!.Root });
        blue.turretSpawners.Add(spawner);
        spawner.SpawnTurrets();
        spawner.ActivateTurret(0);
        var gun = spawner.GetActiveTurret()!;
        Play(0.5f);
        // The repair order is not made by hand: it has to appear within the next second because
        // the gun is dead, and outrank attack and defence.
        gun.Damage(null, 1000);
        Play(1);
        var order = OrderManager.GetHighestPriorityOrder(0)!;
        Assert.Equal((true, Order.OrderType.Repair), (gun.dead, order.type));

        var bot = ActorManager.CreateAIActor(0);
        bot.SpawnAt(new Vector3(0, 0, -1.5f), Quaternion.Identity, new() { gear1 = WeaponManager.instance.allWeapons.Find(entry => entry.name == "FIELD WRENCH") });
        if (hides)
        {
            // The hiding place is 12 m from the gun. He must have arrived there before the order
            // comes, so that the test shows him leaving his cover for it.
            DrivingGround.Scan();
            var cover = new SceneObject("Cover").Add<CoverPoint>();
            cover.Transform.Position = new Vector3(0, 0, -12);
            Mind(bot).EnterCover(cover);
            Play(15);
            Assert.True(Mind(bot).InCover());
        }
        _ = new Squad([bot.controller], blue, order);
        // One man is enough for a repair, so the next squad of the team is offered something else.
        Assert.NotEqual(order, OrderManager.GetHighestPriorityOrder(0));
        for (var i = 0; i < 15 && gun.dead; i++)
            Play(1);
        Assert.False(gun.dead);
        Play(20);
        Assert.False(order.IsEnabled());
        // He must be free again once the gun works. A squad with no order at all passes too, as
        // null differs from Repair.
        Assert.NotEqual(Order.OrderType.Repair, Mind(bot).squad!.order?.type);
    }

    /// <summary>Blue and rear are joined by a chain over land, and by a link over water.</summary>
    [Fact]
    public void Nobody_walks_where_the_link_is_a_ferry()
    {
        // The link is added to the two of the constructor, so the chain over land by way of front
        // remains. The direct link has to decide: men may not walk, and only watercraft are asked
        // for.
        SpawnPointNeighborManager.instance!.neighbors = [.. SpawnPointNeighborManager.instance.neighbors, new() { a = blue, b = rear, landConnection = false }];
        SpawnPointNeighborManager.instance.StartGame();
        var attack = OrderManager.AddAttackOrder(blue, rear);
        OrderManager.RefreshAllOrders();
        Assert.Equal((false, false, true), (attack.canWalk, attack.requiredVehicleFilter.landcraft, attack.requiredVehicleFilter.watercraft));
        Assert.False(attack.IsEnabled());
    }

    /// <summary>
    /// By default a point is worth 0 with an enemy next to it and 100 less without. Two strategies
    /// fix one of these values whatever the neighbours are, and the last one sinks so low that
    /// other orders come first.
    /// </summary>
    [Theory]
    [InlineData(SpawnPoint.DefenseStrategy.Default, true, 0)]
    [InlineData(SpawnPoint.DefenseStrategy.Default, false, -100)]
    [InlineData(SpawnPoint.DefenseStrategy.AlwaysAutoDefend, false, 0)]
    [InlineData(SpawnPoint.DefenseStrategy.AlwaysManTurrets, true, -100)]
    [InlineData(SpawnPoint.DefenseStrategy.NeverAutoDefend, true, -9999999)]
    public void What_defence_is_worth(SpawnPoint.DefenseStrategy strategy, bool hasEnemyNeighbour, int priority)
    {
        blue.defenseStrategy = strategy;
        Assert.Equal(priority, OrderManager.GetBaseDefensePriority(blue, hasEnemyNeighbour));
    }

    /// <summary>
    /// A wish counts by itself only above 0, so a priority of exactly 0 is not enough. When forced,
    /// even -5 goes before the orders of the manager.
    /// </summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(-5, false, false)]
    [InlineData(-5, true, true)]
    [InlineData(1, false, true)]
    public void The_players_wishes_come_first_when_they_are_pressing_or_forced(int priority, bool isForced, bool isTaken)
    {
        GameManager.GameParameters().playerTeam = 0;
        var wish = new Order(Order.OrderType.Move, blue, blue, enabled: true) { basePriority = priority };
        OrderManager.AddPlayerOrder(wish);
        OrderManager.SetForcePlayerOrders(isForced);
        Assert.Equal(isTaken, OrderManager.GetHighestPriorityOrder(0) == wish);
    }

    /// <summary>
    /// The order to defend blue is switched off, while the attack that starts there stays enabled.
    /// </summary>
    [Fact]
    public void Ghosts_are_only_attacked_from()
    {
        blue.SetGhost(true);
        Assert.Equal([Order.OrderType.Attack], OrderManager.GetOrdersOfSpawnPoint(blue).Where(order => order.IsEnabled()).Select(order => order.type));
    }
}
