namespace Game;

/// <summary>The list in which the player chooses what the teams get as one kind of vehicle, such as the jeep.</summary>
public sealed class VehicleSwitchVehicleDropdown : VehicleSwitchDropdown
{
    public VehicleSpawner.VehicleSpawnType type;

    internal override List<SceneObject> FromPacks => ModManager.instance.vehiclePrefabs[type];
    protected override SceneObject? BuiltIn => ActorManager.DefaultVehicle(type);
    protected override SceneObject? CurrentOf(TeamInfo team) => team.vehiclePrefab[type];
    protected override void Give(TeamInfo team, SceneObject? prefab) => team.SetVehicle(type, prefab);
}
