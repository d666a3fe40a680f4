/*
 * Holds at most one debug server, bound to the interpreter it started with, so End stops it before
 * disposing that interpreter.
 */
namespace Game;

/// <summary>Lets authors debug their running scripts from an editor.</summary>
public sealed partial class ScriptEngine
{
    private const int PORT = 41912;
    private DebugServer? server;

    public bool IsDebugServerRunning() => server is not null;

    public void StartDebugServer()
    {
        try
        {
            // Running creates the interpreter if none exists. If this throws, the field stays null
            // and a later call tries again.
            server ??= new DebugServer(Running, PORT, GetScriptPath);
            ScriptConsole.instance.LogInfo("Tolvanscript Debug Server listening to port " + PORT);
        }
        catch (Exception failure)
        {
            ScriptConsole.instance.LogException(failure, "Unable to start Tolvanscript Debug Server");
        }
    }

    public void StopDebugServer()
    {
        server?.Dispose();
        // Without this, the next start would keep the disposed server.
        server = null;
    }
}
