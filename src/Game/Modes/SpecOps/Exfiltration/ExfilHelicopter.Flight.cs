namespace Game;

/// <summary>The helicopter with its crew, and how it flies safely: it must not end up on a roof or in the sea.</summary>
public sealed partial class ExfilHelicopter
{
    private const float LIFT_WHEN_UPSIDE_DOWN = 10, LIFT_OUT_OF_WATER = 5;

    /// <summary>
    /// Makes the helicopter. Returns whether it is the team's own transport helicopter; the default one comes if that has no room for the
    /// squad.
    /// </summary>
    private bool SpawnHelicopter(Vector3 position, Vector3 from)
    {
        var own = VehicleSpawner.GetPrefab(specOps.attackingTeam, VehicleSpawner.VehicleSpawnType.TransportHelicopter);
        var isOwn = CustomHelicopterPrefabIsValid(own);
        SceneObject template = isOwn ? own! : specOps.exfilHelicopterPrefab!;
        if (!isOwn)
            GameManager.SetupVehiclePrefab(template);       // vehicles are set up for a side when it gets them, and no side has this one
        helicopter = template.Copy(null, position, SMath.LookRotationRespectUp(-from, Vector3.UnitY)).GetInChildren<Helicopter>()!;
        helicopter.isInvulnerable = true;
        helicopter.canBeTakenOverByPlayerSquad = helicopter.allowPlayerSeatChange = helicopter.allowPlayerSeatSwap = false;
        foreach (var seat in helicopter.seats)
            seat.allowUnderwater = true;
        return isOwn;
    }

    private bool CustomHelicopterPrefabIsValid(SceneObject? template)
    {
        if (!template || template == specOps.exfilHelicopterPrefab || template.GetInChildren<Helicopter>(includeInactive: true) is not { IsAlive: true } found)
            return false;
        var passengers = found.seats.Skip(1).Count(static seat => !seat.HasAnyMountedWeapons());
        Log.Info($"Found passenger seats: {passengers}");
        return passengers >= specOps.attackerSquad.members.Count;
    }

    private Actor SpawnCrew(Seat seat, Vector3 place)
    {
        var actor = ActorManager.CreateAIActor(specOps.attackingTeam);
        actor.SpawnAt(place, Quaternion.Identity);
        actor.EnterSeat(seat, kickOutOccupant: false);
        actor.isInvulnerable = actor.isIgnored = true;
        ((AiActorController)actor.controller).modifier.canJoinPlayerSquad = false;
        actor.SetModelSkin(ActorManager.instance.defaultActorSkin);
        return actor;
    }

    private void Fly(float height, float speed) => (pilotAi.targetFlightHeight, pilotAi.modifier.vehicleTopSpeedMultiplier) = (height, speed);

    private void HoldHeight(Helicopter flying)
    {
        flying.Transform.Position = flying.Transform.Position with { Y = altitudeLimit };
        flying.rigidbody!.Velocity = flying.rigidbody.Velocity.ToGround();
    }

    private void RecoverFromAccidents(Helicopter flying)
    {
        if (flying.Lies)
            PutUpright(flying, flying.Transform.Position + LIFT_WHEN_UPSIDE_DOWN * Vector3.UnitY);
        else if (flying.seats.Exists(static seat => WaterLevel.IsInWater(seat.Transform.Position)))
            PutUpright(flying, landingPosition + LIFT_OUT_OF_WATER * Vector3.UnitY);
    }

    private static void PutUpright(Helicopter flying, Vector3 place)
    {
        flying.Transform.SetPlace(place, SMath.LookRotationRespectUp(flying.Transform.Forward.ToGround(), Vector3.UnitY));
        flying.rigidbody!.Velocity = flying.rigidbody.AngularVelocity = Vector3.Zero;
    }
}
