namespace Engine;

/// <summary>Lists the files in the folder of a pack, within the limits that hold for all packs.</summary>
public static class PackFolder
{
    public const int MostFiles = 2000;
    public const long LargestFile = 64 << 20, LargestWhole = 512 << 20;

    /// <summary>All files by their names inside the pack, in alphabetical order. Links are not followed: they may lead anywhere.</summary>
    public static List<(string Name, string Path)> List(string folder)
    {
        var found = new List<(string Name, string Path)>();
        var whole = 0L;
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*", new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint | FileAttributes.Hidden }))
        {
            found.Add((Path.GetRelativePath(folder, file.FullName).Replace('\\', '/'), file.FullName));
            CheckSize(found[^1].Name, file.Length, found.Count, whole += file.Length);
        }
        found.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
        return found;
    }

    internal static void CheckSize(string name, long length, int count, long whole)
    {
        if (length > LargestFile)
            throw new InvalidDataException($"{name} is larger than {LargestFile >> 20} MB");
        if (count > MostFiles)
            throw new InvalidDataException($"it holds more than {MostFiles} files");
        if (whole > LargestWhole)
            throw new InvalidDataException($"it is larger than {LargestWhole >> 20} MB");
    }
}
