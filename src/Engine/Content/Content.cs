using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// The door to all files that the game loads. A path such as "models/rifle.glb" is looked for in each content folder in turn, the
/// newest first. What a <see cref="ContentPack"/> brings is found by the pack's own files alone. Each file is read once.
/// </summary>
public static class Content
{
    /// <summary>Replaced as a whole: other threads may be searching it.</summary>
    private static string[] folders = [];
    private static ContentPack[] packs = [];
    /// <summary>Which file is just being read, and whose it is: that decides what the names in it mean.</summary>
    [ThreadStatic] private static (ContentPack? Pack, string? File) reading;
    [ThreadStatic] private static int filesRead;
    private static readonly Dictionary<Type, (Func<string, object> Read, string Ending)> readers = new()
    {
        [typeof(Template)] = (Template.Read, ".xml"),
        [typeof(Model)] = (ModelReader.Read, ".glb"),
        [typeof(Texture)] = (PictureFile.ReadContent, ".png"),
        [typeof(Sprite)] = (PictureFile.ReadSprite, ".png"),
        [typeof(AudioClip)] = (AudioClip.Read, ".wav"),
        [typeof(Font)] = (Font.Read, ".ttf"),
        [typeof(Material)] = (MaterialReader.Read, ".xml"),
        [typeof(AnimatorController)] = (AnimatorControllerReader.Read, ".xml"),
        [typeof(Mesh)] = (ModelReader.ReadBody, ".glb"),
        [typeof(TextAsset)] = (TextAsset.Read, ".lua"),
    };
    /// <summary>Things that templates call by a name instead of a path.</summary>
    private static readonly Dictionary<Type, Func<string, object?>> named = new() { [typeof(SoundGroup)] = SoundMixer.FindGroup };
    private static readonly ConcurrentDictionary<(Type, string), Lazy<object?>> loaded = new();
    private static readonly ConcurrentDictionary<(Type, string), WeakReference> released = new();
    private static readonly ConcurrentDictionary<(string Path, string Ending), string> found = new();

    public static IReadOnlyList<string> Folders => folders;

    /// <summary>None while a file of the game is read, also when a pack has asked for it.</summary>
    internal static ContentPack? PackBeingRead => reading.Pack;

    /// <summary>Grows with every file that the asking thread had to read; work that is spread over frames looks at it.</summary>
    public static int FilesRead => filesRead;

    public static void AddFolder(string folder)
    {
        folders = [Path.GetFullPath(folder), .. folders];
        found.Clear();
    }

