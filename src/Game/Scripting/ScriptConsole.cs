namespace Game;

/// <summary>Where scripts and those who test mods read what happens.</summary>
public static class ScriptConsole
{
    public static void LogInfo(string format, params object[] arguments) => Log.Info(string.Format(format, arguments));
    public static void LogError(string format, params object[] arguments) => Log.Error("Lua Error: " + string.Format(format, arguments));
}
