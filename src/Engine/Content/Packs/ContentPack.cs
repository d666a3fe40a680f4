using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Files that a player has added to the game, with names of their own: "3:models/rifle" is what this pack knows by that name, its own
/// file or else the game's. In its own files the plain name means the same. Nothing that a pack brings is trusted.
/// </summary>
public sealed class ContentPack
{
    /// <summary>The file from which a pack begins.</summary>
    public const string FirstFile = "content";

    private static int openings;
    /// <summary>From names, exactly as they are written, to places on the disk.</summary>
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

    /// <summary>Each opening has a fresh one, so that nothing that was kept from an earlier one can be taken for it.</summary>
    public int Number { get; }
    public string Prefix { get; }
    public string Folder { get; }

    /// <summary>What is wrong in its files so far, a line for each fault.</summary>
    public IReadOnlyList<string> Mistakes
    {
        get
        {
            lock (mistakes)
                return [.. mistakes];
        }
    }

    /// <param name="path">A packed file, or the folder from which one is made.</param>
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

    /// <summary>Nothing of it can be found any more; what somebody still holds goes with its holder. No match may be running.</summary>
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

    /// <summary>The elements in one of its files that holds a list of them. Whatever else stands there is told, and costs itself.</summary>
    public XElement[] ReadList(string name, string item, params string[] attributes) => Find(name) is not { } file ? [] : Content.Read(this, file, _ =>
        TemplateReader.Open(file).Elements().Where(element =>
        {
            var mistake = element.Name != item ? $"<{element.Name}> stands where a <{item}> belongs"
                : Array.Find(attributes, attribute => element.Attribute(attribute) is null) is { } missing ? $"the <{item}> has no \"{missing}\"" : null;
            if (mistake is not null)
                Content.Blame(file, ((IXmlLineInfo)element).LineNumber, mistake);
            return mistake is null;
        }).ToArray()) ?? [];

    /// <summary>Reads also what nobody has asked for yet: its author hears of all mistakes at once, not when a match comes to them.</summary>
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

    /// <summary>Without them the model is seen all the same, in colours that surprise its author.</summary>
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
            // Whoever reads it as a template says what is wrong with it.
        }
        switch (kind)
        {
            case "material": Content.Load<Material>(Prefix + name); break;
            case "animator": Content.Load<AnimatorController>(Prefix + name); break;
            case "texts": break;
            default: Content.Load<Template>(Prefix + name); break;
        }
    }

    /// <summary>How the pack itself calls one of its files.</summary>
    internal string NameOf(string file) => Path.GetRelativePath(Folder, file).Replace('\\', '/');

    /// <summary>Models are read on several threads.</summary>
    internal void Blame(string mistake)
    {
        lock (mistakes)
            if (!mistakes.Contains(mistake))        // one file may be read as two things
                mistakes.Add(mistake);
    }

    [ResetsStatics]
    private static void Reset() => openings = 0;
}
