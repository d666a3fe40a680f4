using System.Text.Json.Serialization;

namespace Game;

/// <summary>
/// A saved reference to a weapon, a vehicle or a skin: its name, and the mod that it comes from. The game's own content has no mod.
/// </summary>
public abstract class SerializedReference
{
    public string sourceDirectory = "";
    public ulong sourceWorkshopId;
    public string name = "";

    private protected void Set(string thing, ModInformation? source) =>
        (name, sourceDirectory, sourceWorkshopId) = (thing, source?.directoryName ?? "", source?.workshopItemId ?? 0);

    public bool IsFrom(ModInformation? mod) =>
        mod is not null && (mod.IsWorkshopItem() && mod.workshopItemId == sourceWorkshopId || mod.directoryName == sourceDirectory);
}

public sealed class SerializedWeaponEntry : SerializedReference
{
    public SerializedWeaponEntry() { }
    public SerializedWeaponEntry(WeaponManager.WeaponEntry entry) => Set(entry.name, ModManager.GetWeaponEntrySourceMod(entry));

    /// <summary>Finds the weapon of that mod or, if it is not there any more, another one of the same name.</summary>
    public WeaponManager.WeaponEntry? Find()
    {
        var hash = Maths.HashOf(name);
        var named = WeaponManager.instance.allWeapons.FindAll(entry => entry.nameHash == hash);
        return named.Find(entry => ModManager.GetWeaponEntrySourceMod(entry) is not { } mod || sourceDirectory.Length == 0 || IsFrom(mod)) ?? named.LastOrDefault();
    }
}

public abstract class SerializedPrefab : SerializedReference
{
    /// <summary>The kind of vehicle or turret that the template stands for, as a number.</summary>
    [JsonPropertyOrder(-1)] public int type;

    private protected SceneObject? FindAmong(List<SceneObject> prefabs)
    {
        var named = prefabs.FindAll(prefab => prefab && prefab.Name == name);
        var own = named.Find(prefab => IsFrom(ModManager.GetVehiclePrefabSourceMod(prefab)));
        return own ? own : named.LastOrDefault();
    }
}

public sealed class SerializedVehicleSwitch : SerializedPrefab
{
    public SerializedVehicleSwitch() { }

    public SerializedVehicleSwitch(VehicleSpawner.VehicleSpawnType kind, SceneObject prefab)
    {
        type = (int)kind;
        Set(prefab.Name, ModManager.GetVehiclePrefabSourceMod(prefab));
    }

    public void Apply(TeamInfo team)
    {
        // A newer game may know more kinds than this one.
        var kind = (VehicleSpawner.VehicleSpawnType)type;
        if (Enum.IsDefined(kind))
            team.SetVehicle(kind, sourceDirectory.Length == 0 ? ActorManager.DefaultVehicle(kind) : FindAmong(ModManager.instance.vehiclePrefabs[kind]));
    }
}

public sealed class SerializedTurretSwitch : SerializedPrefab
{
    public SerializedTurretSwitch() { }

    public SerializedTurretSwitch(TurretSpawner.TurretSpawnType kind, SceneObject prefab)
    {
        type = (int)kind;
        Set(prefab.Name, ModManager.GetVehiclePrefabSourceMod(prefab));
    }

    public void Apply(TeamInfo team)
    {
        var kind = (TurretSpawner.TurretSpawnType)type;
        if (Enum.IsDefined(kind))
            team.SetTurret(kind, sourceDirectory.Length == 0 ? ActorManager.DefaultTurret(kind) : FindAmong(ModManager.instance.turretPrefabs[kind]));
    }
}

public sealed class SerializedSkin : SerializedReference
{
    public SerializedSkin() { }

    /// <summary>Stores by name what a team's soldiers wear.</summary>
    /// <param name="skin">Null for what the side always wears: then all fields stay empty.</param>
    public SerializedSkin(ActorSkin? skin)
    {
        if (skin is not null)
            Set(skin.name, ModManager.GetActorSkinSourceMod(skin));
    }

    public ActorSkin? Find() => ModManager.instance.actorSkins.Find(skin => skin.name == name && IsFrom(ModManager.GetActorSkinSourceMod(skin)));
}
