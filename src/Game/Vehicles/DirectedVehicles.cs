namespace Game;

/// <summary>Lets a Director script put vehicles and fixed weapons into a bare scene, and people into their seats.</summary>
internal static class DirectedVehicles
{
    /// <summary>
    /// "vehicle turrets/machine-gun Gun 0 12 180": creates a vehicle called "Gun" from the template "prefabs/turrets/machine-gun", at x = 0 and z =
    /// 12, turned by 180 degrees.
    /// </summary>
    [Directed("vehicle")]
    internal static IEnumerator<float> Place(string template, string name, float x, float z, float yaw = 0)
    {
        foreach (var frame in DirectedPlayer.WakeScene())
            yield return frame;
        var made = Content.Load<Template>("prefabs/" + template) ?? throw new ArgumentException($"there is no vehicle {template}");
        GameManager.SetupVehiclePrefab(made.Root);
        var vehicle = made.Make(null, new Vector3(x, DirectedPlayer.GroundAt(x, z), z), Maths.FromAngles(0, yaw, 0));
        vehicle.Name = name;
    }

    /// <summary>All vehicles. If several have the same name, only one is listed: the one in which the player sits, if any.</summary>
    internal static IEnumerable<Vehicle> All => Scenes.FindAll<Vehicle>().OrderByDescending(vehicle => vehicle.playerIsInside).DistinctBy(vehicle => vehicle.Name);

    internal static Vehicle Find(string name) => All.FirstOrDefault(vehicle => vehicle.Name == name) is { IsAlive: true } found ? found : throw new ArgumentException($"there is no vehicle {name}");

    /// <summary>
    /// "board Tom Gun", "board player Jeep 2": puts a soldier into a seat of a vehicle. The number of the seat may follow; otherwise it is the
    /// driver's.
    /// </summary>
    [Directed("board")]
    private static void Board(string soldier, string vehicle, int seat = 0)
    {
        if (!DirectedWeapons.Find(soldier).EnterSeat(Find(vehicle).seats[seat], kickOutOccupant: false))
            throw new InvalidOperationException($"{soldier} may not sit there");
    }

    /// <summary>"leave Tom": makes a soldier get out of his vehicle.</summary>
    [Directed("leave")]
    private static void Leave(string soldier) => DirectedWeapons.Find(soldier).LeaveSeat(forcedByFallingOver: false);

    /// <summary>
    /// Counts the places for vehicles and turrets that have one now. A place for a vehicle is blocked if there was no room to create it.
    /// </summary>
    [Reported("places")]
    private static object Places => new
    {
        ready = Scenes.FindAll<VehicleSpawner>().Count(place => place.HasAvailableVehicle()),
        blocked = Scenes.FindAll<VehicleSpawner>().Count(place => place.GetPrefab() && !place.lastSpawnedVehicle),
        missing = string.Join(", ", Scenes.FindAll<VehicleSpawner>().FindAll(place => place.GetPrefab() && !place.lastSpawnedVehicle).ConvertAll(place => place.typeToSpawn)),
        turrets = Scenes.FindAll<TurretSpawner>().Count(place => place.GetActiveTurret()),
    };
}
