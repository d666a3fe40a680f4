using static Game.KestinInput;

namespace Game;

/// <summary>Handles the keys for single actions: weapons, seats, kicks, calls, vehicles and ladders.</summary>
public sealed partial class FpsActorController
{
    private const int USE_LAYER_MASK = 1 << Seat.LAYER, SEAT_KEYS = 7;
    private const float MAX_USE_DISTANCE = 3;

    private void ReadActions()
    {
        for (var slot = 0; slot < 5; slot++)
            if (GetButtonDown(KeyBinds.Weapon1 + slot))
                actor.SwitchWeapon(slot);
        for (var seat = 0; seat < SEAT_KEYS; seat++)
            if (Input.IsPressed(KeyCode.F1 + seat) && OpenScreens.BattleHears(KeyBinds.Use))
                ChangeSeat(seat);
        crouchInput.Update();
        proneInput.Update();
        aimInput.Update();
        if (GetButtonDown(KeyBinds.NextWeapon) || InputNextWeapon.IsPressed)
            actor.NextWeapon();
        else if (GetButtonDown(KeyBinds.PreviousWeapon))
            actor.PreviousWeapon();
        if ((GetButton(KeyBinds.Kick) || InputKick.IsPressed) && CanKick())
            Run(Kick());
        leader.Update();
        // Reads the button even on foot: otherwise a press there would take effect in the next vehicle.
        if (InputTps.IsPressed && actor.seat)
            place.ToggleCamera(actor.seat);
        if (GetButton(KeyBinds.Use) || InputUse.IsPressed)
            Use();
    }

    /// <summary>Changes to another seat. If the player looked from outside, he goes on doing so, except at a mounted gun.</summary>
    private void ChangeSeat(int number)
    {
        var looksFromOutside = UseThirdPersonVehicleCamera();
        if (actor.SwitchSeat(number, swapIfOccupied: true) && looksFromOutside && actor.seat is { IsAlive: true } seat && (seat.IsDriverSeat() || !seat.HasAnyMountedWeapons()))
            seat.SwitchToThirdPersonCamera();
    }

    private void Use()
    {
        if (actor.IsSeated() || actor.IsOnLadder())
        {
            if (!cannotLeaveAction.TrueDone())
                return;
            if (actor.IsOnLadder())
                actor.ExitLadder();
            else if (allowExitVehicle)
                LeaveCurrentSeat();
        }
        else if (actor.CanEnterSeat() && !ClimbNearLadder())
        {
            SitDownAhead();
        }
    }

    private bool ClimbNearLadder()
    {
        var ladder = LadderInReach();
        if (ladder)
            actor.GetOnLadder(ladder);
        return ladder;
    }

    internal Ladder? LadderInReach()
    {
        var eyes = fpCamera.Transform.Position;
        foreach (var ladder in ActorManager.instance.ladders)
            if (ladder && Vector3.Distance(ladder.GetClosestPositionTo(eyes), eyes) < MAX_USE_DISTANCE)
                return ladder;
        return null;
    }

    /// <summary>The seat that the player could take now; null if there is none.</summary>
    internal Seat? FindSeatAhead()
    {
        var ray = actor.fallenOver
            ? new Ray(actor.CenterPosition(), (tpCamera.Transform.Forward + 0.2f * tpCamera.Transform.Up).Normalized())
            : new Ray(fpCamera.Transform.Position, fpCamera.Transform.Forward);
        return Physics.Raycast(ray, out var hit, MAX_USE_DISTANCE, USE_LAYER_MASK, triggers: true) ? hit.Collider.GetInParents<Seat>() : null;
    }

    /// <summary>
    /// The seat that the player really gets when he asks for this one. If somebody sits there who does not swap seats, that is any free
    /// passenger's seat of the vehicle, or null if there is none.
    /// </summary>
    internal static Seat? OpenSeat(Seat ahead) =>
        ahead is { occupant.IsAlive: true, vehicle: { allowPlayerSeatSwap: false } full } ? full.GetEmptySeat(allowDriverSeat: false) : ahead;

    private void SitDownAhead()
    {
        if (FindSeatAhead() is not { IsAlive: true } seat)
            return;
        MusicCollider.ChangeBgm(MusicPlayer.Seat);
        if (OpenSeat(seat) is { IsAlive: true } free)
            seat = free;
        var isIn = RunForever.ins.IsCanShangChe = actor.EnterSeat(seat, kickOutOccupant: true);
        cannotLeaveAction.Start();
        if (isIn)
            seat.SwitchToThirdPersonCamera();
    }
}
