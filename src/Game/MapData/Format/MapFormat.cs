using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>
/// Turns maps into text and back. Players exchange these files, so nothing that a file says is trusted: its size is limited, and numbers
/// that are not finite count as 0.
/// </summary>
internal static class MapFormat
{
    /// <summary>The largest map file, in bytes. The largest possible ground with twelve layers needs a quarter of this.</summary>
    public const int MOST_BYTES = 1 << 28;

    /// <summary>
    /// The most tokens in a map file. An object in a map takes some forty; this is enough for a hundred thousand of them.
    /// </summary>
    private const int MOST_TOKENS = 4_000_000;

    private static readonly JsonSerializerOptions form = new()
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new NumberText(), new VectorText() },
    };

    public static string Write(MapDescriptorDataV1 map) => JsonSerializer.Serialize(map, form);

    public static T? Read<T>(string json) where T : MapDescriptorDataHeader
    {
        // The few fields of a header cannot hold too much.
        if (typeof(T) != typeof(MapDescriptorDataHeader))
            CheckSize(json);
        return JsonSerializer.Deserialize<T>(JsonText.WithoutNulls(json), form);
    }

    /// <summary>Reads a record that stands as text inside a map.</summary>
    public static T? ReadValue<T>(string json) => JsonSerializer.Deserialize<T>(json, form);

    public static string WriteValue<T>(T value) => JsonSerializer.Serialize(value, form);

    public static string Text<T>(T value) where T : struct, Enum => value.ToString();

    /// <summary>Reads a value by its exact name, or by its number.</summary>
    public static T Parse<T>(string text) where T : struct, Enum
    {
        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _) || Enum.GetNames<T>().Contains(text))
            return Enum.Parse<T>(text);
        throw new FormatException($"\"{text}\" is no {typeof(T).Name}");
    }

    public static bool IsZero(Vector3 v) => v.LengthSquared() < 1e-10f;

    /// <summary>Wraps each angle to the range from 0 to 360, without 360 itself.</summary>
    public static Vector3 Turn(Vector3 angles) => new(Turn(angles.X), Turn(angles.Y), Turn(angles.Z));

    /// <summary>
    /// Wraps an angle to the range from 0 to 360. One inside that range stays exactly as it is, so that saving a map twice gives the same
    /// file.
    /// </summary>
    private static float Turn(float degrees) => degrees is >= 0 and < 360 ? degrees : (degrees % 360 + 360) % 360;

    private static void CheckSize(string json)
    {
        if (json.Length > MOST_BYTES)
            throw new InvalidDataException("the file is too large");
        // Each token is one of these characters or stands behind one. Counting them is quick, and mostly enough.
        var signs = json.AsSpan();
        if (signs.Count(',') + signs.Count(':') + 2 * (signs.Count('[') + signs.Count('{')) < MOST_TOKENS)
            return;
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json));
        for (var tokens = 0; reader.Read(); tokens++)
            if (tokens > MOST_TOKENS)
                throw new InvalidDataException("there is too much in the file");
    }

    private sealed class NumberText : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Finite(reader.GetSingle());
        public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) => writer.WriteNumberValue(Finite(value));
        public static float Finite(float value) => float.IsFinite(value) ? value : 0;
    }

    private sealed class VectorText : JsonConverter<Vector3>
    {
        public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartObject)
                throw new JsonException("a position has x, y and z");
            var vector = Vector3.Zero;
            while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
            {
                var axis = reader.ValueTextEquals("x"u8) ? 0 : reader.ValueTextEquals("y"u8) ? 1 : reader.ValueTextEquals("z"u8) ? 2 : -1;
                reader.Read();
                if (axis < 0)
                    reader.Skip();
                else
                    vector[axis] = NumberText.Finite(reader.GetSingle());
            }
            return vector;
        }

        public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            writer.WriteNumber("x"u8, NumberText.Finite(value.X));
            writer.WriteNumber("y"u8, NumberText.Finite(value.Y));
            writer.WriteNumber("z"u8, NumberText.Finite(value.Z));
            writer.WriteEndObject();
        }
    }
}
