namespace Game;

/// <summary>Lets a Director script put vehicles and turrets into a bare scene and seat people in them.</summary>
internal static class DirectedVehicles
{
    /// <summary>
    /// "vehicle turrets/machine-gun Gun 0 12 180": makes a vehicle from the template "prefabs/turrets/machine-gun", names it "Gun", and puts
    /// it at this place.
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

    /// <summary>All vehicles, but only one of each name: that in which the player sits, if he does.</summary>
    internal static IEnumerable<Vehicle> All => Scenes.FindAll<Vehicle>().OrderByDescending(vehicle => vehicle.playerIsInside).DistinctBy(vehicle => vehicle.Name);

    internal static Vehicle Find(string name) => All.FirstOrDefault(vehicle => vehicle.Name == name) is { IsAlive: true } found ? found : throw new ArgumentException($"there is no vehicle {name}");

    /// <summary>
    /// "board Tom Gun", "board player Jeep 2": puts a soldier in a seat of a vehicle, given by its number; without one in the driver's.
    /// </summary>
    [Directed("board")]
    private static void Board(string soldier, string vehicle, int seat = 0)
    {
        if (!DirectedWeapons.Find(soldier).EnterSeat(Find(vehicle).seats[seat], kickOutOccupant: false))
            throw new InvalidOperationException($"{soldier} may not sit there");
    }

    /// <summary>"leave Tom": a soldier gets out of his vehicle.</summary>
    [Directed("leave")]
    private static void Leave(string soldier) => DirectedWeapons.Find(soldier).LeaveSeat(forcedByFallingOver: false);

    /// <summary>How many of the level's places for vehicles and turrets have one. Places count as blocked if their vehicle found no room.</summary>
    [Reported("places")]
    private static object Places => new
    {
        ready = Scenes.FindAll<VehicleSpawner>().Count(place => place.HasAvailableVehicle()),
        blocked = Scenes.FindAll<VehicleSpawner>().Count(place => place.GetPrefab() && !place.lastSpawnedVehicle),
        missing = string.Join(", ", Scenes.FindAll<VehicleSpawner>().FindAll(place => place.GetPrefab() && !place.lastSpawnedVehicle).ConvertAll(place => place.typeToSpawn)),
        turrets = Scenes.FindAll<TurretSpawner>().Count(place => place.GetActiveTurret()),
    };
}
