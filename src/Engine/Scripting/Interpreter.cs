using MoonSharp.Interpreter;
using MoonSharp.Interpreter.Debugging;

namespace Engine;

/// <summary>
/// Runs Lua so that no script can harm the game: a world for each pack, no way to files, processes or the game's own objects, and calls
/// that end well whatever the script does. An error costs one line, and an endless loop a fifth of a second.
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

    /// <param name="report">Hears of each error that ended a call.</param>
    public Interpreter(Action<Exception> report, Action<string> print)
    {
        this.report = report;
        // No files, no processes, no loading of code, no debug library.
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
    /// Stops endless loops after so many instructions instead of after a fifth of a second, so that the same seed gives the same battle.
    /// 0 is usual: counting makes scripts half as slow again.
    /// </summary>
    public static int InstructionLimit { get; set; }

    /// <summary>The world of the script that the game has called last and that has not come back yet; null for a script of no pack.</summary>
    public Table? RunningWorld => Patience.WorldOf(running);

    /// <summary>File and line of the script that has made the latest call; null where none runs.</summary>
    public string? Place => stacks.PlaceOfCall();

    /// <summary>Nobody waits for the next picture, as while a match is made: calls may take ten seconds, also for what the game does in them.</summary>
    public bool HasTime { set => watch.HasTime = value; }

    /// <summary>Runs a function of a script. Whatever goes wrong is reported, and the result is nil.</summary>
    public DynValue Call(DynValue function, params DynValue[] arguments) => TryCall(function, arguments, out var result) ? result : DynValue.Nil;

    /// <summary>As <see cref="Call"/>, for those who need to know whether it went well.</summary>
    public bool TryCall(DynValue function, DynValue[] arguments, out DynValue result) => TryRun(function, null, arguments, out result);

    /// <summary>Carries a coroutine on to where it yields next.</summary>
    /// <param name="function">Of which it was made.</param>
    public bool TryResume(Coroutine routine, DynValue function, DynValue[] arguments, out DynValue result) => TryRun(function, routine, arguments, out result);

    /// <summary>A new match begins: what was stopped too often in the last one may try again.</summary>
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
            // An error leaves values behind, and a call from within a coroutine leaves its mark even when it went well.
            stacks.Restore(mark);
        }
    }

    private void OnStopped(Closure? function, DynValue[] arguments)
    {
        if (patience.EndsWith(function, arguments))
            report(new ScriptStopped($"\"{loops.NameOf(function!)}\" had to be stopped too often and is not called again in this match"));
        // Whoever caused the call, a script itself, is not to blame.
        if (depth > 1 && pardons++ < Patience.Most)
            watch.Begin();
    }

    /// <summary>Compiles a source into a function whose global names are those of a world. Throws when it does not compile.</summary>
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

    /// <summary>What a pack sees: its own names and its own copies of the libraries, and behind them the shared names, which it cannot change.</summary>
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

    /// <summary>While somebody debugs, nothing is too slow.</summary>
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
