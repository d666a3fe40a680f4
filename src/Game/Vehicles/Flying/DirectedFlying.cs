namespace Game;

/// <summary>Lets a Director script command pilots, and reports how they fly.</summary>
internal static class DirectedFlying
{
    private const float CRUISE = 45;

    /// <summary>
    /// "fly Tom 0 1 0 -0.3": a bot holds these controls until told otherwise: yaw, throttle, roll and pitch. Positive is to the right and nose
    /// down.
    /// </summary>
    [Directed("fly")]
    private static void Fly(string name, float yaw, float throttle, float roll, float pitch) =>
        ((AiActorController)DirectedSoldiers.Find(name).controller).stick = new Vector4(yaw, throttle, roll, pitch);

    /// <summary>
    /// "sortie vehicles/plane-attack Eagle 0 -200 30 90 120": puts an aircraft of team 0 in the air at this height, with a crew that flies and
    /// fights by itself.
    /// </summary>
    [Directed("sortie")]
    private static IEnumerator<float> Sortie(string template, string name, int team, float x, float z, float yaw = 0, float height = 0)
    {
        for (var placing = DirectedVehicles.Place(template, name, x, z, yaw); placing.MoveNext();)
            yield return placing.Current;
        var aircraft = Find(name);
        yield return 0;
        aircraft.Transform.Position += new Vector3(0, height, 0);
        aircraft.rigidbody!.Velocity = height > 0 && aircraft is Plane ? aircraft.Transform.Forward * CRUISE : Vector3.Zero;
        Man(aircraft, team, aircraft.seats.FindAll(seat => seat.IsDriverSeat() || seat.HasAnyMountedWeapons()), Order.OrderType.Roam, null);
    }

    /// <summary>"raid Bird 0 Village": fills a helicopter with soldiers of team 0, who set out to take this point.</summary>
    [Directed("raid")]
    private static void Raid(string name, int team, string target) =>
        Man(Find(name), team, Find(name).seats, Order.OrderType.Attack, ActorManager.instance.spawnPoints.First(point => point.Name == target));

    private static void Man(Aircraft aircraft, int team, List<Seat> seats, Order.OrderType type, SpawnPoint? target)
    {
        WeaponManager.instance.SetupAiWeaponEntries(WeaponManager.instance.allWeapons);
        var crew = seats.ConvertAll(seat =>
        {
            var actor = ActorManager.CreateAIActor(team);
            actor.name = actor.Object.Name = $"{aircraft.Name}-{seats.IndexOf(seat) + 1}";
            actor.SpawnAt(aircraft.Transform.Position, Quaternion.Identity);
            actor.EnterSeat(seat, kickOutOccupant: false);
            return actor;
        });
        var home = Array.Find(ActorManager.instance.spawnPoints, point => point.owner == team);
        _ = new Squad(crew, home, home ? new Order(type, home, target ? target : home, enabled: true) : null, aircraft);
        FlightLog.Watch(aircraft);
    }

    private static Aircraft Find(string name) =>
        Scenes.FindAll<Aircraft>().Find(it => it.Name == name) is { IsAlive: true } found ? found : throw new ArgumentException($"there is no aircraft {name}");

    /// <summary>The state and the flight of each aircraft, by the name of its object.</summary>
    [Reported("aircraft")]
    private static Dictionary<string, object> All => DirectedVehicles.All.OfType<Aircraft>().ToDictionary(aircraft => aircraft.Name, aircraft => (object)new
    {
        aircraft.altitude, aircraft.isAirborne, climb = aircraft.Velocity().Y, nose = -Maths.WrapAngle(aircraft.Transform.Angles.X), bank = -Maths.WrapAngle(aircraft.Transform.Angles.Z),
    });
}
