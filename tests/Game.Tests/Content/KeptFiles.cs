using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Game.Tests;

/// <summary>Models, movements and pictures of the game are read once for all tests. Nobody changes them, and each test spent most of its time on reading them.</summary>
internal static class KeptFiles
{
    private static readonly ConcurrentDictionary<(Type, string), object> known = new();
    private static readonly string home = Path.GetDirectoryName(DemoRun.Folder)!;
    private static readonly string[] folders = [Path.Combine(home, "content/"), Path.Combine(home, "made/")];

    [ModuleInitializer]
    internal static void Keep()
    {
        Keep(ModelReader.Read, ".glb");
        Keep(PictureFile.ReadContent, ".png");
        Keep(PictureFile.ReadSprite, ".png");
        Keep(AnimatorControllerReader.Read, ".xml");
    }

    private static void Keep<T>(Func<string, T> read, string ending) where T : class => Content.Teach(
        file => Array.Exists(folders, folder => file.StartsWith(folder, StringComparison.Ordinal)) ? (T)known.GetOrAdd((typeof(T), file), _ => read(file)) : read(file), ending);
}
