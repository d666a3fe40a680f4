using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>
/// Small values that are saved for the player under a name: integers, numbers and texts. Nothing is written to the disk before <see cref="Save"/>.
/// Since that takes a moment, changes during a battle are saved later, when the player isn't aiming.
/// </summary>
public static class Preferences
{
    private static readonly JsonSerializerOptions format = new() { WriteIndented = true, NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals, RespectNullableAnnotations = true };
    private static readonly HashSet<string> changed = [];
    private static Store? store;

    private static string FilePath => UserFiles.PathOf("preferences.json");
    private static Store Kept => store ??= Read() ?? new Store();

    public static bool Has(string key) => Kept.Whole.ContainsKey(key) || Kept.Numbers.ContainsKey(key) || Kept.Texts.ContainsKey(key);

    /// <summary>The value with this name, or the fallback if there is none, it has another type, or it is not a valid number.</summary>
    public static int Get(string key, int fallback) => Kept.Whole.GetValueOrDefault(key, fallback);
    public static float Get(string key, float fallback) => Kept.Numbers.TryGetValue(key, out var value) && !float.IsNaN(value) ? value : fallback;
    public static string Get(string key, string fallback) => Kept.Texts.GetValueOrDefault(key, fallback);

    public static void Set(string key, int value) => Set(Kept.Whole, key, value);
    public static void Set(string key, float value) => Set(Kept.Numbers, key, value);
    public static void Set(string key, string value) => Set(Kept.Texts, key, value);

    public static void Remove(string key)
    {
        Kept.Whole.Remove(key);
        Kept.Numbers.Remove(key);
        Kept.Texts.Remove(key);
        changed.Add(key);
    }

    public static void RemoveAll()
    {
        foreach (var key in (string[])[.. Kept.Whole.Keys, .. Kept.Numbers.Keys, .. Kept.Texts.Keys])
            Remove(key);
    }

    /// <summary>Writes all changes to the disk, if there are any.</summary>
    public static void Save()
    {
        if (changed.Count == 0)
            return;
        try
        {
            // The player may have opened the game twice, and the other game may have saved newer values: only this game's own changes are
            // written over them.
            if (Read() is { } latest)
            {
                foreach (var key in changed)
                    latest.Take(key, Kept);
                store = latest;
            }
            SafeFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Kept, format));
            changed.Clear();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The settings could not be saved: {failure.Message}");
        }
    }

    /// <summary>Discards all changes that were not saved. The file is read again when the next value is needed.</summary>
    [ResetsStatics]
    public static void Forget()
    {
        store = null;
        changed.Clear();
    }

    private static Store? Read() => SafeFile.Read(FilePath, static bytes => JsonSerializer.Deserialize<Store>(bytes, format));

    private static void Set<T>(Dictionary<string, T> values, string key, T value)
    {
        if (values.TryGetValue(key, out var old) && EqualityComparer<T>.Default.Equals(old, value))
            return;
        Remove(key);
        values[key] = value;
    }

    private sealed class Store
    {
        public Dictionary<string, int> Whole { get; init; } = [];
        public Dictionary<string, float> Numbers { get; init; } = [];
        public Dictionary<string, string> Texts { get; init; } = [];

        public void Take(string key, Store from)
        {
            Take(key, from.Whole, Whole);
            Take(key, from.Numbers, Numbers);
            Take(key, from.Texts, Texts);
        }

        private static void Take<T>(string key, Dictionary<string, T> from, Dictionary<string, T> to)
        {
            to.Remove(key);
            if (from.TryGetValue(key, out var value))
                to[key] = value;
        }
    }
}
