using System.Xml.Linq;

namespace Engine;

/// <summary>
/// A tree of objects that is read from a file and copied as often as needed. <see cref="Root"/> is a real object that never comes to life.
/// Its components can be read and changed before the first copy is made.
/// </summary>
public sealed class Template
{
    /// <summary>Templates that are being read now, by file: two templates may refer to each other.</summary>
    private static readonly Dictionary<string, Template> open = [];
    /// <summary>The scene that holds the objects of all templates.</summary>
    internal static readonly Scene Shelf = new("(templates)");

    private SceneObject? root;

    private Template(string file) => File = file;

    public string File { get; }

    /// <summary>The number of objects in the template, and the number of levels of their tree.</summary>
    internal (int Objects, int Levels) Size { get; private set; }

    /// <summary>The object from which the copies are made.</summary>
    public SceneObject Root => root!;

    public SceneObject Make(SceneObject? parent = null, Vector3? position = null, Quaternion? rotation = null) => Root.Copy(parent, position, rotation);

    public T? Get<T>() where T : class => Root.Get<T>();

    public T? GetInChildren<T>() where T : class => Root.GetInChildren<T>(includeInactive: true);

    public override string ToString() => File;

    /// <summary>Destroys the template when its pack is closed. Copies that live on can no longer make new objects from it.</summary>
    internal void Drop() => Root.DestroyNow();

    internal static Template? Load(string path) =>
        Content.Find<Template>(path) is { } file && open.TryGetValue(file, out var underWay) ? underWay : Content.Load<Template>(path);

    internal static Template Read(string file)
    {
        var template = new Template(file);
        var reader = new TemplateReader(file, Shelf);
        open.Add(file, template);
        try
        {
            var element = file.EndsWith(".glb", StringComparison.OrdinalIgnoreCase) ? OfModel(file) : TemplateReader.Open(file);
            if (element.Name != "object")
                throw new ContentException($"a template begins with <object>, not <{element.Name}>", element);
            template.root = reader.AddRoot(element, Path.GetFileNameWithoutExtension(file))!;
            reader.SetFields();
            template.Size = reader.Size;
            return template;
        }
        catch
        {
            reader.Abandon();
            throw;
        }
        finally
        {
            open.Remove(file);
        }
    }

    /// <summary>Writes the XML of a template that consists of a model alone, for models that need no components of their own.</summary>
    private static XElement OfModel(string file)
    {
        var folder = Content.PackBeingRead?.Folder ?? Content.Folders.First(folder => file.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal));
        return new XElement("object", new XAttribute("model", Path.GetRelativePath(folder, file).Replace('\\', '/')));
    }

    [ResetsStatics]
    private static void Reset()
    {
        open.Clear();
        Shelf.Unload();
    }
}
