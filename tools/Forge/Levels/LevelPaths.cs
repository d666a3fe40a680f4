using Game;

namespace Forge.Levels;

/// <summary>
/// Finds the paths and the cover in the game's own levels and writes them into their files, so that no player waits for them. Each level is
/// built as in the game, only nobody plays. A scene that puts its land elsewhere has files of its own for them.
/// </summary>
public sealed class LevelPaths : Maker
{
    public override int Round => 2;

    /// <summary>LevelMaker writes files without paths, so this maker also runs whenever that one does.</summary>
    public override string[] AlsoReads =>
        [.. new LevelMaker().AlsoReads, "tools/Forge/Models", "tools/Forge/Scenery", "src/Engine/Navigation/Building", "src/Game/Ai/Cover", "src/Game/Ai/Paths", "content/prefabs/levels"];

    public override void Make(string folder)
    {
        foreach (var (name, frame) in new[] { ("coast", "map"), ("valley", "map"), ("ridge", "ridge") })
            Bake(folder, $"maps/{name}.tvmp", "prefabs/levels/" + frame);
    }

    /// <param name="frame">Template of the things that the level's scene adds to its map.</param>
    private static void Bake(string folder, string level, string frame)
    {
        var file = Path.Combine(folder, level);
        Statics.ResetAll();
        Log.Written += (level, text) =>
        {
            if (level >= LogLevel.Warning || text.Contains("cover points") || text.Contains("Took"))
                Console.WriteLine($"  {Path.GetFileNameWithoutExtension(file)}: {text}");
        };
        Content.AddGameFolders();
        var json = File.ReadAllText(file);
        var map = MapDescriptor.ReadV1(json, MapDescriptor.ParseHeader(json));
        map.astarPath = new();
        map.coverPoints = new() { data = Assets.NoCoverPoints };
        Content.Load<Template>(frame)!.Make();
        var constructor = new GameSceneConstructorV1(map);
        constructor.StartSceneConstruction();
        foreach (var _ in constructor.ConstructSceneAsync())
        {
        }
        constructor.EndSceneConstruction();
        PathfindingManager.instance!.ScanCustomLevel();
        var own = Scenes.Find<CustomGraphCache>();
        if (own)
        {
            PathfindingManager.instance.GenerateNavmeshCache(Path.Combine(folder, own.cache), editorSettings: false);
            PathfindingManager.instance.GenerateCoverPointList(Path.Combine(folder, own.cacheCoverPoints));
        }
        else
        {
            (map.astarPath, map.coverPoints) = (new(NavWorld.Active!), new(PathfindingManager.instance.ListCoverPoints()));
            MapDescriptor.Save(file, map);
        }
        Statics.ResetAll();
    }
}
