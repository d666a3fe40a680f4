namespace Game;

/// <summary>
/// Looks for something that a guided weapon can follow: several times a second it scans a cone, holds on to the most suitable vehicle in
/// sight and counts until the lock is complete; it can mark a point on the ground as well.
/// </summary>
[ForAuthors("Weapons and shots")]
public sealed partial class TargetTracker : Component
{
    public enum LockType { Vehicle, Point, VehicleOrPoint }

    private const float BOTS_MAX_DOT_FOV = 0.95f, POINT_TARGET_MAX_DISTANCE = 99999;

    /// <summary>Degrees from edge to edge of the cone in which the tracker looks for vehicles.</summary>
    public float fieldOfView = 20;
    /// <summary>Number of scans in a second.</summary>
    public float scanFrequency = 5;
    /// <summary>Seconds of unbroken sight until the lock is complete.</summary>
    public float lockTime = 2;
    /// <summary>Whether the tracker works only while the player looks through the sights.</summary>
    public bool requireAim;
    /// <summary>Whether the weapon can fire only when the lock is complete.</summary>
    public bool requireLockToFire;
    /// <summary>Whether the tracker stops looking for vehicles while the weapon is put away.</summary>
    public bool onlyLockWhenWeaponIsEquipped = true;
    /// <summary>Whether the tracker of a mounted weapon looks where the gunner looks, not where the weapon points.</summary>
    public bool useMountedWeaponUserLook;
    public bool lockOntoEmptyVehicles;
    /// <summary>The angle in degrees, from edge to edge, of the cone in which the tracker can mark points on the ground.</summary>
    public float maxPointTargetAngle = 20;
    public LockType lockType;

    [State] public Weapon? weapon;
    /// <summary>The vehicle that the tracker holds on to, locked or not yet.</summary>
    [State] public Vehicle? vehicleTarget;
    [State] public Vector3 pointTarget, pointTargetLos;
    [State] public bool pointTargetIsInDotRange;
    /// <summary>
    /// Whether the tracker of a mounted weapon looks where the weapon points, not where the gunner looks. A short tap of the aim key sets
    /// this; aiming clears it.
    /// </summary>
    [State] public bool useDefaultForwardUserLook = true;

    private float dotFov, botDotFov, maxPointTargetDot;
    private Vector3 trackerOrigin, trackerDirection;
    private bool wasAiming;
    private TimedAction scanAction = new(0.2f), lockTargetAction = new(2), tapAimingAction = new(0.3f);

    private bool UseVehicleLock => lockType != LockType.Point;
    private bool UsePointTarget => lockType != LockType.Vehicle;

    public void OnEquip() => useDefaultForwardUserLook = true;
    public bool HasVehicleTarget() => vehicleTarget;
    public bool TargetIsLocked() => vehicleTarget && lockTargetAction.TrueDone();
    public bool HasPointTarget() => UsePointTarget;
    public bool PointTargetIsAvailable() => UsePointTarget && pointTargetIsInDotRange;
    public bool CanFire() => !requireLockToFire || UseVehicleLock && TargetIsLocked() || PointTargetIsAvailable();

    protected override void OnCreated()
    {
        weapon = GetInParents<Weapon>(includeInactive: true);
        if (!weapon)
        {
            Destroy();
            return;
        }
        weapon.targetTracker = this;
        dotFov = CosineOfHalf(fieldOfView);
        maxPointTargetDot = CosineOfHalf(maxPointTargetAngle);
        botDotFov = weapon.IsMountedWeapon() ? MathF.Min(dotFov, BOTS_MAX_DOT_FOV) : 0;
        scanAction.lifetime = 1 / scanFrequency;
        lockTargetAction.lifetime = lockTime;

        static float CosineOfHalf(float degrees) => MathF.Cos(degrees / 2 * Maths.DegreesToRadians);
    }

    protected override void OnFrame()
    {
        if (!weapon || !weapon.user || !scanAction.TrueDone())
            return;
        NoteAiming(weapon.UserIsAI() || weapon.user.activeWeapon == weapon && weapon.user.IsAiming());
        scanAction.Start();
        Scan(weapon.user);
    }

    protected override void OnLateFrame() => ShowSigns();

    private void NoteAiming(bool aims)
    {
        if (aims && !wasAiming)
            tapAimingAction.Start();
        if (aims)
            useDefaultForwardUserLook = false;
        else if (wasAiming)
            useDefaultForwardUserLook = !tapAimingAction.TrueDone();
        wasAiming = aims;
    }

    private void Scan(Actor user)
    {
        trackerOrigin = Transform.Position;
        trackerDirection = !weapon!.IsMountedWeapon() || useMountedWeaponUserLook && !useDefaultForwardUserLook ? user.controller.FacingDirection() : Transform.Forward;
        if (!VehicleTrackerIsEnabled())
        {
            vehicleTarget = null;
            lockTargetAction.Start();
        }
        else if (!CanSeeCurrentTarget())
        {
            vehicleTarget = FindNewTarget();
            lockTargetAction.Start();
        }
        if (vehicleTarget)
            vehicleTarget.MarkAsBeingLocked();
        if (UsePointTarget)
        {
            if (TrackerIsEnabled())
                pointTarget = FirstHit(trackerDirection.Normalized());
            UpdatePointTargetLOS();
        }
        if (!updatePositionIndicatorEveryFrame)
            UpdateTrackingPositionIndicator();
    }

    public bool VehicleTrackerIsEnabled() => UseVehicleLock && !(onlyLockWhenWeaponIsEquipped && !weapon!.unholstered) && TrackerIsEnabled();

    public bool TrackerIsEnabled() => weapon!.UserIsAI() ? weapon.user!.controller.HasSpottedTarget()
        : !requireAim || weapon.aiming || useMountedWeaponUserLook && useDefaultForwardUserLook;

    public bool CanSeeCurrentTarget() => vehicleTarget && !IsOwn(vehicleTarget) && CanSeeVehicle(vehicleTarget);

    public bool CanSeeVehicle(Vehicle vehicle)
    {
        if (vehicle.dead || vehicle.CountermeasuresAreActive())
            return false;
        var way = vehicle.targetLockPoint!.Position - trackerOrigin;
        return Vector3.Dot(way.Normalized(), trackerDirection) > (weapon!.UserIsAI() ? botDotFov : dotFov)
            && !Physics.Raycast(trackerOrigin, way.Normalized(), out _, way.Length(), Masks.Sight);
    }

    /// <summary>
    /// Checks whether the marked point still lies in the cone for points, and finds what the tracker sees first on the line to it.
    /// </summary>
    private void UpdatePointTargetLOS()
    {
        var way = (pointTarget - trackerOrigin).Normalized();
        pointTargetIsInDotRange = Vector3.Dot(way, Transform.Forward) > maxPointTargetDot;
        pointTargetLos = pointTargetIsInDotRange ? FirstHit(way) : pointTarget;
    }

    private Vector3 FirstHit(Vector3 direction) => Physics.Raycast(trackerOrigin, direction, out var hit, POINT_TARGET_MAX_DISTANCE, Masks.SightAndVehicles)
        ? hit.Point : trackerOrigin + direction * POINT_TARGET_MAX_DISTANCE;

    /// <summary>
    /// Limits a direction to at most <see cref="maxPointTargetAngle"/> degrees away from where the tracker points. This is twice as far as
    /// the cone for marking points reaches.
    /// </summary>
    public Vector3 ClampToMaxAngle(Vector3 direction) =>
        Vector3.Transform(Vector3.UnitZ, Maths.TurnTowards(Maths.Look(Transform.Forward), Maths.Look(direction), maxPointTargetAngle));
}
