using System.Text.Json.Nodes;

namespace Engine;

/// <summary>JSON that players wrote or exchanged.</summary>
public static class JsonText
{
    /// <summary>A field that is null counts as absent, so that its reader takes the usual value. Null as a part of a list stays what it is.</summary>
    public static string WithoutNulls(string json)
    {
        // Almost no file has any, and large ones are dear to take apart.
        if (!json.Contains("null", StringComparison.Ordinal) || JsonNode.Parse(json) is not { } root)
            return json;
        Clean(root);
        return root.ToJsonString();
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
