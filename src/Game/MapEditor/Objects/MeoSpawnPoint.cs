namespace Game;

/// <summary>A place where soldiers spawn. It belongs to the capture point that is nearest when the map is saved.</summary>
public sealed class MeoSpawnPoint : MapEditorObject
{
    public enum SpawnType { Normal, Contested }

    [ShowInMapEditor(1)] public SpawnType spawnType;

    public static MeoSpawnPoint Create(SceneObject? parent)
    {
        var point = Create<MeoSpawnPoint>(MapEditorAssistant.instance!.spawnPointRenderingPrefab!, "", parent, addPathfindingColliders: true);
        point.selectableObject.DisableAction(MapEditor.Action.Rotate | MapEditor.Action.Scale);
        return point;
    }

    public override string GetCategoryName() => "Spawn Point";
    public override MapEditorObject Clone() => CopyTo(Create(Holder));
}
