namespace Game;

/// <summary>What a demo can say to pilots, and see of them.</summary>
internal static class DirectedFlying
{
    /// <summary>"fly Tom 0 1 0 -0.3": yaw, throttle, roll and pitch, until told otherwise; positive to the right and nose down.</summary>
    [Directed("fly")]
    private static void Fly(string name, float yaw, float throttle, float roll, float pitch) =>
        ((AiActorController)DirectedSoldiers.Find(name).controller).flying = new Vector4(yaw, throttle, roll, pitch);

    /// <summary>By the names of their objects.</summary>
    [Reported("aircraft")]
    private static Dictionary<string, object> All => Scenes.FindAll<Aircraft>().DistinctBy(aircraft => aircraft.Name).ToDictionary(aircraft => aircraft.Name, aircraft => (object)new
    {
        aircraft.altitude, aircraft.isAirborne, climb = aircraft.Velocity().Y, nose = -Maths.WrapAngle(aircraft.Transform.Angles.X), bank = -Maths.WrapAngle(aircraft.Transform.Angles.Z),
    });
}
