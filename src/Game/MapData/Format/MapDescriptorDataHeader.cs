using System.Text.Json.Serialization;

namespace Game;

/// <summary>The beginning of a map file: all that is read of it to list it.</summary>
public class MapDescriptorDataHeader
{
    /// <summary>1 places objects in an older way; from 3 on the file says how the sky looks.</summary>
    [JsonPropertyOrder(-3)] public int version;
    [JsonPropertyOrder(-2)] public string name = "";
    [JsonPropertyOrder(-1)] public bool isAutosave;
}
