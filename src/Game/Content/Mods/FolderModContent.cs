namespace Game;

/// <summary>The files in a mod's folder: its content, its picture, and files that do not belong there.</summary>
public sealed class FolderModContent
{
    public const string ICON_FILE_NAME = "icon.png";
    /// <summary>File endings of a level, a content pack, a saved configuration and a map.</summary>
    public static readonly string[] CONTENT_EXTENSIONS = [".tvl", ".tvc", ".tvg", ".tvmp"];
    public static readonly string[] ALLOWED_EXTENSIONS = [".txt", ".png", ".json"];

    public readonly string path;
    /// <summary>The mod's content files, and the files that do not belong in its folder, sorted by name.</summary>
    public List<FileInfo> allContent = [], disallowedFiles = [];
    public FileInfo? iconFile;
    public Dictionary<FileInfo, bool> updated = [];

    public FolderModContent(string path)
    {
        this.path = path;
        Scan();
    }

    public void Scan()
    {
        (allContent, disallowedFiles, updated) = ([], [], []);
        foreach (var file in FilesIn(new DirectoryInfo(path)))
            if (IsContentExtension(file.Extension))
                allContent.Add(file);
            else if (IsIconFile(file))
                iconFile = file;
            else if (!IsAllowedExtension(file.Extension))
                disallowedFiles.Add(file);
        allContent.Sort(SortByName);
        foreach (var file in allContent)
            updated[file] = false;
    }

    public List<FileInfo> GetGameContent() => allContent.FindAll(IsGameContent);
    public List<FileInfo> GetGameConfiguration() => allContent.FindAll(IsGameConfiguration);
    public List<FileInfo> GetLevelDescriptor() => allContent.FindAll(IsLevelDescriptor);
    public List<FileInfo> GetMaps() => allContent.FindAll(IsMap);
    public bool HasGameContent() => allContent.Exists(IsGameContent);
    public bool HasLevelDescriptor() => allContent.Exists(IsLevelDescriptor);
    public bool HasAnyContent() => allContent.Count > 0;
    public bool IsEmpty() => allContent.Count == 0;
    public bool HasDisallowedFiles() => disallowedFiles.Count > 0;
    public bool HasIconImage() => iconFile is not null;

    public static bool IsGameContent(FileInfo file) => Is(file, ".tvc");
    public static bool IsGameConfiguration(FileInfo file) => Is(file, ".tvg");
    public static bool IsLevelDescriptor(FileInfo file) => Is(file, ".tvmp") && !file.Name.StartsWith(MapDescriptor.AUTOSAVE_PREFIX, StringComparison.Ordinal);
    public static bool IsMap(FileInfo file) => IsLevelDescriptor(file) || IsLevel(file);
    /// <summary>Whether a file is a level. Older packs bring levels in a form that this game cannot read.</summary>
    public static bool IsLevel(FileInfo file) => Is(file, ".tvl");
    public static bool IsIconFile(FileInfo file) => file.Name == ICON_FILE_NAME;
    public static bool IsContentExtension(string extension) => CONTENT_EXTENSIONS.Contains(extension.ToLowerInvariant());
    public static bool IsAllowedExtension(string extension) => ALLOWED_EXTENSIONS.Contains(extension);

    public FileInfo? GetFileOfName(string name) => allContent.Find(file => file.Name == name);
    public bool ContainsFileOfName(string name) => GetFileOfName(name) is not null;

    public bool HasNewerVersionOfFile(FileInfo file, out FileInfo? newer)
    {
        newer = GetFileOfName(file.Name) is { } other && other.LastWriteTimeUtc > file.LastWriteTimeUtc ? other : null;
        return newer is not null;
    }

    public void MarkAsUpdated(FileInfo old, FileInfo replacement)
    {
        allContent[allContent.IndexOf(old)] = replacement;
        updated[replacement] = true;
    }

    public void MarkAsUpdated(string name)
    {
        var file = GetFileOfName(name)!;
        MarkAsUpdated(file, file);
    }

    public bool IsMarkedAsUpdated(FileInfo file) => updated.GetValueOrDefault(file);

    public static int SortByName(FileInfo one, FileInfo other) => string.Compare(one.Name, other.Name, StringComparison.CurrentCulture);

    private static bool Is(FileInfo file, string extension) => file.Extension.Equals(extension, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// The files of a mod, those of a folder before those of its subfolders. A folder that is named like a content pack counts as one file:
    /// it is a pack that its author is still writing. Links to folders are left out, since they may lead anywhere, even in circles. So are
    /// maps that the player has made ready for others, since he has them already.
    /// </summary>
    private static IEnumerable<FileInfo> FilesIn(DirectoryInfo folder)
    {
        foreach (var file in folder.GetFiles())
            yield return file;
        foreach (var inner in folder.GetDirectories())
            if (inner.Extension.Equals(".tvc", StringComparison.OrdinalIgnoreCase))
                yield return new FileInfo(inner.FullName);
            else if (inner.LinkTarget is null && inner.Name != SharedMap.STAGING_FOLDER)
                foreach (var file in FilesIn(inner))
                    yield return file;
    }
}
