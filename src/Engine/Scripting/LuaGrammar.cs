using System.Text.RegularExpressions;
using MoonSharp.Interpreter;

namespace Engine;

/// <summary>Looks through a script that does not run yet.</summary>
internal static partial class LuaGrammar
{
    /// <summary>The first mistake with its line, 0 when no single one is to blame; null when the script can be run.</summary>
    public static (int Line, string Reason)? FindMistake(string source)
    {
        using var loader = new SourceLoader();
        try
        {
            SourceLoader.Check(source, "the script");
            loader.Run(() => new Script(CoreModules.None).LoadString(SourceLoader.GiveValues(source)));
            return null;
        }
        catch (InterpreterException mistake)
        {
            var line = Place().Match(mistake.DecoratedMessage ?? "") is { Success: true } place ? int.Parse(place.Groups[1].ValueSpan) : 0;
            return (line, mistake.Message);
        }
    }

    /// <summary>"chunk_1:(12,4-9): …"</summary>
    [GeneratedRegex(@":\((\d+)")]
    private static partial Regex Place();
}
