/*
 * Types lines into the Director's standard input: each ends with READY, and the wrong one gives
 * FAILED before it.
 */
namespace Game.Tests;

[Trait("Category", "Demo")]
public sealed class TypedScriptTests
{
    [Fact]
    public async Task Who_types_a_wrong_line_is_told_and_goes_on()
    {
        var run = await DemoRun.Start("-", "run 0.1\nnonsense\nstate\n", default);
        Assert.Equal(["READY", "FAILED", "READY", "STATE", "READY"], run.Output.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(' ')[0]));
    }
}
