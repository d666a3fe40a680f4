using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using MoonSharp.Interpreter;
using MoonSharp.Interpreter.Debugging;

namespace Engine;

/// <summary>
/// Gives access to private members of the interpreter's package that are needed for safety: its stacks, its coroutines and its place for a
/// debugger. They are those of version 2.0.0; a test fails if another version is used.
/// </summary>
internal sealed class InterpreterStacks
{
    internal const BindingFlags Any = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public;
    private readonly object main, debug;
    private readonly IList running;
    private readonly Func<int> values, calls;

    public InterpreterStacks(Script script)
    {
        Script = script;
        main = Field(script, "m_MainProcessor").GetValue(script)!;
        debug = Get(main, "m_Debug");
        running = (IList)Get(main, "m_CoroutinesStack");
        // A table that calls itself goes on until a stack is full, and the time for that grows with the square of its size. On these
        // smaller ones, functions can still call each other a thousand levels deep.
        Shrink(main, 6000, 6000);
        (values, calls) = (Count(main, "m_ValueStack"), Count(main, "m_ExecutionStack"));
    }

    public Script Script { get; }

    /// <summary>The compiled code of all scripts.</summary>
    public object Code => Get(main, "m_RootChunk");

    /// <summary>A debugger that the interpreter calls before each instruction; null for none.</summary>
    public IDebugger? Debugger { set => Field(debug, "DebuggerAttached").SetValue(debug, value); }

    /// <summary>
    /// Measures how full the stacks are before a call, so that <see cref="Restore"/> can bring them back to that. A coroutine has stacks of
    /// its own.
    /// </summary>
    public (object? Routine, int Values, int Calls) Mark() => running.Count == 0 ? (null, values(), calls())
        : (running[^1], Count(running[^1]!, "m_ValueStack")(), Count(running[^1]!, "m_ExecutionStack")());

    public void Restore((object? Routine, int Values, int Calls) mark)
    {
        if (mark.Routine is null && values() == mark.Values && calls() == mark.Calls)
            return;
        Cut(Get(mark.Routine ?? main, "m_ValueStack"), mark.Values);
        Cut(Get(mark.Routine ?? main, "m_ExecutionStack"), mark.Calls);
    }

    /// <summary>The file and line of the script from which the function that runs now was called; null if the game itself called it.</summary>
    /// <param name="routine">A coroutine that has just failed; null for what runs now.</param>
    public string? PlaceOfCall(Coroutine? routine = null)
    {
        var stack = Get(routine is not null ? Get(routine, "m_Processor") : running.Count > 0 ? running[^1]! : main, "m_ExecutionStack");
        var storage = (Array)Get(stack, "m_Storage");
        var call = storage.GetValue(Math.Clamp((int)Get(stack, "m_HeadIdx"), 1, storage.Length) - 1);      // a call that no longer fits in is counted too
        return call is null ? null : PlaceOf((int)Get(call, "ReturnAddress") - 1);
    }

    /// <summary>The file and line of an instruction. One that belongs to no line counts as part of the instruction before it.</summary>
    public string? PlaceOf(int number)
    {
        var (instructions, place) = ((IList)Get(Code, "Code"), (SourceRef?)null);
        for (; number >= 0 && place is null; number--)
            place = (SourceRef?)Field(instructions[number]!, "SourceCodeRef").GetValue(instructions[number]);
        return place?.FormatLocation(Script);
    }

    /// <summary>Makes a coroutine as the interpreter does, but with stacks of 10 KB instead of 2.1 MB.</summary>
    public DynValue NewCoroutine(Closure function)
    {
        var made = RuntimeHelpers.GetUninitializedObject(main.GetType());
        foreach (var name in (string[])["m_Debug", "m_RootChunk", "m_GlobalTable", "m_Script"])
            Field(made, name).SetValue(made, Get(main, name));
        Field(made, "m_Parent").SetValue(made, main);
        Field(made, "m_CanYield").SetValue(made, true);
        Field(made, "m_SavedInstructionPtr").SetValue(made, -1);
        Field(made, "m_OwningThreadID").SetValue(made, -1);
        Field(made, "m_State").SetValue(made, CoroutineState.NotStarted);
        Shrink(made, 1024, 256);
        ((IList<DynValue>)Get(made, "m_ValueStack")).Add(DynValue.NewClosure(function));
        return DynValue.NewCoroutine((Coroutine)Activator.CreateInstance(typeof(Coroutine), Any, null, [made], null)!);
    }

    private static void Shrink(object processor, int values, int calls)
    {
        foreach (var (stack, size) in ((string, int)[])[("m_ValueStack", values), ("m_ExecutionStack", calls)])
            Field(processor, stack).SetValue(processor, Activator.CreateInstance(Field(processor, stack).FieldType, size));
    }

    private static void Cut(object stack, int count)
    {
        var storage = (Array)Get(stack, "m_Storage");
        Array.Clear(storage, count, Math.Max(0, Math.Min((int)Get(stack, "m_HeadIdx"), storage.Length) - count));
        Field(stack, "m_HeadIdx").SetValue(stack, count);
    }

    private static Func<int> Count(object processor, string stack) =>
        Get(processor, stack) is var it ? it.GetType().GetProperty("Count")!.GetMethod!.CreateDelegate<Func<int>>(it) : null!;

    private static object Get(object it, string name) => Field(it, name).GetValue(it)!;

    private static FieldInfo Field(object it, string name) => it.GetType().GetField(name, Any) ?? throw new MissingFieldException(it.GetType().Name, name);
}
