/*
 * Goes through the asset, material and vehicle choices of the editor and compares what is offered
 * with what arrives. The first test places each prefab by search, click and mouse, then saves,
 * reopens and compares ids and positions. The others check that the texture pickers change only
 * what was picked, and that a vehicle's preview is as long in front as the real one.
 */
namespace Game.Tests;

/// <summary>Everything that the palette shows can be put into a map and is there again tomorrow.</summary>
public sealed class PaletteTests : EditorScreen
{
    [Fact]
    public void Each_thing_of_the_table_is_placed_by_hand_saved_and_loaded()
    {
        var map = SmallMap.Make();
        // With an empty map, Placed holds nothing but what this test puts down, in the same order
        // as wanted.
        map.prefabs.Clear();
        OpenEditor(map);
        LookAt(new(0, 80, 0), 100, 90);
        var wanted = AssetTable.GetAllPrefabs().Where(asset => asset.sceneObject).ToArray();
        Click("buttonAssets");
        foreach (var asset in wanted)
        {
            // The list may have closed after the last placing, so it is opened again only if it is
            // gone.
            if (!Shows("assetListView"))
                Click("buttonAssets");
            Editor.GetEditorUI().assetBrowser!.searchInput!.Value = asset.sceneObject!.Name;
            Frames(20);
            Click(FuzzySearch.GetDisplayName(asset.sceneObject.Name.Replace('-', ' ')));
            Assert.True(MeTools.instance.IsCurrent<PlaceTool>(), asset.path);
            // Spreads the things over the screen in rows of ten: with 23 placed, the next goes to
            // 520, 260.
            PointAt(new Vector2(400 + Placed().Length % 10 * 40, 200 + Placed().Length / 10 * 30));
            Drag(Vector2.Zero);
        }
        var placed = Array.ConvertAll(Placed(), thing => (thing.GetAssetId(), thing.Transform.Position));
        Assert.Equal(wanted.Select(asset => asset.id), placed.Select(thing => thing.Item1));

        MapDescriptor.SaveScene(MapEditor.descriptorFilePath);
        OpenEditor(MapEditor.descriptorFilePath);
        Assert.Equal(placed, Placed().Select(thing => (thing.GetAssetId(), thing.Transform.Position)));
        Assert.Empty(failures);

        static MeoPrefab[] Placed() => Editor.FindObjectsToSave<MeoPrefab>();
    }

    [Fact]
    public void A_material_keeps_its_picture_until_another_one_is_picked()
    {
        OpenEditor(SmallMap.Make());
        Click("buttonMaterials");
        var material = Editor.GetEditorUI().materialBrowser!.GetSelectedMaterial()!;
        var picture = material.GetAlbedoAsset();
        Click("albedoPicker");
        Click("OK");
        Assert.Equal(picture, material.GetAlbedoAsset());

        // The picture is clicked without OK before the next picker opens, and must still be kept;
        // OK without a choice must leave the normal map empty.
        Click("albedoPicker");
        Click("concrete");
        Click("normalPicker");
        Click("OK");
        Assert.Equal(("concrete", false), (material.GetAlbedoTexture()!.Name, material.GetNormalAsset().HasValue));
    }

    [Fact]
    public void Each_vehicle_that_can_be_chosen_comes_to_the_battle_and_is_the_one_that_was_shown()
    {
        OpenEditor(SmallMap.Make());
        foreach (var type in Enum.GetValues<VehicleSpawner.VehicleSpawnType>())
            for (var team = 0; team < 2; team++)
            {
                var (shown, real) = (Utils.GetBounds(MeoVehicleSpawner.GetVehiclePrefab(type).Copy()), Utils.GetBounds(VehicleSpawner.GetPrefab(team, type)!.Copy()));
                Assert.True(MathF.Abs(shown.Max.Z - real.Max.Z) < 0.1f, $"{type}: its nose is at {real.Max.Z}, not at {shown.Max.Z}");
            }
    }
}
