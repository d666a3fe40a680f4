using System.Text.Json.Nodes;

namespace Engine;

/// <summary>Cleans up JSON that players have written or exchanged.</summary>
public static class JsonText
{
    /// <summary>Removes fields whose value is null, so that their defaults are used when the text is read. Null in a list stays.</summary>
    public static string WithoutNulls(string json)
    {
        // Almost no text has such a field, and parsing a large one takes long.
        if (!HasNullField(json) || JsonNode.Parse(json) is not { } root)
            return json;
        Clean(root);
        return root.ToJsonString();
    }

    /// <summary>Whether any field is null. It is not enough to search for the letters "null", since packed data may contain them by chance.</summary>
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
