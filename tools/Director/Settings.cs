using System.Globalization;

namespace Director;

internal enum See { None, Offscreen, Window }

/// <summary>How a script is to be played.</summary>
internal sealed record Settings
{
    public const string Usage = "Director SCRIPT|- [--see none|offscreen|window] [--size 1280x720] [--seed 1] [--fps 60] [--home DIR]";

    public string Script { get; private init; } = "";
    public See See { get; private init; } = See.None;
    public int Width { get; private init; } = 1280;
    public int Height { get; private init; } = 720;
    public int Seed { get; private init; } = 1;
    public int Fps { get; private init; } = 60;
    /// <summary>Folder for the player's files; null for a new one that is deleted afterwards.</summary>
    public string? Home { get; private init; }

    public static Settings Read(string[] arguments)
    {
        var settings = new Settings();
        for (var i = 0; i < arguments.Length; i++)
            settings = arguments[i].StartsWith("--", StringComparison.Ordinal)
                ? settings.With(arguments[i], arguments.ElementAtOrDefault(++i) ?? throw new ScriptException($"{arguments[i - 1]} needs a value"))
                : settings with { Script = arguments[i] };
        return settings.Script.Length > 0 ? settings : throw new ScriptException(Usage);
    }

    private Settings With(string option, string value)
    {
        try
        {
            return option switch
            {
                "--see" => this with { See = Enum.Parse<See>(value, ignoreCase: true) },
                "--size" => this with { Width = Whole(value.Split('x')[0]), Height = Whole(value.Split('x')[1]) },
                "--seed" => this with { Seed = Whole(value) },
                "--fps" => this with { Fps = Math.Max(1, Whole(value)) },
                "--home" => this with { Home = value },
                _ => throw new ScriptException($"{option} is no option. {Usage}"),
            };
        }
        catch (Exception failure) when (failure is FormatException or ArgumentException or IndexOutOfRangeException or OverflowException)
        {
            throw new ScriptException($"{option} {value} makes no sense. {Usage}");
        }
    }

    private static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}

/// <summary>
/// Ends the run because a line cannot be carried out, or because what it checks is not so. The message is for the author of the script.
/// </summary>
internal sealed class ScriptException(string message) : Exception(message);