    /// <summary>
    /// Adds the base game: what was made by code, and over it what was written by hand. Both lie beside the program, or, when it is
    /// run from its sources, at the top of the repository.
    /// </summary>
    public static void AddGameFolders()
    {
        var home = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(home, "content")))
            home = Path.GetDirectoryName(home) ?? throw new DirectoryNotFoundException("The folder \"content\" is missing beside the program");
        AddFolder(Path.Combine(home, "made"));
        AddFolder(Path.Combine(home, "content"));
    }

    /// <summary>Teaches how files become objects of a type; the reader gets the full path of the file.</summary>
    /// <param name="ending">May be left out in content paths, for instance ".xml".</param>
    public static void Teach<T>(Func<string, T> reader, string ending = "") where T : class => readers[typeof(T)] = (reader, ending);

    /// <summary>Whether objects of this type come from files. They are shared by all who use them.</summary>
    public static bool Reads<T>() => readers.ContainsKey(typeof(T));

    /// <summary>Whether objects of this type are called by name; the object is null when there is none of that name.</summary>
    internal static bool FindNamed<T>(string name, out T? found) where T : class
    {
        found = named.TryGetValue(typeof(T), out var find) ? (T?)find(name) : null;
        return find is not null;
    }

    public static bool Has<T>(string path) => Find<T>(path) is not null;

    /// <summary>As <see cref="Find(string)"/>, also when the usual ending of the type is left out.</summary>
    public static string? Find<T>(string path) => Locate(path, EndingOf(typeof(T))).File;

    /// <summary>Where a content path lies on the disk, or null.</summary>
    public static string? Find(string path) => Locate(path, "").File;

    /// <summary>The beginning of the names of the pack that has this file; nothing when it is the game's.</summary>
    public static string OwnerOf<T>(string path) =>
        // Files of the game ask for each material of each model; there is nothing to look for then.
        reading.Pack is null && !path.Contains(':') ? "" : Locate(path, EndingOf(typeof(T))).Pack?.Prefix ?? "";

    /// <summary>The name by which others, later, find what the file that is being read means by it.</summary>
    internal static string ForLater(string name) => reading.Pack is { } pack && name.Length > 0 && !name.Contains(':') ? pack.Prefix + name : name;

    /// <summary>The object made from a file, or null after one line in the log. The same path gives the same object each time.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (EndingOf(typeof(T)) is { Length: > 0 } ending && path.EndsWith(ending, StringComparison.Ordinal))
            path = path[..^ending.Length];
        // What a pack borrows from the game stays the game's one object.
        if (TakePack(ref path) is not null and var asker)
            path = Locate(asker.Prefix + path, EndingOf(typeof(T))).Pack?.Prefix + path;
        return (T?)loaded.GetOrAdd((typeof(T), path), Read).Value;
    }

    /// <summary>For what all share that is kept under this name: it means what it means to the game, whichever pack is being read.</summary>
    internal static T ForAll<T>(string name, Func<string, T> find) => InNameOf(null, null, () => find(name));

    /// <summary>Reports a fault in the file that is being read: to the log, and to whoever opened the pack.</summary>
    internal static void Blame(string file, int line, string reason)
    {
        var place = line > 0 ? $"({line})" : "";
        Log.Error($"{file}{place}: {reason}");
        reading.Pack?.Blame($"{reading.Pack.NameOf(file)}{place}: {reason}");
    }

    /// <summary>For a pack's author who has mistyped the name of a file: what lies there, among his own files and the game's.</summary>
    internal static string SuggestFile(string path)
    {
        if (reading.Pack is not { } pack || path.Contains("..", StringComparison.Ordinal))
            return "";
        if (pack.Names.FirstOrDefault(name => Path.ChangeExtension(name, null) == path) is { } other)
            return $"; \"{other}\" has the wrong ending";
        var beside = from folder in folders
                     let place = Path.Combine(folder, Path.GetDirectoryName(path) ?? "")
                     where place.StartsWith(folder, StringComparison.Ordinal) && Directory.Exists(place)
                     from file in Directory.EnumerateFiles(place)
                     select Path.GetRelativePath(folder, file).Replace('\\', '/');
        return Spelling.Nearest(path, pack.Names.Concat(beside).Select(name => Path.HasExtension(path) ? name : Path.ChangeExtension(name, null)));
    }

    /// <summary>Reads a file in the name of its pack, for somebody who knows what it holds. Null after a mistake, which is told.</summary>
    internal static T? Read<T>(ContentPack pack, string file, Func<string, T> reader) where T : class =>
        InNameOf(pack, file, () => (T?)Read(file, (Func<string, object>)reader));

    internal static void Add(ContentPack pack) => packs = [.. packs, pack];

    internal static void Remove(ContentPack pack)
    {
        ReadAhead.Forget(pack.Prefix);
        packs = [.. packs.Where(other => other != pack)];
        foreach (var (key, file) in loaded)
            if (key.Item2.StartsWith(pack.Prefix, StringComparison.Ordinal) && loaded.TryRemove(key, out _) && file is { IsValueCreated: true, Value: Template template })
                template.Drop();
        foreach (var key in released.Keys)
            if (key.Item2.StartsWith(pack.Prefix, StringComparison.Ordinal))
                released.TryRemove(key, out _);
        Material.Forget(pack.Prefix);
        ShaderProgram.ForgetMaterials();
    }

    /// <summary>
    /// Lets go of what nobody uses any more. What is still in use is not read a second time. Templates stay: whoever uses one holds an
    /// object of it, not the template, so nobody could tell.
    /// </summary>
    public static void ReleaseUnused()
    {
        foreach (var (key, file) in loaded)
        {
            if (file is not { IsValueCreated: true, Value: Template })
                loaded.TryRemove(key, out _);
            if (file is { IsValueCreated: true, Value: { } content and not Template })
                released[key] = new WeakReference(content);
        }
    }

    private static string EndingOf(Type type) => readers.TryGetValue(type, out var known) ? known.Ending : "";

    /// <summary>The pack whose names hold for this path, which is left without the pack's.</summary>
    private static ContentPack? TakePack(ref string path)
    {
        var colon = path.IndexOf(':');
        if (colon < 0)
            return reading.Pack;
        foreach (var pack in packs)
            if (path.StartsWith(pack.Prefix, StringComparison.Ordinal))
            {
                path = path[pack.Prefix.Length..];
                return pack;
            }
        return null;
    }

    /// <summary>The file that a path means here, and the pack that has it. A file that names itself means the game's of that name, on which it builds.</summary>
    private static (string? File, ContentPack? Pack) Locate(string path, string ending)
    {
        var pack = TakePack(ref path);
        var own = pack?.Find(path) ?? pack?.Find(path + ending);
        if (own is not null && own != reading.File)
            return (own, pack);
        return FindInGame(path, ending) is { } file ? (file, null) : (own, own is null ? null : pack);
    }

    /// <summary>Each file is asked for several times; to ask the disk each time would be a twentieth of the start.</summary>
    private static string? FindInGame(string path, string ending)
    {
        if (found.TryGetValue((path, ending), out var known))
            return known;
        foreach (var name in ending.Length > 0 ? (ReadOnlySpan<string>)[path, path + ending] : [path])
            foreach (var folder in folders)
            {
                var file = Path.GetFullPath(Path.Combine(folder, name));
                if (file.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) && File.Exists(file))
                    return found[(path, ending)] = file;
            }
        return null;
    }

    private static Lazy<object?> Read((Type Type, string Path) key) => new(() =>
    {
        if (released.TryGetValue(key, out var kept) && kept.Target is { } inUse)
            return inUse;
        if (!readers.TryGetValue(key.Type, out var reader))
            throw new InvalidOperationException($"Nobody taught how to read {key.Type.Name} from a file");
        var (file, pack) = InNameOf(null, null, () => Locate(key.Path, reader.Ending));
        if (file is null)
        {
            Log.Error($"{key.Path}: no such file in the content folders");
            return null;
        }
        filesRead++;
        return InNameOf(pack, file, () => Read(file, reader.Read));
    });

    /// <summary>Meanwhile names mean what they mean in that file; without a pack, what they mean to the game.</summary>
    private static T InNameOf<T>(ContentPack? pack, string? file, Func<T> work)
    {
        var before = reading;
        reading = (pack, file);
        try
        {
            return work();
        }
        finally
        {
            reading = before;
        }
    }

    private static object? Read(string file, Func<string, object> reader)
    {
        try
        {
            return reader(file);
        }
        catch (ContentException mistake)
        {
            Blame(file, mistake.Line, mistake.Message);
        }
        catch (Exception failure)
        {
            Blame(file, 0, failure.Message);
        }
        return null;
    }

    [ResetsStatics]
    private static void Reset()
    {
        folders = [];
        packs = [];
        loaded.Clear();
        released.Clear();
        found.Clear();
        filesRead = 0;
    }
}
