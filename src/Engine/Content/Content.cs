using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// The door to all files that the game loads. A path such as "models/rifle.glb" is looked for in each content folder in turn, the
/// newest first, so that a pack replaces a file of the base game by bringing one with the same path. Each file is read once.
/// </summary>
public static class Content
{
    /// <summary>Replaced as a whole: other threads may be searching it.</summary>
    private static string[] folders = [];
    [ThreadStatic] private static int filesRead;
    private static readonly Dictionary<Type, (Func<string, object> Read, string Ending)> readers = new()
    {
        [typeof(Template)] = (Template.Read, ".xml"),
        [typeof(Model)] = (ModelReader.Read, ".glb"),
        [typeof(Texture)] = (PictureFile.Read, ".png"),
        [typeof(Sprite)] = (PictureFile.ReadSprite, ".png"),
        [typeof(AudioClip)] = (AudioClip.Read, ".wav"),
        [typeof(Font)] = (Font.Read, ".ttf"),
        [typeof(Material)] = (MaterialReader.Read, ".xml"),
        [typeof(AnimatorController)] = (AnimatorControllerReader.Read, ".xml"),
        [typeof(TextAsset)] = (TextAsset.Read, ".lua"),
    };
    /// <summary>Things that templates call by a name instead of a path.</summary>
    private static readonly Dictionary<Type, Func<string, object?>> named = new() { [typeof(SoundGroup)] = SoundMixer.FindGroup };
    private static readonly ConcurrentDictionary<(Type, string), Lazy<object?>> loaded = new();
    private static readonly ConcurrentDictionary<(Type, string), WeakReference> released = new();

    public static IReadOnlyList<string> Folders => folders;

    /// <summary>Grows with every file that the asking thread had to read; work that is spread over frames looks at it.</summary>
    public static int FilesRead => filesRead;

    public static void AddFolder(string folder) => folders = [Path.GetFullPath(folder), .. folders];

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

    public static void RemoveFolder(string folder)
    {
        var gone = Path.GetFullPath(folder);
        folders = [.. folders.Where(kept => kept != gone)];
        Forget();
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
    public static string? Find<T>(string path) =>
        Find(path) ?? (readers.TryGetValue(typeof(T), out var known) && known.Ending.Length > 0 ? Find(path + known.Ending) : null);

    /// <summary>Where a content path lies on the disk, or null.</summary>
    public static string? Find(string path)
    {
        foreach (var folder in folders)
        {
            var file = Path.GetFullPath(Path.Combine(folder, path));
            if (file.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) && File.Exists(file))
                return file;
        }
        return null;
    }

    /// <summary>The object made from a file, or null after one line in the log. The same path gives the same object each time.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (readers.TryGetValue(typeof(T), out var known) && known.Ending.Length > 0 && path.EndsWith(known.Ending, StringComparison.Ordinal))
            path = path[..^known.Ending.Length];
        return (T?)loaded.GetOrAdd((typeof(T), path), Read).Value;
    }

    /// <summary>Drops all that was read, so that changed files are read again; what is in use stays alive with its users.</summary>
    public static void Forget()
    {
        loaded.Clear();
        released.Clear();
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

    private static Lazy<object?> Read((Type Type, string Path) key) => new(() =>
    {
        if (released.TryGetValue(key, out var kept) && kept.Target is { } inUse)
            return inUse;
        if (!readers.TryGetValue(key.Type, out var reader))
            throw new InvalidOperationException($"Nobody taught how to read {key.Type.Name} from a file");
        if ((Find(key.Path) ?? Find(key.Path + reader.Ending)) is not { } file)
        {
            Log.Error($"{key.Path}: no such file in the content folders");
            return null;
        }
        filesRead++;
        try
        {
            return reader.Read(file);
        }
        catch (ContentException mistake)
        {
            Log.Error($"{file}({mistake.Line}): {mistake.Message}");
            return null;
        }
        catch (Exception failure)
        {
            Log.Error($"{file}: {failure.Message}");
            return null;
        }
    });

    [ResetsStatics]
    private static void Reset()
    {
        folders = [];
        Forget();
        filesRead = 0;
    }
}
