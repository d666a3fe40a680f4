using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Finds and loads all content files of the game. A path such as "models/rifle.glb" is searched for in each content folder, the last added
/// first. Files of a <see cref="ContentPack"/> are found only from within that pack. Each file is read once.
/// </summary>
public static class Content
{
    /// <summary>
    /// The folders in which content is searched for. The array is never changed, only replaced by a new one, because other threads may be
    /// using it.
    /// </summary>
    private static string[] folders = [];
    private static ContentPack[] packs = [];
    /// <summary>The file that is being read and the pack that it belongs to. They decide to which files the names in it refer.</summary>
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
    /// <summary>For each type that templates refer to by a name instead of a path, the function that finds the object with that name.</summary>
    private static readonly Dictionary<Type, Func<string, object?>> named = new() { [typeof(SoundGroup)] = SoundMixer.FindGroup };
    private static readonly ConcurrentDictionary<(Type, string), Lazy<object?>> loaded = new();
    private static readonly ConcurrentDictionary<(Type, string), WeakReference> released = new();
    private static readonly ConcurrentDictionary<(string Path, string Ending), string> found = new();

    public static IReadOnlyList<string> Folders => folders;

    /// <summary>The pack whose file is being read; null while a file of the game is read, even if a pack has asked for it.</summary>
    internal static ContentPack? PackBeingRead => reading.Pack;

    /// <summary>How many files this thread has read, so that work that is spread over frames can stop after one.</summary>
    public static int FilesRead => filesRead;

    public static void AddFolder(string folder)
    {
        folders = [Path.GetFullPath(folder), .. folders];
        found.Clear();
    }

    /// <summary>
    /// Adds the game's own folders: generated files and, taking precedence, those made by hand. Both are beside the program or, if it is run
    /// from its source code, at the top of the repository.
    /// </summary>
    public static void AddGameFolders()
    {
        var home = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(home, "content")))
            home = Path.GetDirectoryName(home) ?? throw new DirectoryNotFoundException("The folder \"content\" is missing beside the program");
        AddFolder(Path.Combine(home, "made"));
        AddFolder(Path.Combine(home, "content"));
    }

    /// <summary>Registers the function that reads objects of a type from files. It is given the full path of a file.</summary>
    /// <param name="ending">The usual extension of such files, for instance ".xml". Content paths may omit it.</param>
    public static void Teach<T>(Func<string, T> reader, string ending = "") where T : class => readers[typeof(T)] = (reader, ending);

    /// <summary>Whether objects of this type are read from files. Such objects are shared by all who use them.</summary>
    public static bool Reads<T>() => readers.ContainsKey(typeof(T));

    /// <summary>
    /// Finds an object by its name, for types that templates refer to by name and not by path; null if there is no such object. Returns false
    /// for all other types.
    /// </summary>
    internal static bool FindNamed<T>(string name, out T? found) where T : class
    {
        found = named.TryGetValue(typeof(T), out var find) ? (T?)find(name) : null;
        return find is not null;
    }

    public static bool Has<T>(string path) => Find<T>(path) is not null;

    /// <summary>The same as <see cref="Find(string)"/>, but the path may omit the usual extension for the type.</summary>
    public static string? Find<T>(string path) => Locate(path, EndingOf(typeof(T))).File;

    /// <summary>The full path of a file on the disk, or null if there is none.</summary>
    public static string? Find(string path) => Locate(path, "").File;

    /// <summary>The prefix of the pack that a file belongs to; empty for the game's own files.</summary>
    public static string OwnerOf<T>(string path) =>
        // The game's own files can only mean files of the game, so these need no search: each material of each model comes through here.
        reading.Pack is null && !path.Contains(':') ? "" : Locate(path, EndingOf(typeof(T))).Pack?.Prefix ?? "";

    /// <summary>
    /// Adds the prefix of the pack that is being read to a name from its file, so that the name can be looked up later with the same result.
    /// </summary>
    internal static string ForLater(string name) => reading.Pack is { } pack && name.Length > 0 && !name.Contains(':') ? pack.Prefix + name : name;

    /// <summary>
    /// Returns the object that is stored in a file. The same path always gives the same object. If it cannot be read, the reason is logged
    /// and the result is null.
    /// </summary>
    public static T? Load<T>(string path) where T : class
    {
        if (EndingOf(typeof(T)) is { Length: > 0 } ending && path.EndsWith(ending, StringComparison.Ordinal))
            path = path[..^ending.Length];
        // What a pack uses of the game is the same object that the game uses.
        if (TakePack(ref path) is not null and var asker)
            path = Locate(asker.Prefix + path, EndingOf(typeof(T))).Pack?.Prefix + path;
        return (T?)loaded.GetOrAdd((typeof(T), path), Read).Value;
    }

    /// <summary>
    /// Looks up a name among the game's own content, even while a pack is being read: for objects that are stored under their name and shared
    /// by all.
    /// </summary>
    internal static T ForAll<T>(string name, Func<string, T> find) => InNameOf(null, null, () => find(name));

    /// <summary>Reports a mistake in the file that is being read, in the log and to the code that opened the pack.</summary>
    internal static void Blame(string file, int line, string reason)
    {
        var place = line > 0 ? $"({line})" : "";
        Log.Error($"{file}{place}: {reason}");
        reading.Pack?.Blame($"{reading.Pack.NameOf(file)}{place}: {reason}");
    }

    /// <summary>
    /// A suggestion to append to the error message when the author of a pack has mistyped a file's name: the most similar name among his own
    /// files and the game's.
    /// </summary>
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

    /// <summary>
    /// Reads a file that belongs to a pack, with the given function. If there is a mistake in it, that is reported and the result is null.
    /// </summary>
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
    /// Releases content that nobody uses any more; what is still in use is not read a second time. Templates are all kept: their users hold
    /// objects of a template, not the template, so nobody could tell whether it is in use.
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

    /// <summary>Finds the pack that a path refers to, and removes that pack's prefix from the path.</summary>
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

    /// <summary>
    /// Finds the file that a path means, and the pack that has it. When a pack's file names its own path, it means the game's file of that
    /// name, on which it is built.
    /// </summary>
    private static (string? File, ContentPack? Pack) Locate(string path, string ending)
    {
        var pack = TakePack(ref path);
        var own = pack?.Find(path) ?? pack?.Find(path + ending);
        if (own is not null && own != reading.File)
            return (own, pack);
        return FindInGame(path, ending) is { } file ? (file, null) : (own, own is null ? null : pack);
    }

    /// <summary>
    /// Finds one of the game's own files. Results are cached, because each file is asked for several times, and searching the disk every time
    /// would take a twentieth of the game's start.
    /// </summary>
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

    /// <summary>
    /// Runs a function as if a file of this pack were being read, so that names in it mean the pack's files; without a pack they mean the
    /// game's.
    /// </summary>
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
