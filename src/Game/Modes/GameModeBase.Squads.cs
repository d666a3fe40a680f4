using static Game.WeaponManager.WeaponEntry;

namespace Game;

/// <summary>Forms squads from the soldiers who come back, with vehicles and weapons that suit their orders.</summary>
public abstract partial class GameModeBase
{
    private const float SMOKE_SCREEN_LOADOUT_CHANCE = 0.2f;

    /// <summary>Groups bots into squads, in the sequence of the list. These squads have no orders yet.</summary>
    public static List<Squad> CreateAiSquads(List<Actor> actors, int squadSize, SpawnPoint? spawnPoint)
    {
        var squads = new List<Squad>();
        foreach (var members in actors.FindAll(actor => actor.aiControlled).ConvertAll(actor => actor.controller).Chunk(squadSize))
        {
            var squad = new Squad([.. members], spawnPoint);
            squad.SetRandomFormation();
            squads.Add(squad);
        }
        return squads;
    }

    /// <summary>
    /// Finds a vehicle for an attack: at the order's own starting point, or else at any other point of the team from which the way to the
    /// target is open.
    /// </summary>
    public static Vehicle? GetAvailableVehicleForAttack(int team, Order order, out SpawnPoint squadSpawnPoint)
    {
        squadSpawnPoint = order.source;
        var vehicle = order.source.GetAvailableVehicle(order.requiredVehicleFilter);
        if (vehicle)
            return vehicle;
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            if (point == order.source || point.owner != team)
                continue;
            var filter = order.requiredVehicleFilter.Clone();
            filter.watercraft &= SpawnPointNeighborManager.HasWaterConnection(point, order.target);
            filter.landcraft &= SpawnPointNeighborManager.HasLandConnection(point, order.target);
            filter.allowOnlyFromFrontlineSpawnUsage = false;
            var found = point.GetAvailableVehicle(filter);
            if (found)
                (vehicle, squadSpawnPoint) = (found, point);
        }
        return vehicle;
    }

    /// <summary>Takes the next soldiers of a wave and sends them out together as a squad with this order.</summary>
    private static void SpawnSquad(List<Actor> waiting, int team, Order order, float readyAfter)
    {
        var spawnPoint = order.source;
        Vehicle? vehicle = null;
        if (order.type == Order.OrderType.Attack)
            vehicle = GetAvailableVehicleForAttack(team, order, out spawnPoint);
        else if (order.type == Order.OrderType.Roam)
            vehicle = order.source.GetAvailableRoamingVehicle();
        if (vehicle && vehicle.minCrewCount > waiting.Count)
            (vehicle, spawnPoint) = (null, order.source);
        var (range, isCloseQuarters) = FightingRange(order);

        var size = Dice.Game.Range(3, 6);
        if (vehicle)
            size = Math.Max(vehicle.seats.Count, 1);
        if (order.type == Order.OrderType.Repair)
            size = 1;
        size = Math.Min(size, waiting.Count);
        var members = new List<ActorController>(size);
        foreach (var actor in waiting.GetRange(0, size))
        {
            SpawnBotActor(actor, spawnPoint.GetSpawnPosition(), new(RoleFor(order), Vary(range, isCloseQuarters)));
            if (actor)
                members.Add(actor.controller);
        }
        waiting.RemoveRange(0, size);
        if (members.Count > 0)
            new Squad(members, order.source, order, vehicle, readyAfter).SetRandomFormation();
    }

    /// <summary>The distance at which a squad with this order will mostly fight.</summary>
    private static (Distance, bool IsCloseQuarters) FightingRange(Order order)
    {
        if (order.type == Order.OrderType.Attack && order.target)
        {
            var way = Vector3.Distance(order.source.Transform.Position, order.target.Transform.Position) / 2;
            if (order.target is CapturePoint { isContested: true } && CoverManager.IsInCqcCell(order.target.Transform.Position))
                way *= 0.6f;
            return way < DISTANCE_SHORT ? (Distance.Short, true) : (way < DISTANCE_MID ? Distance.Mid : Distance.Far, false);
        }
        if (order.type != Order.OrderType.Roam && CoverManager.IsInCqcCell(order.source.Transform.Position) && Dice.Game.Chance(0.25f))
            return (Distance.Short, true);
        return (Dice.Game.Chance(0.6f) ? Distance.Mid : Distance.Far, false);
    }

    private static LoadoutType RoleFor(Order order) => order.type switch
    {
        Order.OrderType.Defend => order.target is CapturePoint { isUnderAttackByVehicles: true } && Dice.Game.Value > 0.5f
            ? LoadoutType.AntiArmor : LoadoutType.Normal,
        Order.OrderType.Repair => LoadoutType.Repair,
        _ => Dice.Game.Chance(SMOKE_SCREEN_LOADOUT_CHANCE) ? LoadoutType.SmokeScreen : LoadoutType.Normal,
    };

    /// <summary>
    /// Changes the distance at which some soldiers of a squad are meant to fight. It decides which weapons they get, so that not all carry
    /// the same.
    /// </summary>
    private static Distance Vary(Distance range, bool isCloseQuarters)
    {
        if (isCloseQuarters && Dice.Game.Chance(0.3f))
            range = Distance.Mid;
        if (range == Distance.Mid && Dice.Game.Chance(0.4f))
            return Distance.Far;
        return range == Distance.Far && Dice.Game.Chance(0.4f) ? Distance.Mid : range;
    }
}
