using System.Text.RegularExpressions;

namespace Game;

public sealed partial class ScriptedBehaviour
{
    /// <summary>
    /// Returns a message if the script lacks the class that this component names. The script's text is searched for the name, since the
    /// script runs only when the object comes to life.
    /// </summary>
    string? IProofread.FindMistake()
    {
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
