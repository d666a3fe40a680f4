using MoonSharp.Interpreter;

namespace Game;

/// <summary>The console to which scripts write messages for those who test mods. This plain one writes them into the log.</summary>
public class ScriptConsole : Component
{
    public static ScriptConsole instance = null!;

    protected override void OnCreated()
    {
        instance = this;
        Hide();
    }

    public virtual void OnScriptEngineReady() { }
    public virtual bool IsVisible() => false;
    public virtual void Show() { }
    public virtual void Hide() { }

    public void Toggle()
    {
        if (IsVisible())
            Hide();
        else
            Show();
    }

    public virtual void LogInfo(string message) => Log.Info("Lua: " + message);
    public void LogInfo(string format, params object[] arguments) => LogInfo(string.Format(format, arguments));
    public virtual void LogError(string message) => Log.Error("Lua Error: " + message);
    public void LogError(string format, params object[] arguments) => LogError(string.Format(format, arguments));
    public void LogException(Exception failure) => LogError(DecorateExceptionMessage(failure));
    public void LogException(Exception failure, string text) => LogError($"{text}: {DecorateExceptionMessage(failure)}");

    /// <summary>
    /// The text of an error with its file and line. When a call into the game failed, it also names the method of the game.
    /// </summary>
    public static string DecorateExceptionMessage(Exception failure)
    {
        if (failure is not InterpreterException error)
            return failure.Message;
        var text = error.DecoratedMessage ?? error.Message;
        return error.InnerException is { TargetSite: { } place } inner ? $"{text} [originated as {inner.GetType().Name} in {place.DeclaringType?.Name}.{place.Name}]" : text;
    }

    [ResetsStatics]
    private static void Reset() => instance = null!;
}
