namespace Game;

/// <summary>Lets a script hold the wheel of whoever drives.</summary>
internal static class DirectedDriving
{
    /// <summary>"steer Tom 0.5 1": half to the right at full throttle, until told otherwise.</summary>
    [Directed("steer")]
    private static void Steer(string name, float right, float ahead) => ((AiActorController)DirectedSoldiers.Find(name).controller).steering = new Vector2(right, ahead);

    /// <summary>"wound Jeep 300": as much harm as a shot would do; less than 0 mends.</summary>
    [Directed("wound")]
    private static void Wound(string vehicle, float amount)
    {
        var target = Scenes.FindAll<Vehicle>().Find(it => it.Name == vehicle);
        if (!target)
            throw new ArgumentException($"there is no vehicle {vehicle}");
        if (amount < 0)
            target.Repair(-amount);
        else
            target.Damage(null, amount);
    }

    /// <summary>By the names of their objects: how they stand and move.</summary>
    [Reported("vehicle")]
    private static Dictionary<string, object> All => Scenes.FindAll<Vehicle>().DistinctBy(vehicle => vehicle.Name).ToDictionary(vehicle => vehicle.Name, vehicle => (object)new
    {
        position = vehicle.Transform.Position, yaw = Maths.WrapAngle(vehicle.Transform.Angles.Y), speed = vehicle.LocalVelocity().Z * 3.6f, upright = vehicle.Transform.Up.Y,
        vehicle.health, vehicle.burning, vehicle.dead, team = vehicle.ownerTeam,
    });
}
