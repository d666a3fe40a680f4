/*
 * Spoils a small map in one particular way, starts a level with it and expects a message on the
 * screen, a return to the main menu and unchanged user files. Damage prepares the file, and the
 * test then drives the game frame by frame, because the message has to be caught while it is
 * shown. A second test changes heights in memory and builds the terrain directly.
 */
namespace Game.Tests;

/// <summary>Maps come from other players: whatever is in them, the game says what is wrong and goes on.</summary>
public sealed class DamagedMapTests : FreshGame
{
    /// <summary>
    /// The first text selects the case in Damage, the second is a part of the expected message,
    /// compared without regard to case.
    /// </summary>
    public static readonly TheoryData<string, string> Damages = new()
    {
        { "missing", "Could not find" },
        { "cut short", "The file is damaged" },
        { "not json", "The file is damaged" },
        { "resolution", "must be larger than zero and less than 10k" },
        { "too fine", "too much" },
        { "too few heights", "Unable to decode terrain heightmap" },
        { "layers", "too much" },
        { "no biome", "biome" },
        { "no covers", "cover points" },
        { "bad graphs", "AstarPath" },
        { "vehicle", "\"Zeppelin\"" },
        { "another form", "cannot be played here" },
    };

    [Theory]
    [MemberData(nameof(Damages))]
    public void One_message_and_back_to_the_menu(string damage, string message)
    {
        Content.AddGameFolders();
        Startup.Launch();
        Play(0.5f);
        // The map for "another form" is undamaged, and only its file extension differs.
        var file = Path.Combine(UserFiles.Folder, "from-outside", damage == "another form" ? "x.tvl" : "x.tvmp");
        Damage(file, damage);
        // Taken after the damaged file is written, so the comparison at the end shows that the
        // failed start neither leaves files behind nor removes any.
        var before = Directory.GetFiles(UserFiles.Folder, "*", SearchOption.AllDirectories);
        GameManager.StartLevel(SceneConstructor.InstantActionMapsEntry(file, SceneConstructor.Mode.Play), new());
        var seen = "";
        // The game may still be in the menu just after StartLevel, so the first 5 frames run in
        // any case. After that the menu ends the loop, or 1200 frames, which are 20 seconds.
        for (var frame = 0; frame < 1200 && (frame < 5 || !GameManager.IsInMainMenu()); frame++)
        {
            Loop.Frame(1 / 60.0);
            if (ScreenText.Print() is var screen && screen.Contains("cannot be played"))
                seen = screen;
        }
        Assert.Contains(message, seen, StringComparison.OrdinalIgnoreCase);
        Assert.True(GameManager.IsInMainMenu() && !GameManager.instance.ingame);
        Assert.Equal(before, Directory.GetFiles(UserFiles.Folder, "*", SearchOption.AllDirectories));
    }

    [Fact]
    public void Heights_that_are_no_numbers_count_as_zero()
    {
        Content.AddGameFolders();
        var map = SmallMap.Make();
        var heights = map.terrain.heightmap.Decode();
        (heights[10, 20], heights[11, 20]) = (double.NaN, double.NegativeInfinity);
        // The heights are encoded again, so the odd numbers pass through the map's own format
        // before the terrain is built.
        map.terrain.heightmap = new(heights);
        var terrain = SmallMap.Build(map).biomeContainer!.GetTerrain();
        Assert.Equal((0f, 0f), (terrain.Data.Heights[10, 20], terrain.Data.Heights[11, 20]));
    }

    private static void Damage(string file, string damage)
    {
        if (damage == "missing")
            return;
        var map = SmallMap.Make();
        // These cases change the map before it is saved, so the file itself stays well formed.
        // Names without a case here pass through untouched.
        switch (damage)
        {
            case "resolution": map.terrain.heightmap.resolution = 10_000; break;
            // Passes the check for less than 10k that 10,000 fails, and so meets the next limit.
            case "too fine": map.terrain.heightmap.resolution = 9_999; break;
            // The Base64 is valid, but 100 bytes are too few for the heights.
            case "too few heights": map.terrain.heightmap.data = UtilsIO.Base64Encode(new byte[100]); break;
            case "layers": map.terrain.alphamap.layers = [.. Enumerable.Repeat(new AlphamapLayerDataV1 { material = "sand" }, 5000)]; break;
            case "no biome": map.terrain.biome = new(); break;
            case "no covers": map.coverPoints = new(); break;
            case "bad graphs": map.astarPath = new() { data = UtilsIO.Base64Encode([1, 2, 3, 4, 5, 6, 7, 8]) }; break;
            case "vehicle": map.vehicleSpawners[0].vehicle = "Zeppelin"; break;
        }
        MapDescriptor.Save(file, map);
        if (damage == "cut short")
            File.WriteAllBytes(file, File.ReadAllBytes(file)[..5000]);
        if (damage == "not json")
            File.WriteAllText(file, "MZ");
    }
}
