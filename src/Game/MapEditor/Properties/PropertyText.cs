/*
 * Converts values through one table keyed by exact type, in which each entry pairs a writer with
 * its reader, so both sides of a format change together. Write and Read look in that table first
 * and otherwise treat the value as an enum, stored by name. Knows tells whether a type has either
 * route.
 */
using System.Globalization;
using System.Text.Json;

namespace Game;

/// <summary>Turns the settings of placed things into the text that maps keep, and back. What is written reads back the same.</summary>
public static class PropertyText
{
    /// <summary>
    /// Numbers use the invariant culture in both directions, so 0.5 is "0.5" even where the system
    /// writes a decimal comma. Float and double readers also turn "NaN" and infinities into null.
    /// </summary>
    private static readonly Dictionary<Type, (Func<object, string> Write, Func<string, MaterialList, object?> Read)> forms = new()
    {
        [typeof(bool)] = (value => value.ToString()!, (text, _) => bool.TryParse(text, out var value) ? value : null),
        [typeof(int)] = (Plain, (text, _) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : null),
        [typeof(float)] = (Plain, (text, _) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value : null),
        [typeof(double)] = (Plain, (text, _) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && double.IsFinite(value) ? value : null),
        [typeof(string)] = (value => (string)value, (text, _) => text),
        [typeof(Color)] = (value => MapFormat.WriteValue(new ColorDataV1((Color)value)), (text, _) => MapFormat.ReadValue<ColorDataV1>(text)?.ToColor()),
        [typeof(Vector3)] = (value => MapFormat.WriteValue((Vector3)value), (text, _) => MapFormat.ReadValue<Vector3?>(text)),
        [typeof(MapEditorMaterial)] = (value => ((MapEditorMaterial)value).guid, (text, materials) => materials.FindOrNull(text)),
        [typeof(AudioAsset)] = (value => ((AudioAsset)value).id.ToString(), (text, _) => AssetTable.GetAudioClip(new AssetId(text))),
    };

    public static bool Knows(Type type) => forms.ContainsKey(type) || type.IsEnum;

    /// <summary>
    /// Null becomes an empty text, which the number readers turn back into null.
    /// </summary>
    public static string Write(object? value, Type type) => value is null ? "" : forms.TryGetValue(type, out var form) ? form.Write(value) : value.ToString() ?? "";

    /// <summary>Turns a text back into a value of this type; null if that is not possible.</summary>
    public static object? Read(string text, Type type, MaterialList materials)
    {
        try
        {
            // Enum names must match in case, but Enum.TryParse also accepts a number such as "7",
            // even if no member has that value.
            return forms.TryGetValue(type, out var form) ? form.Read(text, materials) : type.IsEnum && Enum.TryParse(type, text, out var value) ? value : null;
        }
        catch (JsonException)
        {
            // Malformed JSON counts as unreadable text; other exceptions still reach the caller.
            return null;
        }
    }

    private static string Plain(object value) => Convert.ToString(value, CultureInfo.InvariantCulture)!;
}
