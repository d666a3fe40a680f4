/*
 * Makes one test of each file in the content folders and loads it by its ending, or for XML by its
 * root element, where a failed load or a logged warning fails the test.
 */
using System.Xml.Linq;

namespace Game.Tests;

/// <summary>Reads every file that the game brings, without starting a match: a mistake in one is found here, not by a player.</summary>
public sealed class ContentTests : FreshGame
{
    public static TheoryData<string> Files
    {
        get
        {
            // xUnit reads this property without an instance of the class, so it has to prepare the
            // statics and folders itself.
            Statics.ResetAll();
            Content.AddGameFolders();
            return [.. from folder in Content.Folders
                       from file in Directory.EnumerateFiles(folder, "*.*", SearchOption.AllDirectories)
                       let path = Path.GetRelativePath(folder, file).Replace('\\', '/')
                       where path[0] != '.'
                       orderby path
                       select path];
        }
    }

    [Theory]
    [MemberData(nameof(Files))]
    public void Every_file_can_be_read(string path)
    {
        Log.Lowest = LogLevel.Warning;
        Content.AddGameFolders();
        SoundMixer.Load("sounds/mixers.xml");
        Assert.True(Read(path), string.Join("\n", logged));
        Assert.Empty(logged);
    }

    /// <summary>
    /// Other endings pass unread. A sound must also hold samples, and a missing clip fails too, as
    /// null is not greater than zero.
    /// </summary>
    private static bool Read(string path) => Path.GetExtension(path) switch
    {
        ".xml" => ReadXml(path),
        ".glb" => Content.Load<Model>(path) is not null,
        ".png" => Content.Load<Texture>(path) is not null,
        ".wav" or ".ogg" => Content.Load<AudioClip>(path)?.Samples.Length > 0,
        ".ttf" => Content.Load<Font>(path) is not null,
        _ => true,
    };

    private static bool ReadXml(string path)
    {
        switch (XDocument.Load(Content.Find(path)!).Root!.Name.LocalName)
        {
            case "object": return Content.Load<Template>(path) is not null;
            case "material": return Content.Load<Material>(path) is not null;
            case "animator": return Content.Load<AnimatorController>(path) is not null;
            case "scene":
                // Scenes are only checked, not opened; what is wrong shows in the log.
                Scenes.Check(path);
                return true;
            default: return true;
        }
    }
}
