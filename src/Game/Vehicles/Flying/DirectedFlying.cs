namespace Game;

/// <summary>What a demo can say to pilots, and see of them.</summary>
internal static class DirectedFlying
{
    /// <summary>"fly Tom 0 1 0 -0.3": yaw, throttle, roll and pitch, until told otherwise; positive to the right and nose down.</summary>
    [Directed("fly")]
    private static void Fly(string name, float yaw, float throttle, float roll, float pitch) =>
        ((AiActorController)DirectedSoldiers.Find(name).controller).stick = new Vector4(yaw, throttle, roll, pitch);

    /// <summary>"sortie vehicles/plane-attack Eagle 0 -200 30 90 120": in the air at that height, with a crew of that side that flies and fights by itself.</summary>
    [Directed("sortie")]
    private static IEnumerator<float> Sortie(string template, string name, int team, float x, float z, float yaw = 0, float height = 0)
    {
        for (var placing = DirectedVehicles.Place(template, name, x, z, yaw); placing.MoveNext();)
            yield return placing.Current;
        var aircraft = Scenes.FindAll<Aircraft>().Find(it => it.Name == name)!;
        yield return 0;
        if (height > 0)
        {
            aircraft.Transform.Position += new Vector3(0, height, 0);
            aircraft.rigidbody!.Velocity = aircraft.Transform.Forward * (aircraft is Plane ? CRUISE : 0);
        }
        var crew = new List<Actor>();
        foreach (var seat in aircraft.seats.Where(seat => seat.IsDriverSeat() || seat.HasAnyMountedWeapons()))
        {
            WeaponManager.instance.SetupAiWeaponEntries(WeaponManager.instance.allWeapons);
            var actor = ActorManager.CreateAIActor(team);
            actor.name = actor.Object.Name = $"{name}-{crew.Count + 1}";
            actor.SpawnAt(aircraft.Transform.Position, Quaternion.Identity);
            actor.EnterSeat(seat, kickOutOccupant: false);
            crew.Add(actor);
        }
        var home = ActorManager.instance.spawnPoints.FirstOrDefault(point => point.owner == team);
        _ = new Squad(crew, home, home ? new Order(Order.OrderType.Roam, home, home, enabled: true) : null, aircraft);
        FlightLog.Watch(aircraft);
    }

    private const float CRUISE = 45;

    /// <summary>By the names of their objects.</summary>
    [Reported("aircraft")]
    private static Dictionary<string, object> All => Scenes.FindAll<Aircraft>().DistinctBy(aircraft => aircraft.Name).ToDictionary(aircraft => aircraft.Name, aircraft => (object)new
    {
        aircraft.altitude, aircraft.isAirborne, climb = aircraft.Velocity().Y, nose = -Maths.WrapAngle(aircraft.Transform.Angles.X), bank = -Maths.WrapAngle(aircraft.Transform.Angles.Z),
    });
}
