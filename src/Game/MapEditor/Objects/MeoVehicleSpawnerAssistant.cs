namespace Game;

/// <summary>
/// The models that the editor shows for each kind of vehicle, in the order of <see cref="VehicleSpawner.VehicleSpawnType"/>.
/// </summary>
public sealed class MeoVehicleSpawnerAssistant : MeoAssistant
{
    public SceneObject[] vehiclePrefabs = [];

    internal static SceneObject PrefabOf(SceneObject? holder, int type)
    {
        var own = holder ? holder.GetInChildren<MeoVehicleSpawnerAssistant>(includeInactive: true) : null;
        return own && own.vehiclePrefabs.ElementAtOrDefault(type) is { IsAlive: true } known ? known : MapEditorAssistant.instance!.missingPrefab!;
    }
}
