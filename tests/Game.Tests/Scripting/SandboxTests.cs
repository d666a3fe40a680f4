/*
 * Runs faulty, endless and greedy scripts and checks that each ends in an error line while the
 * engine goes on working at its old speed. Other tests check which names scripts can reach, that
 * packs do not see each other's changes, that deeply nested sources do not bring down the parser,
 * and that coroutines stay cheap. OfferEvent adds a function that leads from a script into the
 * game and back, and must be called before a script uses it.
 */
using System.Diagnostics;
using MoonSharp.Interpreter;

namespace Game.Tests;

public sealed class SandboxTests : ScriptedGame
{
    /// <summary>"event" calls back into scripts, as events of the game do.</summary>
    private void OfferEvent() => engine.Script.Globals["event"] = DynValue.NewCallback((_, a) => engine.Call(a[0]));

    public static TheoryData<string, string, string> BadScripts => new()
    {
        { "nil where there is none", "local x = nil; x.y = 1", "attempt to index a nil value" },
        { "runaway recursion", "\nlocal function f() return 1 + f() end f()", "test:(2,19-33): stack overflow" },
        { "more values than fit", "print(1" + string.Concat(Enumerable.Repeat(", 1", 7000)) + ")", "stack overflow" },
        { "recursion that catches errors", "local function f() pcall(f) f() end f()", "stack overflow" },
        { "recursion through the library", "local function f() table.sort({2, 1}, function(a, b) f() return a < b end) end f()", "stack overflow" },
        { "recursion through coroutines", "local function f() coroutine.wrap(f)() end f()", "stack overflow" },
        { "recursion through the game", "local function f() event(f) end f()", "call each other without end" },
        { "error in an error handler", "xpcall(function() error('a') end, function() error('b') end)", "b" },
        { "endless loop", "while true do end", "ran too long" },
        { "endless loop that catches errors", "while true do pcall(function() while true do end end) end", "ran too long" },
        { "endless coroutine", "coroutine.wrap(function() while true do end end)()", "ran too long" },
        { "long text", "return ('x'):rep(1e9)", "too large" },
        { "doubled text", "local s = 'xxxxxxxx' while true do s = s .. s end", "too" },
        { "brackets without end", "('('):rep(50000):find('%b()')", "too large" },
        { "time that runs away", "Time.timeScale = 1e30", "0 to 100" },
        { "waiting where nobody waits", "coroutine.yield(1)", "StartCoroutine" },
        { "words that are not there", "IngameDialog.PrintActorText('', nil, nil)", "there is no text to say" },
        { "what can only be read", "Vector3.up = 1", "'up' can only be read" },
        { "error of the library", "tonumber('zz', 16)", "" },
        { "no such value", "coroutine.wrap(function()\nSceneObject('', {DataContainer}):GetComponent(DataContainer):GetInt('x') end)()", "test:(2,61-72): Could not get value with id x" },
        { "objects without end", "\nwhile true do SceneObject() end", "test:(2,25-27): a pack may have 10000 living objects" },
    };

    [Fact]
    public void Nothing_that_a_script_does_harms_the_game_or_the_next_script()
    {
        // One of the bad scripts calls itself through "event" and would otherwise fail for want of
        // that name.
        OfferEvent();
        var good = Function("local t = {} for i = 1, 100 do t[i] = Vector3(i, 0, 0).magnitude end return #t");
        // The time before any fault, to be compared with the time after all of them.
        var before = TimeOf(good);
        foreach (var (what, body, error) in BadScripts.Select(row => ((string)row[0], (string)row[1], (string)row[2])))
        {
            // The last error must be newer than this count, or the error of the script before
            // could pass for this one's.
            var seen = logged.Count;
            engine.Call(Function(body));
            Assert.True(Errors.LastOrDefault()?.Contains(error) == true && logged.Count > seen, $"{what}: {string.Join("\n", logged.Skip(seen))}");
            // The same compiled function must still work after each single fault, so a lasting
            // harm is found at the script that did it.
            Assert.Equal(100, engine.Call(good).Number);
        }
        var failing = Function("local x = nil; x.y = 1");
        // As many faults as a script that fails in each frame would reach in a long battle. The
        // limit of 100 lines below also includes the errors of the bad scripts above.
        for (var i = 0; i < 100_000; i++)
            engine.Call(failing);
        Assert.Equal(100, engine.Call(good).Number);
        Assert.True(Errors.Count() < 100, "a fault in each frame must not flood the log");
        var after = TimeOf(good);
        // Three times as slow is still accepted, and the 0.05 ms keep very short times from
        // failing by chance: 0.1 ms before allows 0.35 ms after.
        Assert.True(after < before * 3 + 0.05, $"{before} ms before, {after} ms after");
    }

    /// <summary>
    /// The bodies return something only when they go wrong, so nil means success. In the third, a
    /// local that kept its value from the last pass would give 1 in the second. The last two make
    /// sure that a comment before the equals sign, or a declaration inside a string, is not
    /// mistaken for a local without a value.
    /// </summary>
    [Theory]
    [InlineData("for _, v in ipairs({5}) do local x if x ~= nil then return x end end")]
    [InlineData("for _, v in pairs({5}) do local x, y\n x = x or 'new' if x ~= 'new' or y then return x end end")]
    [InlineData("for i = 1, 3 do local x -- = 5\n if x then return x end x = i end")]
    [InlineData("local x --[[ metres ]] = 5 if x ~= 5 then return 'lost' end")]
    [InlineData("local s = 'local x' local function f() return s end if f() ~= [[local x]] then return s end")]
    public void A_local_name_without_a_value_is_nil(string body) => Assert.True(Run(body).IsNil());

