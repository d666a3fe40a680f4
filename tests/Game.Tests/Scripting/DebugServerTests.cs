/*
 * Plays the part of an editor that talks to a DebugServer over a local TCP connection. Send frames
 * each request with its length, and Await reads messages one after another until the wanted one
 * comes. A breakpoint must be confirmed before the script starts, and the talk during the stop
 * runs in a task of its own, because the call of the script does not return until it may go on.
 */
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;

namespace Game.Tests;

public sealed class DebugServerTests : ScriptedGame
{
    /// <summary>
    /// Raised before use, so the first request carries 1.
    /// </summary>
    private int number;

    [Fact]
    public async Task An_editor_stops_a_script_looks_into_it_and_lets_it_go()
    {
        using var interpreter = new Interpreter(failure => logged.Add("Error: Lua Error: " + failure.Message), _ => { });
        // Port 0 lets the system choose a free port, which server.Port then tells. The path given
        // here must equal the one in setBreakpoints, or the breakpoint would belong to another
        // source.
        using var server = new DebugServer(interpreter, 0, _ => "/pack/walk.txt");
        using var client = new TcpClient("127.0.0.1", server.Port);
        var stream = client.GetStream();
        // An answer that never comes fails the test after ten seconds instead of hanging it.
        stream.ReadTimeout = 10_000;
        Send(stream, "initialize", []);
        Await(stream, "initialized");
        Send(stream, "setBreakpoints", new() { ["source"] = new JsonObject { ["path"] = "/pack/walk.txt" }, ["breakpoints"] = new JsonArray(new JsonObject { ["line"] = 2 }) });
        Await(stream, "setBreakpoints");

        var editor = Task.Run(() =>
        {
            Await(stream, "stopped");
            Send(stream, "stackTrace", []);
            var line = (int)Await(stream, "stackTrace")["body"]!["stackFrames"]![0]!["line"]!;
            Send(stream, "variables", []);
            var locals = Await(stream, "variables")["body"]!["variables"]!.AsArray().Select(item => $"{item!["name"]}={item["value"]}").ToArray();
            Send(stream, "continue", []);
            return (line, locals);
        });
        var result = interpreter.Call(interpreter.Compile("local step = 7\nlocal way = step * 2\nreturn way", interpreter.NewWorld(), "walk"));
        var (at, seen) = await editor;
        Assert.Equal((14.0, 2), (result.Number, at));
        Assert.Contains("step=7", seen);
    }

    /// <summary>Any page that the author has open can send something to a port of his machine.</summary>
    [Fact]
    public void Web_pages_are_not_heard()
    {
        using var interpreter = new Interpreter(_ => { }, _ => { });
        using var server = new DebugServer(interpreter, 0, _ => "");
        using var client = new TcpClient("127.0.0.1", server.Port);
        var stream = client.GetStream();
        stream.Write("POST / HTTP/1.1\r\nContent-Length: 41\r\n\r\n{\"command\":\"initialize\",\"type\":\"request\"}"u8);
        // Zero bytes read means that the other side has closed the connection without an answer,
        // although the body by itself is a well-formed request.
        Assert.Equal(0, stream.Read(new byte[10]));
    }

    private void Send(NetworkStream stream, string command, JsonObject arguments)
    {
        var body = new JsonObject { ["seq"] = ++number, ["type"] = "request", ["command"] = command, ["arguments"] = arguments }.ToJsonString();
        stream.Write(Encoding.UTF8.GetBytes($"Content-Length: {Encoding.UTF8.GetByteCount(body)}\r\n\r\n{body}"));
    }

    /// <summary>
    /// Messages that come before the wanted one are dropped, so callers must await them in the
    /// order in which they arrive.
    /// </summary>
    private static JsonObject Await(NetworkStream stream, string what)
    {
        while (true)
        {
            var header = "";
            // Read byte by byte, so that nothing of the body is swallowed. The slice below expects
            // Content-Length as the sole header: "Content-Length: 41" and its blank line leave
            // "41".
            while (!header.EndsWith("\r\n\r\n"))
                header += (char)stream.ReadByte();
            var body = new byte[int.Parse(header["Content-Length: ".Length..^4])];
            stream.ReadExactly(body);
            var message = JsonNode.Parse(body)!.AsObject();
            if ((string?)message["event"] == what || (string?)message["command"] == what)
                return message;
        }
    }
}
