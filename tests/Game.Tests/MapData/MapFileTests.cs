/*
 * Checks what map files look like on disk and what survives a round trip through them. Some tests
 * compare bytes or encoded text after saving and loading again, others feed the reader and writer
 * odd values directly. The last ones deal with file names: what a map's name turns into, and which
 * files are listed or chosen for loading. Expected values are exact, so a change of the format
 * shows up here at once.
 */
using System.Text;

namespace Game.Tests;

public sealed class MapFileTests : FreshGame
{
    public MapFileTests() => Content.AddGameFolders();

    [Theory]
    [InlineData("maps/coast.tvmp")]
    [InlineData("maps/valley.tvmp")]
    [InlineData(null)]
    public void A_map_is_the_same_after_each_save(string? map)
    {
        // Null stands for the small map, which is written first. Its name contains quotes and
        // letters beyond ASCII, so escaping and encoding are tested along with the rest.
        var file = map is null ? UserFiles.PathOf("small.tvmp") : Content.Find(map)!;
        if (map is null)
            MapDescriptor.Save(file, SmallMap.Make());
        var first = File.ReadAllBytes(file);
        // The file starts with the three bytes of the UTF-8 mark. They are cut off before
        // decoding, as the mark would otherwise end up as a character in front of the JSON.
        Assert.Equal(Encoding.UTF8.GetPreamble(), first[..3]);
        var json = Encoding.UTF8.GetString(first.AsSpan(3));
        MapDescriptor.Save(UserFiles.PathOf("again.tvmp"), MapDescriptor.ReadV1(json, MapDescriptor.ParseHeader(json)));
        Assert.True(first.AsSpan().SequenceEqual(File.ReadAllBytes(UserFiles.PathOf("again.tvmp"))));
    }

    [Fact]
    public void The_ground_is_the_same_after_each_save()
    {
        var map = SmallMap.Make();
        // The first round compares the built terrain with the map's own data. The second builds
        // from what was read back, so that rounding which creeps on from save to save is noticed.
        for (var save = 0; save < 2; save++)
        {
            var terrain = SmallMap.Build(map).biomeContainer!.GetTerrain();
            var weights = new TerrainAlphamap(terrain);
            weights.InitializeFromTerrain();
            var (heightsAgain, weightsAgain) = (new HeightmapDataV1(new TerrainHeightmap(terrain).heightmap), new AlphamapDataV1(weights));
            Assert.Equal((map.terrain.heightmap.resolution, map.terrain.heightmap.data), (heightsAgain.resolution, heightsAgain.data));
            Assert.Equal((map.terrain.alphamap.resolution, map.terrain.alphamap.data), (weightsAgain.resolution, weightsAgain.data));
            (map.terrain.heightmap, map.terrain.alphamap.data) = (heightsAgain, weightsAgain.data);
        }
    }

    [Fact]
    public void A_played_map_is_covered_as_in_the_editor()
    {
        var map = SmallMap.Make();
        var assistant = SmallMap.Build(map);
        var terrain = assistant.biomeContainer!.GetTerrain();
        // A copy is taken before the editor's alphamap takes over the materials, so that both ways
        // of covering the ground are compared and not one with itself.
        var played = terrain.Data.Weights.ToArray();
        var ground = new TerrainAlphamap(terrain);
        ground.TakeOver([.. assistant.Get<MaterialList>()!]);
        Assert.Equal(GridText.Encode(played, ground.width, ground.numLayers), new AlphamapDataV1(ground).data);
        // More than two different weights show that the layers are really blended; with only 0 and
        // 1 the comparison would say little.
        Assert.True(played.Distinct().Count() > 2);
    }

