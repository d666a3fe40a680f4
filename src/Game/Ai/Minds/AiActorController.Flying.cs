namespace Game;

/// <summary>What other code sets and asks about a bot who flies. The flying itself is done by his <see cref="Pilot"/>.</summary>
public sealed partial class AiActorController
{
    /// <summary>The bot's controls in the air: yaw, throttle, roll and pitch, positive to the right and nose down.</summary>
    [State] public Vector4 aircraftInput;
    /// <summary>The controls that a script sets in the bot's place; null when none does.</summary>
    [State] public Vector4? stick;
    [State] public bool hasFlightTargetPosition;
    /// <summary>Where the bot was sent, or else where he got into the aircraft. He circles there until he is sent elsewhere.</summary>
    [State] public Vector3 flightTargetPosition;
    /// <summary>Metres above the ground at which the bot cruises.</summary>
    [State] public float targetFlightHeight;
    /// <summary>Whether the bot flies so low that others can get in.</summary>
    [State] public bool signalPassengersEnterAircraft;
    internal Pilot? pilot;
    private TimedAction countermeasureReactAction = new(1);

    public bool IsFlying() => pilot is not null;

    public override Vector4 HelicopterInput() => stick ?? aircraftInput;
    public override Vector4 AirplaneInput() => stick ?? aircraftInput;
    public override bool Countermeasures() => IsHunted && countermeasureReactAction.TrueDone();

    private bool IsHunted => actor.IsDriver() && actor.seat!.vehicle!.IsBeingTrackedByMissile();

    /// <summary>
    /// Keeps restarting the countdown of the bot's reaction time until a missile follows him. He throws flares once it has run out.
    /// </summary>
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
