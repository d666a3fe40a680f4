using System.Text.Json;

namespace Game;

/// <summary>
/// Settings that come with the game's services as one JSON document; the fields have the names of its keys, and what a document leaves out
/// keeps its default. Always ask <see cref="ins"/>: a new document replaces the whole record.
/// </summary>
public sealed partial class ConfigDyncmicClient
{
    private static readonly JsonSerializerOptions format = new() { IncludeFields = true };
    private static ConfigDyncmicClient current = new();

    /// <summary>How many advertisements each weapon costs.</summary>
    private readonly Dictionary<string, int> weaponlist = new() { ["ak"] = 0 };

    public static ConfigDyncmicClient ins
    {
        get => current;
        internal set
        {
            value.weapon1_ad_list1.Add("RK-44:0");
            value.Parse();
            current = value;
        }
    }

    /// <summary>Reads the settings from a JSON document; throws when the text cannot be read as one.</summary>
    public static ConfigDyncmicClient Read(string text) =>
        JsonSerializer.Deserialize<ConfigDyncmicClient>(JsonText.WithoutNulls(text), format) ?? throw new InvalidDataException("date is Null");

    /// <summary>Whether a weapon has to be unlocked by watching advertisements: all do, except those that are listed with 0.</summary>
    public bool WillWatchAD(string weaponEntry_name) => !(weaponlist.TryGetValue(weaponEntry_name, out var count) && count == 0);

    /// <summary>How many advertisements have to be watched before a weapon is free.</summary>
    public int GetLimitTimes(string? name) => string.IsNullOrEmpty(name) ? 0 : weaponlist.GetValueOrDefault(name, 999);

    /// <summary>Reads entries such as "M82A1:3"; the last one for a weapon counts, broken ones do not.</summary>
    private void Parse()
    {
        foreach (var entry in weapon1_ad_list1)
            if (entry?.Split(':') is [var name, var count] && int.TryParse(count, out var times) && times >= 0)
                weaponlist[name] = times;
    }

    [ResetsStatics]
    private static void Reset() => current = new();
}
