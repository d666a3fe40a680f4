namespace Engine;

/// <summary>Ends a script that ran too long or took too much memory. It is no error of the script's language, so that "pcall" does not catch it.</summary>
public sealed class ScriptStopped(string reason) : Exception
{
    /// <summary>File and line of the script.</summary>
    public string? Place { get; set; }

    public override string Message => Place is null ? reason : $"{Place}: {reason}";
}
