namespace Engine;

/// <summary>
/// Keeps what the log says in a file for each start. The file ends with a farewell or with what the game died of; where neither stands,
/// the next start says that the game was ended from outside or crashed below C#.
/// </summary>
public static class LogFile
{
    private const int kept = 20;
    private const string farewell = "The game has ended.";
    private static StreamWriter? writer;

    /// <summary>Where this start writes, or null when nothing can be written.</summary>
    public static string? File { get; private set; }

    /// <summary>Begins the file in this folder. Where the disk does not let us write, the game starts all the same.</summary>
    public static void Open(string folder)
    {
        Close();
        try
        {
            Directory.CreateDirectory(folder);
            var before = Directory.GetFiles(folder, "*.log");
            Array.Sort(before, StringComparer.Ordinal);
            foreach (var old in before.SkipLast(kept - 1))
                System.IO.File.Delete(old);
            File = Path.Combine(folder, $"{Clock.Now:yyyy-MM-dd HH-mm-ss} {Environment.ProcessId}.log");
            writer = new StreamWriter(File) { AutoFlush = true };
            Log.Written += Write;
            AppDomain.CurrentDomain.UnhandledException += Die;
            if (before.Length > 0 && !EndsWell(before[^1]))
                Log.Warning($"The game before this one did not end by itself; its last words are in {before[^1]}");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"This start keeps no log file: {failure.Message}");
        }
    }

    /// <summary>The game ends as it should.</summary>
    public static void Close()
    {
        writer?.WriteLine(farewell);
        Release();
    }

    /// <summary>The game ends because of this.</summary>
    public static void Die(Exception reason)
    {
        writer?.WriteLine($"The game died: {reason}");
        writer?.WriteLine(farewell);
        Release();
    }

    private static void Die(object sender, UnhandledExceptionEventArgs death) => Die((Exception)death.ExceptionObject);

    private static void Release()
    {
        Log.Written -= Write;
        AppDomain.CurrentDomain.UnhandledException -= Die;
        writer?.Dispose();
        writer = null;
        File = null;
    }

    private static void Write(LogLevel level, string text)
    {
        try
        {
            writer?.WriteLine($"{Clock.Now:HH:mm:ss} {level}: {text}");
        }
        catch (IOException)
        {
            // A full disk is no reason to stop a battle.
        }
    }

    private static bool EndsWell(string log)
    {
        using var stream = new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        stream.Seek(-Math.Min(stream.Length, 200), SeekOrigin.End);
        return new StreamReader(stream).ReadToEnd().TrimEnd().EndsWith(farewell, StringComparison.Ordinal);
    }

    [ResetsStatics]
    private static void Reset() => Close();
}
