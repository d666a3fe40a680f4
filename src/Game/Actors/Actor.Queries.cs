namespace Game;

/// <summary>What others ask about a soldier.</summary>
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

    /// <summary>Where the feet stood at the beginning of the frame.</summary>
    public virtual Vector3 Position() => cachedPosition;
    /// <summary>Of his spine, standing or lying.</summary>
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

    /// <summary>0 to 1: who was left in peace for long runs faster.</summary>
    public float GetBonusSprintAmount() => bonusSprintSpeedAction.TrueDone() ? 1 : Math.Clamp((bonusSprintSpeedAction.Ratio() - 0.75f) * 4, 0, 1);

    public Vector3 WeaponMuzzlePosition() => activeWeapon ? activeWeapon.CurrentMuzzle().PassingPosition : CenterPosition();
    public bool IsAiming() => aiming;

    /// <summary>Bots notice a highlighted soldier wherever he is, and the player finds him, or his vehicle, on the map.</summary>
    public void Highlight(float time = DEFAULT_HIGHLIGHT_TIME)
    {
        highlightAction.StartLifetime(time);
        if (seat && seat.vehicle)
            seat.vehicle.Highlight(time);
    }

    public void MarkHighPriorityTarget(float duration) => isHighPriotityTargetAction.StartLifetime(duration);

    /// <summary>Ends a sweep over all enemies: what it found counts from now on.</summary>
    public void ShiftClosestEnemyDistance()
    {
        closestEnemyDistance = closestEnemyDistancePreShift;
        closestEnemyDistancePreShift = 9999;
    }

    /// <summary>Once a frame, because registry, bots and weapons ask for these many times.</summary>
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
