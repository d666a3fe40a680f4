using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>
/// Small things that the game remembers for the player, each by a name of its own: whole numbers, numbers and texts. That a name is
/// there at all is information too (<see cref="Has"/>). Nothing is kept on the disk before <see cref="Save"/>; who changes something in
/// the middle of a battle leaves that to a moment in which nobody aims at anything.
/// </summary>
public static class Preferences
{
    private static readonly JsonSerializerOptions format = new() { WriteIndented = true, NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals, RespectNullableAnnotations = true };
    private static Store? store;
    private static bool isChanged;

    private static Store Kept => store ??= SafeFile.Read(UserFiles.PathOf("preferences.json"), bytes => JsonSerializer.Deserialize<Store>(bytes, format)) ?? new Store();

    public static bool Has(string key) => Kept.Whole.ContainsKey(key) || Kept.Numbers.ContainsKey(key) || Kept.Texts.ContainsKey(key);

    /// <summary>The fallback also stands in where the key holds a value of another kind, or what is no number.</summary>
    public static int Get(string key, int fallback) => Kept.Whole.GetValueOrDefault(key, fallback);
    public static float Get(string key, float fallback) => Kept.Numbers.TryGetValue(key, out var value) && !float.IsNaN(value) ? value : fallback;
    public static string Get(string key, string fallback) => Kept.Texts.GetValueOrDefault(key, fallback);

    public static void Set(string key, int value)
    {
        Remove(key);
        Kept.Whole[key] = value;
    }

    public static void Set(string key, float value)
    {
        Remove(key);
        Kept.Numbers[key] = value;
    }

    public static void Set(string key, string value)
    {
        Remove(key);
        Kept.Texts[key] = value;
    }

    public static void Remove(string key)
    {
        Kept.Whole.Remove(key);
        Kept.Numbers.Remove(key);
        Kept.Texts.Remove(key);
        isChanged = true;
    }

    public static void RemoveAll() => (store, isChanged) = (new Store(), true);

    /// <summary>Costs nothing while all is saved already.</summary>
    public static void Save()
    {
        if (!isChanged)
            return;
        try
        {
            SafeFile.Write(UserFiles.PathOf("preferences.json"), JsonSerializer.SerializeToUtf8Bytes(Kept, format));
            isChanged = false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The settings could not be saved: {failure.Message}");
        }
    }

    /// <summary>Drops what was not saved; the next question reads the file again.</summary>
    [ResetsStatics]
    public static void Forget() => (store, isChanged) = (null, false);

    private sealed class Store
    {
        public Dictionary<string, int> Whole { get; init; } = [];
        public Dictionary<string, float> Numbers { get; init; } = [];
        public Dictionary<string, string> Texts { get; init; } = [];
    }
}
