using System.Diagnostics;
using System.IO.Compression;

namespace Engine;

/// <summary>
/// Packs the folder of a content pack into a single ZIP file, and unpacks it again. A pack is unpacked before it is used, because sounds are
/// read from the disk only when they are first heard.
/// </summary>
public static class PackFile
{
    private const int longestName = 200;
    private static readonly uint[] checksums = [.. Enumerable.Range(0, 256).Select(static value => Enumerable.Range(0, 8).Aggregate((uint)value, static (sum, _) => (sum >> 1) ^ ((sum & 1) * 0xEDB88320)))];

    private static string Unpacked => UserFiles.PathOf("Unpacked");

    /// <summary>Writes the files of a folder into one packed file. The same folder always gives the same file, byte for byte.</summary>
    public static void Pack(string folder, string file)
    {
        using var archive = new ZipArchive(File.Create(file), ZipArchiveMode.Create);
        foreach (var (name, path) in PackFolder.List(folder))
        {
            var entry = archive.CreateEntry(name);
            entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
            using var to = entry.Open();
            using var from = File.OpenRead(path);
            from.CopyTo(to);
        }
    }

    /// <summary>Unpacks a file into a new folder and returns that folder's path.</summary>
    public static string Unpack(string file)
    {
        ClearUp();
        using var archive = ZipFile.OpenRead(file);
        Check(archive);
        var folder = Enumerable.Range(1, int.MaxValue - 1).Select(number => Path.Combine(Unpacked, $"{Environment.ProcessId}-{number}")).First(free => !Directory.Exists(free));
        Directory.CreateDirectory(folder);
        try
        {
            foreach (var entry in archive.Entries)
                if (!entry.FullName.EndsWith('/'))
                    Write(entry, Path.Combine(folder, entry.FullName));
            return folder;
        }
        catch
        {
            Directory.Delete(folder, recursive: true);
            throw;
        }
    }

    /// <summary>
    /// Checks the names and sizes in a packed file before it is unpacked. Names must not lead out of the folder or be invalid on some
    /// systems, and sizes must not fill the disk.
    /// </summary>
    private static void Check(ZipArchive archive)
    {
        var names = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        var whole = 0L;
        foreach (var entry in archive.Entries)
        {
            var name = entry.FullName.TrimEnd('/');
            if (name.Length > longestName || !name.Split('/').All(UserFiles.IsPlainName))
                throw new InvalidDataException($"\"{name[..Math.Min(name.Length, longestName)]}\" is no name for a file in a pack");
            if (!names.Add(name))
                throw new InvalidDataException($"{name} comes twice");
            PackFolder.CheckSize(name, entry.Length, names.Count, whole += entry.Length);
        }
    }

    private static void Write(ZipArchiveEntry entry, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var from = entry.Open();
        using var to = File.Create(path);
        var sum = uint.MaxValue;
        var part = new byte[1 << 16];
        for (int read; (read = from.Read(part)) > 0;)
        {
            foreach (var value in part.AsSpan(0, read))
                sum = checksums[(byte)(sum ^ value)] ^ (sum >> 8);
            to.Write(part, 0, read);
        }
        // The library does not compare checksums, and a damaged image would only look odd.
        if (~sum != entry.Crc32)
            throw new InvalidDataException($"{entry.FullName} is damaged");
    }

    /// <summary>Deletes folders of unpacked files that were left behind when the game crashed.</summary>
    private static void ClearUp()
    {
        if (!Directory.Exists(Unpacked))
            return;
        var running = Process.GetProcesses().Select(static process => $"{process.Id}").ToHashSet();
        foreach (var left in Directory.GetDirectories(Unpacked))
            if (!running.Contains(Path.GetFileName(left).Split('-')[0]))
                Directory.Delete(left, recursive: true);
    }
}
