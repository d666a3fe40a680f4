using MoonSharp.Interpreter;
using MoonSharp.Interpreter.Debugging;

namespace Engine;

/// <summary>
/// Stops script calls that take too long or too much memory. A thread checks a hundred times a second whether the same call is still running.
/// If so for too long, the watch attaches itself as a debugger, which the interpreter calls before each instruction, and ends the script
/// there. So well-behaved scripts lose no time.
/// </summary>
internal sealed class RunawayWatch : IDebugger, IDisposable
{
    private const int patience = 20;
    private const long memory = 256L << 20;
    private readonly InterpreterStacks stacks;
    private readonly int instructionLimit = Interpreter.InstructionLimit;
    private volatile int call, stopped;
    private volatile string reason = "";
    private volatile bool isDone, isResting, hasTime;
    private int last, instructions;

    public RunawayWatch(InterpreterStacks stacks)
    {
        this.stacks = stacks;
        if (instructionLimit > 0)
            stacks.Debugger = this;
        new Thread(Watch) { IsBackground = true, Name = "Runaway scripts" }.Start();
    }

    public void Begin()
    {
        instructions = 0;
        call = last = last % int.MaxValue + 1;
    }

    public void End()
    {
        call = 0;
        if (stopped == 0)
            return;
        stopped = 0;
        stacks.Debugger = instructionLimit > 0 ? this : null;
    }

    public bool HasTime { set => hasTime = value; }

    public void Dispose() => isDone = true;

    /// <summary>Pauses the watch while another debugger is attached; null removes that debugger and resumes the watch.</summary>
    public void Rest(IDebugger? other)
    {
        isResting = other is not null;
        stacks.Debugger = other ?? (instructionLimit > 0 ? this : null);
    }

    private bool IsOver => stopped != 0 && call == stopped;

    /// <summary>
    /// How many checks in a row may find the same call running before it is stopped. Fifty times as many if the number of instructions is
    /// limited, which stops most scripts earlier, and while a match is loaded.
    /// </summary>
    private int Longest => instructionLimit > 0 || hasTime ? patience * 50 : patience;

    private void Watch()
    {
        var (seen, age, before) = (0, 0, 0L);
        for (; !isDone; Thread.Sleep(10))
            if (call == 0 || call != seen || isResting)
                (seen, age, before) = (call, 0, GC.GetTotalMemory(false));
            else if (stopped != seen && (++age > Longest || GC.GetTotalMemory(false) - before > memory))
            {
                reason = age > Longest ? "ran too long" : "took too much memory";
                stacks.Debugger = this;
                stopped = seen;     // must come last: a call that ends just now removes the debugger only if it sees this
            }
    }

    bool IDebugger.IsPauseRequested()
    {
        if (instructionLimit > 0 && ++instructions > instructionLimit && call != 0)
            (reason, stopped) = ("ran too long", call);
        return IsOver;
    }

    DebuggerAction IDebugger.GetAction(int at, SourceRef source) => !IsOver ? new() { Action = DebuggerAction.ActionType.Run }
        : throw new ScriptStopped(reason) { Place = source?.FormatLocation(stacks.Script) };

    DebuggerCaps IDebugger.GetDebuggerCaps() => 0;
    void IDebugger.SetDebugService(DebugService service) { }
    void IDebugger.SetSourceCode(SourceCode source) { }
    void IDebugger.SetByteCode(string[] code) { }
    bool IDebugger.SignalRuntimeException(ScriptRuntimeException error) => false;
    void IDebugger.SignalExecutionEnded() { }
    void IDebugger.Update(WatchType type, IEnumerable<WatchItem> items) { }
    List<DynamicExpression> IDebugger.GetWatchItems() => [];
    void IDebugger.RefreshBreakpoints(IEnumerable<SourceRef> places) { }
}
