using System.Runtime.CompilerServices;
using MoonSharp.Interpreter;

namespace Engine;

/// <summary>Changes the standard library of Lua, so that scripts cannot end the game or reach out of their pack.</summary>
public sealed partial class Interpreter
{
    private const double largestResult = 1 << 24;

    /// <summary>The dice of a script that has called "randomseed". All others throw the game's dice, so that the same seed gives the same battle.</summary>
    private Dice? ownDice;

    private void GuardLibrary()
    {
        var globals = Script.Globals;
        // The interpreter's own "xpcall" calls the handler while the error is still being thrown: a handler that fails too would end the
        // process.
        Script.DoString("""
            function xpcall(f, handler, ...)
                local results = table.pack(pcall(f, ...))
                if results[1] then return table.unpack(results, 1, results.n) end
                return false, handler(results[2])
            end
            """);
        globals["package"] = DynValue.Nil;      // it would lead every pack to the shared libraries
        globals["collectgarbage"] = DynValue.NewCallback(static (_, _) => DynValue.NewNumber(0));
        globals.Get("string").Table["dump"] = DynValue.Nil;
        globals.Get("coroutine").Table["create"] = DynValue.NewCallback((_, a) => NewCoroutine(a.AsType(0, "create", DataType.Function).Function), "create");
        globals.Get("coroutine").Table["wrap"] = DynValue.NewCallback((_, a) =>
        {
            var routine = NewCoroutine(a.AsType(0, "wrap", DataType.Function).Function).Coroutine;
            return Guarded("wrap", (_, b) => routine.Resume(b.GetArray()));
        }, "wrap");
        globals.Get("math").Table["random"] = DynValue.NewCallback((_, a) => DynValue.NewNumber(Random(a)), "random");
        globals.Get("math").Table["randomseed"] = DynValue.NewCallback((_, a) =>
        {
            ownDice = new((int)(long)a.AsType(0, "randomseed", DataType.Number).Number);
            return DynValue.Void;
        }, "randomseed");
        Script.GetTypeMetatable(DataType.String)["__metatable"] = true;
        var libraries = globals.Values.Where(value => value.Type == DataType.Table).Select(value => value.Table).Append(globals).Distinct().ToList();
        foreach (var library in libraries)
            foreach (var pair in library.Pairs.Where(pair => pair.Value.Type == DataType.ClrFunction).ToList())
                library[pair.Key] = Guarded(pair.Key.String, pair.Value.Callback.ClrCallback);
    }

    /// <summary>"math.random": a number from 0 to 1, or a whole number from one given number to another, both included.</summary>
    private double Random(CallbackArguments a)
    {
        var thrown = (ownDice ?? Dice.Game).Range(0, int.MaxValue) / (double)int.MaxValue;
        if (a.Count == 0)
            return thrown;
        var (one, other) = (a.AsInt(0, "random"), a.Count > 1 ? a.AsInt(1, "random") : 1);
        return Math.Min(one, other) + Math.Floor(thrown * (Math.Abs((double)one - other) + 1));
    }

    /// <summary>
    /// Wraps a function of the library, so that it can neither end the process nor throw an error that "pcall" does not catch. The error is
    /// thrown outside of the catch block: inside, each level of nested calls would keep up to 80 KB of stack until the last one ends.
    /// </summary>
    private DynValue Guarded(string name, Func<ScriptExecutionContext, CallbackArguments, DynValue> inner)
    {
        if (name is "insert" or "remove" or "sort" or "unpack" or "concat")
            inner = ByOwnLength(inner);
        return DynValue.NewCallback((context, a) =>
        {
            Exception failure;
            try
            {
                if (++libraryDepth > deepest || !RuntimeHelpers.TryEnsureSufficientExecutionStack())
                    throw new ScriptRuntimeException("stack overflow");
                if (!(ResultSize.Of(name, a) > largestResult))
                    return inner(context, a);
                failure = new ScriptRuntimeException($"this is too large a task for '{name}'");
            }
            catch (Exception caught)
            {
                failure = caught;
            }
            finally
            {
                libraryDepth--;
            }
            throw failure is InterpreterException or ScriptStopped ? failure : new ScriptRuntimeException(failure.Message);
        }, name).AsReadOnly();
    }

    /// <summary>Makes a function use the true length of a table. Otherwise it would call the table's "__len" and believe any answer.</summary>
    private static Func<ScriptExecutionContext, CallbackArguments, DynValue> ByOwnLength(Func<ScriptExecutionContext, CallbackArguments, DynValue> inner) => (context, a) =>
    {
        if (a[0] is not { Type: DataType.Table, Table: { MetaTable: { } meta } list } || meta.RawGet("__len") is null)
            return inner(context, a);
        list.MetaTable = null;
        try
        {
            return inner(context, a);
        }
        finally
        {
            list.MetaTable = meta;
        }
    };
}
