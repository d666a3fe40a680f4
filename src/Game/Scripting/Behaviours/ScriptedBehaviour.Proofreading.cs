using System.Text.RegularExpressions;

namespace Game;

public sealed partial class ScriptedBehaviour
{
    /// <summary>
    /// Returns a message if the script cannot find one of its targets, or lacks the class that this component names. The script's text is
    /// searched for that name, since the script runs only when the object comes to life.
    /// </summary>
    string? IProofread.FindMistake()
    {
        if (Array.Exists(targets, target => target.name.Length == 0))
            return "one of the targets has no \"name\", by which the script would find it";
        if (source is null || Words().Matches(source.Text).Any(word => word.Value == ClassName))
            return null;
        var classes = string.Join(", ", Definitions().Matches(source.Text).Select(definition => definition.Groups[1].Value));
        return $"the script \"{source.Name}\" has no class \"{ClassName}\"{(classes.Length > 0 ? $"; it has {classes}" : "")}";
    }

    [GeneratedRegex(@"\w+")]
    private static partial Regex Words();

    [GeneratedRegex("""behaviour\s*\(?\s*["'](\w+)""")]
    private static partial Regex Definitions();
}
