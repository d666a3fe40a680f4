namespace Game;

/// <summary>Where a vehicle stands in the game; the editor shows it there.</summary>
public sealed class MeoVehicleSpawner : MapEditorObject, IPropertyChangeNotify
{
    [ShowInMapEditor(1)] public VehicleSpawner.VehicleSpawnType vehicle;
    [ShowInMapEditor(2)] public VehicleSpawner.RespawnType respawn;
    [ShowInMapEditor(3), Range(0, 60)] public float spawnTime = 16;
    private VehicleSpawner.VehicleSpawnType? renderedVehicle;
    private float spawnHeight;

    public static MeoVehicleSpawner Create(SceneObject? parent)
    {
        var spawner = Create<MeoVehicleSpawner>(MapEditorAssistant.instance!.vehicleSpawnRenderingPrefab!, "", parent, addPathfindingColliders: false);
        spawner.selectableObject.DisableAction(MapEditor.Action.Scale);
        return spawner;
    }

    public override string GetCategoryName() => "Vehicle Spawner";
    public override MapEditorObject Clone() => CopyTo(Create(Holder));

    /// <summary>Metres from the ground to the vehicle's origin.</summary>
    public float GetSpawnHeight()
    {
        SwitchVehiclePrefab();
        return spawnHeight;
    }

    public static SceneObject GetVehiclePrefab(VehicleSpawner.VehicleSpawnType type) =>
        MeoVehicleSpawnerAssistant.PrefabOf(MapEditorAssistant.instance!.vehicleSpawnRenderingPrefab, (int)type);

    public void OnPropertyChanged() => SwitchVehiclePrefab();

    protected override void OnStarted() => SwitchVehiclePrefab();

    private void SwitchVehiclePrefab()
    {
        if (renderedVehicle == vehicle)
            return;
        renderedVehicle = vehicle;
        var template = GetVehiclePrefab(vehicle);
        var rendering = prefabRenderer.RenderPrefab(template, PrefabRenderer.RenderMode.Strict);
        // No way for boats leads round the picture of a boat.
        prefabRenderer.SetLayer(Layers.GetSelectableLayer());
        var colliders = selectableObject.GenerateColliders(template);
        spawnHeight = -BottomOf(rendering);
        rendering.Transform.LocalPosition = colliders.Transform.LocalPosition = Vector3.UnitY * spawnHeight;
    }

    /// <summary>Its lowest point, as it stands level at its own origin.</summary>
    private float BottomOf(SceneObject rendering)
    {
        // By its angles: they come back to the last digit, or each save would turn it a little.
        var turn = Transform.LocalAngles;
        Transform.LocalAngles = Vector3.Zero;
        var bottom = Utils.GetBottomOffset(rendering);
        Transform.LocalAngles = turn;
        return bottom;
    }
}
