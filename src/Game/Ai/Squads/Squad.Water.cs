namespace Game;

/// <summary>How squads cross water. Boats land their passengers on a beach, and amphibious vehicles choose between land and water.</summary>
public sealed partial class Squad
{
    private const float BOAT_LANDING_RUN_OUT = 6, DRIVE_OVER_LAND_CHANCE = 0.7f;

    public void MoveToSpawnPoint(SpawnPoint spawn)
    {
        var goal = spawn.RandomPositionInCaptureZone();
        if (HasSquadVehicle() && squadVehicle!.IsAmphibious() && PlanAmphibiousRoute(squadVehicle, spawn, goal) is { } route)
            IssueMovePathSegmentQueue(route);
        else if (HasSquadVehicle() && squadVehicle!.IsWatercraft() && spawn.landingZones.Count > 0)
            IssueMovePathSegmentQueue([Landing(Dice.Game.Pick(spawn.landingZones)), new(goal)]);
        else
            MoveTo(goal);
    }

    /// <summary>The part of a path on which a boat runs up the beach and everybody gets out.</summary>
    private static MovePathSegment Landing(LandingZone beach)
    {
        var place = beach.GetLandingPoint();
        var leg = new MovePathSegment(place) { exitVehicleOnComplete = true };
        leg.AppendNode(place + beach.Transform.Forward * BOAT_LANDING_RUN_OUT);
        return leg;
    }

    /// <summary>Plans the path of an amphibious vehicle across water: to a beach, over to the next one, and on to the goal.</summary>
    /// <returns>The parts of the path, or null if the vehicle can stay on land all the way.</returns>
    private List<MovePathSegment>? PlanAmphibiousRoute(Vehicle vehicle, SpawnPoint goal, Vector3 place)
    {
        var head = leader!.actor.Position();
        if (ActorManager.ClosestSpawnPoint(head) is not { IsAlive: true } from)
            return null;
        var swims = vehicle.IsInWater();
        if (!swims && (from == goal || SpawnPointNeighborManager.HasLandConnection(from, goal) && DrivesOverLand(from, goal)))
            return null;
        var exit = goal.landingZones.Count > 0 ? Dice.Game.Pick(goal.landingZones) : ActorManager.ClosestLandingZone(goal.Transform.Position);
        var entry = from.landingZones.Count > 0 ? Dice.Game.Pick(from.landingZones) : ActorManager.ClosestLandingZone(head);
        if (!exit || !entry)
            return null;
        var crossing = new MovePathSegment(exit.GetLandingPoint());
        crossing.ForceGraphType(PathfindingBox.Type.Boat);
        return swims ? [crossing, new(place)] : [new(entry.GetLandingPoint()), crossing, new(place)];
    }

    /// <summary>
    /// Whether an amphibious vehicle drives to the goal over land. Always true if it cannot swim there. If it could do both, chance decides,
    /// and it drives seven times out of ten.
    /// </summary>
    private static bool DrivesOverLand(SpawnPoint from, SpawnPoint goal) => from.landingZones.Count + goal.landingZones.Count == 0
        || !SpawnPointNeighborManager.HasWaterConnection(from, goal)
        || SpawnPointNeighborManager.IsConnectedByNavmesh(from, goal, PathfindingBox.Type.Car) && Dice.Game.Chance(DRIVE_OVER_LAND_CHANCE);
}
