namespace Game;

/// <summary>A content pack: its title and what it brings.</summary>
public sealed class ModInformation
{
    public string title = "";
    /// <summary>The name of its folder. Saved configurations find the pack again by it, or by the number.</summary>
    public string directoryName = "";
    /// <summary>0 for a pack that lies in a folder of the player's.</summary>
    public ulong workshopItemId;
    public VehicleContentMod? vehicleContentMod;
    public List<ActorSkin> skins = [];

    public bool IsWorkshopItem() => workshopItemId != 0;
    public bool HasVehicleContentMod() => vehicleContentMod;
    public bool HasSkinContentMod() => skins.Count > 0;
}
