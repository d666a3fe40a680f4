using System.Text.Json.Serialization;

namespace Game;

/// <summary>The beginning of a map file. Lists of maps read no more of it.</summary>
public class MapDescriptorDataHeader
{
    /// <summary>Version 1 places objects in an older way; from 3 on the file says how the sky looks.</summary>
    [JsonPropertyOrder(-3)] public int version;
    [JsonPropertyOrder(-2)] public string name = "";
    [JsonPropertyOrder(-1)] public bool isAutosave;
}