    /// <summary>
    /// Milliseconds for 20 calls, the best of 50 rounds, since interruptions can only make a round
    /// slower.
    /// </summary>
    private double TimeOf(DynValue function)
    {
        var best = double.MaxValue;
        for (var round = 0; round < 50; round++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < 20; i++)
                engine.Call(function);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return best;
    }

    /// <summary>
    /// Each condition is Lua that must come out true. The last one counts what a failed library
    /// call gives back through pcall: two values, false and the error.
    /// </summary>
    [Theory]
    [InlineData("io == nil and os == nil and debug == nil and package == nil and json == nil and dynamic == nil")]
    [InlineData("load == nil and loadfile == nil and dofile == nil and require == nil and loadsafe == nil and string.dump == nil")]
    [InlineData("getmetatable(_G) == true and not pcall(setmetatable, _G, {}) and getmetatable('') == true")]
    [InlineData("not pcall(function() Vector3.up = 1 end) and not pcall(function() Vector3.New = 1 end)")]
    [InlineData("not pcall(function() return Vector3.up:GetType() end)")]
    [InlineData("select('#', pcall(tonumber, 'zz', 16)) == 2 and not pcall(tonumber, 'zz', 16)")]
    public void Scripts_reach_nothing_outside(string condition) => Holds(condition);

    [Fact]
    public void Packs_cannot_change_each_others_names_or_the_shared_ones()
    {
        // Pack 1 overwrites shared names and adds one of its own; pack 2 must see neither. Text is
        // tried with string.rep and with a colon, as these find the function in different ways.
        Run("own = 1 string.rep = nil table.sort = nil Vector3 = 1 class = nil math.floor = function() return 7 end", pack: 1);
        Assert.True(Run("return own == nil and ('x'):rep(2) == 'xx' and string.rep('x', 2) == 'xx' and table.sort ~= nil and Vector3(1, 2).x == 1 and class('A') ~= nil and math.floor(1.5) == 1", pack: 2).Boolean);
        // What a pack has written stays in its own environment from one run to the next.
        Assert.Equal(1, Run("return own", pack: 1).Number);
        // Asking twice for the same behaviour in one pack gives the same table, not a second one.
        Assert.Same(Run("return behaviour('Thing')").Table, Run("return behaviour('Thing')").Table);
    }

    /// <summary>
    /// A stack overflow in .NET cannot be caught and would end the whole test process, so reaching
    /// the last line is already half of the proof. The counts differ because each form of nesting
    /// is tried at its own depth.
    /// </summary>
    [Theory]
    [InlineData("(", ")", 100_000)]
    [InlineData("{", "}", 100_000)]
    [InlineData("1 + ", "", 100_000)]
    [InlineData("- ", "", 300_000)]
    [InlineData("1 == ", "", 190_000)]
    [InlineData("function() ", " end", 1_000)]
    public void Sources_that_would_break_the_parser_end_in_a_line(string open, string close, int times)
    {
        // Three times "(" and ")" would give x = (((1))).
        var text = "x = " + string.Concat(Enumerable.Repeat(open, times)) + "1" + string.Concat(Enumerable.Repeat(close, times));
        engine.IncludeScript("deep", "deep", () => text, false, engine.GetEnvironmentTable(1));
        Holds("1 + 1 == 2");
    }

    /// <summary>The same seed gives the same battle: a runaway script must end at the same instruction on a slow machine.</summary>
    [Fact]
    public void Where_instructions_are_counted_a_loop_ends_at_the_same_place()
    {
        // Set before End, so that the engine used by the runs below starts under this limit.
        Interpreter.InstructionLimit = 100_000;
        engine.End();
        // The first run is there for its effect: it ends in an error and leaves count where it
        // stopped, and the second run reads it. The pattern is always true, so the 0 is never
        // returned.
        double Count() => Run("count = 0 while true do count = count + 1 end") is var _ ? Run("return count").Number : 0;
        var first = Count();
        // More than 1000 shows that the loop really ran; the second count starts again from 0 and
        // must stop at the same number.
        Assert.True(first > 1000 && first == Count());
    }

    [Fact]
    public void Coroutines_are_small_and_survive_calls_of_the_game()
    {
        OfferEvent();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Holds("(function() for i = 1, 100 do assert(coroutine.wrap(function() return i end)() == i) end return true end)()");
        // For 100 coroutines this allows 200,000 bytes each on average.
        Assert.True(GC.GetAllocatedBytesForCurrentThread() - before < 20_000_000);
        // One coroutine goes through 2000 rounds, each with a call into the game that succeeds and
        // one that fails. The failure must end in the game's call and not in the coroutine, which
        // still has to yield the right number.
        Assert.True(Run("""
            local c = coroutine.wrap(function() for i = 1, 2000 do event(function() end) event(error) coroutine.yield(i) end end)
            for i = 1, 2000 do assert(c() == i) end
            return true
            """).Boolean);
    }
}
