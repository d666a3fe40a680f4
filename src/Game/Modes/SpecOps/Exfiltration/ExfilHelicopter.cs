/*
 * Flies a helicopter to a landing place, takes the attackers aboard and leaves with them.
 * StartExfiltration has to come first: it sets the flight height, spawns helicopter and crew and
 * gives the crew's squad its order. Update then moves through the stages: keep height, slow down,
 * land, board, depart. The stage is held in onApproach, the squad's scriptedLanding and
 * isCompleted.
 */
namespace Game;

/// <summary>
/// The helicopter that fetches the squad when it cannot walk home: it comes from far behind the landing place, waits until all survivors sit
/// in it, and leaves.
/// </summary>
public sealed partial class ExfilHelicopter(SpecOpsMode specOps)
{
    public const float TARGET_MIN_DISTANCE = 100, TARGET_MAX_DISTANCE = 300, SPAWN_DISTANCE = 1500, FLIGHT_ALTITUDE = 80, FLIGHT_ALTITUDE_APPROACH = 40;
    private const float APPROACH_RANGE = 300, START_LANDING_RANGE = 40, START_LANDING_EXTRAPOLATION_TIME = 3, APPROACH_SPEED = 0.6f, FAR_AWAY = 5000, STANDS_STILL = 0.5f, CREW_OFFSET = 20;
    private const int N_CREW_DEFAULT_HELICOPTER = 4;

    public Helicopter? helicopter;
    private Squad squad = null!;
    private AiActorController pilotAi = null!;
    private Vector3 landingPosition;
    /// <summary>The height below which the helicopter never flies until it has almost arrived.</summary>
    private float altitudeLimit;
    private bool onApproach, isCompleted;

    internal Vector3 WaitingPlace => landingPosition;
    /// <summary>
    /// The helicopter is tested first because squad is null until StartExfiltration has run. Low
    /// speed counts only during a scripted landing, so a slow moment on the way is not taken for a
    /// touchdown.
    /// </summary>
    internal bool HasLanded => helicopter && squad.scriptedLanding && helicopter.Velocity().Length() < STANDS_STILL;

    public void StartExfiltration(Vector3 landingPoint)
    {
        landingPosition = landingPoint;
        var beyond = (landingPoint - specOps.attackerSquad.leader!.actor.Position()).ToGround();
        // The helicopter comes from the side of the landing place that faces away from the leader.
        // If he stands right on it, beyond is zero and the random unit vector alone gives the
        // direction.
        var from = (2 * beyond + Dice.Game.InsideSphere.ToGround().Normalized()).Normalized();
        var start = landingPoint + SPAWN_DISTANCE * from;
        // LowestHeight ignores the height of both ends when it casts its rays, so start gets its
        // own only afterwards: an obstacle at 120 m makes both the limit and the starting height
        // 160 m.
        altitudeLimit = FlightCorridor.LowestHeight(start, landingPoint) + FLIGHT_ALTITUDE_APPROACH;
        start.Y = altitudeLimit;
        var isOwn = SpawnHelicopter(start, from);
        var crew = new List<Actor>();
        // With isOwn, only the driver and the gunners are spawned and the other seats stay free
        // for the squad. Otherwise the first four seats are filled, and the slice throws if there
        // are fewer.
        foreach (var seat in isOwn ? helicopter!.seats.FindAll(static seat => seat.IsDriverSeat() || seat.HasAnyMountedWeapons()) : helicopter!.seats[..N_CREW_DEFAULT_HELICOPTER])
            crew.Add(SpawnCrew(seat, start + CREW_OFFSET * Vector3.UnitX));
        pilotAi = (AiActorController)helicopter.Driver()!.controller;
        squad = new Squad(crew, null, FlyTo(landingPosition), helicopter) { allowRequestNewOrders = false, allowAutoLeaveVehicle = false };
        Fly(FLIGHT_ALTITUDE, 1);
        ObjectiveUi.CreateObjective(GameManager.Localized("撤离", "Exfiltrate"), landingPosition + Vector3.UnitY);
        ObjectiveUi.SortEntries();
    }

    public void Update()
    {
        if (!helicopter)
            return;
        RecoverFromAccidents(helicopter);
        // Keeps the approach and the boarding from starting again once the landing has been
        // cancelled for the departure.
        if (isCompleted)
            return;
        if (!onApproach && helicopter.Transform.Position.Y < altitudeLimit)
            HoldHeight(helicopter);
        if (!squad.scriptedLanding)
            Approach(helicopter);
        if (helicopter.playerIsInside && FpsActorController.instance is { IsAlive: true } player)
        {
            player.allowExitVehicle = false;
            player.actor.isInvulnerable = true;
        }
        else if (!GameManager.IsSpectating() || !HasLanded)
        {
            return;
        }
        CallIn(helicopter);
        if (AllAttackersPickedUp())
            CompleteExfiltration();
    }

    /// <summary>Calls the whole squad to the helicopter: whoever has another order, or sits in another vehicle, drops that and comes.</summary>
    private void CallIn(Helicopter waiting)
    {
        // Update repeats this call, so a bot already bound for this helicopter is skipped and does
        // not get the same order again.
        foreach (var bot in specOps.attackerSquad.aiMembers)
            if (bot.targetVehicle != waiting)
                bot.GotoAndEnterVehicle(waiting);
    }

    private void Approach(Helicopter flying)
    {
        // Measures from where the helicopter will be in three seconds, so that a fast one reacts
        // earlier. At 30 m/s towards the place and 120 m away, the result is 30 m, which is below
        // 40 and starts the landing.
        var distance = (flying.Transform.Position + START_LANDING_EXTRAPOLATION_TIME * flying.Velocity() - landingPosition).ToGround().Length();
        if (distance < APPROACH_RANGE && !onApproach)
        {
            onApproach = true;
            Fly(FLIGHT_ALTITUDE_APPROACH, APPROACH_SPEED);
        }
        if (distance >= START_LANDING_RANGE)
            return;
        squad.LandAtPosition(landingPosition);
        specOps.dialog.OnExfiltrationTouchdown();
    }

    private bool AllAttackersPickedUp() => specOps.attackerSquad.members.TrueForAll(member => member.actor.seat && member.actor.seat.vehicle == helicopter);

    private void CompleteExfiltration()
    {
        isCompleted = true;
        squad.CancelLanding();
        squad.AssignOrder(FlyTo(landingPosition + FAR_AWAY * Dice.Game.InsideSphere.ToGround().Normalized()));
        specOps.OnExfiltrationLiftOff();
    }

    private static Order FlyTo(Vector3 place)
    {
        var order = new Order(Order.OrderType.Move, null!, null, enabled: true);
        order.SetOverrideTargetPosition(place);
        return order;
    }
}
