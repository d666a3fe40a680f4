/*
 * Turns the text of one setting into a value of the requested type. Read looks up the exact type
 * in a table of reader functions and handles enums apart from it. Malformed numbers, unknown enum
 * names and JSON errors all end in null.
 */
using System.Globalization;
using System.Text.Json;

namespace Game;

/// <summary>Reads the settings of placed things, which maps keep as text.</summary>
public static class PropertyText
{
    /// <summary>
    /// Numbers use the invariant culture, so "1.5" reads the same on every system and "1,5" gives
    /// null. NaN and infinity give null, too.
    /// </summary>
    private static readonly Dictionary<Type, Func<string, MaterialList, object?>> readers = new()
    {
        [typeof(bool)] = (text, _) => bool.TryParse(text, out var value) ? value : null,
        [typeof(int)] = (text, _) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : null,
        [typeof(float)] = (text, _) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value : null,
        [typeof(double)] = (text, _) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && double.IsFinite(value) ? value : null,
        [typeof(string)] = (text, _) => text,
        [typeof(Color)] = (text, _) => MapFormat.ReadValue<ColorDataV1>(text)?.ToColor(),
        [typeof(Vector3)] = (text, _) => MapFormat.ReadValue<Vector3?>(text),
        [typeof(MapEditorMaterial)] = (text, materials) => materials.FindOrNull(text),
        [typeof(AudioAsset)] = (text, _) => AssetTable.GetAudioClip(new AssetId(text)),
    };

    /// <summary>Null when the text says nothing for this type.</summary>
    public static object? Read(string text, Type type, MaterialList materials)
    {
        try
        {
            // For a type in the table the reader's answer is final, even null; the enum branch
            // serves types without an entry.
            return readers.TryGetValue(type, out var read) ? read(text, materials) : type.IsEnum && Enum.TryParse(type, text, out var value) ? value : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
