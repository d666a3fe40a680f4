namespace Game;

public partial class Actor
{
    public Vector3 cachedPosition, cachedVelocity;
    public TargetType cachedTargetType;
    public Vehicle.ArmorRating cachedArmorRating;
    public bool cachedIsHighlighted;
    public float closestEnemyDistance = 9999, closestEnemyDistancePreShift = 9999;
    public bool makesProximityMovementNoise;

    /// <summary>Where the feet stood at the beginning of the frame.</summary>
    public virtual Vector3 Position() => cachedPosition;
    public virtual Vector3 CenterPosition() => cachedPosition + Vector3.UnitY;
    public virtual Vector3 Velocity() => cachedVelocity;
    public virtual TargetType GetTargetType() => cachedTargetType;
    public virtual bool CanBeDamagedBy(Weapon weapon) => weapon.projectileArmorRating >= cachedArmorRating;
    public float GetTargetSize() => seat && seat.vehicle ? seat.vehicle.targetSize : 1;

    public AiActorController.FocusType GetFocusType() =>
        !seat || !seat.vehicle ? AiActorController.FocusType.Infantry
        : seat.vehicle.isHuge ? AiActorController.FocusType.HugeVehicle : AiActorController.FocusType.Vehicle;

    public CapturePoint? GetCurrentCapturePoint() => ActorManager.GetActorData(this).GetCurrentCapturePoint();
    public bool CanCapturePoint() => !dead && (!seat || !seat.vehicle || seat.vehicle.canCapturePoints);
    public bool IsHighlighted() => !highlightAction.TrueDone();
    public bool IsHighPriorityTarget() => !isHighPriotityTargetAction.TrueDone();
    public bool HasScoreboardEntry() => scoreboardEntry;
    public float GetBonusSprintAmount() => 0;
    public Vector3 WeaponMuzzlePosition() => activeWeapon ? activeWeapon.CurrentMuzzle().Position : CenterPosition();
    public bool IsAiming() => aiming;

    /// <summary>Bots notice a highlighted soldier wherever he is.</summary>
    public void Highlight(float time = DEFAULT_HIGHLIGHT_TIME) => highlightAction.StartLifetime(time);
    public void MarkHighPriorityTarget(float duration) => isHighPriotityTargetAction.StartLifetime(duration);

    /// <summary>Ends a sweep over all enemies: what it found counts from now on.</summary>
    public void ShiftClosestEnemyDistance()
    {
        closestEnemyDistance = closestEnemyDistancePreShift;
        closestEnemyDistancePreShift = 9999;
    }

    public void UpdateCachedValues()
    {
        cachedPosition = Transform.Position;
        cachedVelocity = seat && seat.vehicle ? seat.vehicle.Velocity() : controller ? controller.Velocity() : Vector3.Zero;
        cachedTargetType = seat && seat.vehicle ? seat.vehicle.targetType
            : controller && controller.IsGroupedUp() ? TargetType.InfantryGroup : TargetType.Infantry;
        cachedArmorRating = seat && seat.vehicle && seat.enclosed ? seat.vehicle.armorDamagedBy : Vehicle.ArmorRating.SmallArms;
        cachedIsHighlighted = IsHighlighted();
    }
}
