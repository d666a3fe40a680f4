using MoonSharp.Interpreter;
using MoonSharp.Interpreter.Debugging;

namespace Engine;

/// <summary>
/// Runs scripts in Lua so that none can harm the game. Each pack has names of its own, there is no access to files, processes or the game's
/// own objects, and a call always ends, whatever the script does. An error costs one line in the log, an endless loop a fifth of a second.
/// </summary>
public sealed partial class Interpreter : IDisposable
{
    private const int deepest = 50;
    private readonly InterpreterStacks stacks;
    private readonly RunawayWatch watch;
    private readonly SourceLoader loader = new();
    private readonly Patience patience;
    private readonly LoopGuard loops;
    private readonly Action<Exception> report;
    private int depth, libraryDepth, pardons;
    private Closure? running;

    /// <summary>Makes an interpreter without any scripts.</summary>
    /// <param name="report">Called for each error that has ended a call.</param>
    public Interpreter(Action<Exception> report, Action<string> print)
    {
        this.report = report;
        // Files, processes, loading of code and the debug library are left out.
        Script = new Script(CoreModules.Preset_HardSandbox | CoreModules.Metatables | CoreModules.ErrorHandling | CoreModules.Coroutine);
        Script.Options.DebugPrint = print;
        stacks = new InterpreterStacks(Script);
        watch = new RunawayWatch(stacks);
        loops = new LoopGuard(stacks.Code);
        patience = new Patience(Script);
        GuardLibrary();
    }

    public Script Script { get; }

    /// <summary>
    /// The number of instructions after which a call of a script is stopped. This replaces the usual limit of a fifth of a second where the same seed
    /// must give the same battle. It is usually 0, which means that nothing is counted, as counting makes scripts take half as long again.
    /// </summary>
    public static int InstructionLimit { get; set; }

    /// <summary>The global names of the pack whose script the game is calling now; null for a script without a pack, or when none runs.</summary>
    public Table? RunningWorld => Patience.WorldOf(running);

    /// <summary>File and line of the script call that runs now; null if there is none.</summary>
    public string? Place => stacks.PlaceOfCall();

    /// <summary>
    /// The file and line where a script's error happened. Needed for errors whose message names only the number of an instruction.
    /// </summary>
    public string? PlaceOf(InterpreterException error) => stacks.PlaceOf(error.InstructionPtr);

    /// <summary>
    /// Whether each call may take up to ten seconds, including what the game does in it, instead of a fifth of a second. Set while a match is loaded,
    /// when nobody waits for the next frame.
    /// </summary>
    public bool HasTime { set => watch.HasTime = value; }

    /// <summary>Runs a function of a script. Any error is reported, and the result is then nil.</summary>
    public DynValue Call(DynValue function, params DynValue[] arguments) => TryCall(function, arguments, out var result) ? result : DynValue.Nil;

    /// <summary>The same as <see cref="Call"/>, for callers who must know whether there was an error.</summary>
    public bool TryCall(DynValue function, DynValue[] arguments, out DynValue result) => TryRun(function, null, arguments, out result);

    /// <summary>Runs a coroutine until it yields again.</summary>
    /// <param name="function">The function that the coroutine was made of.</param>
    public bool TryResume(Coroutine routine, DynValue function, DynValue[] arguments, out DynValue result) => TryRun(function, routine, arguments, out result);

    /// <summary>Called when a new match begins: functions that were stopped too often in the last one may run again.</summary>
    public void Forgive() => patience.Begin();

    private bool TryRun(DynValue function, Coroutine? routine, DynValue[] arguments, out DynValue result)
    {
        result = DynValue.Nil;
        if (patience.HasEndedFor(function.Function, arguments))
            return false;
        if (depth >= deepest)
        {
            report(new ScriptStopped("scripts and events call each other without end") { Place = Place });
            return false;
        }
        var (mark, caller) = (stacks.Mark(), running);
        running = function.Function ?? caller;
        if (depth++ == 0)
        {
            pardons = 0;
            watch.Begin();
        }
        try
        {
            result = routine is null ? Script.Call(function, arguments) : routine.Resume(arguments);
            return true;
        }
        catch (Exception failure)
        {
            if (failure is IndexOutOfRangeException)
                failure = new ScriptStopped("stack overflow");
            if (failure is ScriptStopped { Place: null } stopped)
                stopped.Place = stacks.PlaceOfCall(routine);
            report(failure);
            if (failure is ScriptStopped)
                OnStopped(function.Function, arguments);
            return false;
        }
        finally
        {
            running = caller;
            if (--depth == 0)
                watch.End();
            // An error leaves values on the stacks, and a call from within a coroutine does so even without one.
            stacks.Restore(mark);
        }
    }

    private void OnStopped(Closure? function, DynValue[] arguments)
    {
        if (patience.EndsWith(function, arguments))
            report(new ScriptStopped($"\"{loops.NameOf(function!)}\" had to be stopped too often and is not called again in this match"));
        // The script that caused this call is not to blame, so its own time begins anew.
        if (depth > 1 && pardons++ < Patience.Most)
            watch.Begin();
    }

    /// <summary>
    /// Compiles the source text of a script into a function. <paramref name="world"/> holds the global names that it can use. Throws if there is a
    /// mistake in the source.
    /// </summary>
    public DynValue Compile(string source, Table world, string name)
    {
        SourceLoader.Check(source, name);
        return loader.Run(() =>
        {
            var function = Script.LoadString(SourceLoader.GiveValues(source), world, name);
            loops.Apply();
            return function;
        });
    }

    /// <summary>
    /// Makes the table of global names that the scripts of a pack see: their own, their own copies of the libraries, and behind them the
    /// shared names, which they cannot change.
    /// </summary>
    public Table NewWorld()
    {
        var world = new Table(Script);
        world["_G"] = world;
        foreach (var pair in Script.Globals.Pairs)
            if (pair.Value.Type == DataType.Table && pair.Value.Table != Script.Globals)
            {
                var copy = new Table(Script);
                foreach (var member in pair.Value.Table.Pairs)
                    copy[member.Key] = member.Value;
                world[pair.Key] = copy;
            }
        world.MetaTable = new Table(Script) { ["__metatable"] = true, ["__index"] = Script.Globals };
        return world;
    }

    public DynValue NewCoroutine(Closure function) => stacks.NewCoroutine(function);

    /// <summary>The debugger that looks at each instruction, or null. While there is one, no call is stopped for taking too long.</summary>
    internal IDebugger? Debugger
    {
        set
        {
            if (value is not null)
                Script.AttachDebugger(value);
            watch.Rest(value);
        }
    }

    public void Dispose()
    {
        watch.Dispose();
        loader.Dispose();
    }

    [ResetsStatics]
    private static void Reset() => InstructionLimit = 0;
}
