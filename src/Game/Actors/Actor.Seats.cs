namespace Game;

/// <summary>Getting in and out of vehicles.</summary>
public partial class Actor
{
    /// <summary>None on foot.</summary>
    [State] public Seat? seat;
    public TimedAction cannotEnterVehicleAction = new(1);

    public bool IsSeated() => seat;
    public bool IsDriver() => seat && seat.IsDriverSeat();
    public bool IsPassenger() => seat && !seat.IsDriverSeat();
    /// <summary>His hands belong to the vehicle.</summary>
    public bool ControllingVehicle() => seat && !seat.CanUsePersonalWeapons();

    public bool CanEnterSeat()
    {
        if (dead || ladder || seat || !cannotEnterVehicleAction.TrueDone())
            return false;
        return !fallenOver || !justFellNaturallyAction.TrueDone() || IsSwimming();
    }

    /// <summary>Takes the first free seat.</summary>
    public bool EnterVehicle(Vehicle vehicle)
    {
        if (vehicle.isLocked)
            return false;
        if (seat)
        {
            if (seat.vehicle == vehicle)
                return true;
            LeaveSeat(forcedByFallingOver: false);
        }
        return CanEnterSeat() && vehicle.seats.Find(place => !place.IsOccupied()) is { IsAlive: true } free && EnterSeat(free, kickOutOccupant: false);
    }

    public bool EnterSeat(Seat target, bool kickOutOccupant)
    {
        if (!target || !target.Object.IsActive || target.vehicle is not { IsAlive: true } vehicle || vehicle.isLocked
            || vehicle.ownerTeam >= 0 && vehicle.ownerTeam != team)
            return false;
        climbObstacleAction.Stop();
        if (fallenOver)
            InstantGetUp();
        CutParachutes();
        if (vehicle.dead)
            return false;
        var former = target.occupant;
        if (former)
        {
            if (!kickOutOccupant || !vehicle.allowPlayerSeatSwap)
                return false;
            former.LeaveSeat(forcedByFallingOver: false);
        }
        SitDown(target);
        if (former && !former.EnterVehicle(vehicle) && former.controller is AiActorController homeless)
            homeless.CreateRougeSquad();
        return true;
    }

    private void SitDown(Seat target)
    {
        animator.SetInteger("seated type", (int)target.animation);
        target.SetOccupant(this);
        Transform.SetParent(target.Transform, keepPlace: false);
        Transform.ResetLocal();
        seat = target;
        controller.StartSeated(target);
        if (!target.CanUsePersonalWeapons())
            HolsterActiveWeapon();
        if (target.HasAnyMountedWeapons())
            Unholster(target.weapons[0]);
        if (target.HasHandIkTargets())
        {
            (ik.handTargetL, ik.handTargetR) = (target.handTargetL, target.handTargetR);
            ik.SetHandIkEnabled(target.handTargetL, target.handTargetR);
        }
        SetLayer(hitboxColliders, Hitbox.SEATED_LAYER);
        SetLayer(ragdollColliders, Hitbox.SEATED_LAYER);
        ForceStance(Stance.Stand);
    }

    public void LeaveSeat(bool forcedByFallingOver)
    {
        if (!seat)
            return;
        var left = seat;
        var exit = left.Transform.ToWorldPoint(left.exitOffset);
        var facing = Maths.Look(left.Transform.Forward.ToGround());
        if (left.HasAnyMountedWeapons() && activeWeapon == left.activeWeapon)
            HolsterActiveWeapon();
        left.OccupantLeft();
        seat = null;
        ForceStance(Stance.Stand);
        Transform.SetParent(originalParent);
        Transform.LocalScale = Vector3.One;
        if (originalParent)
            Transform.LocalRotation = Quaternion.Identity;
        controller.EndSeated(left, exit, facing, forcedByFallingOver);
        Transform.SetPlace(exit, facing);
        ik.SetHandIkEnabled(false, false);
        if (!activeWeapon && HasWeaponInSlot(activeWeaponSlot))
            SwitchWeapon(activeWeaponSlot);
        else if (!activeWeapon)
            SwitchToFirstAvailableWeapon();
        cannotEnterVehicleAction.Start();
        Run(ReactivateCollisionsWith(!left.enclosed, left.vehicle));
    }

    /// <summary>His body must not burst out of the vehicle that he has just left.</summary>
    public IEnumerator<Wait> ReactivateCollisionsWith(bool forceEnableRagdollCollisionInstantly, Vehicle? vehicle)
    {
        var isAtOnce = forceEnableRagdollCollisionInstantly || !vehicle || vehicle.Velocity().LengthSquared() < 1;
        if (isAtOnce)
            SetLayer(ragdollColliders, Hitbox.RAGDOLL_LAYER);
        yield return Wait.Seconds(0.5f);
        if (seat && seat.vehicle == vehicle)
            yield break;
        SetLayer(hitboxColliders, Hitbox.LAYER);
        if (!isAtOnce)
            SetLayer(ragdollColliders, Hitbox.RAGDOLL_LAYER);
    }

    public bool SwitchSeat(int targetSeat, bool swapIfOccupied)
    {
        if (!seat || seat.vehicle is not { IsAlive: true, allowPlayerSeatChange: true } vehicle || targetSeat < 0 || targetSeat >= vehicle.seats.Count)
            return false;
        var (from, to) = (seat, vehicle.seats[targetSeat]);
        var other = to.occupant;
        if (other && !(swapIfOccupied && vehicle.allowPlayerSeatSwap))
            return false;
        LeaveSeat(forcedByFallingOver: false);
        if (other)
        {
            other.LeaveSeat(forcedByFallingOver: false);
            other.EnterSeat(from, kickOutOccupant: false);
        }
        EnterSeat(to, kickOutOccupant: false);
        return true;
    }

    /// <summary>He turns on his seat to where he looks, as far as it lets him.</summary>
    private void UpdateSeatedDirection(Seat place)
    {
        ResetParachuteCountdown();
        var direction = 0;
        if (place.CanUsePersonalWeapons())
        {
            var look = place.Transform.ToLocalDirection(controller.FacingDirection());
            direction = (MathF.Atan2(look.Z, look.X) * Maths.RadiansToDegrees) switch
            {
                > -45 and < 45 => 3,
                > -135 and <= -45 => 2,
                > 45 and <= 135 => 0,
                _ => 1,
            };
        }
        animator.SetInteger("seated direction", direction);
    }

    private static void SetLayer(Collider[] parts, int layer)
    {
        foreach (var part in parts)
            part.Object.Layer = layer;
    }
}
