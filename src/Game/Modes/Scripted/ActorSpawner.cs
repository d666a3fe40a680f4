namespace Game;

/// <summary>Spawns soldiers in a <see cref="ScriptedMode"/>: the player, or a squad with its order, on foot or in a vehicle.</summary>
public sealed class ActorSpawner : TriggeredComponent
{
    public enum Type { Bot, Player }

    public enum Team { Team0, Team1 }

    /// <summary>The order for the soldiers' squad. Without a target the squad stays where it is and waits.</summary>
    public struct ActorSpawnerOrder
    {
        public Order.OrderType type;
        /// <summary>The name of the spawn point that the order refers to.</summary>
        public string? target;
        /// <summary>Whether the squad gets other orders after it has carried out this one.</summary>
        public bool allowRequestNewOrders;
    }

    /// <summary>The health of the player's comrades. It is the same as his own; with less, they would die too early in a long mission.</summary>
    private const float COMRADE_HEALTH = 200;
    private const float READY_TIME = 1;

    public Type spawnType;
    public Team team;
    /// <summary>The number of soldiers, including the player.</summary>
    public int count = 1;
    /// <summary>The names of the weapons for all soldiers. If there are none, each soldier chooses his own.</summary>
    public string[] loadout = [];
    public ActorSpawnerOrder order;
    public bool spawnVehicle;
    public VehicleSpawner.VehicleSpawnType vehicleSpawnType;
    /// <summary>The vehicle to spawn instead of the side's usual one.</summary>
    public SceneObject? vehiclePrefab;
    /// <summary>Paths that the bots walk before they do anything else, one for each.</summary>
    public ScriptedPathGroup? walk;
    /// <summary>Names for the bots, in order. Bots for whom there is none keep their own.</summary>
    public string[] names = [];
    /// <summary>Whether the bots join the player's squad.</summary>
    public bool joinsPlayer;
    /// <summary>Whether the bots are needed for the story. If so, nobody aims at them and nothing can kill them.</summary>
    public bool isProtected;
    /// <summary>The vehicle that came when this spawner was last triggered. <see cref="bots"/> came with it.</summary>
    [State] public Vehicle? vehicle;
    [State] public List<Actor> bots = [];

    protected override void OnCreated()
    {
        if (vehiclePrefab)
            GameManager.SetupVehiclePrefab(vehiclePrefab);
    }

    protected override void OnTrigger(int triggerIndex)
    {
        var mode = (ScriptedMode)GameModeBase.instance!;
        var place = Transform.Position;
        var weapons = Weapons();
        vehicle = spawnVehicle ? MakeVehicle() : null;
        var actors = new List<Actor>();
        if (spawnType == Type.Player)
            actors.Add(mode.SpawnPlayer(place, weapons));
        bots = [];
        while (actors.Count + bots.Count < count)
            bots.Add(mode.SpawnBot(place, (int)team, weapons));
        if (bots.Count == 0)
            return;
        for (var i = 0; i < bots.Count; i++)
        {
            if (i < names.Length)
                bots[i].name = multiLangConst.GetValue(names[i]);
            bots[i].isIgnored = bots[i].isInvulnerable = isProtected;
        }
        if ((joinsPlayer || spawnType == Type.Player) && ActorManager.instance.player!.controller.GetSquad() is { } squad)
            foreach (var bot in bots)
            {
                squad.AddMember(bot.controller);
                (bot.hasHeroArmor, bot.health, bot.maxHealth) = (true, COMRADE_HEALTH, COMRADE_HEALTH);
            }
        else
            FormSquad(bots, vehicle);
        if (walk)
            walk.Lead(bots);
        actors.AddRange(bots);
        if (vehicle)
            Run(Board(actors, vehicle));
    }

    private void FormSquad(List<Actor> bots, Vehicle? vehicle)
    {
        var target = Array.Find(ActorManager.instance.spawnPoints, point => point.Name == order.target);
        if (!target && order.target is not null)
            throw new InvalidOperationException($"{Name}: there is no spawn point {order.target}");
        // An order to attack or move needs no starting point here; all others are carried out at their target.
        var home = order.type is Order.OrderType.Attack or Order.OrderType.Move ? null : target;
        var task = target ? new Order(order.type, home!, target, enabled: true) : null;
        var squad = new Squad(bots, null, task, vehicle, READY_TIME);
        if (task is not null)
            squad.allowRequestNewOrders = order.allowRequestNewOrders;
    }

    private Vehicle MakeVehicle()
    {
        var template = vehiclePrefab ? vehiclePrefab : VehicleSpawner.GetPrefab((int)team, vehicleSpawnType);
        if (!template)
            template = ActorManager.DefaultVehicle(vehicleSpawnType);       // the player may have taken this kind out of his battles, but a story needs it
        if (!template)
            throw new InvalidOperationException($"{Name}: {team} has no {vehicleSpawnType}");
        var made = template.Copy(null, Transform.Position, Transform.Rotation).Get<Vehicle>()!;
        made.isLocked = Get<VehicleLock>();
        return made;
    }

    /// <summary>Puts the soldiers into the vehicle at the end of the frame, when it is ready.</summary>
    private static IEnumerator<Wait> Board(List<Actor> actors, Vehicle vehicle)
    {
        yield return Wait.EndOfFrame;
        foreach (var actor in actors)
            actor.EnterVehicle(vehicle);
    }

    private WeaponManager.LoadoutSet? Weapons()
    {
        if (loadout.Length == 0)
            return null;
        var entries = Array.ConvertAll(loadout, name => WeaponManager.GetWeaponEntryByName(name) ?? throw new InvalidOperationException($"{Name}: there is no weapon {name}"));
        var gear = Array.FindAll(entries, static entry => entry.slot is not (WeaponManager.WeaponSlot.Primary or WeaponManager.WeaponSlot.Secondary));
        return new()
        {
            primary = Array.Find(entries, static entry => entry.slot == WeaponManager.WeaponSlot.Primary),
            secondary = Array.Find(entries, static entry => entry.slot == WeaponManager.WeaponSlot.Secondary),
            gear1 = gear.ElementAtOrDefault(0), gear2 = gear.ElementAtOrDefault(1), gear3 = gear.ElementAtOrDefault(2),
        };
    }
}
