namespace Game;

/// <summary>The weapons, vehicles and clothes of one team in a saved configuration.</summary>
public sealed class SerializedTeamInfo
{
    public SerializedWeaponEntry[] availableWeapons = [];
    public SerializedVehicleSwitch[] vehicleConfiguration = [];
    public SerializedTurretSwitch[] turretConfiguration = [];
    public SerializedSkin skin = new();

    internal IEnumerable<SerializedReference> References => [.. availableWeapons, .. vehicleConfiguration, .. turretConfiguration, skin];

    public SerializedTeamInfo() { }

    public SerializedTeamInfo(TeamInfo team)
    {
        availableWeapons = [.. team.availableWeapons.Select(entry => new SerializedWeaponEntry(entry))];
        vehicleConfiguration = [.. from pair in team.vehiclePrefab where pair.Value orderby pair.Key select new SerializedVehicleSwitch(pair.Key, pair.Value!)];
        turretConfiguration = [.. from pair in team.turretPrefab where pair.Value orderby pair.Key select new SerializedTurretSwitch(pair.Key, pair.Value!)];
        skin = new SerializedSkin(team.skin);
    }

    /// <summary>Creates the team from these saved settings. Weapons, vehicles and clothes that no longer exist are left out.</summary>
    public TeamInfo Deserialize()
    {
        var team = new TeamInfo();
        foreach (var listed in availableWeapons)
            if (listed.Find() is { } entry)
                team.AddWeaponEntry(entry);
        foreach (var listed in vehicleConfiguration)
            listed.Apply(team);
        foreach (var listed in turretConfiguration)
            listed.Apply(team);
        team.skin = skin.Find();
        return team;
    }
}
