namespace Game;

/// <summary>A content pack: its title and what it brings.</summary>
public sealed class ModInformation
{
    public string title = "";
    public VehicleContentMod? vehicleContentMod;
    public List<ActorSkin> skins = [];

    public bool HasVehicleContentMod() => vehicleContentMod;
    public bool HasSkinContentMod() => skins.Count > 0;
}
