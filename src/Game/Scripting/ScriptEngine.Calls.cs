using MoonSharp.Interpreter;

namespace Game;

/// <summary>How the game calls into scripts and makes values for them.</summary>
public sealed partial class ScriptEngine
{
    /// <summary>How often each error came since the scripts were last read.</summary>
    private readonly Dictionary<string, int> errors = [];
    private bool isInCoroutine;

    /// <summary>Runs a function of a script. An error goes to the console, and the result is nil.</summary>
    public DynValue Call(DynValue function, params DynValue[] arguments) => Running.Call(function, arguments);

    /// <summary>As <see cref="Call"/>, for those who need to know whether it went well.</summary>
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

    /// <summary>Makes the soldiers of a whole match, for instance.</summary>
    public DynValue CallWithTime(ScriptedBehaviour script, string method)
    {
        Running.HasTime = true;
        var result = script.Call(method);
        Running.HasTime = false;
        return result;
    }

    /// <summary>A list of these values.</summary>
    public DynValue CreateTable(params DynValue[] values) => DynValue.NewTable(Script, values);

    /// <summary>Gives all packs a name.</summary>
    public void Set(string key, object? value) => Script.Globals.Set(key, CreateValue(value));

    /// <summary>A function that the engine carries on frame by frame.</summary>
    public LuaCoroutine CreateCoroutine(DynValue function, params DynValue[] arguments)
    {
        var (world, coroutine) = (WorldOfCaller, Running.NewCoroutine(function.Function).Coroutine);
        routines.Add(world);
        return new(this, coroutine, function, arguments, () => routines.Remove(world));
    }

    /// <summary>A fault in a frame's call comes sixty times in a second: the console hears of the first, the tenth, the hundredth.</summary>
    private void Report(Exception failure)
    {
        var text = ScriptConsole.DecorateExceptionMessage(failure) + LineOf(failure) + (isInCoroutine ? " (in coroutine)" : "");
        if (text.Contains("yield from outside", StringComparison.Ordinal))
            text += ": only what StartCoroutine began can wait";
        if (errors.Count > 1000)
            errors.Clear();
        var count = errors[text] = errors.GetValueOrDefault(text) + 1;
        if (count > 1 && MathF.Log10(count) % 1 != 0)
            return;
        var again = count > 1 ? $" ({count} times)" : "";
        if (failure is InterpreterException or ScriptStopped)
            ScriptConsole.instance.LogError(text + again);
        else
            ScriptConsole.instance.LogException(failure, "An exception occured in a wrapper function" + again);
    }

    /// <summary>As it stands in the script: of a mistyped name the interpreter says only that it is nil.</summary>
    private string LineOf(Exception failure) =>
        failure is InterpreterException { CallStack: [{ Location: { IsClrLocation: false } place }, ..] } ? $" in \"{Script.GetSourceCode(place.SourceIdx).Lines[place.FromLine].Trim()}\"" : "";
}
