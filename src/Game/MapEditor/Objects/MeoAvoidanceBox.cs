namespace Game;

/// <summary>A box in the map editor that marks an area which soldiers' and vehicles' paths avoid.</summary>
public sealed class MeoAvoidanceBox : MapEditorObject
{
    [ShowInMapEditor(2)] public bool applyToAllTypes = true;
    [ShowInMapEditor(3)] public PathfindingBox.Type type;
    [ShowInMapEditor(4), Range(0, 100)] public float penalty = 100;
    [ShowInMapEditor(5)] public bool unwalkable;

    public static MeoAvoidanceBox Create(SceneObject? parent) =>
        Create<MeoAvoidanceBox>(MapEditorAssistant.instance!.avoidanceBoxRenderingPrefab!, "", parent, addPathfindingColliders: true);

    public override string GetCategoryName() => "Avoidance Box";
    public override MapEditorObject Clone() => CopyTo(Create(Holder));
}
