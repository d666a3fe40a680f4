namespace Game;

/// <summary>Has the looks of every kind of fixed weapon, in the order of their numbers.</summary>
public sealed class MeoTurretSpawnerAssistant : MeoAssistant
{
    public SceneObject[] turretPrefabs = [];

    internal static SceneObject PrefabOf(SceneObject? holder, int type)
    {
        var own = holder ? holder.GetInChildren<MeoTurretSpawnerAssistant>(includeInactive: true) : null;
        return own && own.turretPrefabs.ElementAtOrDefault(type) is { IsAlive: true } known ? known : MapEditorAssistant.instance!.missingPrefab!;
    }
}
