/*
 * Runs two sides at once: a background thread accepts one editor at a time and answers its
 * requests, while the interpreter calls the IDebugger methods on the game's thread. The
 * "initialize" request attaches this object to the interpreter, and from then on GetAction decides
 * at each call whether the script stops. A stopped script blocks in GetAction until a request
 * passes through Go, which stores the next action and releases the semaphore. Call stack and
 * locals come from the lists that Update stored last, guarded by their own lock; sources and
 * breakpoints share another.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using MoonSharp.Interpreter;
using MoonSharp.Interpreter.Debugging;

namespace Engine;

/// <summary>
/// Lets an author's code editor, on the same machine only, look into running scripts: breakpoints, steps, call stack and local values. It uses
/// the Debug Adapter Protocol. While a script waits at a breakpoint, the whole game waits.
/// </summary>
public sealed class DebugServer : IDebugger, IDisposable
{
    private readonly TcpListener listener;
    private readonly Interpreter interpreter;
    private readonly Func<int, string> pathOf;
    /// <summary>
    /// Line numbers by file path, guarded by the lock on sources. They stay here so that a source
    /// loaded later still gets its breakpoints.
    /// </summary>
    private readonly Dictionary<string, int[]> breakpoints = [];
    private readonly List<SourceCode> sources = [];
    private readonly Dictionary<WatchType, List<WatchItem>> seen = [];
    private readonly SemaphoreSlim answered = new(0);
    private DebugService? service;
    private volatile DebugStream? editor;
    private volatile TcpClient? guest;
    private volatile bool wantsPause, isDone;
    /// <summary>
    /// Stays set after it is used: a step left here makes the next GetAction stop even without a
    /// breakpoint.
    /// </summary>
    private DebuggerAction.ActionType answer = DebuggerAction.ActionType.Run;

    /// <summary>Begins to wait for an editor.</summary>
    /// <param name="pathOf">Gives the file of a source by its number.</param>
    public DebugServer(Interpreter interpreter, int port, Func<int, string> pathOf)
    {
        (this.interpreter, this.pathOf) = (interpreter, pathOf);
        listener = new TcpListener(IPAddress.Loopback, port);
        // Started here and not on the thread, so that Port can be read as soon as the constructor
        // returns.
        listener.Start();
        new Thread(Listen) { IsBackground = true, Name = "Debugger of scripts" }.Start();
    }

    /// <summary>The port on which the editor can connect: the given one, or a free one if that was 0.</summary>
    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public void Dispose()
    {
        // Must come before Stop and Close: both make the blocked thread throw, and its exception
        // filters read this flag to tell the end from a failed connection.
        isDone = true;
        listener.Stop();
        guest?.Close();
        Leave();
    }

    private void Listen()
    {
        try
        {
            while (!isDone)
            {
                // The field guest lets Dispose close the connection from another thread and so end
                // a read that is waiting.
                using var client = guest = listener.AcceptTcpClient();
                var stream = new DebugStream(client.GetStream());
                try
                {
                    // Ends when Read gives null or Answer returns false, as it does for
                    // "disconnect". A failure only ends this connection, and the loop then accepts
                    // the next editor.
                    while (stream.Read() is { } request && Answer(stream, request)) { }
                }
                catch (Exception failure) when (!isDone)
                {
                    Log.Warning("Debugger of scripts: " + failure.Message);
                }
                Leave();
            }
        }
        catch (Exception) when (isDone) { }
    }

    /// <summary>Called when the editor is gone: a script that waits for it at a breakpoint goes on.</summary>
    private void Leave()
    {
        if (editor is null)
            return;
        // Cleared before the release, so that later calls of GetAction return Run at once and
        // don't wait for an editor that is gone.
        editor = null;
        interpreter.Debugger = null;
        Go(DebuggerAction.ActionType.Run);
    }

    private void Go(DebuggerAction.ActionType next)
    {
        // Written before the release, because the game's thread reads it as soon as it wakes.
        answer = next;
        answered.Release();
    }

    private bool Answer(DebugStream stream, JsonObject request)
    {
        var command = (string?)request["command"];
        var arguments = request["arguments"] as JsonObject ?? [];
        JsonObject? body = command switch
        {
            "initialize" => new() { ["supportsConfigurationDoneRequest"] = true },
            "setBreakpoints" => SetBreakpoints(arguments),
            "threads" => new() { ["threads"] = new JsonArray(new JsonObject { ["id"] = 1, ["name"] = "Scripts" }) },
            "stackTrace" => StackTrace(),
            "scopes" => new() { ["scopes"] = new JsonArray(new JsonObject { ["name"] = "Locals", ["variablesReference"] = 1, ["expensive"] = false }) },
            "variables" => new() { ["variables"] = Items(WatchType.Locals, static item => new() { ["name"] = item.Name, ["value"] = item.Value?.ToPrintString() ?? "nil", ["variablesReference"] = 0 }) },
            _ => [],
        };
        // Sent before the command takes effect, so the editor gets the response to "initialize"
        // ahead of the "initialized" event. Unknown commands are answered with an empty body.
        stream.Send(new() { ["type"] = "response", ["request_seq"] = (int?)request["seq"] ?? 0, ["success"] = true, ["command"] = command, ["body"] = body });
        switch (command)
        {
            case "initialize":
                // Set before Tell, which sends only to this stream and drops the event while it is
                // null.
                editor = stream;
                interpreter.Debugger = this;
                Tell("initialized", []);
                break;
            case "pause": wantsPause = true; break;
            case "continue": Go(DebuggerAction.ActionType.Run); break;
            case "next": Go(DebuggerAction.ActionType.StepOver); break;
            case "stepIn": Go(DebuggerAction.ActionType.StepIn); break;
            case "stepOut": Go(DebuggerAction.ActionType.StepOut); break;
            case "disconnect": return false;
        }
        return true;
    }

    private void Tell(string happening, JsonObject body) => editor?.Send(new() { ["type"] = "event", ["event"] = happening, ["body"] = body });

    private JsonObject SetBreakpoints(JsonObject arguments)
    {
        var path = (string?)arguments["source"]?["path"] ?? "";
        var lines = (arguments["breakpoints"] as JsonArray ?? []).Select(point => (int?)point?["line"] ?? 0).ToArray();
        lock (sources)
        {
            // Replaces all earlier lines of the file; an empty array therefore removes its
            // breakpoints.
            breakpoints[path] = lines;
            foreach (var source in sources)
                Mark(source);
        }
        return new() { ["breakpoints"] = new JsonArray([.. lines.Select(line => new JsonObject { ["verified"] = true, ["line"] = line })]) };
    }

    private void Mark(SourceCode source)
    {
        // Does nothing for a file without an entry. The editor's path must equal the result of
        // pathOf exactly, including case.
        if (breakpoints.TryGetValue(pathOf(source.SourceID), out var lines))
            service?.ResetBreakPoints(source, [.. lines]);
    }

    /// <summary>
    /// Columns are counted from 1 for the editor, so FromChar 0 becomes column 1. A function
    /// without a place in a script gets no source.
    /// </summary>
    private JsonObject StackTrace() => new()
    {
        ["stackFrames"] = Items(WatchType.CallStack, item => new()
        {
            ["id"] = item.Address, ["name"] = item.Name ?? "function", ["line"] = item.Location?.FromLine ?? 0, ["column"] = (item.Location?.FromChar ?? 0) + 1,
            ["source"] = item.Location is { IsClrLocation: false } place ? new JsonObject { ["path"] = pathOf(place.SourceIdx) } : null,
        }),
    };

    private JsonArray Items(WatchType kind, Func<WatchItem, JsonObject> show)
    {
        lock (seen)
            return new JsonArray([.. seen.GetValueOrDefault(kind, []).Select(show)]);
    }

    // The interpreter calls these methods on the game's thread.
    bool IDebugger.IsPauseRequested() => wantsPause;

    /// <summary>
    /// Stops for a pause request, a breakpoint or an unfinished step. After "next", answer is
    /// StepOver, so the following call stops anywhere; after "continue" it is Run, and only a
    /// breakpoint or a pause stops the script.
    /// </summary>
    DebuggerAction IDebugger.GetAction(int at, SourceRef place)
    {
        // The interpreter also calls this at the beginning of each script, where nothing needs to stop.
        if (editor is null || !wantsPause && answer == DebuggerAction.ActionType.Run && place is not { Breakpoint: true })
            return new() { Action = DebuggerAction.ActionType.Run };
        while (answered.Wait(0)) { }        // answers from before the script stopped don't count
        Tell("stopped", new() { ["reason"] = wantsPause ? "pause" : "breakpoint", ["threadId"] = 1 });
        wantsPause = false;
        // Blocks the game's thread until Go is called, by a request or by Leave.
        answered.Wait();
        return new() { Action = answer };
    }

    void IDebugger.Update(WatchType kind, IEnumerable<WatchItem> items)
    {
        // Copies the items at once, as the editor's thread reads them later.
        lock (seen)
            seen[kind] = [.. items];
    }

    void IDebugger.SetDebugService(DebugService offered) => service = offered;

    void IDebugger.SetSourceCode(SourceCode source)
    {
        lock (sources)
        {
            sources.Add(source);
            // Applies breakpoints that the editor set before this source was loaded.
            Mark(source);
        }
    }

    DebuggerCaps IDebugger.GetDebuggerCaps() => DebuggerCaps.CanDebugSourceCode | DebuggerCaps.HasLineBasedBreakpoints;
    void IDebugger.SetByteCode(string[] code) { }
    /// <summary>
    /// False lets an error in a script take its usual way, without a stop in the debugger.
    /// </summary>
    bool IDebugger.SignalRuntimeException(ScriptRuntimeException error) => false;
    void IDebugger.SignalExecutionEnded() { }
    List<DynamicExpression> IDebugger.GetWatchItems() => [];
    void IDebugger.RefreshBreakpoints(IEnumerable<SourceRef> places) { }
}
