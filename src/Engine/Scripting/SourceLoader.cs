using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using MoonSharp.Interpreter;

namespace Engine;

/// <summary>
/// Compiles scripts on a thread with a large stack: the parser calls itself for each operator and bracket, and a full stack would end the
/// process.
/// </summary>
internal sealed partial class SourceLoader : IDisposable
{
    private const int longest = 1 << 20, deepest = 200, mostOperators = 20_000;
    private readonly BlockingCollection<Action> work = [];
    private bool isRunning;

    /// <summary>Runs a job on the thread with the large stack and waits for its result. An exception is passed on to the caller.</summary>
    public T Run<T>(Func<T> job)
    {
        if (!isRunning)
            new Thread(() =>
            {
                foreach (var next in work.GetConsumingEnumerable())
                    next();
            }, 256 << 20) { IsBackground = true, Name = "Sources of scripts" }.Start();
        isRunning = true;
        var result = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        work.Add(() =>
        {
            try
            {
                result.SetResult(job());
            }
            catch (Exception failure)
            {
                result.SetException(failure);
            }
        });
        return result.Task.GetAwaiter().GetResult();
    }

    /// <summary>Throws if a source would keep the parser busy for ever.</summary>
    public static void Check(string source, string name)
    {
        if (source.Length > longest)
            throw new SyntaxErrorOfSource(name, "the source is longer than a million characters");
        int level = 0, highest = 0, operators = 0, most = 0;
        foreach (var token in Tokens().EnumerateMatches(source))
        {
            var text = source.AsSpan(token.Index, token.Length);
            operators = text is "=" or "," or ";" ? 0 : IsOperator(text) ? operators + 1 : operators;
            most = Math.Max(most, operators);
            highest = Math.Max(highest, level += text switch
            {
                "(" or "[" or "{" or "function" or "do" or "if" or "repeat" => 1,
                ")" or "]" or "}" or "end" or "until" => -1,
                _ => 0,
            });
        }
        if (most > mostOperators)
            throw new SyntaxErrorOfSource(name, "an expression is too long");
        if (highest > deepest)
            throw new SyntaxErrorOfSource(name, "blocks or brackets are nested too deeply");
    }

    /// <summary>
    /// Adds "= nil" to local names without a value. Otherwise the interpreter would leave an old value there: in "for ... in" loops, the
    /// list.
    /// </summary>
    public static string GiveValues(string source) => LocalNames().Replace(source, static match => match.Groups["names"].Success ? match.Value + "=nil" : match.Value);

    public void Dispose() => work.CompleteAdding();

    /// <summary>The pattern that finds comments and texts as a whole, so that nothing in them is taken for code.</summary>
    private const string asWhole = """--\[(=*)\[.*?\]\1\]|--[^\n]*|\[(=*)\[.*?\]\2\]|"(?:\\.|[^"\\])*"|'(?:\\.|[^'\\])*'""";

    [GeneratedRegex(asWhole + @"|\w+|[][(){}]|[=~<>]=|\.\.|[-+*/%^<>=,;]", RegexOptions.Singleline)]
    private static partial Regex Tokens();

    private static bool IsOperator(ReadOnlySpan<char> token) => token is "and" or "or" or "not" or ".." || token.Length <= 2 && "-+*/%^<>=~".Contains(token[0]);

    /// <summary>Finds declarations of local names that no "=" follows.</summary>
    [GeneratedRegex(asWhole + @"|\blocal\s+(?!function\b)(?<names>\w+(?:\s*,\s*\w+)*)(?!\w|(?:\s|--\[(=*)\[.*?\]\3\]|--[^\n]*\n)*[,=])", RegexOptions.Singleline)]
    private static partial Regex LocalNames();

    private sealed class SyntaxErrorOfSource(string name, string reason) : InterpreterException($"{name}: {reason}");
}
