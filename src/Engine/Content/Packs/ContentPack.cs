using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Content that a player has added to the game. Each pack has a prefix for its names: "3:models/rifle" means the pack's own file of that name,
/// or the game's if it has none. In the pack's own files the name without prefix means the same. Nothing in a pack is trusted.
/// </summary>
public sealed class ContentPack
{
    /// <summary>Name of the file with which the reading of a pack begins.</summary>
    public const string FirstFile = "content";

    private static int openings;
    /// <summary>The pack's files: their names inside the pack, exactly as they are written, with their paths on the disk.</summary>
    private readonly Dictionary<string, string> files;
    private readonly List<string> mistakes = [];
    private readonly bool isUnpacked;

    private ContentPack(string folder, bool isUnpacked)
    {
        (Folder, this.isUnpacked) = (folder, isUnpacked);
        Number = ++openings;
        Prefix = $"{Number}:";
        files = PackFolder.List(folder).ToDictionary(file => file.Name, file => file.Path, StringComparer.Ordinal);
    }

    /// <summary>Number of the pack. Each opening gets a new one, so that nothing that was kept from an earlier opening is taken for this one's.</summary>
    public int Number { get; }
    public string Prefix { get; }
    public string Folder { get; }

    /// <summary>All mistakes that were found in the pack's files so far, one line each.</summary>
    public IReadOnlyList<string> Mistakes
    {
        get
        {
            lock (mistakes)
                return [.. mistakes];
        }
    }

    /// <summary>Opens a pack and makes its files known to the game.</summary>
    /// <param name="path">A packed file, or the folder of a pack that is still being made.</param>
    public static ContentPack Open(string path)
    {
        var isFile = !Directory.Exists(path);
        var folder = isFile ? PackFile.Unpack(path) : Path.GetFullPath(path);
        try
        {
            var pack = new ContentPack(folder, isFile);
            Content.Add(pack);
            return pack;
        }
        catch when (isFile)
        {
            Directory.Delete(folder, recursive: true);
            throw;
        }
    }

    /// <summary>
    /// Makes the pack's files unknown to the game again. What was loaded from them stays in memory until nobody uses it. No match may be
    /// running.
    /// </summary>
    public void Close()
    {
        Content.Remove(this);
        if (!isUnpacked)
            return;
        try
        {
            Directory.Delete(Folder, recursive: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Folder} stays until the next start: {failure.Message}");
        }
    }

    public string? Find(string name) => files.GetValueOrDefault(name);

    internal IEnumerable<string> Names => files.Keys;

    /// <summary>Reads a file that holds a list. Elements that don't belong in it, or lack an attribute, are reported and left out.</summary>
    public XElement[] ReadList(string name, string item, params string[] attributes) => Find(name) is not { } file ? [] : Content.Read(this, file, _ =>
        TemplateReader.Open(file).Elements().Where(element =>
        {
            var mistake = element.Name != item ? $"<{element.Name}> stands where a <{item}> belongs"
                : Array.Find(attributes, attribute => element.Attribute(attribute) is null) is { } missing ? $"the <{item}> has no \"{missing}\"" : null;
            if (mistake is not null)
                Content.Blame(file, ((IXmlLineInfo)element).LineNumber, mistake);
            return mistake is null;
        }).ToArray()) ?? [];

    /// <summary>
    /// Reads the files that nobody has asked for yet, so that the author hears of all mistakes at once, and not only when a match needs them.
    /// </summary>
    public void ReadAll()
    {
        foreach (var name in files.Keys)
        {
            var path = Prefix + name;
            switch (Path.GetExtension(name))
            {
                case ".glb": CheckMaterials(name, Content.Load<Model>(path)); break;
                case ".png": Content.Load<Texture>(path); break;
                case ".wav" or ".ogg": Content.Load<AudioClip>(path); break;
                case ".lua": Content.Load<TextAsset>(path); break;
                case ".xml": ReadXml(name); break;
            }
        }
    }

    /// <summary>Reports materials that are missing. The model is seen without them too, but in colours that surprise its author.</summary>
    private void CheckMaterials(string name, Model? model)
    {
        foreach (var material in model?.Nodes.SelectMany(static node => node.Materials).Distinct() ?? [])
            if (!material.StartsWith(Prefix, StringComparison.Ordinal) && !Content.Has<Material>("materials/" + material))
                Blame($"{name}: there is no materials/{material}.xml for its material \"{material}\"");
    }

    private void ReadXml(string name)
    {
        var kind = "";
        try
        {
            kind = TemplateReader.Open(files[name]).Name.LocalName;
        }
        catch (ContentException)
        {
            // It is read as a template below, which reports what is wrong with it.
        }
        switch (kind)
        {
            case "material": Content.Load<Material>(Prefix + name); break;
            case "animator": Content.Load<AnimatorController>(Prefix + name); break;
            case "texts": break;
            default: Content.Load<Template>(Prefix + name); break;
        }
    }

    /// <summary>The name of a file inside the pack, from its full path.</summary>
    internal string NameOf(string file) => Path.GetRelativePath(Folder, file).Replace('\\', '/');

    /// <summary>Adds a mistake to the list. Any thread may call, as models are read on several.</summary>
    internal void Blame(string mistake)
    {
        lock (mistakes)
            if (!mistakes.Contains(mistake))        // a file may be read twice, as different things
                mistakes.Add(mistake);
    }

    [ResetsStatics]
    private static void Reset() => openings = 0;
}
