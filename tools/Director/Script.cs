/*
 * Plays a script from a file or from typed lines. Each line is split into words; the first one
 * picks a method marked with DirectedAttribute, and the others are converted to its parameters. A
 * method that returns an iterator lasts for some time: the game runs between its steps for as many
 * seconds as it yields. A failed line ends a script file, but typed lines go on after it.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Game;

namespace Director;

/// <summary>Reads a script and has each of its lines carried out by the method that is marked with its first word.</summary>
internal static partial class Script
{
    /// <summary>
    /// Two methods marked with the same first word make ToDictionary throw, so each word must be
    /// used once across both assemblies.
    /// </summary>
    private static readonly Dictionary<string, MethodInfo> lines = (
        from assembly in new[] { typeof(Script).Assembly, typeof(DirectedAttribute).Assembly }
        from type in assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        let mark = method.GetCustomAttribute<DirectedAttribute>()
        where mark is not null
        select (mark.Line, method)).ToDictionary(pair => pair.Line, pair => pair.method);

    /// <summary>Given in place of a file when somebody types the lines one after the other.</summary>
    private const string typed = "-";

    public static void Play(string file)
    {
        if (file == typed)
        {
            Listen();
            return;
        }
        if (!File.Exists(file))
            throw new ScriptException($"{file}: there is no such script");
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            if (Failure(line) is { } failure)
                throw new ScriptException($"{file}:{number}: {line.Trim()}: {failure}");
        }
    }

    /// <summary>Reads typed lines. After each one, also a wrong one, "READY" says that the next may come.</summary>
    private static void Listen()
    {
        while (Console.ReadLine() is { } line)
        {
            if (Failure(line) is { } failure)
                Console.WriteLine($"FAILED {failure}");
            Console.WriteLine("READY");
        }
    }

    /// <summary>Carries a line out and returns what went wrong. Null when nothing did, and for empty lines and remarks.</summary>
    private static string? Failure(string line)
    {
        // Quotes keep words together and are then cut off: click "New game" gives click and New
        // game.
        var words = Words().Matches(line).Select(word => word.Value.Trim('"')).ToArray();
        if (words.Length == 0 || words[0].StartsWith('#'))
            return null;
        try
        {
            Play(words[0], words[1..]);
            return null;
        }
        catch (Exception failure) when (failure is ScriptException or ArgumentException or FormatException or TimeoutException or InvalidOperationException)
        {
            // Only these kinds of exception count as a failed line. Others pass through and end
            // the run, for typed lines too.
            return failure.Message;
        }
    }

    private static void Play(string name, string[] words)
    {
        if (!lines.TryGetValue(name, out var method))
            throw new ScriptException($"there is no such line; there are {string.Join(' ', lines.Keys.Order())}");
        // For an iterator method the call runs none of its body yet; that begins with the first
        // MoveNext.
        if (Call(method, words) is not IEnumerator<float> lasting)
            return;
        // Only lasting lines start a new measurement, so a "state" line after "run 5" still
        // reports the frames of that run.
        Session.BeginMeasurement();
        while (lasting.MoveNext())
            Session.RunFor(lasting.Current);
    }

    private static object? Call(MethodInfo method, string[] words)
    {
        var parameters = method.GetParameters();
        var values = new object?[parameters.Length];
        var hasList = parameters is [.., { ParameterType.IsArray: true }];
        // An array at the end takes all words that are left, perhaps none: "sheet F.jpg A.png
        // B.png" gives file F.jpg and a list of two.
        for (var i = 0; i < parameters.Length; i++)
            if (hasList && i == parameters.Length - 1)
                values[i] = words.Skip(i).ToArray();
            else
                values[i] = i < words.Length ? Convert(words[i], parameters[i]) : parameters[i] is { HasDefaultValue: true, DefaultValue: var fallback } ? fallback : throw Wrong(method);
        if (words.Length > parameters.Length && !hasList)
            throw Wrong(method);
        // Without DoNotWrapExceptions a ScriptException would arrive inside a
        // TargetInvocationException, and Failure would not catch it.
        return method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, values, null);
    }

    private static object Convert(string word, ParameterInfo parameter)
    {
        try
        {
            // ChangeType cannot convert to a nullable type, so the type inside it is used.
            return System.Convert.ChangeType(word, Nullable.GetUnderlyingType(parameter.ParameterType) ?? parameter.ParameterType, CultureInfo.InvariantCulture);
        }
        catch (Exception failure) when (failure is FormatException or OverflowException)
        {
            throw new ScriptException($"\"{word}\" is no {parameter.Name}");
        }
    }

    private static ScriptException Wrong(MethodInfo method) =>
        new($"it wants {string.Join(' ', method.GetParameters().Select(p => p.HasDefaultValue || p.ParameterType.IsArray ? $"[{p.Name}]" : p.Name))}");

    [GeneratedRegex("\"[^\"]*\"|\\S+")]
    private static partial Regex Words();
}
