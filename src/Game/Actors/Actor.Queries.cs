namespace Game;

/// <summary>Answers questions about a soldier, such as where he is and how fast he can run.</summary>
public partial class Actor
{
    private const float BONUS_SPRINT_SPEED_CHARGE_TIME = 25, BONUS_SPRINT_SPEED_CHARGE_TIME_SPAWNED = 3;

    [State] public Vector3 cachedPosition, cachedVelocity;
    public TargetType cachedTargetType;
    public Vehicle.ArmorRating cachedArmorRating;
    public bool cachedIsHighlighted;
    public float closestEnemyDistance = 9999, closestEnemyDistancePreShift = 9999;
    private TimedAction bonusSprintSpeedAction = new(10);
    public TimedAction highlightAction = new(DEFAULT_HIGHLIGHT_TIME), isHighPriotityTargetAction = new(10);

    /// <summary>Where the soldier's feet were at the beginning of the frame.</summary>
    public virtual Vector3 Position() => cachedPosition;
    /// <summary>The position of the soldier's spine, whether he stands or lies.</summary>
    public virtual Vector3 CenterPosition() => ragdoll.HumanBoneTransformActive(HumanBone.Spine).Position;
    public virtual Vector3 Velocity() => cachedVelocity;
    public virtual TargetType GetTargetType() => cachedTargetType;
    public virtual bool CanBeDamagedBy(Weapon weapon) => weapon.projectileArmorRating >= cachedArmorRating;
    public float GetTargetSize() => seat && seat.vehicle ? seat.vehicle.targetSize : 0;

    public AiActorController.FocusType GetFocusType() =>
        !seat || !seat.vehicle ? AiActorController.FocusType.Infantry
        : seat.vehicle.isHuge ? AiActorController.FocusType.HugeVehicle : AiActorController.FocusType.Vehicle;

    public CapturePoint? GetCurrentCapturePoint() => ActorManager.GetActorData(this).GetCurrentCapturePoint();
    public bool CanCapturePoint() => !seat || !seat.vehicle || seat.vehicle.canCapturePoints;
    public bool IsHighlighted() => !highlightAction.TrueDone();
    public bool IsHighPriorityTarget() => !isHighPriotityTargetAction.TrueDone();

    /// <summary>
    /// How much of the extra speed for running the soldier has, from 0 to 1. He gains it when he was not hit, did not fall and did not fire for
    /// a long time.
    /// </summary>
    public float GetBonusSprintAmount() => bonusSprintSpeedAction.TrueDone() ? 1 : Math.Clamp((bonusSprintSpeedAction.Ratio() - 0.75f) * 4, 0, 1);

    public Vector3 WeaponMuzzlePosition() => activeWeapon ? activeWeapon.CurrentMuzzle().PassingPosition : CenterPosition();
    public bool IsAiming() => aiming;

    /// <summary>Makes the soldier stand out for a time: bots notice him wherever he is, and the map shows him, or his vehicle, to the player.</summary>
    public void Highlight(float time = DEFAULT_HIGHLIGHT_TIME)
    {
        highlightAction.StartLifetime(time);
        if (seat && seat.vehicle)
            seat.vehicle.Highlight(time);
    }

    public void MarkHighPriorityTarget(float duration) => isHighPriotityTargetAction.StartLifetime(duration);

    /// <summary>
    /// Called when a search for the nearest enemy has gone through all enemies: the distance that it has found counts from now on, and the next
    /// search begins.
    /// </summary>
    public void ShiftClosestEnemyDistance()
    {
        closestEnemyDistance = closestEnemyDistancePreShift;
        closestEnemyDistancePreShift = 9999;
    }

    /// <summary>Computes values that the registry, bots and weapons need many times in a frame.</summary>
    public void UpdateCachedValues()
    {
        var vehicle = seat ? seat.vehicle : null;
        var isLying = ragdoll.IsRagdoll();
        cachedPosition = isLying ? ragdoll.Position() : Transform.Position;
        cachedVelocity = vehicle ? vehicle.Velocity() : isLying ? ragdoll.Velocity() : controller.Velocity();
        cachedTargetType = vehicle ? vehicle.targetType : controller.IsGroupedUp() ? TargetType.InfantryGroup : TargetType.Infantry;
        cachedArmorRating = vehicle && seat!.enclosed ? vehicle.armorDamagedBy : Vehicle.ArmorRating.SmallArms;
        cachedIsHighlighted = IsHighlighted();
    }
}
