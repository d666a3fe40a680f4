namespace Game;

/// <summary>
/// Gathers statistics of an aircraft for the Director: how long its bot went without a new goal or target, how far away it flew, and
/// whether it was shot down or crashed.
/// </summary>
internal sealed class FlightLog : Component
{
    private const float NEAR_ANOTHER = 25, RUNNING_POWER = 0.5f;

    private static int crashes, meetings, shotDown;
    private static float longestIdle, farthest;

    private Aircraft aircraft = null!;
    private Actor? lastTarget;
    private Vector3 lastGoal;
    private float busyAt;
    /// <summary>Whether the aircraft burns or has lost its pilot or its engine. If it crashes then, it counts as shot down.</summary>
    private bool isLost;

    public static void Watch(Aircraft aircraft)
    {
        if (!aircraft.Get<FlightLog>())
            aircraft.Object.Add(new FlightLog { aircraft = aircraft });
    }

    /// <summary>"flights": begins to watch all aircraft that soldiers fly.</summary>
    [Directed("flights")]
    private static void WatchAll() => MatchEvents.Listen<VehicleBoarded>(Audience.Watchers, it =>
    {
        if (it.Vehicle is Aircraft { IsAlive: true } aircraft && it.Seat.IsDriverSeat())
            Watch(aircraft);
    });

    protected override void OnStarted() => busyAt = Clock.Time;

    protected override void OnFrame()
    {
        if (aircraft.dead)
        {
            NoteEnd();
            Destroy();
            return;
        }
        isLost = aircraft.burning || !aircraft.HasDriver() || aircraft.engine.power < RUNNING_POWER;
        if (aircraft.Driver() is not { IsAlive: true, controller: AiActorController { IsAlive: true } mind })
            return;
        if (mind.shooting.fire || mind.target != lastTarget || mind.flightTargetPosition != lastGoal || mind.signalPassengersEnterAircraft)
            (lastTarget, lastGoal, busyAt) = (mind.target, mind.flightTargetPosition, Clock.Time);
        longestIdle = MathF.Max(longestIdle, Clock.Time - busyAt);
        farthest = MathF.Max(farthest, aircraft.Transform.Position.ToGround().Length());
    }

    private void NoteEnd()
    {
        var place = aircraft.Transform.Position;
        var cause = "shot down";
        if (isLost)
            shotDown++;
        else if (Scenes.FindAll<Aircraft>().Exists(other => other != aircraft && Vector3.Distance(other.Transform.Position, place) < NEAR_ANOTHER))
            (meetings, cause) = (meetings + 1, "met another");
        else
            (crashes, cause) = (crashes + 1, "flew into the ground");
        Log.Info($"{aircraft.Name} {cause} at {place}, {aircraft.Velocity()}");
    }

    [Reported("flights")]
    private static object State => new { flying = Scenes.FindAll<FlightLog>().Count, crashes, meetings, shotDown, longestIdle, farthest };

    [ResetsStatics]
    private static void Reset() => (crashes, meetings, shotDown, longestIdle, farthest) = (0, 0, 0, 0, 0);
}
