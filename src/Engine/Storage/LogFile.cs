namespace Engine;

/// <summary>
/// Writes the log to a file, a new one for each start of the game. Its last line says that the game has ended; if an error was the reason,
/// that comes before it. Without this last line, the next start logs that the game has crashed or was killed.
/// </summary>
public static class LogFile
{
    private const int kept = 20;
    /// <summary>The greatest length of a log file in characters. Without a limit, a script that fails in each frame would fill the disk.</summary>
    private const int longest = 20_000_000;
    private const string farewell = "The game has ended.";
    private static StreamWriter? writer;
    private static int length;

    /// <summary>Full path of the log file that is being written, or null if none can be written.</summary>
    public static string? File { get; private set; }

    /// <summary>Begins a new file in this folder. If it cannot be written, the game starts anyway.</summary>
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

    /// <summary>Ends the file with a line that says that the game has ended.</summary>
    public static void Close()
    {
        Write(farewell);
        Release();
    }

    /// <summary>Logs the error that ends the game, then ends the file.</summary>
    public static void Die(Exception reason)
    {
        Write($"The game died: {reason}");
        Close();
    }

    private static void Die(object sender, UnhandledExceptionEventArgs death) => Die((Exception)death.ExceptionObject);

    /// <summary>
    /// The number at the beginning of a log file's name, one higher at each start of the game. Files are sorted by it and not by date, as
    /// the system's clock may have been put back. Names that begin with a date give 0: those files count as the oldest.
    /// </summary>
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

    /// <summary>
    /// Whether a log file ends with the line that the game writes when it is closed normally. Also true while another running game still
    /// writes the file, because it cannot be opened then.
    /// </summary>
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
