namespace Engine;

/// <summary>
/// Keeps what the log says in a file for each start. The file ends with a farewell or with what the game died of; where neither stands,
/// the next start says that the game was ended from outside or crashed below C#.
/// </summary>
public static class LogFile
{
    private const int kept = 20;
    /// <summary>Letters, of which few need more than a byte. A script that fails in each frame would else fill the disk.</summary>
    private const int longest = 20_000_000;
    private const string farewell = "The game has ended.";
    private static StreamWriter? writer;
    private static int length;

    /// <summary>Where this start writes, or null when nothing can be written.</summary>
    public static string? File { get; private set; }

    /// <summary>Begins the file in this folder. Where the disk does not let us write, the game starts all the same.</summary>
    public static void Open(string folder)
    {
        Close();
        try
        {
            Directory.CreateDirectory(folder);
            var before = new DirectoryInfo(folder).GetFiles("*.log").OrderBy(NumberOf).ThenBy(static log => log.Name, StringComparer.Ordinal).ToArray();
            foreach (var old in before.SkipLast(kept - 1))
                old.Delete();
            var number = before.Length > 0 ? NumberOf(before[^1]) + 1 : 1;
            File = Path.Combine(folder, $"{number:0000} {Clock.Now:yyyy-MM-dd HH-mm-ss} {Environment.ProcessId}.log");
            writer = new StreamWriter(new FileStream(File, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0)) { AutoFlush = true };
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
        Write(farewell);
        Release();
    }

    /// <summary>The game ends because of this.</summary>
    public static void Die(Exception reason)
    {
        Write($"The game died: {reason}");
        Close();
    }

    private static void Die(object sender, UnhandledExceptionEventArgs death) => Die((Exception)death.ExceptionObject);

    /// <summary>Which start wrote it: the system's clock may have been put back since. Files that begin with a date are older than all numbers.</summary>
    private static int NumberOf(FileInfo log) => int.TryParse(log.Name.Split(' ')[0], out var number) ? number : 0;

    private static void Release()
    {
        Log.Written -= Write;
        AppDomain.CurrentDomain.UnhandledException -= Die;
        writer?.Dispose();
        writer = null;
        File = null;
        length = 0;
    }

    private static void Write(LogLevel level, string text)
    {
        if (length > longest)
            return;
        length += text.Length;
        Write($"{Clock.Now:HH:mm:ss} {level}: {text}");
        if (length > longest)
            Write("This log is full. Only the end of the game will still be noted.");
    }

    private static void Write(string line)
    {
        try
        {
            writer?.WriteLine(line);
        }
        catch (IOException)
        {
            // A full disk is no reason to stop a battle.
        }
    }

    /// <summary>Or has not ended at all: nobody else can have the file of a game that still runs to himself.</summary>
    private static bool EndsWell(FileInfo log)
    {
        try
        {
            using var stream = log.Open(FileMode.Open, FileAccess.Read, FileShare.None);
            stream.Seek(-Math.Min(stream.Length, 200), SeekOrigin.End);
            return new StreamReader(stream).ReadToEnd().TrimEnd().EndsWith(farewell, StringComparison.Ordinal);
        }
        catch (IOException)
        {
            return true;
        }
    }

    [ResetsStatics]
    private static void Reset() => Close();
}
