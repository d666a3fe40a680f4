namespace Game;

/// <summary>
/// Keeps a hunter's vehicle where its guns can be used: they reach nobody who stands beside it, and no shell is fired that would burst among the
/// crew. Who sees the squad that he hunts stops before it, and goes back when it comes nearer.
/// </summary>
internal sealed class FiringDistance(AiActorController mind)
{
    /// <summary>In lengths of the least distance: where he stops, and how far he goes back.</summary>
    private const float STOPS_AT = 2, GOES_BACK_TO = 1.5f;
    private const float FULL_THROTTLE = 0.8f, LOOKS_AHEAD = 2, DEEPEST_STEP = 3, POINT_BLANK = 10;

    /// <summary>Of whom he sees, the nearest.</summary>
    private Actor? quarry;

    public bool IsTooNear { get; private set; }

    /// <summary>Several times a second.</summary>
    public void Keep()
    {
        quarry = null;
        if (mind.squad is not { order: { type: Order.OrderType.Attack, targetSquad: { } hunted } } own || mind.driving.Driven is not { IsAlive: true } vehicle)
        {
            IsTooNear = false;
            return;
        }
        var least = LeastFor(vehicle);
        if (least > 0 && !vehicle.seats.Exists(IsManned) && !own.ShouldWaitForPassengers(vehicle))
        {
            GoOnFoot(own, vehicle);
            return;
        }
        var place = vehicle.Transform.Position;
        var nearest = STOPS_AT * least;
        foreach (var member in hunted.members)
            if (Vector3.Distance(member.actor.Position(), place) is var distance && distance < nearest && IsSeenByGunner(vehicle, member.actor))
                (quarry, nearest) = (member.actor, distance);
        IsTooNear = quarry && nearest < (IsTooNear ? GOES_BACK_TO : 1) * least;
        if (IsTooNear)
            mind.walking.GoOn();
        else if (quarry)
            mind.walking.Halt(1);
        if (quarry)
            ShowCrew(quarry);
    }

    /// <summary>All gunners have fallen: who is left stops, gets out and fights with what he carries.</summary>
    private void GoOnFoot(Squad own, Vehicle vehicle)
    {
        IsTooNear = false;
        if (!own.allowAutoLeaveVehicle)
            return;
        if (vehicle.IsStill())
            own.ContinueOnFoot();
        else
            mind.walking.Halt(1);
    }

    /// <summary>The driver may see whom no gun can reach.</summary>
    private static bool IsSeenByGunner(Vehicle vehicle, Actor quarry)
    {
        foreach (var seat in vehicle.seats)
            if (IsManned(seat) && ActorManager.ActorsCanSeeEachOther(seat.occupant!, quarry))
                return true;
        return false;
    }

    private static bool IsManned(Seat seat) => seat.occupant && Array.Exists(seat.weapons, IsForSoldiers);
    private static bool IsForSoldiers(Weapon weapon) => weapon.EffectivenessAgainst(Actor.TargetType.Infantry) != Weapon.Effectiveness.No;

    /// <summary>Gunners who look elsewhere would stay silent beside him.</summary>
    private void ShowCrew(Actor seen)
    {
        foreach (var comrade in mind.squad!.aiMembers)
            if (!comrade.HasSpottedTarget())
            {
                comrade.LookAt(seen.Position());
                comrade.DisableAutoLookAround(1);
            }
    }

    /// <summary>The throttle that takes him away from his quarry; he brakes where the ground ends.</summary>
    public float GoBack(Vehicle vehicle, float speed)
    {
        var side = vehicle.Transform.ToLocalPoint(quarry!.Position()).Z > 0 ? -1 : 1;
        var end = new Vector3(0, 1, side * (vehicle.avoidanceSize.Y / 2 + LOOKS_AHEAD + MathF.Abs(speed)));
        return Physics.Raycast(vehicle.Transform.ToWorldPoint(end), -Vector3.UnitY, out _, 1 + DEEPEST_STEP, Masks.Level) ? side * FULL_THROTTLE : Math.Clamp(-speed, -1, 1);
    }

    /// <summary>From its middle; 0 for one without guns against soldiers.</summary>
    private static float LeastFor(Vehicle vehicle)
    {
        var least = 0f;
        foreach (var seat in vehicle.seats)
            foreach (var weapon in seat.weapons)
                if (IsForSoldiers(weapon))
                    least = MathF.Max(least, MathF.Max(weapon.teammateDangerRange, POINT_BLANK));
        return least > 0 ? least + vehicle.avoidanceSize.Y / 2 : 0;
    }
}
