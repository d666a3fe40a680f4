namespace Game;

/// <summary>A thing from the asset table that was placed in the map.</summary>
public sealed class MeoPrefab : MapEditorObject
{
    private AssetId assetId;

    public static MeoPrefab Create(AssetId assetId, SceneObject? parent)
    {
        var template = MapEditorAssistant.instance!.GetPrefab(assetId, out _);
        var assistant = template.GetInChildren<MeoPrefabAssistant>(includeInactive: true);
        var lives = assistant && assistant.instantiatePrefab;
        var thing = lives ? Instantiate<MeoPrefab>(template, assistant!.inEditorRendering, template.Name, parent)
            : Create<MeoPrefab>(template, template.Name, parent, addPathfindingColliders: true);
        thing.assetId = assetId;
        // The author's settings go straight into a living copy. For a thing that is only shown, they are kept for the map's file.
        if (lives && thing.GetInChildren<MeoPrefabAssistant>(includeInactive: true) is { IsAlive: true, serializedObject: { IsAlive: true } own })
            thing.Object.Add<GoPropertyProvider>().SetTarget(own);
        else if (!lives && assistant && assistant.serializedObject)
            thing.Object.Add<PrefabPropertyProvider>().SetTarget(assistant.serializedObject);
        return thing;
    }

    public override string GetCategoryName() => Name;

    public override MapEditorObject Clone()
    {
        var clone = CopyTo(Create(assetId, Holder));
        clone.GetInChildren<IPropertyChangeNotify>()?.OnPropertyChanged();
        return clone;
    }

    public AssetId GetAssetId() => assetId;
}
