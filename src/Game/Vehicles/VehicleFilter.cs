namespace Game;

/// <summary>Conditions for a search among vehicles, for instance for one that can carry out an order: which kinds are wanted.</summary>
public sealed class VehicleFilter
{
    public static readonly VehicleFilter any = new();

    public bool landcraft = true, amphibious = true, watercraft = true, air = true, airFastmover = true;
    /// <summary>Whether vehicles are included that bots only take where the enemy is near.</summary>
    public bool allowOnlyFromFrontlineSpawnUsage = true;

    public VehicleFilter Clone() => (VehicleFilter)MemberwiseClone();

    public bool VehiclePassesFilter(Vehicle? vehicle)
    {
        if (!vehicle)
            return true;
        if (!allowOnlyFromFrontlineSpawnUsage && vehicle.IsOnlyForFrontline())
            return false;
        if (vehicle.IsAmphibious())
            return amphibious;
        if (vehicle.IsWatercraft())
            return watercraft;
        return vehicle.targetType switch
        {
            Actor.TargetType.AirFastMover => airFastmover,
            Actor.TargetType.Air => air,
            _ => landcraft,
        };
    }

    public override string ToString() => $"landcraft={landcraft}, ambphibious={amphibious}, watercraft={watercraft}, air={air}, "
        + $"airFastmover={airFastmover}, allowOnlyFrontline={allowOnlyFromFrontlineSpawnUsage}";
}
