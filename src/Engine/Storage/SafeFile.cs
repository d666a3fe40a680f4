using System.Text;

namespace Engine;

/// <summary>
/// Reads and writes files that must not get lost, such as the player's settings and maps. Even if the game ends in the middle of writing,
/// either the complete old file or the complete new one is left. A file that cannot be read is kept as a backup and never overwritten.
/// </summary>
public static class SafeFile
{
    public static void Write(string file, string text) => Write(file, Encoding.UTF8.GetBytes(text));

    public static void Write(string file, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        // Each process uses a name of its own: a second game that saves now must not write into the same temporary file.
        var temporary = $"{file}.{Environment.ProcessId}.tmp";
        try
        {
            using (var stream = new FileStream(temporary, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }
            RemoveLeftovers(file, File.GetLastWriteTimeUtc(temporary).AddHours(-1));
            File.Move(temporary, file, overwrite: true);
        }
        catch
        {
            File.Delete(temporary);
            throw;
        }
    }

    /// <summary>
    /// Reads a file. Returns what <paramref name="read"/> makes of it, or null when there is no file or a broken one. A broken file is kept
    /// as a backup in the same folder, and the log says so.
    /// </summary>
    public static T? Read<T>(string file, Func<byte[], T?> read) where T : class
    {
        if (!File.Exists(file))
            return null;
        try
        {
            return read(File.ReadAllBytes(file)) ?? throw new InvalidDataException("there is nothing in it");
        }
        catch (Exception failure)
        {
            Log.Warning($"{file} cannot be read and is left out: {failure.Message} {PutAside(file)}");
            return null;
        }
    }

    /// <summary>Makes a backup of a file that the game cannot use, by renaming it.</summary>
    /// <returns>A sentence for the log.</returns>
    public static string PutAside(string file)
    {
        var backup = file + ".backup";
        for (var number = 2; File.Exists(backup); number++)
            backup = $"{file}.backup{number}";
        try
        {
            File.Move(file, backup);
            return $"It is kept as {Path.GetFileName(backup)}.";
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return $"It could not be put aside either: {failure.Message}";
        }
    }

    /// <summary>Deletes old temporary files, which are left behind when the game is killed while it writes.</summary>
    private static void RemoveLeftovers(string file, DateTime before)
    {
        foreach (var leftover in Directory.GetFiles(Path.GetDirectoryName(Path.GetFullPath(file))!, Path.GetFileName(file) + ".*.tmp"))
            if (File.GetLastWriteTimeUtc(leftover) < before)
                File.Delete(leftover);
    }
}