    [Fact]
    public void Keys_stand_in_their_order_and_numbers_that_are_none_become_zero()
    {
        // JSON has no way to write NaN or infinity, so both must come out as 0.
        var json = MapFormat.Write(new() { version = 3, name = "A", minimapCamera = new() { fieldOfView = float.NaN, position = new() { position = new(1.5f, float.PositiveInfinity, -3) } } });
        Assert.StartsWith("{\"version\":3,\"name\":\"A\",\"isAutosave\":false,\"capturePoints\":[],\"neighbours\":[],\"minimapCamera\":{\"position\":{\"position\":{\"x\":1.5,\"y\":0,\"z\":-3}},\"fieldOfView\":0},\"sceneryCamera\"", json);
        Assert.EndsWith("}}}", json);
        // The reader has to skip the unknown keys "unknown" and "w", take null as 0 or as an empty
        // list, and turn 1e99, too large for a float, into 0. The missing x and y of the position
        // stay 0.
        var read = MapFormat.Read<MapDescriptorDataV1>("{\"name\":\"B\",\"unknown\":[{}],\"version\":null,\"avoidanceBoxes\":null,\"worldData\":{\"waterLevel\":1e99,\"serializedVersion\":1},\"sceneryCamera\":{\"transform\":{\"position\":{\"z\":2,\"w\":[1]}}}}")!;
        Assert.Equal(("B", 0, 0f, new Vector3(0, 0, 2)), (read.name, read.version, read.worldData.waterLevel, read.sceneryCamera.transform.position));
        Assert.Empty(read.avoidanceBoxes);
    }

    [Theory]
    [InlineData(" .Hill. ", "Hill")]
    [InlineData("a/../../x", "a-..-..-x")]
    [InlineData("..\\x", "-x")]
    [InlineData("c:\tb?", "c--b-")]
    [InlineData("CON", "-CON")]
    [InlineData("nul.old", "-nul.old")]
    [InlineData(" .\t", null)]
    public void Names_stay_in_the_folder_for_maps(string name, string? file)
    {
        // Spaces, dots and tabs at the ends are cut off, and separators or other forbidden
        // characters inside become "-". CON and nul are device names on Windows even with an
        // extension, so they get a "-" in front. If nothing is left of the name, it is refused.
        if (file is null)
            Assert.Equal("mapName", Assert.Throws<ArgumentException>(() => MapDescriptor.GetFilePathToSave(name)).ParamName);
        else
            Assert.Equal(Path.Combine(MapDescriptor.DATA_PATH, file + ".tvmp"), MapDescriptor.GetFilePathToSave(name));
    }

    [Fact]
    public void Lists_hide_old_forms_and_autosaves()
    {
        Assert.Empty(MapDescriptor.FindMapDescriptors(true));
        MapDescriptor.Save(MapDescriptor.GetFilePathToSave("New"), new() { version = 3, name = "New" });
        MapDescriptor.Save(MapDescriptor.GetFilePathToSave("Autosave #3"), new() { isAutosave = true });
        // This one has an ordinary name, so only the flag in the file can tell that it is an
        // autosave.
        MapDescriptor.Save(MapDescriptor.GetFilePathToSave("Copy"), new() { isAutosave = true });
        // Of the four JSON files only "Old" may be listed: "New" is hidden by the newer file of
        // the same name, "Broken" cannot be parsed, and the last one would be called "New.tvmp".
        foreach (var old in new[] { "New", "Old", "Broken", "New.tvmp" })
            File.WriteAllText(Path.Combine(MapDescriptor.DATA_PATH, old + ".json"), old == "Broken" ? "{" : "{\"version\":1}");
        Assert.Equal(["New", "Old"], MapDescriptor.FindMapDescriptors(false).Select(map => map.fileName).Order());
        Assert.Equal(["Autosave #3", "Copy", "New", "Old"], MapDescriptor.FindMapDescriptors(true).Select(map => map.fileName).Order());
        // The newer form wins if there are two, the JSON file is taken if it is alone, and a map
        // that does not exist gets the path of the newer form.
        Assert.EndsWith("New.tvmp", MapDescriptor.GetFilePathToLoad("New"));
        Assert.EndsWith("Old.json", MapDescriptor.GetFilePathToLoad("Old"));
        Assert.EndsWith("None.tvmp", MapDescriptor.GetFilePathToLoad("None"));
    }
}
