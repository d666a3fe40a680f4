using System.Text.Json;

namespace Game;

/// <summary>Lists what replaced content that no longer exists, so that old maps still load.</summary>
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
