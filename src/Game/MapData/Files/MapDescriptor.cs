using System.Text;

namespace Game;

/// <summary>Names, lists, reads and writes the map files of the player.</summary>
public static class MapDescriptor
{
    public const string FILE_EXTENSION = ".tvmp", LEGACY_EXTENSION = ".json", AUTOSAVE_PREFIX = "Autosave #";
    public const bool PRETTY_PRINT = false;

    private static readonly UTF8Encoding utf8 = new(encoderShouldEmitUTF8Identifier: true);

    public static string DATA_PATH => UserFiles.PathOf("MapDescriptors");

    /// <summary>The result of reading a map file: one constructor builds the map in the editor, the other builds the playable level.</summary>
    public readonly record struct ParseResult(ISceneConstructor editorConstructor, ISceneConstructor gameConstructor);

    public static string GetFilePathToSave(string mapName) => Path.Combine(DATA_PATH, FileNameFor(mapName) + FILE_EXTENSION);

    /// <summary>The path of a map's file. Maps saved by older versions keep their old file extension until they are saved again.</summary>
    public static string GetFilePathToLoad(string mapName)
    {
        var file = GetFilePathToSave(mapName);
        var legacy = Path.ChangeExtension(file, LEGACY_EXTENSION);
        return !File.Exists(file) && File.Exists(legacy) ? legacy : file;
    }

    /// <summary>
    /// Lists the player's map files without opening them: automatic saves first, the latest at the top, then all others by name.
    /// </summary>
    public static List<string> FindMapDescriptorsFast(bool includeAutosaves)
    {
        if (!Directory.Exists(DATA_PATH))
            return [];
        var taken = new HashSet<string>();
        return [.. new[] { FILE_EXTENSION, LEGACY_EXTENSION }.SelectMany(extension => Directory.GetFiles(DATA_PATH, "*" + extension).Order(StringComparer.OrdinalIgnoreCase))
            .Where(file => !file.EndsWith(FILE_EXTENSION + LEGACY_EXTENSION, StringComparison.OrdinalIgnoreCase))      // no map, but lies beside one
            .Where(file => taken.Add(Path.GetFileNameWithoutExtension(file)))
            .Where(file => includeAutosaves || !IsAutosave(file))
            .OrderByDescending(static file => IsAutosave(file) ? File.GetLastWriteTimeUtc(file) : DateTime.MinValue)];

        static bool IsAutosave(string file) => Path.GetFileName(file).StartsWith(AUTOSAVE_PREFIX, StringComparison.Ordinal);
    }

    public static List<MapDescriptorInfo> FindMapDescriptors(bool includeAutosaves)
    {
        var found = new List<MapDescriptorInfo>();
        foreach (var file in FindMapDescriptorsFast(includeAutosaves))
        {
            try
            {
                var header = ParseHeader(File.ReadAllText(file, utf8));
                if (includeAutosaves || !header.isAutosave)
                    found.Add(new(header, file, Path.GetFileNameWithoutExtension(file)));
            }
            catch (Exception failure)
            {
                Log.Error($"Unable to parse '{file}' while enumerating descriptor files. {failure.Message}");
            }
        }
        return found;
    }

    public static void SaveScene(string filePath) => SaveScene(filePath, MapDescriptorSettings.Defaults);

    /// <summary>Saves the map that is open in the editor, while the game waits; <see cref="MapSaving"/> does so in the background.</summary>
    public static void SaveScene(string filePath, MapDescriptorSettings settings) => Save(filePath, DescriptorConstructorV1.ConstructFromScene(settings));

    public static void Save(string filePath, MapDescriptorDataV1 map)
    {
        if (Path.GetDirectoryName(filePath) is { } folder && !Directory.Exists(folder))
            Log.Info("Creating directory: " + folder);
        Log.Info("Saving map descriptor: " + filePath);
        SafeFile.Write(filePath, [.. utf8.GetPreamble(), .. utf8.GetBytes(MapFormat.Write(map))]);
    }

    public static ParseResult LoadFile(string filePath)
    {
        Log.Info("Loading map descriptor: " + filePath);
        MapSaving.Finish();     // the map may still be on its way to the disk
        try
        {
            if (FolderModContent.IsLevel(new(filePath)))
                throw new MapDescriptorException("Levels in .tvl files cannot be played here.");
            if (new FileInfo(filePath).Length > MapFormat.MOST_BYTES)
                throw new MapDescriptorException.InvalidFormat("The file is too large for a map.");
            return ParseDescriptor(File.ReadAllText(filePath, utf8));
        }
        catch (Exception failure)
        {
            Log.Error($"Unable to read map descriptor file: {filePath}. An exception occured: {failure.Message}");
            throw;
        }
    }

    public static ParseResult ParseDescriptor(string json) => ParseDescriptorV1(json, ParseHeader(json));

    public static MapDescriptorDataHeader ParseHeader(string json) =>
        MapFormat.Read<MapDescriptorDataHeader>(json) ?? throw new MapDescriptorException.NoHeader("No header found in map descriptor. Is it a valid JSON file?");

    public static ParseResult ParseDescriptorV1(string json, MapDescriptorDataHeader header) => Construct(ReadV1(json, header));

    private static ParseResult Construct(MapDescriptorDataV1 map) => new(new EditorSceneConstructorV1(map), new GameSceneConstructorV1(map));

    internal static MapDescriptorDataV1 ReadV1(string json, MapDescriptorDataHeader header)
    {
        Exception? cause = null;
        try
        {
            if (MapFormat.Read<MapDescriptorDataV1>(json) is { } map)
                return map;
        }
        catch (Exception failure)
        {
            cause = failure;
        }
        throw new MapDescriptorException.InvalidFormat($"JSON does not represent a valid map descriptor of version {header.version}.", cause);
    }

    /// <summary>Makes a file name for a map. It must be valid on all systems, since players share their maps.</summary>
    private static string FileNameFor(string mapName)
    {
        ArgumentNullException.ThrowIfNull(mapName);
        var name = string.Concat(mapName.Trim(' ', '\t', '.').Select(letter => letter < ' ' || "\"<>|:*?/\\".Contains(letter) ? '-' : letter));
        if (UserFiles.IsDeviceName(name))
            name = "-" + name;
        return name.Length > 0 ? name : throw new ArgumentException("Map name is empty (or contains only spaces.)", nameof(mapName));
    }
}
