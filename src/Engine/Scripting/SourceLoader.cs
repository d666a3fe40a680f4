using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using MoonSharp.Interpreter;

namespace Engine;

/// <summary>Compiles sources on a thread with much room: the parser calls itself for each operator and bracket, and a full stack would end the process.</summary>
internal sealed partial class SourceLoader : IDisposable
{
    private const int longest = 1 << 20, deepest = 200;
    private readonly BlockingCollection<Action> work = [];
    private bool isRunning;

    /// <summary>Waits for the result; an error comes out as it was thrown.</summary>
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

    /// <summary>Refuses what would take the parser for ever.</summary>
    public static void Check(string source, string name)
    {
        if (source.Length > longest)
            throw new SyntaxErrorOfSource(name, "the source is longer than a million characters");
        if (source.Contains("__iterator", StringComparison.Ordinal))
            throw new SyntaxErrorOfSource(name, "\"__iterator\" is not to be had here");
        int level = 0, highest = 0;
        foreach (var token in Tokens().EnumerateMatches(source))
            highest = Math.Max(highest, level += source.AsSpan(token.Index, token.Length) switch
            {
                "(" or "[" or "{" or "function" or "do" or "if" or "repeat" => 1,
                ")" or "]" or "}" or "end" or "until" => -1,
                _ => 0,
            });
        if (highest > deepest)
            throw new SyntaxErrorOfSource(name, "blocks or brackets are nested too deeply");
    }

    public void Dispose() => work.CompleteAdding();

    /// <summary>Comments and texts are passed over as a whole.</summary>
    [GeneratedRegex("""--\[(=*)\[.*?\]\1\]|--[^\n]*|\[(=*)\[.*?\]\2\]|"(?:\\.|[^"\\])*"|'(?:\\.|[^'\\])*'|\w+|[][(){}]""", RegexOptions.Singleline)]
    private static partial Regex Tokens();

    private sealed class SyntaxErrorOfSource(string name, string reason) : InterpreterException($"{name}: {reason}");
}
