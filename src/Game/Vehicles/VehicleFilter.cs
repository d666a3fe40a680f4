namespace Game;

/// <summary>Selects which kinds of vehicles a search may find, for instance the search for one that can carry out an order.</summary>
public sealed class VehicleFilter
{
    public static readonly VehicleFilter any = new();

    public bool landcraft = true, amphibious = true, watercraft = true, air = true, airFastmover = true;
    /// <summary>Whether to include vehicles that bots take only from spawn points at the front.</summary>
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
