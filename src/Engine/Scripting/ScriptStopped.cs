namespace Engine;

/// <summary>Ends a script that ran too long or took too much memory. It is no error of the script's language, so that "pcall" does not catch it.</summary>
public sealed class ScriptStopped(string reason) : Exception(reason);
