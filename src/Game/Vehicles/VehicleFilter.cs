namespace Game;

/// <summary>Which kinds of vehicles will do.</summary>
public sealed class VehicleFilter
{
    public bool watercraft = true, landcraft = true, aircraft = true;
    public bool allowOnlyFromFrontlineSpawnUsage = true;

    public VehicleFilter Clone() => (VehicleFilter)MemberwiseClone();
}
