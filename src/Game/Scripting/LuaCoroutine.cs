using System.Collections;
using MoonSharp.Interpreter;

namespace Game;

/// <summary>
/// Lets a function of a script run as a routine of the engine. Each "coroutine.yield" ends its part of the frame; it goes on in the next
/// frame, or after the seconds that it yields.
/// </summary>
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

    /// <summary>How long to wait after a yield: the seconds of a WaitForSeconds, else until the next frame.</summary>
    private static Wait Interpret(DynValue value) => Proxy.GetValue(value) is WWaitForSeconds wait ? Wait.Seconds(wait.seconds) : Wait.Frame;

    public void Reset() => throw new InvalidOperationException("A coroutine cannot begin again");
    public void Dispose() => ended();
}
