namespace Engine;

public enum LogLevel { Trace, Info, Warning, Error }

/// <summary>Messages about what the game does and what goes wrong. Whoever wants to keep or show them listens to <see cref="Written"/>.</summary>
public static class Log
{
    /// <summary>The most letters in one message: a script may write anything, sixty times a second.</summary>
    private const int longest = 10_000;
    private static readonly Lock writing = new();

    /// <summary>The lowest level of messages that are kept; all below it are dropped. Trace is for what happens with every shot or step.</summary>
    public static LogLevel Lowest { get; set; } = LogLevel.Info;

    public static event Action<LogLevel, string>? Written;

    /// <summary>How many failures were caught and logged since the start.</summary>
    public static int FailureCount { get; private set; }

    public static void Trace(string text) => Write(LogLevel.Trace, text);
    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>Logs an exception that ended one call but not the game.</summary>
    public static void Failure(string where, Exception failure) => Failure($"{where}: {failure}");

    /// <summary>Logs a failure that is described by a text, where an exception would say less.</summary>
    public static void Failure(string cause)
    {
        FailureCount++;
        Write(LogLevel.Error, cause);
    }

    private static void Write(LogLevel level, string text)
    {
        if (level < Lowest)
            return;
        if (text.Length > longest)
            text = $"{text.AsSpan(0, longest)}… ({text.Length - longest} more letters)";
        lock (writing)
            Written?.Invoke(level, text);
    }

    [ResetsStatics]
    private static void Reset()
    {
        Lowest = LogLevel.Info;
        Written = null;
        FailureCount = 0;
    }
}
