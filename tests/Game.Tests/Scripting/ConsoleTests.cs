/*
 * Drives the script console of the loaded screen template and reads back the text it would show.
 * Messages may be logged while the console is hidden; showing it must bring out the newest ones
 * that fit.
 */
namespace Game.Tests;

public sealed class ConsoleTests : FreshGame
{
    private readonly TolvanscriptRepl console;

    public ConsoleTests()
    {
        Content.AddGameFolders();
        console = Content.Load<Template>("screens/console")!.Make().Get<TolvanscriptRepl>()!;
    }

    [Fact]
    public void It_shows_the_newest_lines_that_fit_and_errors_in_red()
    {
        Assert.False(console.IsVisible());
        console.LogInfo(string.Join("\n", Enumerable.Range(1, 150).Select(i => $"line {i}.")));
        console.LogError("broken");
        console.Toggle();
        Assert.True(console.IsVisible());
        Assert.Equal((true, false, true), (console.output.Value.Contains("line 52."), console.output.Value.Contains("line 51."), console.output.Value.Contains("<color=red> Error: broken</color>")));
        Assert.Equal(1, console.unseenErrorCount);

        for (var i = 0; i < 20; i++)
            console.LogInfo(new string((char)('a' + i), 999));
        // The messages run from a to t; four lines of 999 characters are left, q, r, s and t.
        Assert.Equal((false, true, 4), (console.output.Value.Contains("oooo"), console.output.Value.Contains("qqqq"), console.output.Value.Split('\n').Length));
    }

    /// <summary>Braces in what a script prints are no places for values.</summary>
    [Fact]
    public void Any_text_may_be_printed()
    {
        console.LogInfo("{0} {");
        console.LogError("{1}");
        console.Show();
        Assert.Contains("{0} {", console.output.Value);
    }
}
