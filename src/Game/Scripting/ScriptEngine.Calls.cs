using MoonSharp.Interpreter;

namespace Game;

/// <summary>Calls script functions from the game, and converts values for them.</summary>
public sealed partial class ScriptEngine
{
    /// <summary>How often each error has occurred since the scripts were last loaded.</summary>
    private readonly Dictionary<string, int> errors = [];
    private bool isInCoroutine;

    /// <summary>Runs a function of a script. An error goes to the console, and the result is nil.</summary>
    public DynValue Call(DynValue function, params DynValue[] arguments) => Running.Call(function, arguments);

    /// <summary>Like <see cref="Call"/>, but returns false if the function has failed.</summary>
    public bool TryCall(DynValue function, DynValue[] arguments, out DynValue result) => Running.TryCall(function, arguments, out result);

    public bool TryResume(Coroutine coroutine, DynValue function, DynValue[] arguments, out DynValue result)
    {
        (var before, isInCoroutine) = (isInCoroutine, true);
        var went = Running.TryResume(coroutine, function, arguments, out result);
        isInCoroutine = before;
        return went;
    }

    public DynValue CreateValue(object? value) => Proxy.OfAny(Script, value);

    public DynValue[] CreateValues(params object?[] values) => Array.ConvertAll(values, CreateValue);

    /// <summary>
    /// Calls a method that may run longer than others before it is stopped, for instance because it creates the soldiers of a whole match.
    /// </summary>
    public DynValue CallWithTime(ScriptedBehaviour script, string method)
    {
        Running.HasTime = true;
        var result = script.Call(method);
        Running.HasTime = false;
        return result;
    }

    /// <summary>Makes a script table that lists these values.</summary>
    public DynValue CreateTable(params DynValue[] values) => DynValue.NewTable(Script, values);

    /// <summary>Defines a global name that the scripts of all packs see.</summary>
    public void Set(string key, object? value) => Script.Globals.Set(key, CreateValue(value));

    /// <summary>Makes a coroutine from a script function. The engine resumes it frame by frame.</summary>
    public LuaCoroutine CreateCoroutine(DynValue function, params DynValue[] arguments)
    {
        var (world, coroutine) = (WorldOfCaller, Running.NewCoroutine(function.Function).Coroutine);
        routines.Add(world);
        return new(this, coroutine, function, arguments, () => routines.Remove(world));
    }

    /// <summary>
    /// Logs a mistake made by the running script, with its line, for instance that it used a name that does not exist. The script itself
    /// continues.
    /// </summary>
    public void Complain(string mistake)
    {
        mistake = Running.Place is { } place ? $"{place}: {mistake}" : mistake;
        if (CountOf(mistake) is { } count)
            ScriptConsole.instance.LogError(mistake + count);
    }

    private void Report(Exception failure)
    {
        var text = ScriptConsole.DecorateExceptionMessage(failure) + LineOf(failure) + (isInCoroutine ? " (in coroutine)" : "");
        if (text.StartsWith("bytecode:", StringComparison.Ordinal) && failure is InterpreterException error)
            text = Running.PlaceOf(error) + text[text.IndexOf(':', "bytecode:".Length)..];
        if (text.Contains("yield from outside", StringComparison.Ordinal))
            text += ": only what StartCoroutine began can wait";
        if (CountOf(text) is not { } count)
            return;
        if (failure is InterpreterException or ScriptStopped)
            ScriptConsole.instance.LogError(text + count);
        else
            ScriptConsole.instance.LogException(failure, "An exception occured in a wrapper function" + count);
    }

    /// <summary>
    /// Counts how often an error has occurred, and returns a note on that for its message. Returns null if the error should not be logged
    /// again: one that occurs in every frame is logged only the first, tenth, hundredth time and so on.
    /// </summary>
    private string? CountOf(string error)
    {
        if (errors.Count > 1000)
            errors.Clear();
        var count = errors[error] = errors.GetValueOrDefault(error) + 1;
        return count == 1 ? "" : MathF.Log10(count) % 1 == 0 ? $" ({count} times)" : null;
    }

    /// <summary>
    /// The text of the script line that failed, for the error message. The interpreter's own message says only that something is nil, and not
    /// what was mistyped.
    /// </summary>
    private string LineOf(Exception failure) =>
        failure is InterpreterException { CallStack: [{ Location: { IsClrLocation: false } place }, ..] } ? $" in \"{Script.GetSourceCode(place.SourceIdx).Lines[place.FromLine].Trim()}\"" : "";
}
