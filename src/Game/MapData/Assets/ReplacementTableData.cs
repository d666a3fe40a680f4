using System.Text.Json;

namespace Game;

/// <summary>Identifiers of content that has been replaced, so that old maps still find something.</summary>
public sealed class ReplacementTableData
{
    private static readonly JsonSerializerOptions form = new() { IncludeFields = true };

    public Replacement[] entries = [];

    public sealed class Replacement
    {
        public string old = "", @new = "";
    }

    public static ReplacementTableData Read(string json) =>
        JsonSerializer.Deserialize<ReplacementTableData>(json, form) ?? throw new InvalidDataException("it is empty");
}
