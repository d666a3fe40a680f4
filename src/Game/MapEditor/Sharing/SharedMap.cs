namespace Game;

/// <summary>A folder with an exported map, its picture and its description. Other players put it among their mods.</summary>
public sealed record SharedMap(string Name)
{
    public const string STAGING_FOLDER = "Workshop Staging";
    private const string DESCRIPTION_FILE = "description.txt", CHANGES_FILE = "changes.txt", ICON_FILE = "icon.png";
    private const int MAX_ICON_FILE_SIZE_BYTES = 1_000_000, SMALLEST_ICON = 32;

    public string Folder => Path.Combine(StagingFolderPath, Name);
    private static string StagingFolderPath => Path.Combine(MapDescriptor.DATA_PATH, STAGING_FOLDER);

    /// <summary>All maps that were exported before, the latest first.</summary>
    public static SharedMap[] FindAll() => !Directory.Exists(StagingFolderPath) ? []
        : [.. new DirectoryInfo(StagingFolderPath).GetDirectories().OrderByDescending(folder => folder.LastWriteTimeUtc).Select(folder => new SharedMap(folder.Name))];

    public string ReadDescription() => Path.Combine(Folder, DESCRIPTION_FILE) is var file && File.Exists(file) ? File.ReadAllText(file) : "";

    /// <summary>Reads the picture of the open map. Throws, with a message for the author, if there is none that can be shared.</summary>
    public static Texture ReadIcon()
    {
        var file = PhotoTool.DescriptorIconFilePath;
        if (!File.Exists(file))
            throw new InvalidDataException("File path is empty. Please capture a photo and try again.");
        if (new FileInfo(file).Length > MAX_ICON_FILE_SIZE_BYTES)
            throw new InvalidDataException("File is too large. File size must be less than 1 MB.");
        var picture = MapIcon.Load(MapEditor.descriptorFilePath) ?? throw new InvalidDataException("File is not a valid PNG image. Please try with another file.");
        return Math.Min(picture.Width, picture.Height) >= SMALLEST_ICON ? picture
            : throw new InvalidDataException("Image resolution too low. Please use an image larger than 32x32 pixels.");
    }

    /// <summary>
    /// Writes the folder. The map in it has its navigation meshes, so that battles on it start at once. What was in the folder before is
    /// removed only when the new map is complete.
    /// </summary>
    public IEnumerator<Wait> Write(string description, string changes)
    {
        var (editor, icon) = (MapEditor.instance!, PhotoTool.DescriptorIconFilePath);
        ReadIcon();
        var scan = editor.GenerateNavMeshAsync();
        yield return Wait.Routine(scan);
        if (scan.Failure is { } lost)
            throw lost;
        // The open map may still be a file of the old kind, which is not found among mods.
        var file = Path.Combine(Folder, Path.GetFileNameWithoutExtension(MapEditor.descriptorFilePath) + MapDescriptor.FILE_EXTENSION);
        var save = new MapSaving(new() { savePathfinding = true });
        foreach (var wait in save.Steps(file))
            yield return wait;
        if (save.Failure is { } failure)
            throw failure;
        foreach (var old in Directory.GetFiles(Folder, $"*{MapDescriptor.FILE_EXTENSION}*"))
            if (!old.Equals(file, StringComparison.OrdinalIgnoreCase))
                File.Delete(old);
        var picture = File.ReadAllBytes(icon);
        SafeFile.Write(MapIcon.PathFor(file), picture);
        SafeFile.Write(Path.Combine(Folder, ICON_FILE), picture);
        SafeFile.Write(Path.Combine(Folder, DESCRIPTION_FILE), description);
        if (changes.Length > 0)
            File.AppendAllText(Path.Combine(Folder, CHANGES_FILE), changes + "\n");
    }
}
