using System.Collections;
using MoonSharp.Interpreter;

namespace Game;

/// <summary>Lets a function of a script run as a routine of the engine: on to its next "coroutine.yield" in each frame, or after the seconds that it hands out.</summary>
public sealed class LuaCoroutine(ScriptEngine engine, Coroutine coroutine, DynValue function, DynValue[] arguments, Action ended) : IEnumerator<Wait>
{
    public Wait Current { get; private set; }
    object IEnumerator.Current => Current;

    public bool MoveNext()
    {
        if (coroutine.State is not (CoroutineState.NotStarted or CoroutineState.Suspended or CoroutineState.ForceSuspended))
            return false;
        if (!engine.TryResume(coroutine, function, arguments, out var result))
            return false;
        Current = Interpret(result);
        return true;
    }

    /// <summary>Seconds to wait, or else the next frame.</summary>
    private static Wait Interpret(DynValue value) => Proxy.GetValue(value) is WWaitForSeconds wait ? Wait.Seconds(wait.seconds) : Wait.Frame;

    public void Reset() => throw new InvalidOperationException("A coroutine cannot begin again");
    public void Dispose() => ended();
}
