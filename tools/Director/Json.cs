/*
 * Turns values of the game into JSON through one shared set of options. Node converts a value into
 * a tree, and the converters round and shorten it there; Text prints such a tree, and Event joins
 * a time, a name and details into a single line. It works in one direction: reading through these
 * converters throws.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Director;

/// <summary>Writes values of the game as one line of JSON: places as lists, numbers to the thousandth, objects by their name.</summary>
internal static class Json
{
    /// <summary>
    /// The relaxed encoder keeps letters outside ASCII readable. Camel case applies to the
    /// properties of objects, not to the keys that Event sets. Engine objects that are destroyed
    /// are written as null.
    /// </summary>
    private static readonly JsonSerializerOptions format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters =
        {
            new JsonStringEnumConverter(),
            new Writer<float>((json, value) => WriteNumber(json, value)),
            new Writer<double>(WriteNumber),
            new Writer<Vector2>((json, value) => WriteList(json, value.X, value.Y)),
            new Writer<Vector3>((json, value) => WriteList(json, value.X, value.Y, value.Z)),
            new Writer<EngineObject>((json, value) => json.WriteStringValue(value switch
            {
                SceneObject { IsAlive: true } it => it.Name,
                Component { IsAlive: true } it => it.Name,
                _ => null,
            })),
        },
    };

    public static JsonNode? Node(object? value) => JsonSerializer.SerializeToNode(value, format);

    public static string Text(JsonNode? node) => node?.ToJsonString(format) ?? "null";

    public static string Event(float time, string name, IEnumerable<(string Name, object Value)> details)
    {
        var line = new JsonObject { ["t"] = Node(time), ["name"] = name };
        // Details are set by key, so one named t or name, or one that comes twice, replaces the
        // earlier value instead of throwing.
        foreach (var (key, value) in details)
            line[key] = Node(value);
        return Text(line);
    }

    private static void WriteNumber(Utf8JsonWriter json, double value)
    {
        // JSON has no NaN or infinity, and the writer throws on them, so they go out as text.
        // Floats arrive widened, and rounding also removes the tail this leaves: 0.1f comes as
        // 0.10000000149 and is written as 0.1.
        if (double.IsFinite(value))
            json.WriteNumberValue(Math.Round(value, 3));
        else
            json.WriteStringValue(value.ToString());
    }

    private static void WriteList(Utf8JsonWriter json, params ReadOnlySpan<float> values)
    {
        json.WriteStartArray();
        foreach (var value in values)
            WriteNumber(json, value);
        json.WriteEndArray();
    }

    private sealed class Writer<T>(Action<Utf8JsonWriter, T> write) : JsonConverter<T>
    {
        /// <summary>
        /// Derived types are accepted too; by default a converter takes just its own type, and a
        /// SceneObject would then miss the one for EngineObject.
        /// </summary>
        public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(T));
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => throw new NotSupportedException();
        public override void Write(Utf8JsonWriter json, T value, JsonSerializerOptions options) => write(json, value);
    }
}
