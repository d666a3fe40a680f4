namespace Game;

/// <summary>A task: blow up a locked vehicle. The player does it himself or sends one of his men.</summary>
public sealed class DestroyScenario : SpecOpsScenario
{
    private const int ORDER_RAY_MASK = 1 << Vehicle.LAYER;
    private const float ORDER_RAY_LENGTH = 10000, DISTANCE_TO_HULL = 2, UNTOUCHED_HEALTH = 0.9f, THROW_HEIGHT = 1;
    /// <summary>
    /// How many metres behind the hull's surface the mate aims. A charge that falls just short of the hull lies on the ground and does little
    /// harm.
    /// </summary>
    private const float INTO_HULL = 0.7f;

    public Vehicle targetVehicle = null!;
    /// <summary>The mate who is on his way with a charge.</summary>
    private AiActorController? destroyOrderAi;
    private Vector3 destroyOrderPlantPoint, destroyOrderGotoPosition;
    private bool destroyOrderHasPlanted;
    private TimedAction getObjectivePathAction = new(1), waitAfterPlantingAction = new(0.5f);

    public static bool IsHighValueType(VehicleSpawner.VehicleSpawnType type) => type is VehicleSpawner.VehicleSpawnType.Tank or VehicleSpawner.VehicleSpawnType.AttackHelicopter
        or VehicleSpawner.VehicleSpawnType.AttackBoat or VehicleSpawner.VehicleSpawnType.BomberPlane or VehicleSpawner.VehicleSpawnType.TransportHelicopter or VehicleSpawner.VehicleSpawnType.Apc;

    public override void Initialize(SpecOpsMode mode, SpawnPoint point)
    {
        // The vehicle comes before the guards: if there is none, no guards may be left behind.
        if (GetTargetSpawner(point) is not { IsAlive: true } spawner || spawner.SpawnVehicle() is not { IsAlive: true } vehicle)
            throw new InvalidOperationException("Could not spawn vehicle for DestroyScenario");
        targetVehicle = vehicle;
        base.Initialize(mode, point);
        vehicle.isLocked = true;
        var marker = vehicle.squadOrderPoint = OrderManager.CreateOrderPoint(vehicle.Transform, SquadOrderPoint.ObjectiveType.Custom, "textures/screens/signs/bomb");
        marker.targetText = string.Format(GameManager.Localized("安放炸药（{0} 秒）", "PLANT EXPLOSIVE ({0}s)"), SpecOpsMode.SABOTAGE_VEHICLE_C4_TIMER);
        marker.OnIssue = OnIssuePlantExplosiveOrder;
        var name = multiLangConst.GetValue(vehicle.name);
        objective = ObjectiveUi.CreateObjective(GameManager.Localized($"摧毁{name}", $"Destroy {name}"), vehicle.targetLockPoint ? vehicle.targetLockPoint : vehicle.Transform);
    }

    public override bool IsCompletedTest() => targetVehicle.dead;
    public override bool DetectionTest() => targetVehicle.health < UNTOUCHED_HEALTH * targetVehicle.maxHealth;

    public override void Update()
    {
        base.Update();
        if (destroyOrderAi is not { IsAlive: true, actor.dead: false } planter)
        {
            destroyOrderAi = null;
            return;
        }
        if (targetVehicle.dead && !destroyOrderHasPlanted)
        {
            Release(planter);       // somebody else was quicker
            planter.CancelPath();
            return;
        }
        if (planter.HasPath() || !getObjectivePathAction.TrueDone())
            return;
        if (!destroyOrderHasPlanted)
        {
            SpawnC4(planter.actor);
            destroyOrderHasPlanted = true;
            waitAfterPlantingAction.Start();
        }
        else if (waitAfterPlantingAction.TrueDone())
        {
            Release(planter);
        }
    }

    private void Release(AiActorController planter)
    {
        planter.ReleaseDefaultMovementOverride();
        destroyOrderAi = null;
    }

    internal override void Finish(Squad squad)
    {
        if (specOps.C4IsReady())
            OnIssuePlantExplosiveOrder();
    }

    public bool CanIssuePlantExplosiveOrder()
    {
        if (!targetVehicle.dead && specOps.C4IsReady())
            return destroyOrderAi is not { IsAlive: true, actor.dead: false } && specOps.attackerSquad.aiMembers.Count > 0;
        specOps.dialog.OnC4OrderCannotComply();
        return false;
    }

    /// <summary>Sends the nearest mate to the side of the vehicle that faces him.</summary>
    private void OnIssuePlantExplosiveOrder()
    {
        if (!CanIssuePlantExplosiveOrder())
            return;
        var target = targetVehicle.rigidbody ? targetVehicle.GetWorldCenterOfMass() : targetVehicle.Transform.Position;
        var planter = specOps.attackerSquad.aiMembers.MinBy(bot => Vector3.Distance(bot.actor.Position(), target))!;
        var way = (target - planter.actor.Position()).ToGround().Normalized();
        (destroyOrderGotoPosition, destroyOrderPlantPoint) = (target - way * targetVehicle.GetAvoidanceCoarseRadius(), target);
        if (Physics.Raycast(destroyOrderGotoPosition, way, out var hull, ORDER_RAY_LENGTH, ORDER_RAY_MASK))
            (destroyOrderGotoPosition, destroyOrderPlantPoint) = (hull.Point - DISTANCE_TO_HULL * way, hull.Point + INTO_HULL * way);
        destroyOrderGotoPosition = PathfindingManager.NearestOnFoot(planter.actor.Position(), destroyOrderGotoPosition);     // a boat may lie away from the shore
        destroyOrderAi = planter;
        destroyOrderHasPlanted = false;
        planter.OverrideDefaultMovement();
        planter.LeaveVehicle(isMovementOverride: true);
        planter.Goto(destroyOrderGotoPosition, isMovementOverride: true);
        getObjectivePathAction.Start();
    }

    /// <summary>Throws the charge in an arc whose top is one metre above the thrower or the target, whichever is higher.</summary>
    private void SpawnC4(Actor planter)
    {
        var from = planter.CenterPosition();
        var charge = specOps.SpawnC4(from, SMath.LookRotationRespectUp(destroyOrderPlantPoint - from, Vector3.UnitY), targetVehicle, planter);
        var gravity = charge.configuration.gravityMultiplier * Physics.Gravity.Y;
        var height = MathF.Max(from.Y, destroyOrderPlantPoint.Y) + THROW_HEIGHT - from.Y;
        var speed = MathF.Sqrt(-2 * gravity * height);
        charge.velocity = Mortar.CalculateProjectileVelocity(from, destroyOrderPlantPoint, height, -speed / gravity, speed, gravity);
    }

    private static VehicleSpawner? GetTargetSpawner(SpawnPoint point) =>
        point.vehicleSpawners.OrderByDescending(static spawner => IsHighValueType(spawner.typeToSpawn)).FirstOrDefault();
}
