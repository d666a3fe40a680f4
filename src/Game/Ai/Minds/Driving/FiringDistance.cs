namespace Game;

/// <summary>
/// Keeps a vehicle that hunts a squad at a distance at which its guns can be used: they cannot hit somebody right beside it, and a shell there would
/// burst among the crew. The driver stops before the hunted squad, and goes back when it comes nearer.
/// </summary>
internal sealed class FiringDistance(AiActorController mind)
{
    /// <summary>
    /// Distances to the enemy, as multiples of the least one at which the guns can be used: where the driver stops, and up to where he backs
    /// off if he came too near.
    /// </summary>
    private const float STOPS_AT = 2, GOES_BACK_TO = 1.5f;
    private const float FULL_THROTTLE = 0.8f, LOOKS_AHEAD = 2, DEEPEST_STEP = 3, POINT_BLANK = 10;

    /// <summary>The nearest soldier of the hunted squad who is in sight of a gunner; null when none is near.</summary>
    private Actor? quarry;

    public bool IsTooNear { get; private set; }

    /// <summary>Called several times a second: stops the vehicle before its quarry, or lets it go back.</summary>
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

    /// <summary>Called when all gunners have fallen: the others stop, get out and fight with what they carry.</summary>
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

    /// <summary>Whether a gunner sees the enemy. The driver does not count: he may see somebody whom no gun can reach.</summary>
    private static bool IsSeenByGunner(Vehicle vehicle, Actor quarry)
    {
        foreach (var seat in vehicle.seats)
            if (IsManned(seat) && ActorManager.ActorsCanSeeEachOther(seat.occupant!, quarry))
                return true;
        return false;
    }

    private static bool IsManned(Seat seat) => seat.occupant && Array.Exists(seat.weapons, IsForSoldiers);
    private static bool IsForSoldiers(Weapon weapon) => weapon.EffectivenessAgainst(Actor.TargetType.Infantry) != Weapon.Effectiveness.No;

    /// <summary>Makes the crew look at the enemy: gunners who look elsewhere would not fire.</summary>
    private void ShowCrew(Actor seen)
    {
        foreach (var comrade in mind.squad!.aiMembers)
            if (!comrade.HasSpottedTarget())
            {
                comrade.LookAt(seen.Position());
                comrade.DisableAutoLookAround(1);
            }
    }

    /// <summary>The throttle that takes the vehicle away from its quarry. It brakes where the ground ends.</summary>
    public float GoBack(Vehicle vehicle, float speed)
    {
        var side = vehicle.Transform.ToLocalPoint(quarry!.Position()).Z > 0 ? -1 : 1;
        var end = new Vector3(0, 1, side * (vehicle.avoidanceSize.Y / 2 + LOOKS_AHEAD + MathF.Abs(speed)));
        return Physics.Raycast(vehicle.Transform.ToWorldPoint(end), -Vector3.UnitY, out _, 1 + DEEPEST_STEP, Masks.Level) ? side * FULL_THROTTLE : Math.Clamp(-speed, -1, 1);
    }

    /// <summary>The least distance at which the vehicle's guns can be used, in metres from its middle; 0 for a vehicle without guns against soldiers.</summary>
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
