using System.Text.Json.Serialization;

namespace Game;

/// <summary>The first part of a map file, and all that a list of maps needs to read of it.</summary>
public class MapDescriptorDataHeader
{
    /// <summary>The version of the file's format. Version 1 places objects in an older way; from 3 on the file says how the sky looks.</summary>
    [JsonPropertyOrder(-3)] public int version;
    [JsonPropertyOrder(-2)] public string name = "";
    [JsonPropertyOrder(-1)] public bool isAutosave;
}
