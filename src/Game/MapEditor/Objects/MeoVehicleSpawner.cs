namespace Game;

/// <summary>A place on the map where a vehicle appears in a match; the editor shows the vehicle there.</summary>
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
        // On this layer the search for paths does not see the vehicle: otherwise boats would have to go round a boat that is only shown
        // there.
        prefabRenderer.SetLayer(Layers.GetSelectableLayer());
        var colliders = selectableObject.GenerateColliders(template);
        spawnHeight = -BottomOf(rendering);
        rendering.Transform.LocalPosition = colliders.Transform.LocalPosition = Vector3.UnitY * spawnHeight;
    }

    /// <summary>Height of the vehicle's lowest point above its own origin, when it stands level.</summary>
    private float BottomOf(SceneObject rendering)
    {
        // The turn is restored from its angles, which come back to the last digit. Otherwise each save would turn the vehicle a little.
        var turn = Transform.LocalAngles;
        Transform.LocalAngles = Vector3.Zero;
        var bottom = Utils.GetBottomOffset(rendering);
        Transform.LocalAngles = turn;
        return bottom;
    }
}
