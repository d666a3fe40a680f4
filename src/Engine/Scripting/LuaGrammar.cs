using System.Text.RegularExpressions;
using MoonSharp.Interpreter;

namespace Engine;

/// <summary>Looks for mistakes in a script before it runs.</summary>
internal static partial class LuaGrammar
{
    /// <summary>Finds the first mistake and its line, which is 0 when no single line is to blame; null when the script can be run.</summary>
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

    /// <summary>Finds the line number in a message such as "chunk_1:(12,4-9): …".</summary>
    [GeneratedRegex(@":\((\d+)")]
    private static partial Regex Place();
}
