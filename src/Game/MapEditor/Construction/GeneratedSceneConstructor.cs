namespace Game;

/// <summary>Brings a generated landscape into the editor's scene, and turns each of its plants into an object that the author can edit.</summary>
public sealed class GeneratedSceneConstructor(BiomeContainer biomeContainer, BiomeAsset biomeAsset) : ISceneConstructor
{
    private const int THINGS_FOR_PICTURE = 50;

    private static SceneObject Root => MapEditorAssistant.instance!.lateAwake!;
    /// <summary>The editor's own progress window. It is needed because no loading screen covers the editor while a new landscape is made.</summary>
    private static ProgressUI Window => MapEditor.instance!.GetEditorUI().progressWindow!;

    public void StartSceneConstruction()
    {
        Window.Show();
        Window.SetTitle("GENERATING MAP");
        Window.SetStatus("Finalizing...");
        biomeContainer.Object.SetActive(false);
    }

    public IEnumerable<SceneConstructionProgress> ConstructSceneAsync()
    {
        MapEditor.descriptorFilePath = "";
        var (editor, data) = (MapEditor.instance!, biomeContainer.GetTerrain().Data);
        editor.editorTerrain!.TakeOver(biomeContainer, biomeAsset);
        var ground = editor.editorTerrain.GetAlphamap();
        ground.InitializeFromTerrain();
        editor.materialList!.Clear();
        editor.materialList.AddRange(ground.GetLayers().Select(layer => layer.GetMaterial()));
        MapEditorAssistant.instance!.minimapCamera!.ResizeToIncludeAllTerrain(editor.editorTerrain);
        var ids = data.TreeKinds.Select(AssetTable.IdOfTemplate).ToArray();
        for (var i = 0; i < data.Trees.Count; i++)
        {
            Place(data.Trees[i], ids[data.Trees[i].Kind]);
            if (i % THINGS_FOR_PICTURE != 0)
                continue;
            var progress = (float)i / data.Trees.Count;
            Window.SetProgress(progress);
            yield return new("Planting", progress);
        }
        data.SetTrees([], []);
        yield return new("Done", 1);
    }

    public void EndSceneConstruction()
    {
        biomeContainer.Object.SetActive(true);
        Root.SetActive(true);
        Window.Hide();
        MapEditor.instance!.GetEditorUI().toolsMenu!.toggleNight!.IsOn = false;      // day, even if the battle before was at night
        MapEditor.instance.ReapplyTimeOfDay();
        MapEditor.instance.OnMapSaved(-1);      // new land is in no file yet
        MatchEvents.Raise(new MapOpenedForEditing(MapEditor.instance.mapDisplayName));
    }

    private void Place(in TerrainTree tree, AssetId id)
    {
        var (thing, ground) = (MeoPrefab.Create(id, Root).Transform, biomeContainer.GetTerrain());
        thing.Position = ground.Transform.Position + tree.Position * ground.Data.Size;
        thing.Rotation = Maths.FromAngles(0, tree.Rotation, 0);
        thing.LocalScale = new Vector3(tree.Width, tree.Height, tree.Width);
    }
}
