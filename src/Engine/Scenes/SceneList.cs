namespace Engine;

/// <summary>
/// The scenes that the game was built with, from "scenes/scenes.xml": a scene's number in that list is its build index. A scene file that
/// is not listed can be loaded by name too and has the index −1.
/// </summary>
internal static class SceneList
{
    private static List<(string Name, string File)>? scenes;

    /// <summary>The names and files of all scenes. Throws if the list cannot be read, since there is no game without it.</summary>
    public static List<(string Name, string File)> All => scenes ??= Read();

    /// <summary>Makes an empty scene of this name and finds its file; null after a line in the log if there is no such scene.</summary>
    public static (Scene Scene, string File)? Find(string name)
    {
        var index = All.FindIndex(scene => scene.Name == name);
        var path = index < 0 ? "scenes/" + name : All[index].File;
        if (Content.Find(path + ".xml") is { } file)
            return (new Scene(name, index), file);
        Log.Error($"There is no scene \"{name}\": {path}.xml is missing");
        return null;
    }

    private static List<(string, string)> Read()
    {
        var list = new List<(string, string)>();
        if (Content.Find("scenes/scenes.xml") is not { } file)
            return list;
        try
        {
            foreach (var element in TemplateReader.Open(file).Elements("scene"))
            {
                var name = element.Attribute("name")?.Value ?? throw new ContentException("the scene has no name", element);
                list.Add((name, element.Attribute("file")?.Value ?? "scenes/" + name));
            }
        }
        catch (ContentException mistake)
        {
            throw new ContentException($"The list of scenes is broken: {file}({mistake.Line}): {mistake.Message}");
        }
        return list;
    }

    [ResetsStatics]
    private static void Reset() => scenes = null;
}
