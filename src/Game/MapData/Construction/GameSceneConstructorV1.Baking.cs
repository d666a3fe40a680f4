namespace Game;

public sealed partial class GameSceneConstructorV1
{
    /// <summary>The most copies of a thing that are still drawn one by one: merging so few would gain nothing.</summary>
    private const int MOST_SINGLE_COPIES = 5;

    /// <summary>Merges the meshes of things that stand about in great numbers, or that have many parts.</summary>
    private void BakeMeshes()
    {
        Log.Info("Baking meshes");
        var baked = 0;
        foreach (var (asset, placed) in instantiatedPrefabs)
        {
            var copies = placed.FindAll(SceneryTrimmer.Remains);
            if (!asset.canBakeMesh || copies.Count <= MOST_SINGLE_COPIES && (copies.Count != 1 || copies[0].Transform.Children.Count == 0))
                continue;
            var merged = new SceneObject("Baked " + asset.sceneObject!.Name, Root);
            JoinedRenderer.Join(copies.SelectMany(copy => copy.GetAllInChildren<ModelRenderer>(includeInactive: true)), merged);
            baked++;
        }
        Log.Info($"Baked {baked} prefab instances");
    }
}
