using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>Sends and receives messages of the Debug Adapter Protocol: a header with the length, then JSON.</summary>
internal sealed class DebugStream(Stream stream)
{
    private const int longest = 1 << 20;
    private readonly Lock writing = new();
    private int number;

    /// <summary>
    /// Reads a message. Null when the other side has gone or doesn't speak this protocol: a web page, for instance, sends other headers
    /// first.
    /// </summary>
    public JsonObject? Read()
    {
        const string length = "Content-Length: ";
        if (ReadLine() is not { } header || !header.StartsWith(length, StringComparison.Ordinal) || ReadLine() is not "")
            return null;
        if (!int.TryParse(header[length.Length..], NumberStyles.None, CultureInfo.InvariantCulture, out var count) || count > longest)
            return null;
        var bytes = new byte[count];
        stream.ReadExactly(bytes);
        return JsonNode.Parse(bytes) as JsonObject;
    }

    public void Send(JsonObject message)
    {
        lock (writing)
        {
            message["seq"] = ++number;
            var body = Encoding.UTF8.GetBytes(message.ToJsonString());
            stream.Write(Encoding.ASCII.GetBytes(FormattableString.Invariant($"Content-Length: {body.Length}\r\n\r\n")));
            stream.Write(body);
            stream.Flush();
        }
    }

    private string? ReadLine()
    {
        var line = new StringBuilder();
        while (stream.ReadByte() is var next and >= 0)
        {
            if (next == '\n')
                return line.ToString().TrimEnd('\r');
            if (line.Append((char)next).Length > 200)
                return null;
        }
        return null;
    }
}
