namespace Game;

/// <summary>Has the looks of every kind of vehicle, in the order of their numbers.</summary>
public sealed class MeoVehicleSpawnerAssistant : MeoAssistant
{
    public SceneObject[] vehiclePrefabs = [];

    internal static SceneObject PrefabOf(SceneObject? holder, int type)
    {
        var own = holder ? holder.GetInChildren<MeoVehicleSpawnerAssistant>(includeInactive: true) : null;
        return own && own.vehiclePrefabs.ElementAtOrDefault(type) is { IsAlive: true } known ? known : MapEditorAssistant.instance!.missingPrefab!;
    }
}
