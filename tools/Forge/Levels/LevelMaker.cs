using Game;

namespace Forge.Levels;

/// <summary>
/// Builds the game's own levels as map files, as the editor writes them. Paths are found later by <see cref="LevelPaths"/>, when the models
/// are there.
/// </summary>
public sealed class LevelMaker : Maker
{
    public override string[] AlsoReads => ["src/Engine/Terrain/Landscapes", "src/Game/MapData/Format", "content/MapEditor"];

    public override void Make(string folder)
    {
        _ = Assets.NoCoverPoints;       // reads the table of assets once, before the levels are built side by side
        Parallel.Invoke(() => Write("coast", Coast.Build()), () => Write("valley", Valley.Build()), () => Write("ridge", Ridge.Build()));

        void Write(string name, LevelMap level) => MapDescriptor.Save(Path.Combine(folder, $"maps/{name}.tvmp"), level.Finish());
    }
}
