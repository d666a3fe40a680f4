namespace Game;

/// <summary>
/// The models that the editor shows for each kind of fixed weapon, in the order of <see cref="TurretSpawner.TurretSpawnType"/>.
/// </summary>
public sealed class MeoTurretSpawnerAssistant : MeoAssistant
{
    public SceneObject[] turretPrefabs = [];

    internal static SceneObject PrefabOf(SceneObject? holder, int type)
    {
        var own = holder ? holder.GetInChildren<MeoTurretSpawnerAssistant>(includeInactive: true) : null;
        return own && own.turretPrefabs.ElementAtOrDefault(type) is { IsAlive: true } known ? known : MapEditorAssistant.instance!.missingPrefab!;
    }
}
