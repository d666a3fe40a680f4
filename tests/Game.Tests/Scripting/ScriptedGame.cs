/*
 * Sets up a script engine for each test and runs pieces of Lua in it: Function compiles a body,
 * Run calls it, and Holds expects it to be true.
 */
using MoonSharp.Interpreter;

namespace Game.Tests;

/// <summary>A game that has nothing but scripts.</summary>
public abstract class ScriptedGame : FreshGame
{
    protected readonly ScriptEngine engine;

    protected ScriptedGame()
    {
        Content.AddGameFolders();
        engine = Scripts.Begin();
    }

    /// <summary>What the console said about errors.</summary>
    protected IEnumerable<string> Errors => logged.Where(line => line.StartsWith("Error: Lua Error: ")).Select(line => line["Error: Lua Error: ".Length..]);

    /// <summary>
    /// The body becomes the global function made in the table of its pack, so the next call for
    /// that pack replaces it. Text that does not compile fails the test here, with just the errors
    /// that this attempt added.
    /// </summary>
    protected DynValue Function(string body, int pack = 1)
    {
        var (world, before) = (engine.GetEnvironmentTable(pack), Errors.Count());
        Assert.True(engine.IncludeScript("test", "test", () => $"function made(...) {body}\nend", false, world), string.Join("\n", Errors.Skip(before)));
        return world.Get("made");
    }

    protected DynValue Run(string body, int pack = 1, params DynValue[] arguments) => engine.Call(Function(body, pack), arguments);

    /// <summary>For lines that must hold.</summary>
    protected void Holds(string condition)
    {
        var before = Errors.Count();
        Assert.True(Run("return " + condition).Boolean, condition + "\n" + string.Join("\n", Errors.Skip(before)));
    }
}
