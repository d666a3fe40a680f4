/*
 * Shows the turret type that the author chose for this place. Start and property changes both lead
 * to SwitchTurretPrefab, which rebuilds model and colliders only when the type differs from the
 * one shown last.
 */
namespace Game;

/// <summary>A place on the map for a fixed weapon.</summary>
public sealed class MeoTurretSpawner : MapEditorObject, IPropertyChangeNotify
{
    [ShowInMapEditor(1)] public TurretSpawner.TurretSpawnType turret;
    /// <summary>
    /// Null until the first rendering, so that even the enum's default value counts as a change
    /// then.
    /// </summary>
    private TurretSpawner.TurretSpawnType? renderedTurret;

    public static MeoTurretSpawner Create(SceneObject? parent)
    {
        var spawner = Create<MeoTurretSpawner>(MapEditorAssistant.instance!.turretSpawnRenderingPrefab!, "", parent, addPathfindingColliders: false);
        spawner.selectableObject.DisableAction(MapEditor.Action.Scale);
        return spawner;
    }

    public override string GetCategoryName() => "Turret Spawner";
    public override MapEditorObject Clone() => CopyTo(Create(Holder));

    /// <summary>
    /// The enum's number is the index into the assistant's turretPrefabs; an index without a living
    /// entry gives the missingPrefab.
    /// </summary>
    public static SceneObject GetTurretPrefab(TurretSpawner.TurretSpawnType type) =>
        MeoTurretSpawnerAssistant.PrefabOf(MapEditorAssistant.instance!.turretSpawnRenderingPrefab, (int)type);

    public void OnPropertyChanged() => SwitchTurretPrefab();

    protected override void OnStarted() => SwitchTurretPrefab();

    private void SwitchTurretPrefab()
    {
        if (renderedTurret == turret)
            return;
        renderedTurret = turret;
        prefabRenderer.RenderPrefab(GetTurretPrefab(turret), PrefabRenderer.RenderMode.Strict);
        selectableObject.GenerateColliders(GetTurretPrefab(turret));
    }
}
