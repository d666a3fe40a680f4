namespace Engine;

/// <summary>
/// Thrown to end a script that ran too long or took too much memory. It isn't one of the script's own errors, so "pcall" does not catch it.
/// </summary>
public sealed class ScriptStopped(string reason) : Exception
{
    /// <summary>File and line at which the script was stopped.</summary>
    public string? Place { get; set; }

    public override string Message => Place is null ? reason : $"{Place}: {reason}";
}
