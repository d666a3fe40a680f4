using System.Text.Json.Nodes;

namespace Engine;

/// <summary>JSON that players wrote or exchanged.</summary>
public static class JsonText
{
    /// <summary>A field that is null counts as absent, so that its reader takes the usual value. Null as a part of a list stays what it is.</summary>
    public static string WithoutNulls(string json)
    {
        // Almost no file has any, and large ones are dear to take apart.
        if (!HasNullField(json) || JsonNode.Parse(json) is not { } root)
            return json;
        Clean(root);
        return root.ToJsonString();
    }

    /// <summary>The letters alone say nothing: packed data has them by chance.</summary>
    private static bool HasNullField(string json)
    {
        const string nothing = "null";
        for (var at = json.IndexOf(nothing, StringComparison.Ordinal); at >= 0; at = json.IndexOf(nothing, at + nothing.Length, StringComparison.Ordinal))
            if (json.AsSpan(0, at).TrimEnd() is [.., ':'])
                return true;
        return false;
    }

    private static void Clean(JsonNode? node)
    {
        if (node is JsonArray list)
        {
            foreach (var item in list)
                Clean(item);
        }
        else if (node is JsonObject fields)
        {
            foreach (var (name, value) in fields.ToArray())
                if (value is null)
                    fields.Remove(name);
                else
                    Clean(value);
        }
    }
}
