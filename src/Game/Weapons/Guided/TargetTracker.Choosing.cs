namespace Game;

/// <summary>Chooses the vehicle at which a missile is aimed.</summary>
public sealed partial class TargetTracker
{
    /// <summary>How many metres farther away a vehicle may be if the weapon is especially effective against it, and still be chosen.</summary>
    private const float PREFERRED_ADVANTAGE = 500;

    private static readonly List<(float Rank, Vehicle Vehicle)> candidates = [];

    /// <summary>Finds the best target among the vehicles in sight. A bot prefers the vehicle of the enemy that he is fighting.</summary>
    public Vehicle? FindNewTarget()
    {
        if (weapon!.UserIsAI() && weapon.user!.controller.GetTarget() is { IsAlive: true } enemy && enemy.seat && enemy.seat.vehicle && !IsOwn(enemy.seat.vehicle) && CanSeeVehicle(enemy.seat.vehicle))
            return enemy.seat.vehicle;
        SortTargets();
        Vehicle? found = null;
        foreach (var (_, vehicle) in candidates)
            if (CanSeeVehicle(vehicle))
            {
                found = vehicle;
                break;
            }
        candidates.Clear();
        return found;
    }

    /// <summary>Whether a vehicle belongs to the gunner's own side. This can change while he is tracking it.</summary>
    private bool IsOwn(Vehicle vehicle) => vehicle.ownerTeam == weapon!.user!.team;

    private void SortTargets()
    {
        foreach (var vehicle in ActorManager.instance.vehicles)
        {
            var effect = weapon!.EffectivenessAgainst(vehicle.targetType);
            if (vehicle.IsEmpty() && !lockOntoEmptyVehicles || IsOwn(vehicle) || effect == Weapon.Effectiveness.No)
                continue;
            candidates.Add((Vector3.Distance(vehicle.Transform.Position, trackerOrigin) - (effect == Weapon.Effectiveness.Preferred ? PREFERRED_ADVANTAGE : 0), vehicle));
        }
        candidates.Sort(static (a, b) => a.Rank.CompareTo(b.Rank));
    }

    [ResetsStatics]
    private static void Reset() => candidates.Clear();
}
