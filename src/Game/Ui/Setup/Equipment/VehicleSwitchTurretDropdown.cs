namespace Game;

/// <summary>The list in which the player chooses which model the teams get for one type of turret, such as the machine gun.</summary>
public sealed class VehicleSwitchTurretDropdown : VehicleSwitchDropdown
{
    public TurretSpawner.TurretSpawnType type;

    internal override List<SceneObject> FromPacks => ModManager.instance.turretPrefabs[type];
    protected override SceneObject? BuiltIn => ActorManager.DefaultTurret(type);
    protected override SceneObject? CurrentOf(TeamInfo team) => team.turretPrefab[type];
    protected override void Give(TeamInfo team, SceneObject? prefab) => team.SetTurret(type, prefab);
}
