namespace Game;

/// <summary>What others ask of a bot in the air. His <see cref="Pilot"/> flies for him.</summary>
public sealed partial class AiActorController
{
    /// <summary>Yaw, throttle, roll and pitch as he holds them, positive to the right and nose down.</summary>
    [State] public Vector4 aircraftInput;
    /// <summary>Scripts may hold the stick for him, whatever he thinks of it.</summary>
    [State] public Vector4? stick;
    [State] public bool hasFlightTargetPosition;
    /// <summary>Where he was sent, or else took the stick; he circles there until he is sent elsewhere.</summary>
    [State] public Vector3 flightTargetPosition;
    /// <summary>Metres above ground at which he cruises.</summary>
    [State] public float targetFlightHeight;
    /// <summary>He is low enough for others to get in.</summary>
    [State] public bool signalPassengersEnterAircraft;
    internal Pilot? pilot;
    private TimedAction countermeasureReactAction = new(1);

    public bool IsFlying() => pilot is not null;

    public override Vector4 HelicopterInput() => stick ?? aircraftInput;
    public override Vector4 AirplaneInput() => stick ?? aircraftInput;
    public override bool Countermeasures() => IsHunted && countermeasureReactAction.TrueDone();

    private bool IsHunted => actor.IsDriver() && actor.seat!.vehicle!.IsBeingTrackedByMissile();

    /// <summary>Notices a missile, for which he needs a moment.</summary>
    private void WatchMissiles()
    {
        if (!IsHunted)
            countermeasureReactAction.StartLifetime(Dice.Game.Range(PARAMETERS.MISSILE_LAUNCH_COUNTERMEASURE_TIME_MIN, PARAMETERS.MISSILE_LAUNCH_COUNTERMEASURE_TIME_MAX));
    }

    private void TakeStick(Seat seat)
    {
        PutDownStick();
        flightTargetPosition = seat.Transform.Position;
        if (seat.IsDriverSeat())
            pilot = seat.vehicle switch
            {
                Helicopter helicopter => new HelicopterPilot(this, helicopter),
                Plane plane => new PlanePilot(this, plane),
                _ => null,
            };
    }

    private void PutDownStick()
    {
        pilot = null;
        aircraftInput = default;
        hasFlightTargetPosition = signalPassengersEnterAircraft = false;
    }

    internal void FlyTo(Vector3 destination)
    {
        (flightTargetPosition, hasFlightTargetPosition) = (destination, true);
        wayfinding.lastGotoPoint = destination;
    }
}
